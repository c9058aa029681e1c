#include "client/game/login/AnnouncementPop.h"

#include "client/App.h"
#include "client/Manager/NetManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/AppEvent.h"
#include "client/core/SceneManager.h"
#include "client/net/Protocol.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/ScrollText.h"
#include "runtime/net/TcpSocket.h"

namespace game {

constexpr double kWidth = 640;
constexpr double kHeight = 770;

AnnouncementPop::AnnouncementPop() { setScale(App::getScaleX()); }

void AnnouncementPop::initialize()
{
    LayoutGroup::initialize();
    resize(kWidth, kHeight);
    addNew<TileBackground>(kHeight, TileBackground::TYPE_1);
    add(DisplayUtil::createLabel($("游戏公告"), 0, 8, 24, 0xFFFFFF, true, Align::Center, false, kWidth));

    const auto icon = addNew<ImageLoader>();
    icon->setSource("assets/images/otherIcon/1.png");
    icon->moveTo(5, -50);

    noNews_ = add(DisplayUtil::createLabel($("暂无公告"), 0, 100, 20, 0xC8AD90, false, Align::Center, false, kWidth));
    noNews_->setVisible(false);

    const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn"));
    close->setX(kWidth - close->width());
    close->onTriggered(this, &AnnouncementPop::closePop);

    text_ = addNew<ScrollText>();
    text_->setFormat(HTextFormat(20, 0xC8AD90));
    text_->resize(585, 640);
    text_->moveTo(34, 80);

    SceneManager::getInstance().netManager->sendMessage->sendGetAnn();
    App::socket->on(AppEvent::CONN_ECHO, this, &AnnouncementPop::messageArrived);
}

void AnnouncementPop::messageArrived(Event& event)
{
    if (event.data["head"].toInt() != Protocol::S_GAME_ANN)
        return;
    const std::string news = event.data["data"]["con"].toText();
    noNews_->setVisible(news.empty());
    text_->setMarkup(news);
}

void AnnouncementPop::closePop() { PopUpManager::removePopUp(this, true); }

} // namespace game
