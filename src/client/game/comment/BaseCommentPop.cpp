/*
 * Loads the comment pictures, then builds a background, a close button and a title, and lets the
 * derived class add its content through build(). A derived class that calls awaitReward() also
 * gets the server's answer about the reward: onReward() takes the button off the HUD and passes on
 * to rewarded(). The loader is kept in assets_ until the pop-up is disposed of.
 */
#include "client/game/comment/BaseCommentPop.h"

#include <utility>

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/Game.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadAssets.h"
#include "client/utils/DisplayUtil.h"
#include "protocol/Login.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

BaseCommentPop::BaseCommentPop(std::string title, int height) : title_(std::move(title)), height_(height)
{
    setScale(App::getScaleX());
}

void BaseCommentPop::initialize()
{
    LayoutGroup::initialize();
    // The frame is made in the callback, ahead of build(), so derived content lies above the
    // background and can count on the loaded pictures.
    assets_ = make<LoadAssets>(AssetsTagInXml::COMMENT, this, [this] {
        const auto back = addNew<TileBackground>(height_, TileBackground::TYPE_1);
        back->setY(20);
        const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn"));
        close->setName("close");
        close->setMinTouchSize(80, 80);
        close->moveTo(back->width() - close->width() - 17, 10);
        close->onTriggered(this, [this](Event&) {
            SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
            closePop();
        });
        add(DisplayUtil::createLabel(
            title_, {.x = 105, .y = 22, .size = 25, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = 430}));
        build();
    });
}

void BaseCommentPop::addText(const std::string& text, double y)
{
    add(DisplayUtil::createLabel(text, {.x = kLeft, .y = y, .color = 0xC0A589, .wordWrap = true, .width = kTextWidth}));
}

void BaseCommentPop::awaitReward() { Conn::onReply(Protocol::S_COMMENT_REWARD, this, &BaseCommentPop::onReward); }

void BaseCommentPop::onReward(const Value& granted)
{
    // An answer other than 1 leaves both the HUD's button and this pop-up as they are.
    if (!granted.equals(1))
        return;
    // There may be no HUD at this moment; the pop-up is told of the reward all the same.
    if (MainUI* hud = Game::hud())
        hud->buttonSprite->removeButton(MainUIButtonID::comment);
    // Comes last because an override may close the pop-up, as CommentPop does.
    rewarded();
}

void BaseCommentPop::closePop() { PopUpManager::removePopUp(this, true); }

void BaseCommentPop::onDispose()
{
    // assets_ is emptied before the atlas is cleared, so the clearing happens once at most. It is
    // null if the pop-up goes before it was initialized.
    if (const auto assets = std::exchange(assets_, nullptr))
        assets->clearTempAtlas();
    LayoutGroup::onDispose();
}

} // namespace game
