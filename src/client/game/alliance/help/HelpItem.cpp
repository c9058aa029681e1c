/*
 * Draws one request for help as a row: rank icon, name, wish and a bar of the help given so far.
 * made builds it from request_, which doesn't change afterwards, and adds the button only to
 * requests of other players. help sends the answer and locks the button, and an error message from
 * the server unlocks it.
 */
#include "client/game/alliance/help/HelpItem.h"

#include "client/baseUI/LabelBar.h"
#include "client/game/alliance/RankIcon.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueType.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Login.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBodyWidth = 400, kButtonWidth = 140, kButtonHeight = 56;

} // namespace

HelpItem::HelpItem(Value request) : RowView(kWidth, {20, 4, 20, 4}, 15), request_(std::move(request)) {}

void HelpItem::made()
{
    RowView::made();
    setLayoutHeight(HEIGHT);
    setIcon(createRankIcon(request_["right"], 0.65));

    const auto body = make<LayoutGroup>();
    body->setLayout(Layout::vertical(6));
    body->add(DisplayUtil::createLabel(
        request_["role"].toText(),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kBodyWidth}));
    body->add(DisplayUtil::createLabel(wish(), {.size = type::SMALL, .wordWrap = true, .width = kBodyWidth}));
    const auto bar = body->addNew<LabelBar>(kBodyWidth);
    const double count = request_["count"].toNumber(), max = request_["max"].toNumber();
    // 3 of 10 helpers fill the bar to 0.3. A "max" of 0 would divide by zero and counts as full.
    bar->setProgress(max > 0 ? count / max : 1);
    bar->setText(request_["count"].toText() + "/" + request_["max"].toText());
    setBody(body);

    // Leaving here keeps button_ null for the player's own request. The error handler below uses
    // button_ unchecked, so it must be registered only after the button is made.
    if (request_["username"].toText() == RoleData::userName)
        return;
    button_ = DisplayUtil::createBtn1($("Help"), nullptr, {this, &HelpItem::help},
                                      {.type = DisplayUtil::BUTTON_YELLOW, .width = kButtonWidth, .height = kButtonHeight});
    setSide(button_);
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, [this](Event&) { button_->setEnabled(true); });
}

std::string HelpItem::wish() const
{
    // The type decides which record holds the name: "bid" finds the building and "id" the
    // research. A type without a case gives an empty wish, and the row is still shown.
    switch (request_["type"].toInt()) {
    case QueueType::BUILD:
        return $("Help me build a level {0} {1}", request_["lv"], RBuildings::get(request_["bid"].toInt()).name());
    case QueueType::TECH:
        return $("Help me research level {0} {1}", request_["lv"], RTechUpdate::get(request_["id"].toInt()).name());
    case QueueType::TREAT: return $("帮我治疗幸存者");
    default: return {};
    }
}

void HelpItem::help()
{
    button_->setEnabled(false); // until the server has answered
    SendMessage::sendQueueHelp(request_["id"], request_["type"].toInt(), request_["username"]);
}

} // namespace game
