#pragma once

#include "client/game/map/UI/BaseMapPanel.h"

namespace rt {
class ImageLoader;
}

namespace game {

class LabelItem;

/// A player's base or tent: who it is, and what one can do there as a friend, an enemy or the owner.
class PlayerPointUI : public BaseMapPanel {
public:
    using BaseMapPanel::BaseMapPanel;

protected:
    void initCustomUI() override;
    void showDetails(const Value& details) override;

private:
    enum class Row { Owner, Power, Kills, Alliance, Kingdom, Count };

    void addCaptives(double y);
    void addFacts();
    void showFacts(const Value& details);
    void showBaseActions(int owner);
    void showTentActions(int owner);

    void joinAlliance();
    void showProfile();
    void scout();
    void attack();
    void viewTroops();
    void callBack();
    void enterCity();

    void onRallyChecked(const Value& answer);
    void onRoomKnown(const Value& room);

    Value details_;
    std::string userName_, mailTo_, legUID_; ///< the owner's user name, display name and alliance
    Ref<ImageLoader> icon_;
    std::array<Ref<LabelItem>, static_cast<std::size_t>(Row::Count)> rows_;
    Ref<TextField> coordinateTxt_;
};

} // namespace game
