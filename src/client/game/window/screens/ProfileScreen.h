#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "client/core/BaseScreen.h"

namespace rt {
class TextInput;
}

namespace game {

class HeroVO;

/// What everybody may know of a player. Owners can sign their page; others can write, look at the heroes,
/// or join the player's alliance.
class ProfileScreen : public BaseScreen {
public:
    ProfileScreen();

    /// Opens a player's page. `userName` is the key, `mailName` the name on display, needed for others only.
    /// The way back leads to the screen `back`, or closes all.
    static void open(const std::string& userName, const std::string& mailName = {}, const std::string& back = {});

    void applyProperties(const Value& properties) override;

    std::string mailName;
    std::optional<std::vector<Ref<HeroVO>>> heros; ///< another player's, once they are there

protected:
    void initLayout() override { setLayout(Layout::vertical()); }
    void assetsLoaded() override;

private:
    using Rows = std::initializer_list<std::pair<const char*, const char*>>; ///< label and key in the reply

    /// Shows another player in place of this one.
    void startOver(const Value& properties);
    bool isMe() const;
    void showProfile(const Value& player);
    void takeHeroes(const Value& data);

    void addHead(const Value& player);
    void addSign(Container& head, const std::string& sign);
    void addJoinButton(Container& head, const Value& alliance);
    void addFigures(Container& head, const Value& player);
    void addButtons(Container& head);
    void addSection(const char* title, const Value& player, Rows rows);

    void sendSign();
    void joinAlliance();
    void openHeroes();
    void openMail();

    std::string sendObj_; ///< the user name
    std::string allianceId_;
    Ref<TextInput> input_;
    Ref<Button> heroBtn_, mailBtn_;
};

} // namespace game
