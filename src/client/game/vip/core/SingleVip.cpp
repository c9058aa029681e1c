/*
 * Draws the page of one VIP level and puts the level's benefits into words. `made` and later
 * updates both go through `refresh`, which throws away all children and builds the page anew from
 * `RoleData` and the VIP manager. It first decides whether a bottom bar is needed, since that sets
 * the room `addBenefits` has for its scrolling list, and then lets `addBottom` fill the bar.
 * `benefits` needs no page and can be called for a level alone.
 */
#include "client/game/vip/core/SingleVip.h"

#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/vip/VipItems.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "rules/Limits.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"

namespace game {

class VipDetailScreen;
namespace {

constexpr double kWidth = 640, kPlate = 600, kHead = 120, kBottom = 116;

/// How a column of the table is told: as a share in percent, or as the number itself.
enum class Says { Percent, Number, Nothing };
// Ties a column of the VIP table to its translation key. The order of rows in the two tables below
// is the order of the lines on the page.
struct Benefit {
    const char* column;
    const char* key;
    Says says;
};
constexpr Benefit kIncome[] = {
    {"food", "食物生产：+{0}%", Says::Percent},  {"wood", "木材生产：+{0}%", Says::Percent},
    {"water", "水生产：+{0}%", Says::Percent},   {"iron", "矿物生产：+{0}%", Says::Percent},
    {"money", "银币生产：+{0}%", Says::Percent},
};
constexpr Benefit kOthers[] = {
    {"marching_speed", "行军速度：+{0}%", Says::Percent},      {"recycle_speed", "分解速度：+{0}%", Says::Percent},
    {"troop_attack", "部队攻击力加成：+{0}%", Says::Percent},  {"troop_hp", "部队生命值加成：+{0}%", Says::Percent},
    {"troop_hit", "部队命中率加成：+{0}%", Says::Percent},     {"vip_quest", "VIP任务奖励：+{0}", Says::Number},
    {"daily_quest", "日常任务奖励：+{0}任务", Says::Number},   {"alliance_quest", "联盟任务奖励：+{0}任务", Says::Number},
    {"Autocomplete_daily", "自动完成每日任务", Says::Nothing}, {"Autocomplete_alliance", "自动完成联盟任务", Says::Nothing},
};

} // namespace

void SingleVipLabel::made()
{
    Container::made();
    MapUIUtils::createImage("star", this, AtlasNames::VIP);
    add(DisplayUtil::createLabel(text_, {.x = 40, .y = 2, .color = 0xFFFFFF, .wordWrap = true, .width = 490}));
}

// Columns with nothing to give are left out, but the profile and chat line is added for each
// level, so the result is never empty.
std::vector<std::string> SingleVip::benefits(int level)
{
    const RVip row = RVip::get(level);
    std::vector<std::string> lines;
    // A share of 0.25 becomes 25 for a text in percent, while a plain number such as 2 goes in as
    // it is. Texts marked `Nothing` have no place for a value, so the column merely switches them
    // on.
    const auto tell = [&](const Benefit& benefit) {
        const double value = row.column(benefit.column).toNumber();
        if (value > 0)
            lines.push_back($(benefit.key, benefit.says == Says::Percent ? num::whole(value * 100) : value));
    };
    // The line tells the seconds beyond `kFreeSeconds`, in minutes: 90 seconds more than that
    // gives 1.5. Dividing by 60.0 keeps the fraction.
    if (row.build_time() > 0)
        lines.push_back($("立即建造加速：+{0}min", (row.build_time() - rules::kFreeSeconds) / 60.0));
    for (const Benefit& benefit : kIncome)
        tell(benefit);
    lines.push_back($("资料和聊天VIP"));
    for (const Benefit& benefit : kOthers)
        tell(benefit);
    return lines;
}

void SingleVip::made()
{
    Container::made();
    refresh();
}

// May be called again at any time after `made`, because no child is held in a field. A child
// obtained from outside does not outlive the call as part of the page.
void SingleVip::refresh()
{
    removeChildren(true);
    addNew<Quad>(kWidth, height_)->setAlpha(0); // the page is as wide as the screen
    const bool isActive = SceneManager::getInstance().vipManager->isActive;
    // A level is locked, present or already passed, and a passed one is neither of these two
    // flags.
    const bool isLocked = level_ > RoleData::vipLevel, isPresent = level_ == RoleData::vipLevel;
    // The stretching middle starts below the head, so a taller page lengthens the plate without
    // distorting its top.
    const auto plate = Utils::createScale9Image("plant vip", this, AtlasNames::VIP, {20, kHead, kPlate - 40, 40});
    plate->resize(kPlate, height_);
    plate->setX((kWidth - kPlate) / 2);
    if (isPresent && isActive)
        ColorUtil::addColorRing(plate, 0xFFB400);
    const auto badge = MapUIUtils::createImage(std::to_string(level_), this, AtlasNames::VIP);
    badge->moveTo((kWidth - badge->width()) / 2, 14);
    if (isLocked)
        MapUIUtils::createImage("lock", this)->moveTo(kWidth / 2 + 40, 68);
    // A locked level needs points and the present one needs time when VIP is inactive. Passed
    // levels, and the present one while active, have nothing to offer, so the list gets the space.
    const bool hasBottom = isLocked || (isPresent && !isActive);
    addBenefits(height_ - 12 - (hasBottom ? kBottom : 0));
    if (hasBottom)
        addBottom(isPresent);
}

// `bottom` is the y where the list ends, not its height. On a page 700 high it is 572 with the
// bottom bar and 688 without, which leaves 440 or 556 for the list; longer lists scroll.
void SingleVip::addBenefits(double bottom)
{
    const auto column = addNew<ScrollContainer>();
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->setLayout(Layout::vertical(8));
    column->resize(kPlate - 50, bottom - kHead - 12);
    column->moveTo((kWidth - kPlate) / 2 + 30, kHead + 12);
    for (const std::string& text : benefits(level_))
        column->addNew<SingleVipLabel>(text);
}

// `isReached` is true for the present level, which then offers time; a locked level offers points.
void SingleVip::addBottom(bool isReached)
{
    // With the bar shown the list ends at `height_` - 128 and the bar starts at `height_` - 124,
    // so they stay 4 pixels apart.
    const double top = height_ - kBottom - 8;
    const auto bar = Utils::createScale9Image("plant vip bottom", this, AtlasNames::VIP, {10, 10, 580, 100});
    bar->resize(kPlate - 24, kBottom);
    bar->moveTo((kWidth - bar->width()) / 2, top);
    const char* key = isReached ? "Active VIP" : "Add Points";
    DisplayUtil::createBtn1($(key), this, {this, [label = $(key)](Event&) { VipItems::open(label, screen<VipDetailScreen>()); }},
                            {.type = DisplayUtil::BUTTON_GREEN,
                             .x = isReached ? (kWidth - 230) / 2 : 350,
                             .y = top + (kBottom - 60) / 2,
                             .width = 230});
    if (isReached)
        return;
    const auto plate = MapUIUtils::createImage("di", this, AtlasNames::VIP);
    plate->moveTo(60, top + (kBottom - plate->height()) / 2);
    // Only locked levels get here. With 8000 points needed and 5000 owned the label says 3000.
    const int missing = RVip::get(level_).need_point() - RoleData::vipPoint;
    add(DisplayUtil::createLabel(
        $("Point needed:") + "\n" + Utils::numFormat(missing),
        {.x = 60, .y = plate->y() + 6, .size = 22, .color = 0xFFB400, .align = Align::Center, .width = plate->width()}));
}

} // namespace game
