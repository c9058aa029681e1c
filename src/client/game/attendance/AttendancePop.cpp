/*
 * Shows the daily sign-in as one scrolling column: the points bar, the daily reward and the grid
 * of items that points win. The constructor makes the rows from RoleManager's data, and initUI
 * builds the tiles on them. Signing in and claiming only send requests; the view changes when
 * takeChange gets the reply. It redraws from RoleManager rather than from the reply, so
 * RoleManager must hold the new state by then. Tiles and claim popups share the row objects, and
 * one refresh serves both.
 */
#include "client/game/attendance/AttendancePop.h"

#include <algorithm>

#include "client/Manager/RoleManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/LabelBar.h"
#include "client/baseUI/TitleBar.h"
#include "client/game/attendance/AttendanceRewardPop.h"
#include "client/game/attendance/SingleAttendance.h"
#include "client/game/city/CostData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Events.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kHeight = 850, kColumnWidth = 600, kGap = 15, kButtonRise = 95;
constexpr double kRewardWidth = 275, kRewardHeight = 94, kClaimHeight = 384;
constexpr int kCollected = 2;

const Value& state() { return RoleManager::instance->attndanceInfo; }

/// `name` is the key of the resource and of its picture.
Ref<Container> createReward(const std::string& name, double amount)
{
    const auto tile = make<Control>();
    tile->resize(kRewardWidth, kRewardHeight);
    const auto icon = make<Icon>();
    icon->setSource(LoadTexture::getTexture(name));
    icon->setParent(tile);
    // Scales by 94 / 100 = 0.94, a floating-point division because kRewardHeight is a double.
    icon->setScale(kRewardHeight / 100);
    // The label starts at 94 + 10 = 104 and is 275 - 94 - 15 = 166 wide, so it ends at 270, inside
    // the tile's 275.
    tile->add(DisplayUtil::createLabel(
        $(name) + "+" + Utils::numFormat(amount),
        {.x = kRewardHeight + 10, .y = 33, .color = ink::BRIGHT, .shrinks = true, .width = kRewardWidth - kRewardHeight - 15}));
    return tile;
}

Ref<LayoutGroup> createGrid(int columns, double gap)
{
    const auto grid = make<LayoutGroup>();
    grid->setLayout(Layout::tiled(columns, gap, gap));
    return grid;
}

} // namespace

AttendancePop::AttendancePop() : WidePop(kHeight, $("Daily Attendance"))
{
    // Keeps the order of the server's list, on which maxPoint relies when it takes the last row.
    for (const Value& item : state()["item"].items())
        rows_.push_back(make<AttendanceData>(item));
}

void AttendancePop::initUI()
{
    const auto column = addNew<ScrollContainer>();
    column->setLayout(Layout::vertical(kGap, Align::Center));
    column->moveTo((WIDTH - kColumnWidth) / 2, topHeight);
    // Leaves the bottom 95 + 10 units free, so the column ends above the sign button.
    column->resize(kColumnWidth, height_ - topHeight - kButtonRise - 10);
    createPoints(*column);
    createDailyReward(*column);
    createItems(*column);
    signBtn_ = addButton($("签到"), {this, [](Event&) { SendMessage::sendReg(); }}, DisplayUtil::BUTTON_BLUE, 420, kButtonRise);
    showPoints();
    // Signing is closed after today's sign-in and also once the points reach the last row's need:
    // if that is 30, a player with 30 finds the button disabled.
    signBtn_->setEnabled(state()["isSign"].toInt() != 1 && state()["curPoint"].toInt() < maxPoint());
    Conn::onReply(Protocol::S_ATTENDANCE_INFO, this, &AttendancePop::takeChange);
}

void AttendancePop::createPoints(Container& column)
{
    column.add(DisplayUtil::createLabel($("每日签到可获得签到点数,签到点数可换取物品奖励"),
                                        {.align = Align::Center, .wordWrap = true, .width = 520}));
    const auto row = column.add(DisplayUtil::createHorizontalLayoutGroup(10));
    const auto icon = MapUIUtils::createImage("alliancePop/attend", row);
    icon->scaleToWidth(40);
    icon->scaleToHeight(40);
    bar_ = row->addNew<LabelBar>(460, 18, Component::BLUE_PROGRESS_BAR);
}

void AttendancePop::createDailyReward(Container& column)
{
    column.addNew<TitleBar>($("每日奖励"));
    const auto grid = column.add(createGrid(2, 10));
    grid->add(createReward(CostData::COSTOIL, state()["diamond"].toNumber()));
    const Value& resources = state()["res"];
    // The premium currency has its own field and tile above; the loop adds the other resources and
    // passes over two keys of the same object.
    for (std::size_t i = 0; i < resources.size(); ++i)
        if (const std::string key(resources.keyAt(i)); key != "pluse" && key != "time")
            grid->add(createReward(key, resources.valueAt(i).toNumber()));
}

void AttendancePop::createItems(Container& column)
{
    column.addNew<TitleBar>($("道具奖励"));
    const auto grid = column.add(createGrid(5, 14));
    for (const auto& row : rows_) {
        const auto tile = grid->addNew<SingleAttendance>(row);
        // Captures the shared row, not a copy of its flags, so a popup opened later sees what
        // refresh has set since.
        DisplayUtil::onTouched(tile, [row] { PopUpManager::addPopUp(make<AttendanceRewardPop>(kClaimHeight, row)); });
        // tiles_ grows in step with rows_, because takeChange pairs them by index.
        tiles_.push_back(tile);
    }
}

void AttendancePop::showPoints()
{
    const int points = state()["curPoint"].toInt(), most = maxPoint();
    // The cast avoids integer division, which would give 0 for 15 of 30 instead of 0.5. Points
    // above the maximum are capped at 1, and without rows the bar is full rather than divided by
    // zero.
    bar_->setProgress(most > 0 ? std::min(1.0, static_cast<double>(points) / most) : 1);
    bar_->setText(Utils::numFormat(points) + "/" + Utils::numFormat(most));
}

void AttendancePop::takeChange(const Value& data)
{
    if (data["over"].toFlag())
        return closePop();
    // A claim needs a non-zero id with state 2, a sign-in a non-zero curPoint. A reply that is
    // neither changes nothing.
    const bool collected = data["id"].toInt() != 0 && data["state"].toInt() == kCollected;
    const bool signedIn = data["curPoint"].toInt() != 0;
    if (!collected && !signedIn)
        return;
    for (std::size_t i = 0; i < rows_.size(); ++i) {
        // The flags must be renewed first, since updateView draws from them. Every row is visited
        // because new points can open several at once.
        rows_[i]->refresh();
        tiles_[i]->updateView();
    }
    showPoints();
    // A claim alone leaves the button as it is; only a reply with points can disable it.
    if (signedIn && (data["isSign"].toInt() == 1 || data["curPoint"].toInt() >= maxPoint()))
        signBtn_->setEnabled(false);
}

} // namespace game
