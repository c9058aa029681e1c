/*
 * Builds a menu from the options that the player's rank allows and opens the one that is tapped.
 * The options come from AllianceManager, and the menu's entries follow their order, so a tapped
 * index leads straight back to its option.
 */
#include "client/game/alliance/manage/ManageScreen.h"

#include <string_view>
#include <vector>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/MenuList.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

class AllianceInfoScreen;
class AppliacationScreen;

SCREEN(ManageScreen, "allianceManage")

namespace {

// An option without a screen class stands for writing a mail to the alliance; the others open
// their screen through the navigator, with the alliance's info screen as the target of "complete".
void open(const AllianceManager::Option& option)
{
    const SceneManager& managers = SceneManager::getInstance();
    if (!option.cls)
        return managers.mailManager->openAllianceWriteMailWindow("", screen<ManageScreen>(), true);
    managers.navManager->initNavigator({{*option.cls, true, {{"complete", screen<AllianceInfoScreen>()}}}});
}

} // namespace

ManageScreen::ManageScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void ManageScreen::assetsLoaded()
{
    setTitle($("Manage"));
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const AllianceManager& alliance = *_sceneManager.allianceManager;
    const std::vector<AllianceManager::Option> options = alliance.getOptionsByRight();
    std::vector<MenuList::Entry> entries;
    for (const AllianceManager::Option& option : options) {
        // This compares addresses, so the option must point to the very object that
        // screen<AppliacationScreen>() returns. Only that entry carries the number of waiting
        // applications; the others get 0.
        const bool waits = option.cls == &screen<AppliacationScreen>();
        entries.push_back({option.icon, option.name, waits ? alliance.allianceInfo["applyCount"].toInt() : 0});
    }
    // The options are copied into the handler, because the local vector is gone by the time the
    // player taps.
    const auto menu = addNew<MenuList>(entries, [options](int index) { open(options[static_cast<std::size_t>(index)]); });
    menu->resize(640, h());
}

} // namespace game
