/*
 * Lists what the recipes can make, one tab for each quality, with the craftable results on top.
 * updateView() rebuilds the rows from the recipe table and the stock on load, on a change of tab
 * and on each return to the stage. A row holds a MaterialVO whose `flag` tells whether its recipe
 * is met; its button sends that material to the screen, which opens MaterialFormulaScreen with it.
 */
#include "client/game/equip/MaterialFormulaListScreen.h"

#include <algorithm>

#include "client/Manager/EquipManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/equip/MaterialFormula.h"
#include "client/game/equip/MaterialFormulaScreen.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(MaterialFormulaListScreen, "materialFormulaListScreen")

namespace {

constexpr int kQualities = 6;
constexpr double kTabHeight = 60;
constexpr std::uint32_t kMet = ink::GOOD, kUnmet = ink::BAD;

} // namespace

/// What comes of a recipe, and the way to it.
class MaterialFormulaListScreen::ListItem : public RowView {
public:
    static constexpr const char* CLICK = "btnClick"; ///< with `mvo`

    explicit ListItem(Ref<MaterialVO> mvo) : RowView(640, Padding{15, 12, 15, 12}, 16), mvo_(std::move(mvo)) {}

    void refresh()
    {
        // Set by updateView() before the row is made. It is a snapshot: the row does not look at
        // the stock itself.
        const bool isMet = mvo_->flag.toFlag();
        setIcon(make<MaterialIcon>(mvo_));
        const auto text = DisplayUtil::createLabel("", {.wordWrap = true});
        text->setMarkup(heading(mvo_->name) +
                        TextField::colored($(isMet ? "Conditions are met!" : "Conditions are not met!"), isMet ? kMet : kUnmet));
        setBody(text);
        // The button leads to the recipe in both cases; the flag changes just its label and
        // colour.
        const auto button = DisplayUtil::createBtn1($(isMet ? "合成" : "查看"), nullptr,
                                                    {this,
                                                     [this](Event&) {
                                                         // The object goes on unchanged as the properties of
                                                         // MaterialFormulaScreen, which looks for the key
                                                         // `mvo`.
                                                         dispatchWith(CLICK, Value::object({{"mvo", Value(mvo_)}}));
                                                     }},
                                                    {.type = isMet ? DisplayUtil::BUTTON_GREEN : DisplayUtil::BUTTON_BLUE,
                                                     .width = 150});
        setSide(button);
    }

protected:
    void made() override
    {
        RowView::made();
        refresh();
    }

private:
    Ref<MaterialVO> mvo_;
};

MaterialFormulaListScreen::MaterialFormulaListScreen() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("材料合成")); }

void MaterialFormulaListScreen::open(const std::string& back)
{
    // While the navigator still has the screen, it is shown again as it is and `back` is ignored,
    // so the way back remains that of the first call.
    if (Game::instance->navigator->hasScreen(screen<MaterialFormulaListScreen>().NAME))
        Game::instance->navigator->showScreen(screen<MaterialFormulaListScreen>());
    else
        SceneManager::getInstance().navManager->showKeptScreen(screen<MaterialFormulaListScreen>(),
                                                               {{"complete", NavManager::backTo(back)}});
}

void MaterialFormulaListScreen::assetsLoaded()
{
    // The list scrolls within the space below the tabs, so the screen itself must not.
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::CUSTOM_TAB_BAR);
    std::vector<Tab> tabs;
    for (int quality = 1; quality <= kQualities; ++quality)
        tabs.push_back({$("LV{0}", quality), {}});
    tabs_->setTabs(std::move(tabs));
    tabs_->resize(640, kTabHeight);
    tabs_->on("change", this, &MaterialFormulaListScreen::updateView);

    nothing_ = add(DisplayUtil::createEmptyNote($("Nothing can be combined into this quality."), 180));
    list_ = addNew<List>();
    list_->setY(kTabHeight);
    list_->resize(640, h() - kTabHeight);
    // Rows respond through their buttons, so there is no selection to keep.
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& row) {
        const auto view = make<ListItem>(row.native<MaterialVO>());
        view->on(ListItem::CLICK, this, [this](Event& event) {
            _sceneManager.navManager->showScreen(screen<MaterialFormulaScreen>(),
                                                 {{"complete", screen<MaterialFormulaListScreen>()}}, event.data);
        });
        return view;
    });
    // Comes last because it uses `tabs_`, `nothing_` and `list_`, which all have to exist by then.
    updateView();
}

void MaterialFormulaListScreen::enteredStage()
{
    BaseScreen::enteredStage();
    // Before loading there are no tabs or list to update. On a return this picks up a stock that
    // has changed in the meantime, for example by a craft on the recipe's screen.
    if (isLoaded())
        updateView();
}

void MaterialFormulaListScreen::updateView()
{
    // Tabs count from 0, qualities from 1.
    const int quality = tabs_->selectedIndex() + 1;
    std::vector<Ref<MaterialVO>> made;
    for (int i = 0; i < RComponentCombine::recordsLength(); ++i) {
        const int id = RComponentCombine::getAt(i).id();
        const auto material = make<MaterialVO>();
        // The id holds both parts, as MaterialFormula expects them: 123 is material 12 of quality
        // 3.
        std::tie(material->id, material->quality) = EquipManager::getMaterialCombineQuality(id);
        // Recipes of other tabs drop out here, before the stock is checked for them.
        if (material->quality != quality)
            continue;
        material->initData();
        material->flag = MaterialFormula(id).isMet();
        made.push_back(material);
    }
    // The flag is negated because false sorts before true, which puts met recipes first; ids
    // decide within each group. Met 30, unmet 10 and met 20 end up as 20, 30, 10.
    std::stable_sort(made.begin(), made.end(), [](const Ref<MaterialVO>& a, const Ref<MaterialVO>& b) {
        return std::pair(!a->flag.toFlag(), a->id) < std::pair(!b->flag.toFlag(), b->id);
    });
    Value rows = Value::list();
    for (const Ref<MaterialVO>& material : made)
        rows.push(Value(material));
    // The note and the rows exclude each other: it shows just when this quality has no recipe.
    nothing_->setVisible(rows.empty());
    list_->setDataProvider(std::move(rows));
}

} // namespace game
