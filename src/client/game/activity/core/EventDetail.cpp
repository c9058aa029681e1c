/*
 * Shows one event from the server's detail reply and switches to a note when the event is over.
 * initialize() subscribes and asks; takeDetail() builds the status box and then the sections of
 * the subclass, while takeList() watches for the event's id among those that have ended. The two
 * replies may come in either order: isOver_ remembers an early end, and end() runs once both are
 * there. The remaining methods are building blocks for the subclass's createSections().
 */
#include "client/game/activity/core/EventDetail.h"

#include <algorithm>

#include "client/Manager/ActivityManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/ActivityBar.h"
#include "client/game/activity/core/ActivityRows.h"
#include "client/game/activity/core/NormalPrize.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Events.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTextWidth = 560, kBoxWidth = 620, kBoxHeight = 56, kTitleSize = 30;
constexpr double kButtonWidth = 195, kButtonHeight = 60;

ActivityManager& manager() { return *SceneManager::getInstance().activityManager; }

Ref<Container> createBox()
{
    const auto box = make<Container>();
    Utils::createScale9Image("background-skin", box, "themes", {5, 5, 22, 22})->resize(kBoxWidth, kBoxHeight);
    return box;
}

Ref<Label> addToBox(Container& box, const std::string& text, double x, double width, std::uint32_t color,
                    Align align = Align::Left)
{
    return box.add(
        DisplayUtil::createLabel(text, {.x = x, .y = 15, .color = color, .align = align, .shrinks = true, .width = width}));
}

} // namespace

void EventDetail::initialize()
{
    LayoutGroup::initialize();
    setLayout(Layout::vertical(20, Align::Center));
    setLayoutWidth(kWidth);
    // Both handlers are in place before the request is sent, so its reply finds them.
    Conn::onReply(Protocol::S_ACTIVITY_DETAIL, this, &EventDetail::takeDetail);
    Conn::onReply(Protocol::S_ACTIVITY_LIST, this, &EventDetail::takeList);
    SendMessage::sendActivityDetail(data->id);
}

// Takes the first reply that carries this event's id. A filled activityDetail marks the screen as
// built, so later replies don't add the sections twice. It is set before createStatus() and
// createSections(), which read from it.
void EventDetail::takeDetail(const Value& detail)
{
    if (!activityDetail.isNull() || !detail["id"].equals(data->id))
        return;
    activityDetail = detail;
    createStatus();
    createSections();
    // Fills the label at once, as the next time update may be a while off.
    showTime();
    manager().on(ActivityManager::ACTIVITY_TIME_UPDATE, this, &EventDetail::showTime);
    // The list had already named the event as over before there was anything to take away.
    if (isOver_)
        end();
}

// Reacts to the first list that names this event as over; isOver_ keeps end() from running a
// second time. If the detail is still missing, just the flag is set and takeDetail() finishes the
// job.
void EventDetail::takeList(const Value& list)
{
    const auto& over = list["overList"].items();
    if (isOver_ || std::none_of(over.begin(), over.end(), [this](const Value& id) { return id.equals(data->id); }))
        return;
    isOver_ = true;
    if (!activityDetail.isNull())
        end();
}

// Needs the labels of createStatus() and the sections of createSections(), which is why both
// callers make sure that the detail has come.
void EventDetail::end()
{
    removeSections();
    timeLabel->setVisible(false);
    pointLabel->setVisible(false);
    tip->setVisible(true);
}

// Time and points share one box with the closing note, which lies across its full width and stays
// hidden until end() swaps them. The texts span 15 to 305 and 315 to 605 in a box 620 wide, so
// they don't touch.
void EventDetail::createStatus()
{
    addNew<TitleBar>($("难度:") + ActivityManager::getStrByDiffcult(data->difficult), kTitleSize);
    const auto box = add(createBox());
    timeLabel = addToBox(*box, "", 15, 290, ink::BAD);
    pointLabel =
        addToBox(*box, pointTitle() + Utils::numFormat(activityDetail["point"].toNumber()), 315, 290, ink::GOOD, Align::Right);
    tip = addToBox(*box, $("活动已结束！"), 0, kBoxWidth, ink::BRIGHT, Align::Center);
    tip->setVisible(false);
}

void EventDetail::showTime()
{
    timeLabel->setText($(data->state == GloablActivity::ACTIVITY_CD ? "Reset Time:" : "Remain time:") +
                       Utils::Int2Time(data->remainTime / 1000));
}

// The group is added to the screen right away, so groups appear in the order in which they are
// made. An empty title leaves out the title bar.
Ref<LayoutGroup> EventDetail::createGroup(const std::string& title)
{
    const auto group = add(DisplayUtil::createVerticalLayoutGroup(10));
    if (!title.empty())
        group->addNew<TitleBar>(title, kTitleSize);
    return group;
}

void EventDetail::addText(Container& to, const std::string& text, bool bold)
{
    to.add(DisplayUtil::createLabel(text, {.size = bold ? type::MEDIUM : 20,
                                           .color = bold ? ink::HEADING : ink::TEXT,
                                           .bold = bold,
                                           .align = Align::Center,
                                           .wordWrap = true,
                                           .width = kTextWidth}));
}

void EventDetail::addButton(Container& to, const std::string& label, const ButtonListener& listener)
{
    DisplayUtil::createBtn1(label, &to, listener, {.width = kButtonWidth, .height = kButtonHeight});
}

void EventDetail::addBar(Container& to) const
{
    to.addNew<ActivityBar>(583, 21, manager().getBarData(data->id))->setCurPoint(activityDetail["point"].toNumber());
}

void EventDetail::addActions(Container& to) const
{
    // Ids without a row in the table are skipped, so an unknown action leaves no empty box.
    for (const std::string& id : text::split(data->aid, ","))
        if (const auto action = REventaction::get(num::parseDigits(id))) {
            const auto box = to.add(createBox());
            addToBox(*box, action.name(), 15, 490, ink::TEXT);
            addToBox(*box, Utils::numFormat(action.point()), 515, 90, ink::GOOD, Align::Right);
        }
}

void EventDetail::addPrizes(Container& to) const
{
    // The player's points go into each row along with the reward.
    for (const PointsReward& reward : manager().getPersonalRewardsById(data->id))
        to.addNew<NormalPrize>(reward, activityDetail["point"].toNumber(), "bg2");
}

void EventDetail::addLeaderRewards(Container& to) const
{
    // Shows what first place wins; without rewards for it nothing is added.
    if (const RankReward* best = manager().getObjByRank(data->id, 1))
        for (const EventReward& reward : best->rewards)
            to.add(createRanksp(reward));
}

// Searches the first period of the current ranking and turns the position found into a place: the
// third entry has index 2 and gives 3. An empty id gives 0 even if an entry has an empty name too.
int EventDetail::getRankIndex(const std::string& id) const
{
    const auto& ranked = activityDetail["currRank"][0]["rankList"].items();
    const auto own = std::find_if(ranked.begin(), ranked.end(), [&](const Value& row) { return row["username"].toText() == id; });
    return own == ranked.end() || id.empty() ? 0 : static_cast<int>(own - ranked.begin()) + 1;
}

// Builds a group of its own: the text, a row with picture, name and place, and a button to the
// full ranking.
void EventDetail::createOwnRank(const std::string& text, const Ref<DisplayObject>& picture, const std::string& name,
                                const std::string& id, const char* unranked, const std::string& screenId)
{
    const auto group = createGroup($("积分排行"));
    addText(*group, text);
    const auto row = group->addNew<Container>();
    MapUIUtils::createImage("bg2", row, AtlasNames::ACTIVITY);
    picture->moveTo(16, 10);
    row->add(picture);
    const auto label = [&row](const std::string& words, double x, double width, double size, std::uint32_t color) {
        const auto shown = row->add(DisplayUtil::createLabel(
            words, {.x = x, .size = size, .color = color, .align = Align::Center, .wordWrap = true, .width = width}));
        // The height is known only after the text has wrapped, so the label is centred once it has
        // been made.
        shown->setY((row->height() - shown->layoutHeight()) / 2);
    };
    label(name, 125, 230, 24, ink::BRIGHT);
    const int rank = getRankIndex(id);
    // Without a place, `unranked` is shown instead, with the number of rewarded ranks as its
    // argument {0}.
    label(rank > 0 ? $("第{0}名", rank) : $(unranked, static_cast<int>(manager().gerRankRewardsById(data->id).size())), 370, 230,
          20, ink::BAD);
    // screenId is captured as a copy, because the parameter is a reference that may not outlive
    // this call; activityDetail is read through `this` when the button is pressed.
    addButton(*group, $("当前排行"), {this, [this, screenId](Event&) { manager().openRankScreen(activityDetail, screenId); }});
}

} // namespace game
