#pragma once

#include <array>
#include <string>

#include "client/Using.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/LiveRow.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class ImageLoader;
class Label;
} // namespace rt

namespace game {

class HeroEquipList;

/// A hero who may be sent: how strong, what he wears, and a box to choose him. Who can't go lies under a veil
/// that says why.
class DispatchHeroListItem : public Container, public LiveRow {
public:
    static constexpr const char* DISPATCH_LIST_ITEM_SELECTED = "dispatchListItemSelectedEvent"; ///< with the hero
    static constexpr int WIDTH = 640, HEIGHT = 265;

    /// Equipment and revival lead back to `backScreen`. Training (`isExplore`) takes other heroes than marches.
    DispatchHeroListItem(Ref<HeroVO> hvo, std::string backScreen, bool isExplore = false);

    const Ref<HeroVO> hvo;
    Ref<Button> checkBg;
    Ref<HeroEquipList> equipList;

    void rowChanged() override;

protected:
    void made() override;

private:
    void createStats();
    void createVeil();
    void showStats();
    void onSelect();
    void leadGuideOn();
    /// Why the hero can't go; empty when he can.
    std::string hindrance() const;

    std::string backScreen_;
    bool isExplore_;
    Ref<ImageLoader> picture_;
    Ref<Label> name_;
    std::array<Ref<Label>, 5> values_;
    Ref<DisplayObject> tick_, cage_;
    Ref<Container> stats_, veil_;
    Ref<Label> reason_;
    Ref<Button> reviveBtn_;
};

} // namespace game
