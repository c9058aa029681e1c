/*
 * Shows the marches of two tabs, attack and defence, with a countdown in each row. `ask` shows the
 * rows already stored for the chosen tab or requests them; `take` stores an answer under its own
 * type and redraws if that tab is in sight. A timer method lowers the remaining times, and
 * `showRows` drops what has run out and hands the rest to the list.
 */
#include "client/game/alliance/war/AllianceBattleLogScreen.h"

#include <algorithm>

#include "client/Manager/AllianceTimeManager.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/game/alliance/war/BattleLogRow.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/War.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(AllianceBattleLogScreen, "AllianceBattleLogScreen")

namespace {

constexpr double kListTop = 194;

} // namespace

AllianceBattleLogScreen::AllianceBattleLogScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("情报中心")); }

void AllianceBattleLogScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<ScreenTabs>(std::vector<std::string>{$("攻击方"), $("防御方")}, [this](int) { ask(); });
    const auto hint = add(DisplayUtil::createLabel(
        $("情报中心可以显示出联盟成员即将发生的战斗信息"),
        {.x = 25, .color = ink::HEADING, .bold = true, .align = Align::Center, .wordWrap = true, .width = 590}));
    // Centres the hint between the tabs and the dividing line at y = 194 - 8 = 186, whatever
    // height the wrapped text has.
    hint->setY(ScreenTabs::HEIGHT + (kListTop - 8 - ScreenTabs::HEIGHT - hint->height()) / 2);
    MapUIUtils::createImage("tiao1", this)->setY(kListTop - 8);

    list_ = make<ListCollection>();
    const auto list = addNew<List>();
    list->setSelectable(false);
    list->setY(kListTop);
    list->resize(640, h() - kListTop);
    list->setRowHeight(BattleLogRow::HEIGHT);
    list->setRowContent([](const Value& row) { return make<BattleLogRow>(row); });
    list->setDataProvider(list_);
    nobody_ = add(DisplayUtil::createEmptyNote($("暂无相关信息"), kListTop + 60));

    Conn::onReply(Protocol::S_ALLIANCE_BATTLE_LOG_STATE, this, &AllianceBattleLogScreen::take);
    AllianceTimeManager::getInstance().addTimeMethod(this, &AllianceBattleLogScreen::countDown);
    ask();
}

// Index 1 is defence, and any other index counts as attack. `shown` subtracts 1 from the type, so
// attack uses slot 0 and defence slot 1.
int AllianceBattleLogScreen::viewType() const { return tabs_->selectedIndex() == 1 ? BATTLE_DEFEND : BATTLE_ATTACK; }
Value& AllianceBattleLogScreen::shown() { return rows_[static_cast<std::size_t>(viewType() - 1)]; }

void AllianceBattleLogScreen::ask()
{
    if (!shown().empty())
        return showRows();
    // Holds the tabs on the requested type while the answer is on its way; `showRows` releases
    // them.
    tabs_->setTouchable(false);
    Conn::send(Protocol::C_ALLIANCE_BATTLE_LOG_STATE, {{"view_type", viewType()}});
}

void AllianceBattleLogScreen::take(const Value& data)
{
    const int type = data["view_type"].toInt();
    // The type becomes an array index below, so a value other than 1 or 2 must stop here.
    if (type != BATTLE_ATTACK && type != BATTLE_DEFEND)
        return;
    Value& rows = rows_[static_cast<std::size_t>(type - 1)];
    for (std::size_t i = 0; i < data["info"].size(); ++i) {
        Value row = data["info"][i];
        row.set("remainTime", row["surplus_time"]);
        // The time left on arrival counts as the whole, so the row's progress starts at 0: 90
        // seconds left are 90 of 90.
        row.set("maxTime", row["surplus_time"]);
        if (i < rows.size())
            rows.setAt(i, row);
        else
            rows.push(row);
    }
    if (type == viewType())
        showRows();
}

void AllianceBattleLogScreen::showRows()
{
    std::erase_if(shown().mutableItems(), [](const Value& row) { return row["remainTime"].toInt() <= 0; });
    // The collection gets a list of its own, so rows later erased from the stored list leave the
    // display only through `setRows`.
    Value rows = Value::list();
    for (const Value& row : shown().items())
        rows.push(row);
    list_->setRows(std::move(rows));
    nobody_->setVisible(shown().empty());
    tabs_->setTouchable(true);
}

void AllianceBattleLogScreen::countDown()
{
    // Both tabs count down, so the hidden one is still right when chosen. Its ended rows stay at 0
    // and are skipped here until `showRows` runs for that tab.
    for (const Value& rows : rows_) {
        bool ended = false;
        for (Value row : rows.items()) {
            const int left = row["remainTime"].toInt();
            if (left <= 0)
                continue;
            row.set("remainTime", left - 1);
            ended = ended || left == 1;
        }
        // Waits for the inner loop to finish, because `showRows` erases from the list that the
        // loop walks. A row with 1 second left drops to 0 and sets `ended`.
        if (ended)
            showRows();
    }
    list_->updateAll();
}

} // namespace game
