#include "client/game/chat/ChatItem.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/game/Game.h"
#include "client/game/chat/ChatLooks.h"
#include "client/game/chat/RoleIcon.h"
#include "client/game/mainUI/MainUI.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 8, kPortrait = 100, kBubble = kWidth - 2 * kEdge - kPortrait;
constexpr double kTail = 34, kSide = 20, kText = kBubble - kTail - kSide; ///< the tail points to the portrait
constexpr double kTop = 12, kGap = 4, kLeastText = 50, kLeastHeight = 130;

constexpr double kNotice = 520, kNoticeEdge = 7;
constexpr std::uint32_t kNoticeColor = 0x6C6054;

} // namespace

void ChatItem::made()
{
    Control::made();
    own_ = chatvo->senderusername == RoleData::userName;
    const char* skin = own_ ? "chatBox-right" : "chatBox-left";
    bubble_ = addNew<NineSlice>(LoadTexture::getTexture(skin, AssetsTagInXml::CHAT),
                                own_ ? Component::CHAT_ITEM_BG_RIGHT_RECT : Component::CHAT_ITEM_BG_LEFT_RECT);
    icon_ = addNew<RoleIcon>(Value::object({{"icon", chatvo->icon}}));
    createTitle();
    createText();
    createAge();
    on(TouchEvent::kType, this, &ChatItem::onTouch);
}

void ChatItem::createTitle()
{
    const std::string name = (chatvo->alliance.empty() ? "" : "[" + chatvo->alliance + "] ") + chatvo->sender;
    const bool showsVip = SceneManager::getInstance().vipManager->getChatVip();
    title_ = addNew<TextField>(kText, 0, "", TextFormat{.size = 20, .color = ink::HEADING, .bold = true});
    title_->setMarkup((showsVip ? chatLooks::vip(*chatvo) + " " : "") + TextField::escape(name));
}

void ChatItem::createText()
{
    text_ = addNew<TextField>(kText, 0, "", TextFormat{.size = 22, .color = ink::BRIGHT});
    text_->setMarkup(chatvo->ShowContent());
    text_->setTouchable(chatvo->shareType != ChatItemVO::SHARE_NONE);
}

void ChatItem::createAge()
{
    const double age = std::max(0.0, TimeSync::now() / 1000 - chatvo->time);
    const TextFormat small{.size = 16, .color = ink::TEXT};
    age_ = addNew<TextField>(0, 0, $("{0} ago", Utils::Int2Time(age)), small);
    if (!chatvo->TransBtnIsvis())
        return;
    translate_ = MapUIUtils::createButtonBySkinLink("trans_btn", "trans_btn", {this, &ChatItem::switchText}, this, {}, "common");
    translate_->setName("translate");
    state_ = addNew<TextField>(0, 0, "(" + $("Translated") + ")", TextFormat{.size = 16, .color = ink::GOOD});
}

/// Between what was typed and its translation.
void ChatItem::switchText()
{
    showsOriginal_ = !showsOriginal_;
    text_->setMarkup(TextField::escape(showsOriginal_ ? chatvo->content : chatvo->transContent));
    state_->setText("(" + (showsOriginal_ ? $("Original") : $("Translated")) + ")");
    invalidate();
}

void ChatItem::layout()
{
    const double bubbleX = own_ ? kEdge : kEdge + kPortrait;
    const double textX = bubbleX + (own_ ? kSide : kTail);
    double y = kTop;
    title_->moveTo(textX, y);
    y += title_->height() + kGap;
    text_->moveTo(textX, y);
    y += std::max(kLeastText, text_->height()) + kGap;

    double lineHeight = age_->height(), x = textX;
    if (translate_) {
        lineHeight = std::max(lineHeight, translate_->height());
        translate_->moveTo(x, y + (lineHeight - translate_->height()) / 2);
        x += translate_->width() + 6;
        state_->moveTo(x, y + (lineHeight - state_->height()) / 2);
    }
    age_->moveTo(textX + kText - age_->width(), y + (lineHeight - age_->height()) / 2);
    y += lineHeight + kTop;

    const double height = std::max(y, kLeastHeight);
    bubble_->moveTo(bubbleX, 0);
    bubble_->resize(kBubble, height);
    icon_->moveTo(own_ ? kWidth - kEdge - kPortrait : kEdge, 10);
    setActualSize(kWidth, height);
}

void ChatItem::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    if (touch && touch->endedOn(this) && !(translate_ && touch->isOn(translate_)))
        touched(*touch);
}

void ChatItem::touched(const Touch& touch)
{
    if (touch.isOn(text_)) // only what is shared takes touches there
        return openShared();
    const double far = App::TOUCH_OFFSET * App::getScaleX();
    if (!own_ && std::hypot(touch.stage.x - touch.beganStage.x, touch.stage.y - touch.beganStage.y) <= far)
        dispatchWith(CHAT_ITEM_TOUCH, Ref<ChatItem>(this), true);
}

void ChatItem::openShared() const
{
    if (chatvo->shareType == ChatItemVO::SHARE_BATTLE_LOG)
        SceneManager::getInstance().chatManager->showBattleLogScene(chatvo->battleLogMailId);
    else if (MainUI* hud = Game::hud())
        hud->showPlace(chatvo->sharePostionX, chatvo->sharePostionY);
}

ChatNoticeItem::ChatNoticeItem(const ChatItemVO& line)
{
    const auto text = make<TextField>(kNotice, 0, line.content, TextFormat{.size = 22, .color = kNoticeColor});
    add(make<Quad>(kWidth, text->height() + 2 * kNoticeEdge))->setAlpha(0);
    text->moveTo((kWidth - kNotice) / 2, kNoticeEdge);
    add(text);
}

} // namespace game
