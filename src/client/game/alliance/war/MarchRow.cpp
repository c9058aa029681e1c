/*
 * Builds the folding row for one march: a head with its place number, rank, role and troop count,
 * and the troops themselves behind it. On the right of the head, MarchState shows a countdown and
 * a speed-up button while the march is on its way, and a plain label once it is there. The row is
 * built from a single march value, and nothing here follows later changes to it, so a changed
 * march needs a new row.
 */
#include "client/game/alliance/war/MarchRow.h"

#include <cmath>

#include "client/Manager/WarManager.h"
#include "client/baseUI/Bar.h"
#include "client/baseUI/RowView.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/alliance/RankIcon.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kHeight = 90, kStateWidth = 150;

// Adds up the `count` of each kind of troop, so entries of 200 and 50 give 250 and an empty list
// gives 0.
double countOf(const Value& bullets)
{
    double sum = 0;
    for (const Value& troop : bullets.items())
        sum += troop["count"].toNumber();
    return sum;
}

void speedUp(const Value& march)
{
    // The march is named to the item screen by its `helpId`, passed on as text under the key
    // `armyId`.
    const Value param = Value::object(
        {{"effectType", ItemEffectType::MARCH_SPEED_UP}, {"itemType", ItemType::Speedup}, {"armyId", march["helpId"].toText()}});
    SceneManager::getInstance().warManager->openWarSpeedUpScreen(Value::object({{"param", param}}),
                                                                 Game::instance->navigator->activeScreenID());
}

/// How long it still marches, with the way to shorten that; then only that it is there.
class MarchState : public LayoutGroup {
public:
    MarchState(Value march, const char* arrived) : march_(std::move(march)), arrived_(arrived) {}

protected:
    void made() override
    {
        LayoutGroup::made();
        Layout layout = Layout::vertical(4, Align::Center);
        layout.vAlign = VAlign::Middle;
        setLayout(layout);
        setLayoutWidth(kStateWidth);
        // Both times are in milliseconds. Rounding up keeps a march with a fraction of a second
        // left on its way: arrival 10500 at time 8000 is 2.5 s and counts as 3. With 0 or less,
        // neither bar nor button is made.
        const int left = num::toInt(std::ceil((march_["arrival"].toNumber() - static_cast<double>(Loop::get().now())) / 1000));
        if (left <= 0)
            return showArrived();
        // The callback turns this view into its arrived state without the row being built again.
        addNew<Bar>(100, left, march_["total_time"].toInt(), Component::BLUE_PROGRESS_BAR, "", [this] { showArrived(); });
        button_ =
            DisplayUtil::createBtn1($("Speed Up"), this, {this, [this](Event&) { speedUp(march_); }},
                                    {.type = DisplayUtil::BUTTON_GREEN, .width = kStateWidth, .height = 44, .size = type::SMALL});
    }

private:
    void showArrived()
    {
        // There is no button when `made` comes straight here because the march had already
        // arrived.
        if (button_)
            button_->removeFromParent(true);
        add(DisplayUtil::createLabel(
            $(arrived_), {.color = ink::GOOD, .bold = true, .align = Align::Center, .shrinks = true, .width = kStateWidth}));
    }

    const Value march_;
    // Only the pointer is kept, so the text must outlive the row. The callers pass string
    // literals.
    const char* const arrived_;
    Ref<Button> button_;
};

Ref<DisplayObject> headOf(const Value& march, const char* arrived, const Ref<FoldArrow>& arrow)
{
    // The head has three parts: number and rank as the icon, role and troop count as the body,
    // state and fold arrow at the side.
    const auto head = make<RowView>(640, Padding{20, 4, 20, 4}, 12);
    head->setLayoutHeight(kHeight);
    const auto icon = make<LayoutGroup>();
    icon->setLayout(Layout::horizontal(6, VAlign::Middle));
    icon->add(DisplayUtil::createLabel(
        march["index"].toText(),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .width = 40}));
    createRankIcon(march["right"], 0.55, icon);
    head->setIcon(icon);

    const auto body = make<LayoutGroup>();
    body->setLayout(Layout::vertical(4));
    constexpr double width = 260;
    body->add(DisplayUtil::createLabel(
        march["role"].toText(), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = width}));
    body->add(DisplayUtil::createLabel($("{0}: {1}", $("捐献部队"), Utils::numFormat(countOf(march["bullets"]))),
                                       {.size = type::SMALL, .shrinks = true, .width = width}));
    head->setBody(body);

    const auto side = make<LayoutGroup>();
    side->setLayout(Layout::horizontal(10, VAlign::Middle));
    side->addNew<MarchState>(march, arrived);
    side->add(arrow);
    head->setSide(side);
    return head;
}

} // namespace

Ref<FoldRow> createMarchRow(const Value& march, const char* arrived)
{
    // The head and the FoldRow must get the same arrow: the head shows it, and the row is given it
    // to work with.
    const auto arrow = make<FoldArrow>();
    // The closure holds its own `march`, because the reference passed in may be gone by the time
    // the troops are asked for.
    return make<FoldRow>(headOf(march, arrived, arrow), arrow, [march] { return FoldRow::troops(march["bullets"]); });
}

} // namespace game
