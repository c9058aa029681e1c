/*
 * Lists the blueprints for one kind of equipment, in five tabs of ten levels each, and opens
 * `EquipCraft` for the one tapped. `open` hands the type over as a property, which reaches
 * `setType`; until the assets are loaded only the type and title are set, and `assetsLoaded` does
 * the rest. `setListData` then reads the records afresh each time, for a new type, another tab or
 * a return to the screen.
 */
#include "client/game/equip/EquipmentList.h"

#include <algorithm>
#include <tuple>

#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/EquipCraft.h"
#include "client/game/equip/EquipmentListItem.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(EquipmentList, "equipmentListPanel")

namespace {

constexpr int kBands = 5, kBandLevels = 10;
constexpr double kTabHeight = 60;

std::string titleOf(int type)
{
    switch (type) {
    case EquipmentPosType::WEAPON: return $("Weapon");
    case EquipmentPosType::CLOTHES: return $("Body");
    case EquipmentPosType::GEAR: return $("Gear");
    case EquipmentPosType::HEAD: return $("Head");
    default: return "";
    }
}

} // namespace

EquipmentList::EquipmentList() : BaseScreen(AssetsTagInXml::EQUIP) {}

void EquipmentList::open(int type, const std::string& back)
{
    SceneManager::getInstance().navManager->showKeptScreen(screen<EquipmentList>(), {{"complete", NavManager::backTo(back)}},
                                                           Value::object({{"type", type}}));
}

void EquipmentList::applyProperties(const Value& properties) { setType(properties["type"].toInt()); }

void EquipmentList::setType(int type)
{
    type_ = type;
    setTitle(titleOf(type));
    // The tabs and the list don't exist before `assetsLoaded`, which will use the stored type.
    if (!isLoaded())
        return;
    chooseBand();
    setListData();
}

void EquipmentList::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    std::vector<Tab> tabs;
    // Gives "1 - 10" for the first tab and "41 - 50" for the last.
    for (int i = 0; i < kBands; ++i)
        tabs.push_back({std::to_string(i * kBandLevels + 1) + " - " + std::to_string((i + 1) * kBandLevels), {}});
    bands_ = addNew<TabBar>();
    bands_->setTabStyleName(Component::CUSTOM_TAB_BAR);
    bands_->setTabs(std::move(tabs));
    bands_->resize(640, kTabHeight);
    nothing_ = add(DisplayUtil::createEmptyNote($("There are no blueprints of these levels."), kTabHeight + 60));
    list_ = addNew<List>();
    list_->setY(kTabHeight);
    list_->resize(640, h() - kTabHeight);
    list_->setSelectable(false);
    list_->setRowHeight(EquipmentListItem::HEIGHT);
    list_->setRowContent([this](const Value& blueprint) { return createRow(blueprint); });
    // The tab has to be chosen before the list is filled, because `blueprints` takes its levels
    // from the selected index.
    chooseBand();
    bands_->on("change", this, &EquipmentList::setListData);
    setListData();
}

/// The stock may have changed while another screen was open.
void EquipmentList::enteredStage()
{
    BaseScreen::enteredStage();
    // The screen can be entered before its assets are there, when there is no list to fill yet.
    if (isLoaded())
        setListData();
}

void EquipmentList::chooseBand()
{
    const Ref<HeroVO> hero = _sceneManager.heroManager->getMainHero();
    // Levels start at 1, hence the subtraction: level 10 gives 9 / 10 = 0, level 11 gives 1, and
    // level 73 gives 7, which is held to the last tab, 4. Without a hero the first tab is taken.
    // The quiet setter is used because the callers fill the list themselves afterwards.
    bands_->setSelectedIndexQuietly(std::clamp(((hero ? hero->lv : 1) - 1) / kBandLevels, 0, kBands - 1));
}

std::vector<Ref<EquipVO>> EquipmentList::blueprints() const
{
    const int first = bands_->selectedIndex() * kBandLevels + 1;
    std::vector<Ref<EquipVO>> found;
    for (int i = 0, rows = REquipment::recordsLength(); i < rows; ++i) {
        const REquipment& row = REquipment::getAt(i);
        // Keeps what can be made, is of this type and lies in the band. The third tab has `first`
        // = 21 and so takes levels 21 to 30.
        if (row.posType() != type_ || row.showMake() != 1 || row.level() < first || row.level() >= first + kBandLevels)
            continue;
        const auto blueprint = make<EquipVO>();
        blueprint->eid = row.id();
        blueprint->qlv = EquipmentQuality::Q_1;
        blueprint->initData();
        // Stored on the piece because the sorting in `setListData` reads it.
        blueprint->canCraft = _sceneManager.equipManager->canCraft(*blueprint);
        found.push_back(blueprint);
    }
    return found;
}

void EquipmentList::setListData()
{
    auto found = blueprints();
    const auto order = [](const Ref<EquipVO>& each) {
        // False sorts before true, so what can be crafted comes first, from the highest level
        // down; the rest follows from the lowest up. Craftable 12 and 18 with uncraftable 15 and
        // 11 end up as 18, 12, 11, 15. The stable sort leaves equal ones in the order of the
        // records.
        return std::tuple(!each->canCraft, each->canCraft ? -each->lv : each->lv);
    };
    std::stable_sort(found.begin(), found.end(), [&](const auto& a, const auto& b) { return order(a) < order(b); });
    Value rows = Value::list();
    for (const Ref<EquipVO>& blueprint : found)
        rows.push(Value(blueprint));
    // The note and the rows share the screen, so the note shows only when no blueprint was found.
    nothing_->setVisible(rows.empty());
    list_->setDataProvider(std::move(rows));
}

Ref<DisplayObject> EquipmentList::createRow(const Value& blueprint)
{
    const auto row = make<EquipmentListItem>(Ref<EquipVO>(blueprint.native<EquipVO>()));
    row->on(EquipmentListItem::EQUIPMENT_SELECTED, this, [](Event& event) {
        // The piece from the row's event becomes the `equipvo` property of the craft screen, and
        // "complete" leads back to this list.
        SceneManager::getInstance().navManager->showScreen(screen<EquipCraft>(), {{"complete", screen<EquipmentList>()}},
                                                           Value::object({{"equipvo", event.data}}));
    });
    return row;
}

} // namespace game
