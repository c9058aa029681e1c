/*
 * Lists the training places and lets the player choose one. assetsLoaded joins each discovery
 * record with its rating from the explore manager into a row that says whether the place is open,
 * and createRow draws it. choose writes the id of an open place to g_selectSceneId and goes back;
 * a closed one only brings a message.
 */
#include "client/game/explore/ChooseSceneScreen.h"

#include "client/Manager/ExploreManager.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/explore/ExplorePops.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(ChooseSceneScreen, "exploreChooseScreen")

namespace {

Ref<DisplayObject> createRow(const Value& scene)
{
    const bool open = scene["isOpen"].toFlag();
    const auto row = make<Container>();
    row->add(DisplayUtil::createRoundRect(20, 4, 600, 190, 1));
    const auto picture = row->addNew<ImageLoader>();
    picture->resize(584, 128);
    picture->moveTo(28, 12);
    picture->setSource(ExploreManager::getSceneIcon(scene["icon"].toInt()));
    row->add(
        DisplayUtil::createLabel($(scene["name"].toText()), {.x = 40, .y = 152, .size = 24, .color = 0xFFFFFF, .bold = true}));
    // A closed row ends here, grey and with a chest that has no listener. It has no maxPercent
    // either, so the rating below must not be read for it.
    if (!open) {
        createChest(false, row)->moveTo(548, 136);
        ColorUtil::addGrayFilter(row.get());
        return row;
    }
    row->add(DisplayUtil::createLabel($("评价:") + ExploreManager::getRateStrByNum(scene["maxPercent"].toNumber()),
                                      {.x = 350, .y = 154, .size = 22, .color = 0xFFD24A, .align = Align::Right, .width = 180}));
    const auto showRewards = [id = scene["id"].toInt()](Event&) { PopUpManager::addPopUp(make<ExploreRewardPop>(id)); };
    createChest(true, row, {row.get(), showRewards})->moveTo(548, 136);
    return row;
}

} // namespace

ChooseSceneScreen::ChooseSceneScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void ChooseSceneScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("选择训练模式"));
    const auto tip = addNew<TipBox>($("选择一个想要训练的地点") + "\n" + $("当已有训练的评价达到A级时，将解锁新的训练！"));
    tip->setX(20);
    list_ = addNew<List>();
    list_->setY(tip->height() + 8);
    list_->resize(640, h() - list_->y());
    list_->setRowHeight(200);
    list_->setRowContent(createRow);
    Value rows = Value::list();
    const auto& ratings = _sceneManager.exploreManager->sceneListPercent;
    for (int i = 0, scenes = RDiscovery::recordsLength(); i < scenes; ++i) {
        // A copy, so that the fields set below stay out of the record.
        Value row = RDiscovery::getAt(i).getData().clone();
        // Without ratings this iterator belongs to no map and must not be compared or read; the
        // next line tests ratings first for that reason.
        const auto rating = ratings ? ratings->find(row["id"].toInt()) : std::map<std::int32_t, double>::const_iterator();
        // A rating of 0 opens the place; -1 or no entry leaves it closed.
        const bool open = ratings && rating != ratings->end() && rating->second >= 0;
        row.set("isOpen", open);
        if (open)
            row.set("maxPercent", rating->second);
        rows.push(row);
    }
    list_->setDataProvider(std::move(rows));
    list_->on("change", this, &ChooseSceneScreen::choose);
}

void ChooseSceneScreen::choose()
{
    // Nothing may be selected, as after the reset below; a change reported for that ends here.
    const Value scene = list_->selectedItem();
    if (!scene.isObject())
        return;
    if (!scene["isOpen"].toFlag()) {
        // No closed row stays selected, so a second tap on it can count as a change again.
        list_->setSelectedIndex(-1);
        return Alerts::tell($("此训练模式暂未解锁"));
    }
    _sceneManager.exploreManager->g_selectSceneId = scene["id"].toInt();
    onBackButton();
}

} // namespace game
