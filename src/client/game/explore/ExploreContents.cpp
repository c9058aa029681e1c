/*
 * Builds the blocks of the training screen. Each made creates the parts once, and each updateView
 * then sets them for the running training or, with null, for the next one, whose hero and place
 * the explore manager keeps in g_seleHeroVO and g_selectSceneId. Taps on the hero and the place go
 * up as events for others to handle, while the buttons send their requests to the server
 * themselves.
 */
#include "client/game/explore/ExploreContents.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/ExploreManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/baseUI/Countdown.h"
#include "client/baseUI/LabelBar.h"
#include "client/baseUI/RewardRow.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/BaseCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/explore/ExplorePops.h"
#include "client/game/explore/ExploreScreen.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/hero/HeroPropertyDetail.h"
#include "client/game/item/ItemEffectType.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 20, kTopHeight = 122, kSceneHeight = 190, kRowHeight = 46;
// Keys of the row titles and of their help. HelpInfoPop picks its text by comparing the translated
// title, so a key changed here has to change there too.
constexpr const char* kFigures[] = {"幸存者能力", "训练效率", "经验获得"};

SceneManager& managers() { return SceneManager::getInstance(); }
ExploreManager& explore() { return *managers().exploreManager; }

/// Makes a block as wide as the screen, so that it stands at its left edge.
void span(Container& block, double height) { block.addNew<Quad>(kWidth, height)->setAlpha(0); }

/// The one who trains, or the one chosen; null when there is none.
Ref<HeroVO> heroOf(const Value& training)
{
    // A running training names its hero by uid; the choice in the manager counts only when nothing
    // runs.
    return training.isObject() ? managers().heroManager->getHeroByUid(training["heroId"].toText()) : explore().g_seleHeroVO;
}

} // namespace

// The hero.

void TopContent::made()
{
    Container::made();
    span(*this, kTopHeight);
    add(DisplayUtil::createRoundRect(kEdge, 0, kWidth - 2 * kEdge, kTopHeight, 1));
    icon_ = addNew<HeroIcon>(Ref<HeroVO>(), false);
    icon_->moveTo(kEdge + 15, 11);
    const double x = 150, width = kWidth - x - 2 * kEdge;
    prompt_ = add(DisplayUtil::createLabel($("请选择一个幸存者"), {.x = x, .y = 8, .size = 18, .shrinks = true, .width = width}));
    name_ = add(DisplayUtil::createLabel("", {.x = x, .y = 36, .size = 24, .color = 0xFFFFFF, .bold = true}));
    experience_ = addNew<LabelBar>(width);
    experience_->moveTo(x, 76);
    warning_ = add(DisplayUtil::createLabel($("您所有的幸存者都在执行任务,请确保至少有1个幸存者处于空闲状态!"),
                                            {.x = x, .y = 36, .color = 0xFF4A30, .wordWrap = true, .width = width}));
    // Hidden until showHero decides. The warning stands where the name does, so the two must not
    // be visible together.
    for (const Ref<DisplayObject>& part :
         {Ref<DisplayObject>(name_), Ref<DisplayObject>(experience_), Ref<DisplayObject>(warning_)})
        part->setVisible(false);
    BaseCity::onTap(this, [this] { dispatchWith(ExploreScreen::CHOOSE_HERO, {}, true); });
}

void TopContent::updateView(const Value& training)
{
    // Depends on the training alone: the prompt stays while nothing runs, even if a hero is chosen
    // already.
    prompt_->setVisible(!training.isObject());
    showHero(heroOf(training));
}

void TopContent::showHero(const Ref<HeroVO>& hero)
{
    warning_->setVisible(!hero);
    for (const Ref<DisplayObject>& part : {Ref<DisplayObject>(icon_), Ref<DisplayObject>(name_), Ref<DisplayObject>(experience_)})
        part->setVisible(hero != nullptr);
    if (!hero)
        return;
    icon_->setHeroVO(hero);
    name_->setText(hero->name + "  " + $("LV{0}", hero->lv));
    // With 60 level records, a hero of level 59 still has a next level to progress to; one of
    // level 60 gets the full bar below.
    if (hero->lv < RHerolevel::recordsLength())
        return HeroPropertyDetail::showProgress(*experience_, *hero);
    // There is no further level to count towards, so the experience of the last one stands on both
    // sides of the slash.
    const std::string all = Utils::numFormat(RHerolevel::get(hero->lv).exp());
    experience_->setProgress(1);
    experience_->setText(all + "/" + all);
}

// The place.

void MidContent::made()
{
    Container::made();
    // 190 for the place, 40 for the heading and three rows of 46 make 368. Another row needs a
    // change here, in kFigures, in the loop below and in the size of values_.
    span(*this, kSceneHeight + 40 + 3 * kRowHeight);
    const auto scene = addNew<Container>();
    scene->setName("scene");
    scene->add(DisplayUtil::createRoundRect(kEdge, 0, kWidth - 2 * kEdge, kSceneHeight, 1));
    picture_ = scene->addNew<ImageLoader>();
    picture_->resize(584, 128);
    picture_->moveTo(28, 8);
    name_ = scene->add(DisplayUtil::createLabel("", {.x = 40, .y = 148, .size = 24, .color = 0xFFFFFF, .bold = true}));
    time_ = scene->addNew<Countdown>(
        LabelOptions{.x = 400, .y = 148, .size = 24, .color = 0xFFFFFF, .align = Align::Right, .width = 130});
    prompt_ = scene->add(DisplayUtil::createLabel(
        $("请选择一个训练模式"), {.x = 240, .y = 152, .size = 18, .align = Align::Right, .shrinks = true, .width = 290}));
    BaseCity::onTap(scene, [this] { dispatchWith(ExploreScreen::CHOOSE_SCENE, {}, true); });

    // A child of the block and not of the scene, so that a tap on the chest opens the rewards
    // without also asking for another place.
    createChest(true, this, {this, &MidContent::showRewards})->moveTo(548, 132);

    add(DisplayUtil::createLabel($("数据统计:"), {.x = kEdge, .y = kSceneHeight + 6, .size = 22, .color = 0xFFFFFF}));
    for (int i = 0; i < 3; ++i)
        addRow(i, kFigures[i]);
}

void MidContent::addRow(int index, const char* title)
{
    // The rows start at 228, 274 and 320. Their boxes are 42 high, which leaves 4 between them.
    const double y = kSceneHeight + 38 + index * kRowHeight;
    add(DisplayUtil::createRoundRect(kEdge, y, kWidth - 2 * kEdge, kRowHeight - 4, 0.6));
    add(DisplayUtil::createLabel($("{0}:", $(title)), {.x = kEdge + 15, .y = y + 8, .shrinks = true, .width = 300}));
    values_[static_cast<std::size_t>(index)] =
        add(DisplayUtil::createLabel("", {.x = 350, .y = y + 8, .color = 0xFFFFFF, .align = Align::Right, .width = 190}));
    DisplayUtil::createBtn1("?", this, {this, [title](Event&) { PopUpManager::addPopUp(make<HelpInfoPop>($(title))); }},
                            {.x = 560, .y = y + 2, .width = 44, .height = 38});
}

void MidContent::showScene(int id)
{
    // Kept for showRewards and for the figures that updateView works out afterwards.
    scene_ = id;
    picture_->setSource(ExploreManager::getSceneIcon(RDiscovery::get(id).icon()));
    name_->setText(RDiscovery::get(id).name());
}

void MidContent::updateView(const Value& training)
{
    const bool runs = training.isObject();
    // The prompt and the countdown share the lower right of the picture's box, so just one of them
    // shows.
    prompt_->setVisible(!runs);
    time_->setVisible(runs);
    const int chosen = explore().g_selectSceneId;
    // Has to come before the figures, which use scene_. When nothing is chosen, g_selectSceneId 0
    // becomes 1, so the first place is shown as a preview.
    showScene(runs ? training["sceneid"].toInt() : std::max(chosen, 1));
    const Ref<HeroVO> hero = heroOf(training);
    // Tests chosen and not scene_, which is 1 even for the mere preview. Without a real choice or
    // without a hero the figures stay dashes.
    if (hero && (runs || chosen > 0)) {
        values_[0]->setText(Utils::numFormat(ExploreManager::getHeroPower(*hero)));
        values_[1]->setText(num::percentUp(ExploreManager::getEfficiency(*hero, scene_)));
        values_[2]->setText($("{0}/h", Utils::numFormat(explore().getExpPerHour(*hero, scene_))));
    } else {
        for (const Ref<Label>& value : values_)
            value->setText("---");
    }
    if (runs)
        time_->start(training["remainTime"].toNumber());
}

void MidContent::showRewards()
{
    // Before the first updateView there is no place whose rewards could be shown.
    if (scene_)
        PopUpManager::addPopUp(make<ExploreRewardPop>(scene_));
}

// The speed-up.

void BotContent::made()
{
    LayoutGroup::made();
    // Not added to the block yet: updateView puts it in while somebody trains. The reference keeps
    // the parts alive while it is out.
    all_ = make<Container>();
    span(*all_, 10);
    const auto tip =
        all_->add(DisplayUtil::createLabel($("你可以使用训练弹药来增加幸存者获得的经验，训练消耗的弹药数量将在每天0时重置"),
                                           {.x = kEdge, .size = 18, .wordWrap = true, .width = kWidth - 2 * kEdge}));
    // The tip wraps, so its height depends on the translated text, and the parts below have to
    // follow it.
    const double y = tip->height() + 10;
    item_ = all_->addNew<RewardTile>(ExploreManager::SPEED_ITEM_ID, 0);
    item_->moveTo(kEdge, y);
    cost_ = all_->add(DisplayUtil::createLabel("", {.x = 130, .y = y + 14, .color = 0xFFFFFF}));
    gain_ = all_->add(DisplayUtil::createLabel("", {.x = 130, .y = y + 46, .color = 0x7BC043}));
    // Keeps the number right when the stock changes while the block is shown. item_ exists from
    // here on, so a message may also come while all_ is out.
    Conn::onReply(Protocol::S_PLAYER_ITEMS, this, &BotContent::showCount);
}

void BotContent::showCount() { item_->setNumber(managers().itemManager->getItemNumber(ExploreManager::SPEED_ITEM_ID)); }

void BotContent::updateView(const Value& training)
{
    // Taken out in either case, so that a training that has ended leaves the block empty and a
    // repeated update starts from the same state.
    removeChildren();
    if (!training.isObject())
        return;
    add(all_);
    showCount();
    cost_->setText($("本次消耗:") + Utils::numFormat(training["costItem"].toNumber()));
    gain_->setText($("使用后立即获得{0}经验", Utils::numFormat(explore().getSpeedUpExp(training["sceneid"].toInt()))));
}

// The buttons.

void ButtonContent::made()
{
    Container::made();
    // The listeners stay the same for good. What a press does is decided at the press from
    // training_, so updateView has to change only the labels and the enabled state.
    const auto button = [this](double x, int color, void (ButtonContent::*press)()) {
        const auto made =
            DisplayUtil::createBtn1("", this, {this, press}, {.type = color, .x = x, .y = 6, .width = 250, .height = 64});
        return made;
    };
    span(*this, 76);
    left_ = button(50, DisplayUtil::BUTTON_BLUE, &ButtonContent::pressLeft);
    right_ = button(340, DisplayUtil::BUTTON_GREEN, &ButtonContent::pressRight);
}

void ButtonContent::updateView(const Value& training)
{
    // From now on a null training means that nothing runs. Before, it only means that no update
    // has come, and presses are ignored.
    isKnown_ = true;
    training_ = training;
    const bool runs = training.isObject();
    left_->setLabel($(runs ? "结束训练" : "More States"));
    right_->setLabel($(runs ? "加速训练" : "开始训练"));
    // A start needs a hero. The speed-up stays enabled even with too few items, since speedUp has
    // an answer for that case.
    right_->setEnabled(runs || explore().g_seleHeroVO);
}

void ButtonContent::pressLeft()
{
    if (training_.isObject())
        SendMessage::endExplore(training_["id"].toInt());
    else if (isKnown_)
        PopUpManager::addPopUp(make<ExploreInfoPop>());
}

void ButtonContent::pressRight()
{
    if (training_.isObject())
        speedUp();
    else if (isKnown_ && explore().g_seleHeroVO)
        SendMessage::startExplore(explore().g_eid, explore().g_seleHeroVO->uid, explore().g_selectSceneId);
}

void ButtonContent::speedUp()
{
    const int cost = training_["costItem"].toInt();
    ItemManager& items = *managers().itemManager;
    // At a cost of 30, a stock of 29 leads to the item screen, and a stock of 30 is enough. The
    // cost then goes out as one use of 30, with the id of the training it is for.
    if (items.getItemNumber(ExploreManager::SPEED_ITEM_ID) < cost)
        items.openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::SPEED_UP_EXPLORE, screen<ExploreScreen>(), false, true);
    else
        SendMessage::sendUseItem(ExploreManager::SPEED_ITEM_ID, cost, training_["id"].toText());
}

} // namespace game
