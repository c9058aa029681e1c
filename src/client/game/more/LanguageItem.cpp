/*
 * Builds a language's tile with the flag above the name, and on a tap stores the language's id.
 * The running game is not switched; an alert tells the player to restart.
 */
#include "client/game/more/LanguageItem.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void LanguageItem::made()
{
    Button::made();
    setIcon(MapUIUtils::createImage(language_.icon, nullptr, AtlasNames::MORE));
    setIconPosition(IconPosition::Top);
    setGap(6);
    setFormat({.size = 20, .color = 0xC8AD90});
    resize(150, 120);
}

void LanguageItem::trigger()
{
    Localization::saveLanguage(language_.id);
    // The alert is worded in the language just chosen, not in the one still running.
    const auto text = [this](const char* key) { return Localization::word(key, {}, language_.id); };
    Alert::show(text("语言设置成功，重新进入游戏后生效。"), text("Alert"), {{text("OK"), {}}});
}

} // namespace game
