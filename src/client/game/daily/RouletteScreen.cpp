/*
 * Runs a light around a ring of prizes while the server decides the draw. press() sends the
 * request and starts the light at once; takeResult() stores the answer in target, and step() slows
 * the light down and stops it there. A won box then opens BoxReward. The level in type decides
 * which prizes and price are shown, and isPlaying blocks a new draw or a change of level during a
 * run.
 */
#include "client/game/daily/RouletteScreen.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/daily/BoxReward.h"
#include "client/game/daily/RouletteButtons.h"
#include "client/game/daily/RouletteItem.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Events.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"

namespace game {

SCREEN(RouletteScreen, "DailyGet")

namespace {

// The corners belong to both a row and a column, so four are taken off: 2 * (4 + 6) - 4 = 16
// cells.
constexpr int kColumns = 4, kRows = 6, kCells = 2 * (kColumns + kRows) - 4;
constexpr double kWidth = 640, kPanelWidth = 340, kPanelHeight = 427, kButtonWidth = 220;

/// The middles of the cells, clockwise from the top left corner.
std::vector<Point> ringPoints(double height)
{
    const auto at = [height](int column, int row) {
        return Point{kWidth / kColumns * (column + 0.5), height / kRows * (row + 0.5)};
    };
    // A side starts after the corner that the side before it has placed: 4 cells on top, 5 down
    // the right, 3 back along the bottom and 4 up the left make 16. The first middle lies at x =
    // 160 * 0.5 = 80.
    std::vector<Point> points;
    for (int column = 0; column < kColumns; ++column)
        points.push_back(at(column, 0));
    for (int row = 1; row < kRows; ++row)
        points.push_back(at(kColumns - 1, row));
    for (int column = kColumns - 2; column >= 0; --column)
        points.push_back(at(column, kRows - 1));
    for (int row = kRows - 2; row > 0; --row)
        points.push_back(at(0, row));
    return points;
}

double now() { return static_cast<double>(Loop::get().now()); }

} // namespace

RouletteScreen::RouletteScreen() : BaseScreen(AssetsTagInXml::DAILY_TROPHY) { setTitle($("Daily Get")); }

void RouletteScreen::made()
{
    BaseScreen::made();
    resize(kWidth, App::STAGE_HEIGHT / App::getScaleX()); // over the main interface, too
}

void RouletteScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // The ring and the panel must exist before setDatas(), which lights a cell and shows its prize
    // in the panel. The reply handlers are likewise set before the request is sent.
    createRing();
    createPanel();
    setDatas(type);
    _sceneManager.roleManager->on(RoleManager::GAMBLE_BONUS_CHANGE, this, &RouletteScreen::showBonus);
    Conn::onReply(Protocol::S_LOGIN_DAILY, this, &RouletteScreen::takeOptions);
    Conn::onReply(Protocol::S_TOUCH_CHOOSE, this, &RouletteScreen::takeResult);
    Conn::send(Protocol::C_LOGIN_DAILY, Value::object());
}

/// A box that was left unopened has given its prize by the answer.
void RouletteScreen::enteredStage()
{
    // Read before the base class handles the entry, to tell a return from a first visit; on a
    // first visit assetsLoaded() sends this request itself.
    const bool comesBack = isLoaded();
    BaseScreen::enteredStage();
    if (comesBack)
        Conn::send(Protocol::C_LOGIN_DAILY, Value::object());
}

void RouletteScreen::onDispose()
{
    // The sound would otherwise outlast a screen that is disposed of while the light runs.
    SoundManager::getInstance().stopEffectSound(SoundEffectID::id_08_roulette);
    BaseScreen::onDispose();
}

void RouletteScreen::createRing()
{
    for (const Point& middle : ringPoints(h())) {
        const auto cell = addNew<RouletteItem>();
        cell->moveTo(middle.x - RouletteItem::SIZE / 2, middle.y - RouletteItem::SIZE / 2);
        icons.push_back(cell);
    }
}

void RouletteScreen::createPanel()
{
    panel_ = addNew<Container>();
    panel_->moveTo((kWidth - kPanelWidth) / 2, (h() - kPanelHeight) / 2);
    panel_->add(DisplayUtil::createRoundRect(0, 0, kPanelWidth, kPanelHeight, 0.6));
    MapUIUtils::createImage("100-100-0", panel_)->moveTo((kPanelWidth - 100) / 2, 22);
    picture_ = panel_->addNew<ImageLoader>();
    picture_->resize(84, 84);
    picture_->moveTo((kPanelWidth - 84) / 2, 30);
    picture_->setKeepsPicture(true);
    name_ = panel_->add(DisplayUtil::createLabel("", {.x = 15,
                                                      .y = 130,
                                                      .size = type::MEDIUM,
                                                      .color = ink::BRIGHT,
                                                      .bold = true,
                                                      .align = Align::Center,
                                                      .wordWrap = true,
                                                      .width = kPanelWidth - 30}));
    const auto icon = MapUIUtils::createImage("bonus", panel_);
    icon->scaleToWidth(40);
    icon->scaleToHeight(40);
    icon->moveTo(90, 194);
    bonus_ = panel_->add(
        DisplayUtil::createLabel("", {.x = 140, .y = 201, .size = type::MEDIUM, .color = ink::HEADING, .bold = true}));
    // The listener reports changes, so the current bonus has to be shown once here.
    showBonus();

    const auto place = [this](Button& button, double y, double height) {
        button.resize(kButtonWidth, height);
        button.moveTo((kPanelWidth - kButtonWidth) / 2, y);
    };
    freeBtn_ = DisplayUtil::createBtn1($("Free Draw"), panel_, {this, [this](Event&) { press(); }},
                                       {.type = DisplayUtil::BUTTON_GREEN, .size = 20});
    paidBtn_ = panel_->addNew<RouletteInstandBtn>($("No Free Draw"));
    paidBtn_->onTriggered(this, &RouletteScreen::pressPaid);
    levelBtn_ = DisplayUtil::createBtn1($("Advance Get"), panel_, {this, [this](Event&) { changeLevel(); }}, {.size = 20});
    // The free and the paid button lie on the same spot. Both stay hidden until refreshFreeBtn()
    // shows one of them.
    place(*freeBtn_, 254, 66);
    place(*paidBtn_, 254, 66);
    place(*levelBtn_, 342, 60);
    freeBtn_->setVisible(false);
    paidBtn_->setVisible(false);
}

void RouletteScreen::refresh()
{
    refreshFreeBtn();
    setDatas(type);
}

void RouletteScreen::showBonus() { bonus_->setText(Utils::numFormat(_sceneManager.roleManager->gambleBonus())); }

void RouletteScreen::takeOptions(const Value& data)
{
    option = {!data["isGet"].toFlag(), data["gambleBonus1"].toInt(), data["gambleBonus2"].toInt()};
    refresh();
}

void RouletteScreen::setDatas(int level)
{
    // Takes the table's rows of this level in order until the ring is full, and empties the cells
    // left over.
    std::size_t cell = 0;
    for (int row = 0; row < RGamble::recordsLength() && cell < icons.size(); ++row) {
        const auto prize = RGamble::getAt(row);
        if (prize.giftLevel() == level)
            icons[cell++]->setData(Value::object({{"id", prize.id()}, {"itemId", prize.giftId()}, {"type", prize.giftType()}}));
    }
    while (cell < icons.size()) // the table lacks some
        icons[cell++]->setData({});
    // This reorders the list, not the cells on the screen. The light walks through the list, so it
    // follows the prize ids, and target->index is a place in the sorted list.
    std::stable_sort(icons.begin(), icons.end(), [](const auto& a, const auto& b) { return a->id < b->id; });
    // During a run setIndex() would break off the fading trail, so the light is left to step().
    if (!isPlaying)
        setIndex(index);
}

void RouletteScreen::refreshFreeBtn()
{
    // A free draw exists at the normal level alone. needBonus is kept for pressPaid(), which
    // checks the price that the button shows.
    const bool isFree = type == LEVEL_NORMAL && option.hasFree;
    needBonus = type == LEVEL_NORMAL ? option.needBonus1 : option.needBonus2;
    paidBtn_->setNum(needBonus);
    freeBtn_->setVisible(isFree);
    paidBtn_->setVisible(!isFree);
}

void RouletteScreen::press()
{
    if (isPlaying)
        return;
    SoundManager::getInstance().playEffect(SoundEffectID::id_08_roulette);
    // Free and paid draws send the same message, which names just the level.
    Conn::send(Protocol::C_TOUCH_CHOOSE, {{"level", type}});
    run();
}

void RouletteScreen::pressPaid()
{
    if (isPlaying)
        return;
    // A bonus equal to the price is enough. With less, the player is led to the items that give
    // more, and no draw is sent.
    if (needBonus > _sceneManager.roleManager->gambleBonus())
        return _sceneManager.itemManager->openUseItemScreen(ItemType::Resources, ItemEffectType::DAILY_DIAN_QUAN,
                                                            screen<RouletteScreen>(), true);
    press();
}

void RouletteScreen::changeLevel()
{
    if (isPlaying)
        return;
    // The pass is needed on the way up; going back to the normal level is open to everyone.
    if (type == LEVEL_NORMAL && !_sceneManager.itemManager->isExist(ItemEffectType::HIGH_ROLLER_MODE_ITEM_ID))
        return Alerts::ask($("您只有购买“高级通行证”才能进入高级模式"), &RechargePanel::open);
    type = type == LEVEL_NORMAL ? LEVEL_ADVANCED : LEVEL_NORMAL;
    // The label names the level that the next tap leads to, not the current one.
    levelBtn_->setLabel($(type == LEVEL_NORMAL ? "Advance Get" : "Normal Get"));
    DisplayUtil::colorBtn(*levelBtn_, type == LEVEL_NORMAL ? DisplayUtil::BUTTON_BLUE : DisplayUtil::BUTTON_GREEN, 20);
    refreshFreeBtn();
    setDatas(type);
}

void RouletteScreen::takeResult(const Value& data)
{
    TargetData result;
    result.itemId = data["itemid"].toInt();
    result.itemNum = data["itemnum"].toInt();
    result.itemType = data["type"].toInt();
    if (result.itemType == RouletteItem::TYPE_BOX)
        result.costDiamond = data["costDiamond"].toInt();
    // Both number and type must match, as a box and an item could carry the same number. If
    // nothing matches, the first cell is taken.
    const auto cell = std::find_if(icons.begin(), icons.end(), [&result](const auto& icon) {
        return icon->itemId == result.itemId && icon->itemType == result.itemType;
    });
    result.index = cell == icons.end() ? 0 : static_cast<int>(cell - icons.begin());
    target = result;
    option.hasFree = !data["isGet"].toFlag();
    // While the light runs the buttons wait, and end() brings them up to date.
    if (!isPlaying) // the screen was left meanwhile
        refreshFreeBtn();
}

void RouletteScreen::run()
{
    isPlaying = true;
    isReduceSpeed = false;
    setIndex(index);
    stepTime = STEP_TIME;
    stepBeginTime = now();
    turnsNum = 0;
    // Forgets the previous draw, so the light cannot slow down before the new answer has come.
    target.reset();
    showRectTween();
    Loop::get().onFrame(this, [this](double) { step(); });
}

void RouletteScreen::step()
{
    // Leaving the screen ends the run without stop(), so no box pop-up appears over another
    // screen.
    if (!isShown())
        return end();
    if (now() - stepBeginTime <= stepTime)
        return;
    stepBeginTime = now();
    // After cell 15 the light goes back to 0, and the full turn is counted.
    if (++index == kCells) {
        index = 0;
        ++turnsNum;
    }
    // Slowing starts on a cell with the won item, after enough turns and once the answer is there.
    // If that is the target cell itself, the light makes one more round: 15 steps add stepVar
    // each, and the 16th stops. The stop returns before showRectTween(), which would let the final
    // light fade.
    if (isReduceSpeed) {
        if (index == target->index)
            return stop();
        stepTime += stepVar;
    } else
        isReduceSpeed = turnsNum >= TURNS_NUM && target && icons[static_cast<std::size_t>(index)]->itemId == target->itemId;
    showRectTween();
}

/// Whoever goes on to another screen, as the store, leaves this one, even while it still slides away.
bool RouletteScreen::isShown() const { return Game::instance->navigator->activeScreen() == this; }

void RouletteScreen::end()
{
    Loop::get().offFrame(this);
    // Ends the fades that still run and leaves the last cell steadily lit.
    setIndex(index);
    isPlaying = false;
    refreshFreeBtn();
    SoundManager::getInstance().stopEffectSound(SoundEffectID::id_08_roulette);
}

void RouletteScreen::stop()
{
    end();
    if (target->itemType != RouletteItem::TYPE_BOX)
        return;
    // BoxReward sends this back as the level of the draw; the kind of prize is held apart from it,
    // in itemType.
    target->type = type;
    PopUpManager::addPopUp(make<BoxReward>(*target));
}

void RouletteScreen::setIndex(int i)
{
    // The index must lie within the ring, since showLit() uses it unchecked.
    index = i;
    for (std::size_t cell = 0; cell < icons.size(); ++cell)
        icons[cell]->showRect(static_cast<int>(cell) == i);
    showLit();
}

void RouletteScreen::showRectTween()
{
    icons[static_cast<std::size_t>(index)]->flash();
    showLit();
}

void RouletteScreen::showLit()
{
    const RouletteItem& lit = *icons[static_cast<std::size_t>(index)];
    // A picture that the cell has loaded is reused. Otherwise it is asked for by path, and an
    // empty cell leaves the panel's picture as it was.
    if (lit.texture())
        picture_->setSource(Ref<Texture>(lit.texture()));
    else if (lit.itemId > 0)
        picture_->setSource(RouletteItem::getPicture(lit.itemId, lit.itemType));
    name_->setText(lit.title());
}

} // namespace game
