/*
 * Shows the held materials as a grid. Once the assets are there, assetsLoaded asks createRows for
 * a sorted list made from the equip manager's stuff, and puts up either a hint or a list whose
 * rows become MaterialStoreItem cells. The list is built once; nothing here listens for later
 * changes of the stock.
 */
#include "client/game/equip/MaterialStore.h"

#include <algorithm>

#include "client/Manager/EquipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/MaterialStoreItem.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(MaterialStore, "materialStore")

namespace {

// Four cells of MaterialStoreItem::WIDTH, 160, fill the list's 640 exactly, so the two numbers
// have to change together.
constexpr int kColumns = 4;

} // namespace

MaterialStore::MaterialStore() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("材料仓库")); }

void MaterialStore::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const Value rows = createRows();
    if (rows.empty()) {
        add(DisplayUtil::createLabel($("You have no materials yet."),
                                     {.x = 60, .y = 120, .size = 24, .align = Align::Center, .wordWrap = true, .width = 520}));
        return;
    }
    const auto list = addNew<List>();
    list->resize(640, h());
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_SKIN_LIST_ITEMRENDERER);
    list->setLayout(Layout::tiled(kColumns, 0, 0));
    list->setRowContent([](const Value& row) { return make<MaterialStoreItem>(row.native<MaterialVO>()); });
    list->setDataProvider(rows);
}

Value MaterialStore::createRows() const
{
    std::vector<Ref<MaterialVO>> stacks;
    for (const Value& entry : _sceneManager.equipManager->stuff.items()) {
        const auto stack = make<MaterialVO>();
        // The fields have to be copied from the entry before initData works on them.
        Utils::reflectionClass(entry, *stack);
        stack->initData();
        stacks.push_back(stack);
    }
    // By id, then by quality: (3, 1), (3, 2), (5, 1). Equal pairs keep the order of the stock.
    std::stable_sort(stacks.begin(), stacks.end(), [](const Ref<MaterialVO>& a, const Ref<MaterialVO>& b) {
        return std::pair(a->id, a->quality) < std::pair(b->id, b->quality);
    });
    Value rows = Value::list();
    for (const Ref<MaterialVO>& stack : stacks)
        rows.push(Value(stack));
    return rows;
}

} // namespace game
