/*
 * Lists what the execution of a prisoner brings: a row with the time left, then one row for each
 * bonus with its share. made() works out the shares once, from the lab's level at that moment,
 * while showTime() runs again on each KILLBUFF_TIME_UPDATE. Both kinds of row are a BuffItem, a
 * picture in a box with a text beside it that can be replaced later.
 */
#include "client/game/city/buildingContent/BodyLabContent.h"

#include <algorithm>

#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/display/Image.h"

namespace game {

void BodyLabContent::made()
{
    BuildingContent::made();
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = 15;
    setLayout(layout);
    addTip("提示:处理一名囚犯来获得强大的增益!");
    time_ = addNew<BuffItem>("time", "");
    // Fills the row that was just made with an empty text, so it shows something before the first
    // update arrives.
    showTime();

    const auto labs = SceneManager::getInstance().buildingManager->getBuildingsById(BuildingID::rentishiyanshi);
    const auto names = text::split(RBuildingsReward::get(BuildingID::rentishiyanshi).rewardInfo(), ";");
    // One index picks picture, name and effect, and counting starts at 1, so the empty first entry
    // only keeps the places aligned. The shorter list sets the end: four names give rows 1 to 3,
    // though there are five pictures.
    static constexpr const char* pictures[] = {"", "other/atk", "other/def", "other/life", "queue/4"};
    for (int i = 1; i < static_cast<int>(std::min(names.size(), std::size(pictures))); ++i) {
        // Without a lab the share is 0, and labs[0] must not be read; with several, the first one
        // counts.
        const double share = labs.empty() ? 0 : BuildingManager::getEffect(BuildingID::rentishiyanshi, labs[0]->lv, i);
        addNew<BuffItem>(pictures[i], names[static_cast<std::size_t>(i)] + "+" + num::percent(share));
    }
    addTip("提示:处决囚犯带来的增益随着生化实验室的等级提升而增强");
    SceneManager::getInstance().bodyLabManager->on(BodyLabManager::KILLBUFF_TIME_UPDATE, this, &BodyLabContent::showTime);
}

void BodyLabContent::addTip(const char* key) { addNew<TipBox>($(key)); }

void BodyLabContent::showTime()
{
    const BodyLabManager& lab = *SceneManager::getInstance().bodyLabManager;
    // The remaining time is divided by 1000 before it is formatted, so 90000 is passed on as 90.
    // An inactive bonus and one that has run out show the same text.
    time_->updateText(lab.isActivie && lab.remainTime > 0 ? Utils::Int2Time(lab.remainTime / 1000) : $("未激活"));
}

void BuffItem::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, 80, 80, 1));
    const auto picture = MapUIUtils::createImage(picture_, this);
    // The longer side becomes 64 and the picture is then centred in the box of 80, which must wait
    // for the scaling: 128 by 96 shrinks to 64 by 48 and lands at 8, 16.
    picture->setScale(64 / std::max(picture->width(), picture->height()));
    picture->moveTo((80 - picture->width()) / 2, (80 - picture->height()) / 2);
    add(DisplayUtil::createRoundRect(90, 10, 470, 60, 1));
    text_ =
        add(DisplayUtil::createLabel(first_, {.x = 105, .y = 24, .size = 22, .color = 0xFFFFFF, .shrinks = true, .width = 440}));
}

void BuffItem::updateText(const std::string& text) { text_->setText(text); }

} // namespace game
