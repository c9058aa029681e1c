/*
 * Lists the alliance's wars under two tabs and opens the details of the one that is tapped. The
 * chosen tab lives in the war manager, so a new content starts where the last one stood. Choosing
 * another tab requests its list, and `showWars` copies the manager's matching list into view when
 * the answer comes.
 */
#include "client/game/alliance/war/BaseWarContent.h"

#include "client/Manager/WarManager.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/war/WarAccessory.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/War.h"
#include "runtime/controls/List.h"

namespace game {

static WarManager& manager() { return *SceneManager::getInstance().warManager; }

// The list kind is the tab index plus 1: index 0 asks for kind 1. The manager must already exist,
// as it is read here.
BaseWarContent::BaseWarContent(double height, const std::string& returnId)
    : height_(height), returnId_(returnId), _curSelectType(manager().selectTabType + 1), shownType_(_curSelectType)
{
}

void BaseWarContent::made()
{
    Container::made();
    _tabBar = addNew<ScreenTabs>(std::vector<std::string>{$("战争集结"), $("战争防御")}, [this](int index) { chooseTab(index); });
    // Should this call `chooseTab`, the index equals the manager's and no request goes out; the
    // one at the end of `made` stays the only one.
    _tabBar->setSelectedIndex(manager().selectTabType);

    wars_ = make<ListCollection>();
    _list = make<List>();
    _list->setRowHeight(WarAccessory::HEIGHT);
    _list->setRowContent([](const Value& war) { return make<WarAccessory>(war); });
    _list->setDataProvider(wars_);
    _list->on("change", this, &BaseWarContent::openWar);
    initList();

    Conn::onReply(Protocol::S_WAR_LIST, this, &BaseWarContent::showWars);
    SendMessage::sendWarRally(_curSelectType);
}

// An override must place `_list` and set `_tips`, since `showWars` uses the note without checking
// it.
void BaseWarContent::initList()
{
    add(_list);
    _list->setY(ScreenTabs::HEIGHT);
    _list->resize(640, height_ - ScreenTabs::HEIGHT);
    _tips = add(DisplayUtil::createEmptyNote($("暂无相关信息"), ScreenTabs::HEIGHT + 60));
}

void BaseWarContent::chooseTab(int index)
{
    _curSelectType = index + 1;
    if (manager().selectTabType == index)
        return;
    manager().selectTabType = index;
    SendMessage::sendWarRally(_curSelectType);
}

void BaseWarContent::showWars()
{
    shownType_ = _curSelectType;
    Value rows = Value::list(); // the manager changes its own list
    for (const Value& war : (shownType_ == WarManager::ATK ? manager().rallyList : manager().defenseList).items())
        rows.push(war);
    wars_->setRows(std::move(rows));
    _tips->setVisible(wars_->length() == 0);
}

void BaseWarContent::openWar()
{
    const Value war = _list->selectedItem();
    if (war.isNull())
        return;
    // Clearing the selection lets the same war be tapped again. If that raises `change` once more,
    // the null check above ends the call.
    _list->setSelectedIndex(-1);
    manager().openDetailScreen(war["pointId"].toText(), returnId_, shownType_);
}

} // namespace game
