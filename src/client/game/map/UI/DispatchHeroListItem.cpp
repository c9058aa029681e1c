/*
 * Shows one hero of the dispatch list with his fight values, equipment and a box to choose him.
 * made() builds all parts once, and rowChanged() then decides what is visible from the hero's
 * present state. hindrance() is the single source for that: a reason raises the veil and hides the
 * stats and the box, an empty one does the reverse. The row doesn't select the hero itself; it
 * dispatches DISPATCH_LIST_ITEM_SELECTED and draws the tick from hvo->isSelect.
 */
#include "client/game/map/UI/DispatchHeroListItem.h"

#include "client/Manager/HeroManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroEquipList.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/map/UI/DispatchHeroScreen.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/HeroState.h"

namespace game {
namespace {

constexpr double kPictureX = 17, kPictureY = 18; // within the frame of the background
// Five lines of 29 from y 42 end at 187, just above the equipment at 192.
constexpr double kStatsX = 222, kStatsY = 42, kStatHeight = 29, kTitleWidth = 200, kValueWidth = 120;
constexpr double kEquipX = 222, kEquipY = 192, kEquipScale = 0.78;
constexpr std::uint32_t kNameColor = 0xFFD24A, kReasonColor = 0xFF4A30;

} // namespace

DispatchHeroListItem::DispatchHeroListItem(Ref<HeroVO> hero, std::string backScreen, bool isExplore)
    : hvo(std::move(hero)), backScreen_(std::move(backScreen)), isExplore_(isExplore)
{
}

void DispatchHeroListItem::made()
{
    Container::made();
    MapUIUtils::createImage("bg1", this, AtlasNames::DISPATCH);
    picture_ = addNew<ImageLoader>();
    picture_->moveTo(kPictureX, kPictureY);
    picture_->setSource(HeroIcon::getHeroPicPath(hvo->pic, HeroPictureType::TYPE_2));
    name_ = add(DisplayUtil::createLabel("", {.x = kStatsX, .y = 10, .size = 22, .color = kNameColor, .bold = true}));
    createStats();

    checkBg = DisplayUtil::createIconBtn("chooseNo", "", "common", this, {this, &DispatchHeroListItem::onSelect});
    checkBg->setName("choose");
    // The touch area is set to at least 90 by 90, so that the box is easier to hit.
    checkBg->setMinTouchSize(90, 90);
    checkBg->moveTo(578, 88);
    tick_ = MapUIUtils::createImage("yes", this);
    // The tick lies over the box and would otherwise catch the taps meant for it.
    tick_->setTouchable(false);
    tick_->moveTo(checkBg->x() - 2, checkBg->y() - 4);

    // Through this callback the list can have the whole row redrawn, fight values included.
    equipList = addNew<HeroEquipList>([this] { rowChanged(); }, backScreen_);
    equipList->setScale(kEquipScale);
    equipList->moveTo(kEquipX, kEquipY);
    // Has to follow the box and the equipment, since later children lie on top and the veil must
    // cover both.
    createVeil();
    on("addedToStage", this, &DispatchHeroListItem::leadGuideOn);
    // Comes last because it touches every part created above.
    rowChanged();
}

void DispatchHeroListItem::createStats()
{
    stats_ = addNew<Container>();
    // The order must match that of getFightTexts(), as showStats() pairs the two by index.
    static constexpr const char* titles[] = {"英雄平均伤害:", "英雄伤害：", "英雄攻击力:", "英雄防御力:", "英雄生命:"};
    for (std::size_t i = 0; i < values_.size(); ++i) {
        const double y = kStatsY + static_cast<double>(i) * kStatHeight;
        const auto title = stats_->add(DisplayUtil::createLabel(
            $(titles[i]), {.x = kStatsX, .y = y, .size = 18, .align = Align::Right, .width = kTitleWidth}));
        title->setLayoutHeight(kStatHeight - 4);
        // The value box spans x 430 to 550 and so ends before the check box at 578.
        stats_->add(DisplayUtil::createRoundRect(kStatsX + kTitleWidth + 8, y, kValueWidth, kStatHeight - 4, 0.6));
        values_[i] = stats_->add(DisplayUtil::createLabel("", {.x = kStatsX + kTitleWidth + 8,
                                                               .y = y + 1,
                                                               .size = 18,
                                                               .color = 0xFFFFFF,
                                                               .align = Align::Center,
                                                               .width = kValueWidth}));
    }
}

/// It takes the touches of the row; only the way back to life lies above it.
void DispatchHeroListItem::createVeil()
{
    cage_ = MapUIUtils::createImage("cage_4", this, AtlasNames::DISPATCH);
    cage_->moveTo(kPictureX, kPictureY);
    veil_ = addNew<Container>();
    MapUIUtils::createImage("bg2", veil_, AtlasNames::DISPATCH);
    reason_ = veil_->add(DisplayUtil::createLabel("", {.x = 220,
                                                       .y = 90,
                                                       .size = 24,
                                                       .color = kReasonColor,
                                                       .bold = true,
                                                       .align = Align::Center,
                                                       .wordWrap = true,
                                                       .width = 400}));
    const auto revive = [this](Event&) { SceneManager::getInstance().heroManager->openReviveScreen(hvo->uid, backScreen_); };
    // Added to the row after the veil, not into it, so that it stays within reach of a tap.
    reviveBtn_ =
        DisplayUtil::createBtn1($("复活"), this, {this, revive}, {.type = DisplayUtil::BUTTON_GREEN, .x = 322, .y = 140});
}

// The first reason that applies wins, and a locked hero is never asked for his state. Death and
// prison stop him everywhere. Training stops him only with isExplore_, while hospital and mission
// stop him only without it.
std::string DispatchHeroListItem::hindrance() const
{
    if (!hvo->isUnlocked)
        return $("新的英雄将在会议室等级达到{0}级时解锁！", hvo->unlockLevel);
    if (isExplore_ && hvo->isTraining == HeroState::IS_TRAINING)
        return $("正在训练中");
    switch (hvo->state) {
    case HeroState::HAS_KILLED: return $("幸存者已死亡");
    case HeroState::IN_PRISON: return $("幸存者被俘虏了");
    case HeroState::IN_HOSPITAL:
    case HeroState::IN_MISSION: return isExplore_ ? "" : $("on mission");
    default: return {};
    }
}

// May run any number of times after made(), as it only sets contents and visibility and creates
// nothing.
void DispatchHeroListItem::rowChanged()
{
    showStats();
    equipList->setHvo(hvo);
    tick_->setVisible(hvo->isSelect);
    const std::string reason = hindrance();
    reason_->setText(reason);
    veil_->setVisible(!reason.empty());
    stats_->setVisible(reason.empty()); // the reason takes their place
    checkBg->setVisible(reason.empty());
    cage_->setVisible(hvo->state == HeroState::IN_PRISON);
    // Revival is offered for death alone; other hindrances show just their reason.
    reviveBtn_->setVisible(hvo->state == HeroState::HAS_KILLED);
}

void DispatchHeroListItem::showStats()
{
    if (!hvo->isUnlocked) {
        // The name isn't part of stats_, so hiding the stats wouldn't hide it; it has to be
        // cleared.
        name_->setText("");
        for (const Ref<Label>& value : values_)
            value->setText("");
        return;
    }
    name_->setText(hvo->name + "  " + $("LV{0}", hvo->lv));
    const auto values = hvo->getFightTexts();
    for (std::size_t i = 0; i < values_.size(); ++i)
        values_[i]->setText(values[i]);
}

void DispatchHeroListItem::onSelect()
{
    // Reports the tap and changes nothing here; the tick follows when isSelect changes and the row
    // is refreshed.
    if (hvo->isUnlocked)
        dispatchWith(DISPATCH_LIST_ITEM_SELECTED, Value(hvo));
}

void DispatchHeroListItem::leadGuideOn()
{
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    // Only the row of the HERO_TYPE_0 hero moves the guide, and only in the list for marches, so
    // that other rows coming on stage don't push it on too.
    if (hvo->type != HeroVO::HERO_TYPE_0 || isExplore_)
        return;
    if (guide.isAt(GuideStep::WEAPON_ON))
        guide.goNext(equipList->equips[3]);
    else if (guide.isAt(GuideStep::ARMOUR_ON))
        guide.goNext();
}

} // namespace game
