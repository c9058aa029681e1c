/*
 * Offers all flags from the records as pictures and keeps the id of the picked one in
 * AllianceManager. A pick takes effect at once and leads back, without a separate confirmation.
 * The present flag comes in through applyProperties, which must run before assetsLoaded to be
 * marked.
 */
#include "client/game/alliance/manage/SymbolScreen.h"

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/PictureChoice.h"
#include "client/core/SceneManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

SCREEN(SymbolScreen, "symbol")

SymbolScreen::SymbolScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Choose Symbol")); }

void SymbolScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    Value flags = Value::list();
    // This is a position, not an id: if symbolId belongs to the third record, it becomes 2. It
    // stays -1 when no record matches.
    int chosen = -1;
    for (int i = 0, rows = RFlag::recordsLength(); i < rows; ++i) {
        const RFlag& flag = RFlag::getAt(i);
        if (flag.id() == symbolId)
            chosen = i;
        // The id is what a pick returns; the icon only serves to find the picture.
        flags.push(Value::object({{"id", flag.id()}, {"icon", flag.icon()}}));
    }
    const auto choice = addNew<PictureChoice>(
        h(), flags, [](const Value& flag) { return AllianceManager::getAllianceIconPath(flag["icon"].toInt()); },
        [this](const Value& flag) { accept(flag["id"].toInt()); });
    choice->select(chosen);
}

void SymbolScreen::accept(int flag)
{
    _sceneManager.allianceManager->symbolId = flag;
    onBackButton();
}

} // namespace game
