/*
 * Builds the chest button and the pop-ups around training: the rewards of a place, the help texts
 * and the offer of a further slot. Each initUI fills its pop-up from topHeight down, and the two
 * help pop-ups share addTexts for their paragraphs. The chest knows nothing of the rewards; the
 * caller's listener decides what a press opens.
 */
#include "client/game/explore/ExplorePops.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/ExploreManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/VipManager.h"
#include "client/baseUI/RewardRow.h"
#include "client/core/SceneManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kWidth = 550, kEdge = 24;

} // namespace

Ref<Button> createChest(bool isOpen, Container* parent, const ButtonListener& listener)
{
    const auto picture = make<ImageLoader>();
    // Picture and button both get a fixed size, so the chest can be placed and pressed before the
    // picture has loaded.
    picture->resize(56, 56);
    picture->setSource(isOpen ? "assets/images/otherIcon/a2.png" : "assets/images/otherIcon/a1.png");
    const auto chest = parent->addNew<Button>();
    chest->setName("rewards");
    chest->setSkin(picture);
    chest->resize(56, 56);
    listener.listen(chest, "triggered");
    return chest;
}

void ExploreRewardPop::initUI()
{
    setTitle($("训练奖励"));
    const RDiscovery& scene = RDiscovery::get(scene_);
    // The order matters: reward i belongs to rating kRatings[i] and to gift picture i + 1.
    const std::string rewards[] = {scene.reward_1(), scene.reward_2(), scene.reward_3(), scene.reward_4()};
    for (int i = 0; i < 4; ++i) {
        // Boxes of 150 in steps of 156 start at 10, 166, 322 and 478 below topHeight.
        const double y = topHeight + 10 + i * 156;
        add(DisplayUtil::createRoundRect(kEdge, y, kWidth - 2 * kEdge, 150, 1));
        const auto gift = addNew<ImageLoader>();
        gift->resize(80, 80);
        gift->moveTo(kEdge + 12, y + 35);
        gift->setSource(AllianceManager::getGiftIcon(i + 1));
        add(DisplayUtil::createLabel($("{0}级评价奖励", ExploreManager::getRateStrByNum(rules::kRatings[i])),
                                     {.x = 140, .y = y + 8, .color = 0xFFFFFF, .bold = true}));
        double x = 140;
        // The tiles stand in one row without wrapping, at 140, 245, 350 and 455; the box ends at
        // 526.
        for (const Value& item : ItemManager::contentsOf(rewards[i]).items()) {
            addNew<RewardTile>(item["id"].toInt(), item["num"].toInt())->moveTo(x, y + 38);
            x += 105;
        }
    }
}

void ExploreTextPop::addTexts(std::initializer_list<const char*> keys)
{
    const auto column = addNew<ScrollContainer>();
    column->setLayout(Layout::vertical(12));
    // As high as the content area, so that paragraphs that grow longer in translation scroll
    // instead of running out of the pop-up.
    column->resize(kWidth - 2 * kEdge, contentH);
    column->moveTo(kEdge, topHeight);
    // The keys are translated here, so callers pass them bare.
    for (const char* key : keys)
        column->add(DisplayUtil::createLabel($(key), {.wordWrap = true, .width = kWidth - 2 * kEdge}));
}

void ExploreInfoPop::initUI()
{
    setTitle($("More States"));
    addTexts({"1.幸存者的能力越强，训练的评价和效果越高！", "2.当你在高级的训练模式中效率过低时，尝试去进行一些简单的训练！",
              "3.你可以通过击杀僵尸，完成每日任务，来获得增强训练效果的训练物资！",
              "4.每次训练最多持续6个小时，训练过程中不影响你的幸存者进行其他任务!"});
}

void HelpInfoPop::initUI()
{
    setTitle(title_);
    // title_ comes translated from the caller, so it is compared with translated keys. They have
    // to be the ones in the kFigures of the training screen; another title gets a pop-up without
    // text.
    if (title_ == $("幸存者能力"))
        addTexts({"幸存者的能力评分与他的装备有关", "攻击力：每点攻击力转化为1点评分", "防御力：每点防御力转化为2点评分",
                  "平均伤害：每2点平均伤害转化为1评分", "生命值：每10点生命转为1评分", "幸存者负重：每1000点负重转化为1评分"});
    else if (title_ == $("训练效率"))
        addTexts({"训练效率和幸存者能力以及训练难度有关，训练效率直接影响了幸存者每小时能获得经验值。训练效率最低为50%"
                  "，最高为120%，也就是说，当你的效率最低时，所得的经验只有正常的50%，效率最高时，经验变为正常的120%"});
    else if (title_ == $("经验获得"))
        addTexts({"训练中每小时可获得的经验与训练模式，幸存者能力以及你的书架等级有关。你可以通过升级你的书架，并且选择效率最高的"
                  "训练模式，来提升每小时可以获得经验值"});
}

void OpenExplorePop::initUI()
{
    add(DisplayUtil::createLabel(
        $("您只需要达到5级VIP,并且VIP处于开启状态,就可以免费开启额外的训练位置!", 1000),
        {.x = kEdge, .y = topHeight, .size = 22, .align = Align::Center, .wordWrap = true, .width = kWidth - 2 * kEdge}));
    const auto activate = [this](Event&) {
        SceneManager::getInstance().vipManager->openVipScreen();
        // Closed last, so that nothing here uses the pop-up after it has gone.
        closePop();
    };
    addButton("Cancel", 60, DisplayUtil::BUTTON_BLUE, {this, &OpenExplorePop::closePop}, 70);
    addButton("Active VIP", 295, DisplayUtil::BUTTON_GREEN, {this, activate}, 70);
}

} // namespace game
