/*
 * Builds a fixed-size pop-up, asks the server for the announcement and fills in the text when the
 * reply comes. `initialize` makes the controls and registers `showNews` for the reply, so the
 * pop-up stands empty until then. The close button takes it down through `PopUpManager`.
 */
#include "client/game/login/AnnouncementPop.h"

#include "client/App.h"
#include "client/Manager/NetManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "protocol/Login.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/ScrollText.h"

namespace game {

constexpr double kWidth = 640;
constexpr double kHeight = 770;

AnnouncementPop::AnnouncementPop() { setScale(App::getScaleX()); }

void AnnouncementPop::initialize()
{
    LayoutGroup::initialize();
    resize(kWidth, kHeight);
    addNew<TileBackground>(kHeight, TileBackground::TYPE_1);
    add(DisplayUtil::createLabel($("游戏公告"),
                                 {.y = 8, .size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kWidth}));

    const auto icon = addNew<ImageLoader>();
    // The negative y lets the icon stand out above the panel's top edge.
    icon->setSource("assets/images/otherIcon/1.png");
    icon->moveTo(5, -50);

    noNews_ = add(DisplayUtil::createLabel($("暂无公告"), {.y = 100, .align = Align::Center, .width = kWidth}));
    // Hidden until the reply, so that the pop-up doesn't claim there is no news while it is still
    // waiting.
    noNews_->setVisible(false);

    const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn"));
    close->setName("close");
    // The button's own width is needed to set it flush with the right edge.
    close->setX(kWidth - close->width());
    close->onTriggered(this, &AnnouncementPop::closePop);

    text_ = addNew<ScrollText>();
    text_->setFormat(HTextFormat(20, 0xC8AD90));
    // Leaves a margin inside the panel: the text ends at 34 + 585 = 619 of 640 across and at 80 +
    // 640 = 720 of 770 down.
    text_->resize(585, 640);
    text_->moveTo(34, 80);

    SendMessage::sendGetAnn();
    Conn::onReply(Protocol::S_GAME_ANN, this, &AnnouncementPop::showNews);
}

void AnnouncementPop::showNews(const Value& data)
{
    // Empty news brings up the label in place of the text.
    const std::string news = data["con"].toText();
    noNews_->setVisible(news.empty());
    text_->setMarkup(news);
}

void AnnouncementPop::closePop() { PopUpManager::removePopUp(this, true); }

} // namespace game
