#pragma once

#include <string>

#include "client/Using.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/List.h"

namespace game {

class DispatchHeroListItem;

/// The survivors, of whom one may be chosen, and the places of those who haven't come yet.
class HeroChoiceList : public List {
public:
    /// The player has tapped a hero's box.
    static constexpr const char* HERO_CHOSEN = "heroChosen";

    /// Marches and trainings (`isExplore`) take different heroes. Equipment leads back to `backScreen`.
    explicit HeroChoiceList(std::string backScreen, bool isExplore = false)
        : backScreen_(std::move(backScreen)), isExplore_(isExplore)
    {
    }

    /// Lists the present heroes anew, with the first who can go chosen.
    void showHeros();
    void select(HeroVO* hero); ///< null: nobody
    HeroVO* selected() const;
    /// The first hero's row, or null while there is none.
    DispatchHeroListItem* firstRow() const;

protected:
    void made() override;

private:
    Ref<DisplayObject> createRow(const Value& hero);
    void onRowSelected(const Value& hero);
    bool canGo(const HeroVO& hero) const;

    const std::string backScreen_;
    const bool isExplore_;
};

} // namespace game
