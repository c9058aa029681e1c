/*
 * Builds the common part of a boss popup: title, picture, description, help, possible drops,
 * stamina cost and attack button. Subclasses supply the words through look() and the action
 * through attack(), and may add to initCustomUI() after calling this one. The boss record is
 * looked up once in the constructor and feeds both the drops and the cost.
 */
#include "client/game/map/UI/BossPanel.h"

#include "client/Manager/RoleManager.h"
#include "client/baseUI/PriceButton.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/UI/OneItem.h"
#include "client/game/map/rally/AddHealthPop.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// The key joins two numbers: t 3 and l 5 give 305. l has to stay below 100, or two tiles would
// share a key, as 3 with 100 and 4 with 0 both give 400.
BossPanel::BossPanel(const WorldTileVO& tile) : BaseMapPanel(tile), boss_(RBoss::get(static_cast<int>(tile.t * 100 + tile.l))) {}

void BossPanel::initTitle(const std::string&)
{
    // The title passed in is ignored; the name comes from the record for tilevo.t.
    BaseMapPanel::initTitle(RWildResource::get(static_cast<int>(tilevo.t)).name() + " " + $("LV{0}", tilevo.l));
}

void BossPanel::initCustomUI()
{
    const auto picture = addNew<ImageLoader>();
    picture->setTouchable(false);
    picture->setSource(MapUIManager::getBossImg(static_cast<int>(tilevo.t)));
    picture->moveTo(SIDE + 10, TOP + 10);

    const auto description =
        add(DisplayUtil::createLabel($(look().description), {.x = kTextX, .y = TOP + 20, .wordWrap = true, .width = kTextWidth}));
    description->setName("descLabel");
    const auto help = MapUIUtils::createButtonBySkinLink("help", "helpClick", {this, &BossPanel::showHelp}, this, "", "common");
    help->setName("help");
    help->resize(44, 44);
    // Placed by the measured height of the description, so a longer translation pushes the button
    // down instead of running under it.
    help->moveTo(kTextX, description->y() + description->height() + 10);

    addDrops();
    addNeed(kNeedsY, "需要体力：", "staminaIcon", boss_.staminacost());
    addAttackButton();
    // Reads the text of the title, so initTitle() has to run before this. The place comes from the
    // current selection in WorldView, not from tilevo.
    bookMarkVo = {WorldView::selectC, WorldView::selectX, WorldView::selectY, _titleTxt->text()};
}

void BossPanel::addDrops()
{
    add(DisplayUtil::createLabel($("你将获得："), {.x = 45, .y = kDropsY, .size = 22, .color = 0xFFD24A}));
    double x = 45;
    for (const Value& id : boss_.drop_show().items()) {
        add(OneItem::ofItem(id.toInt()))->moveTo(x, kDropsY + 38);
        // Items stand at x 45, 145, 245 and so on in one line, without a wrap.
        x += 100;
    }
}

void BossPanel::addNeed(double y, const char* title, const std::string& icon, double number)
{
    const auto label = add(DisplayUtil::createLabel($(title), {.x = 45, .y = y, .size = 22}));
    double x = label->x() + label->width() + 8;
    if (!icon.empty()) {
        const auto image = MapUIUtils::createImage(icon, this);
        image->scaleToWidth(30);
        image->scaleToHeight(30);
        image->moveTo(x, y - 1);
        // With an icon the number starts 44 pixels after the title (8 + 36); without one it starts
        // 8 after.
        x += 36;
    }
    add(DisplayUtil::createLabel(Utils::numFormat(number), {.x = x, .y = y, .size = 22, .color = 0xFFFFFF}));
}

void BossPanel::addAttackButton()
{
    const Look it = look();
    const auto button = addNew<PriceButton>($(it.attack), DisplayUtil::BUTTON_BLUE, 22, "staminaIcon");
    button->setName("attack");
    button->resize(it.attackWidth, 60);
    button->moveTo((WIDTH - it.attackWidth) / 2, kAttackY);
    button->setCost(boss_.staminacost());
    button->onTriggered(this, &BossPanel::attack);
}

void BossPanel::showHelp() { SurvivorMoreInfoPanel::open(look().help); }

bool BossPanel::hasStamina() const
{
    if (RoleManager::isStaminaOK(static_cast<int>(tilevo.t), static_cast<int>(tilevo.l)))
        return true;
    // The check has a visible effect when it fails, so call it only in answer to a tap.
    PopUpManager::addPopUp(make<AddHealthPop>());
    return false;
}

} // namespace game
