/*
 * Lists the allied marches that stand in the player's base and lets the player send them all home.
 * `made` builds the list, the buttons and the note once, then asks the server for the marches.
 * Each reply goes to `showGuests`, which replaces the rows and shows either the button or the
 * note, depending on whether there are any.
 */
#include "client/game/alliance/war/RadioContent.h"

#include "client/Manager/BuildingManager.h"
#include "client/baseUI/FoldRow.h"
#include "client/baseUI/RowView.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/War.h"

namespace game {
namespace {

// Makes a row with the sender's role in its head. The same arrow goes to the head and to the
// FoldRow, and the troops are built from the closure's own `march`.
Ref<DisplayObject> createGuest(const Value& march)
{
    const auto head = make<RowView>(640);
    head->setLayoutHeight(90);
    head->setIcon(MapUIUtils::createImage("alliance/car"));
    head->setBody(DisplayUtil::createLabel(march["role"].toText(),
                                           {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true}));
    const auto arrow = make<FoldArrow>();
    head->setSide(arrow);
    return make<FoldRow>(head, arrow, [march] { return FoldRow::troops(march["bullets"]); });
}

} // namespace

void RadioContent::made()
{
    BuildingContent::made();
    const auto column = addColumn();
    Layout layout = column->content().groupLayout();
    // `backBtn` and `tips` are hidden in turn, and the hidden one should not leave a gap in the
    // column.
    layout.keepHidden = false;
    column->setLayout(layout);
    const auto list = column->addNew<List>();
    list->setSelectable(false);
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list->setLayoutWidth(640);
    list->setRowContent(&createGuest);
    guests_ = make<ListCollection>();
    list->setDataProvider(guests_);

    backBtn = DisplayUtil::createBtn1($("遣返所有部队"), column, {this, [](Event&) { SendMessage::sendBackArmyList(); }},
                                      {.type = DisplayUtil::BUTTON_RED, .width = 320});
    // Until the first reply the content looks as it does with no guests: no button, and the note
    // in view.
    backBtn->setVisible(false);
    DisplayUtil::createBtn1($("More Information"), column, {this, &RadioContent::showInfo}, {.width = 320});
    BuildingManager::addBuildingDes($("电台的等级越高，能够容纳的援军数量就越多！"), column);
    tips = column->add(DisplayUtil::createEmptyNote($("无支援部队"), 0));
    tips->setVisible(true);

    // The handler is registered before the request goes out, so that no reply can come too early
    // for it.
    Conn::onReply(Protocol::S_NORMAL_HELP_LIST, this, &RadioContent::showGuests);
    SendMessage::sendNormalHelpList();
}

void RadioContent::showGuests(const Value& guests)
{
    // A reply that is not a list counts as no guests and clears the rows, so old ones never stay
    // behind.
    guests_->setRows(guests.isList() ? guests : Value::list());
    backBtn->setVisible(guests_->length() > 0);
    tips->setVisible(guests_->length() == 0);
}

} // namespace game
