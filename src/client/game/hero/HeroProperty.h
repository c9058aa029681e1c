#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
class PageIndicator;
} // namespace rt

namespace game {

class HeroEquipList;
class HeroPropertyDetail;
class HeroVO;

/// The player's heroes, or those of somebody else, which are only to be looked at.
class HeroProperty : public BaseScreen {
public:
    using Heroes = std::vector<Ref<HeroVO>>;

    HeroProperty();

    /// Leads back to the screen `back`, or closes all. Without heroes it shows the player's own.
    static void open(const std::string& back = {}, const std::optional<Heroes>& others = {});

    void applyProperties(const Value& properties) override;

    std::optional<Heroes> sourceHeros;
    bool isMe = true;

protected:
    void assetsLoaded() override;

private:
    void createPages();
    void createActions();
    Ref<DisplayObject> createPage(const Ref<HeroVO>& hero) const;
    void showPage();
    void showHero(int page);
    void turnTo(int page);
    void refresh() override;
    void heroChanged(const Value& data);
    void goToPrison(const Value& data);
    void hireAnother();

    static inline std::string shown_; ///< uid of the hero to whom the screens that serve him lead back

    std::vector<Ref<HeroVO>> heroes_; ///< one a page; those to come are locked
    Ref<HeroVO> herovo_;
    double pageHeight_ = 0;
    Ref<List> pages_;
    Ref<PageIndicator> dots_;
    Ref<Container> plate_;
    Ref<Label> name_, state_;
    Ref<HeroPropertyDetail> detail_;
    Ref<HeroEquipList> equips_;
    Ref<Button> find_, offer_, revive_, hire_;
};

} // namespace game
