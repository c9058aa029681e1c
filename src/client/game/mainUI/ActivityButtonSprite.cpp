/*
 * Keeps at most one button per id and puts each at a numbered place along the screen's edges.
 * init() must run first, as it fills posArr, the table that a button's `pos` points into.
 * addButton() has factory() make the button and read its `pos` from the records, then sorts and
 * places them all. removeButton() takes one out and leaves the others where they are.
 */
#include "client/game/mainUI/ActivityButtonSprite.h"

#include <algorithm>
#include <cmath>

#include "client/game/alliance/HelpSprite.h"
#include "client/game/alliance/RecommendBtn.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/mainUI/ActivityBtn.h"
#include "client/game/mainUI/CommentBtn.h"
#include "client/game/mainUI/DailyTrophyBtn.h"
#include "client/game/mainUI/FriendBtn.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/game/mainUI/OnlineRewardBtn.h"
#include "client/game/mainUI/OperationBtn.h"
#include "client/game/mainUI/WarningBtn.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr int kGap = 100; ///< between neighbours
constexpr int PADDING_TOP = 60, PADDING_LEFT = 50, PADDING_RIGHT = 70, PADDING_BOTTOM = 50;
constexpr int kTopLeft = 153; ///< above the left column; the running jobs lie there

Ref<IMainUIActivityButton> makeButton(int id)
{
    switch (id) {
    case MainUIButtonID::huoDong: return make<ActivityBtn>();
    case MainUIButtonID::comment: return make<CommentBtn>();
    case MainUIButtonID::gongHuiBangZhu: return make<HelpSprite>();
    case MainUIButtonID::friend_: return make<FriendBtn>();
    case MainUIButtonID::jingBao: return make<WarningBtn>();
    case MainUIButtonID::meiRiChouJiang: return make<DailyTrophyBtn>();
    case MainUIButtonID::zaiXianShiChang: return make<OnlineRewardBtn>();
    case MainUIButtonID::qianDao: return make<AttendanceBtn>();
    case MainUIButtonID::yunYingHuoDong: return make<OperationBtn>();
    case MainUIButtonID::gongHuiTuiJian: return make<RecommendBtn>();
    default: return {};
    }
}

} // namespace

ActivityButtonSprite::ActivityButtonSprite() = default;

// An id without a button gives null, which addButton() passes on without touching the list.
Ref<IMainUIActivityButton> ActivityButtonSprite::factory(int id)
{
    auto button = makeButton(id);
    if (button) {
        button->id = id;
        button->pos = RMainUIButton::get(id).pos();
    }
    return button;
}

void ActivityButtonSprite::init(double width, double height)
{
    const double left = PADDING_LEFT, right = width - PADDING_RIGHT, bottom = height - PADDING_BOTTOM;
    // The order of posArr is the meaning of `pos`. Indices 0 and 1 go down from the top right, 2
    // and 3 up from the bottom right.
    posArr = {{right, PADDING_TOP}, {right, PADDING_TOP + kGap}, {right, std::trunc(bottom)}, {right, std::trunc(bottom) - kGap}};

    // The bottom row: evenly, about a gap apart.
    const int room = static_cast<int>(right - left);
    // Looks for the largest number of steps that are still wider than kGap; the loop goes one too
    // far and the line after it steps back. For a width of 640 the room is 520: 5 steps give 104,
    // 6 give 86, so it stays at 5.
    int steps = 3;
    while (room / steps > kGap)
        ++steps;
    --steps;
    // Index 4 is the place next to the bottom right corner: 570 - 104 = 466.
    posArr.push_back({right - static_cast<double>(room) / steps, bottom});
    const int columnRoom = static_cast<int>(height - PADDING_TOP - PADDING_BOTTOM - kTopLeft);
    // The left column goes up from the bottom corner. A height of 960 leaves 697, hence 7 places,
    // indices 5 to 11. The test for a negative room is needed because -50 / 100 is 0 and would let
    // one place through.
    for (int i = 0; columnRoom >= 0 && i <= columnRoom / kGap; ++i)
        posArr.push_back({left, bottom - kGap * i});
    // Fills the row between the left corner and index 4, here at 154, 258 and 362. These indices
    // follow the left column's, so they shift with the screen's height.
    for (int i = 1; i <= steps - 2; ++i)
        posArr.push_back({left + room / steps * i, bottom});
}

IMainUIActivityButton* ActivityButtonSprite::addButton(int id)
{
    for (const auto& button : btns_)
        if (button->id == id)
            return button;
    const auto button = factory(id);
    if (!button)
        return nullptr;
    btns_.push_back(button);
    // Stable, so buttons with the same `pos` stay in the order they were added.
    std::stable_sort(btns_.begin(), btns_.end(), [](const auto& a, const auto& b) { return a->pos < b->pos; });
    placeButtons();
    return button;
}

void ActivityButtonSprite::removeButton(int id, bool dispose)
{
    const auto found = std::find_if(btns_.begin(), btns_.end(), [id](const auto& button) { return button->id == id; });
    if (found == btns_.end())
        return;
    // Holds a reference of its own, as erase() drops the list's and makes the iterator invalid.
    const auto button = *found;
    btns_.erase(found);
    button->removeFromParent(dispose);
}

void ActivityButtonSprite::placeButtons()
{
    for (const auto& button : btns_) {
        const int last = static_cast<int>(posArr.size()) - 1;
        // A `pos` outside the table gets the nearest end: with 15 places, 20 becomes 14. The table
        // must not be empty, or the upper limit would be -1.
        const Point place = posArr[std::clamp(button->pos, 0, last)];
        button->moveTo(place.x, place.y);
        add(button);
    }
}

} // namespace game
