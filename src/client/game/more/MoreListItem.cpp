#include "client/game/more/MoreListItem.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kWidth = 200, kIcon = 100, kCaption = 50;

} // namespace

void MoreListItem::made()
{
    Container::made();
    const auto box = addNew<Quad>(kWidth, kIcon + kCaption + 30);
    box->setAlpha(0);
    const std::string icon = tile_["icon"].toText();
    const auto button = MapUIUtils::createButtonBySkin(LoadTexture::getTexture(icon + "_A", AtlasNames::MORE),
                                                       LoadTexture::getTexture(icon + "_B", AtlasNames::MORE), {}, this);
    button->moveTo((kWidth - kIcon) / 2, 15);
    button->onTriggered(this, [this](Event& event) {
        event.stopPropagation();
        dispatchWith(ITEM_TOUCHED_EVENT, tile_);
    });
    MapUIUtils::createTextField(tile_["label"].toText(), this, kWidth, kCaption, 20, 0xC8AD90)->setY(15 + kIcon);

    if (!tile_["disabled"].toFlag())
        return;
    ColorUtil::addGrayFilter(this);
    setTouchable(false);
}

} // namespace game
