/*
 * Stacks three sections on the options screen: sound, language and facts about the game. The
 * vertical layout places them in the order in which they are added. The sound switches act on the
 * sound manager at once, the language section looks after itself, and the last section ends with a
 * button that saves the log to a file.
 */
#include "client/game/more/OptionScreen.h"

#include "client/App.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/Log.h"
#include "client/game/login/AccountData.h"
#include "client/game/media/SoundManager.h"
#include "client/game/more/LanguageSprite.h"
#include "client/game/more/ToggleBtn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(OptionScreen, "optionScreen")

OptionScreen::OptionScreen() : BaseScreen(AssetsTagInXml::MORE) { setTitle($("Options")); }

void OptionScreen::assetsLoaded()
{
    addSound();
    addNew<LanguageSprite>();
    addGameInfo();
}

void OptionScreen::addSound()
{
    SoundManager& sound = SoundManager::getInstance();
    addNew<TitleBar>($("Sound"));
    // The manager stores "mute" while the switch shows "on", so the start value is negated. The
    // callback flips the stored value: from mute false, shown as on, a press makes it true.
    add(ToggleBtn::row($("Music:"), !sound.bgMute(), [&sound] { sound.setBgMute(!sound.bgMute()); }));
    add(ToggleBtn::row($("音效："), !sound.effectMute(), [&sound] { sound.setEffectMute(!sound.effectMute()); }));
}

void OptionScreen::addGameInfo()
{
    addNew<TitleBar>($("Game Info"));
    const auto lines = addNew<LayoutGroup>();
    Layout layout = Layout::vertical(10);
    layout.padding = {40, 15, 40, 30};
    lines->setLayout(layout);
    // The texts are put together once, so a later change of these values does not show until the
    // screen is built again.
    for (const std::string& text : {$("Server: {0}", App::accountData->serverName), $("User ID: {0}", App::accountData->uid),
                                    $("Version: {0}", App::version), $("Language: {0}", App::lang)})
        lines->add(DisplayUtil::createLabel(text, {.size = 22}));
    // The button is added to the same group as the lines, so the layout puts it below them.
    DisplayUtil::createBtn1($("Export Log"), lines, {this, &OptionScreen::exportLog}, {.width = 260});
}

void OptionScreen::exportLog()
{
    // An empty name means that no file was written; otherwise the player is told the name, to find
    // the log by it.
    const std::string file = Log::saveLog();
    Alerts::tell(file.empty() ? $("Something went wrong. Please try again.") : $("The log was saved as {0}", file));
}

} // namespace game
