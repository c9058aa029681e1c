/*
 * Lets the player pick a new rank for the alliance's active member and sends the choice. initUI()
 * offers the ranks that the player's own right allows, less the one the member has, and accept()
 * sends the selected one. Both ask AllianceManager for the active member, so that has to be set
 * before the pop-up opens.
 */
#include "client/game/activity/core/alliance/ChangeRightPop.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/RankIcon.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 550, kList = 370, kTile = 120, kFrame = 100;

Ref<DisplayObject> makeTile(const Value& rank)
{
    const auto tile = make<Container>();
    tile->addNew<Quad>(kTile, kTile + 30)->setAlpha(0); // room for the mark of the chosen one
    // The frame starts at (120 - 100) / 2 = 10. The icon is centred on the same square by its own
    // measured size, as icons of different ranks may differ in size.
    MapUIUtils::createImage("100-100-0", tile)->moveTo((kTile - kFrame) / 2, 8);
    const auto icon = createRankIcon(rank, 1, tile);
    icon->moveTo((kTile - icon->width()) / 2, 8 + (kFrame - icon->height()) / 2);
    tile->add(DisplayUtil::createLabel(
        $("Rank{0}", rank),
        {.y = kFrame + 14, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .shrinks = true, .width = kTile}));
    return tile;
}

} // namespace

ChangeRightPop::ChangeRightPop() : BasePop(498) {}

// Each list holds only ranks below `right`, so nobody can raise a member to his own level. Ranks 2
// and 1, like any other number, give an empty list and thus no tiles.
std::vector<int> ChangeRightPop::ranksFrom(int right)
{
    switch (right) {
    case 5: return {2, 3, 4, 1};
    case 4: return {3, 1, 2};
    case 3: return {1, 2};
    default: return {};
    }
}

void ChangeRightPop::initUI()
{
    setTitle($("更改级别"));
    ranks_ = addNew<List>();
    ranks_->resize(kList, kList);
    ranks_->moveTo((kWidth - kList) / 2, topHeight + 20);
    ranks_->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    ranks_->setLayout(Layout::tiled(0, 0, 10));
    ranks_->setRowContent(&makeTile);
    const int present = SceneManager::getInstance().allianceManager->activeMember()["legionright"].toInt();
    Value ranks = Value::list();
    // A player of rank 4 who opens this for a member of rank 2 sees the tiles 3 and 1.
    for (const int rank : ranksFrom(RoleData::allianceRight))
        if (rank != present)
            ranks.push(rank);
    ranks_->setDataProvider(ranks);

    accept_ = DisplayUtil::createBtn1($("Accept"), this, {this, &ChangeRightPop::accept},
                                      {.type = DisplayUtil::BUTTON_GREEN, .x = (kWidth - 195) / 2, .y = contentBottom() - 70});
    // Nothing is selected at first, so the button waits for a choice. accept() relies on this,
    // since it reads the selected item without a test.
    accept_->setEnabled(false);
    ranks_->on("change", this, [this](Event&) { accept_->setEnabled(ranks_->selectedIndex() >= 0); });
}

void ChangeRightPop::accept()
{
    // The member is looked up afresh, because he may be gone since the pop-up opened. Then nothing
    // is sent, but the pop-up closes all the same.
    if (const Value member = SceneManager::getInstance().allianceManager->activeMember(); !member.isNull())
        SendMessage::sendChangeRight(member["username"], ranks_->selectedItem().toInt());
    closePop();
}

} // namespace game
