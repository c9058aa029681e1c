/*
 * Builds the language part of the options from top to bottom: a title, the switch for translation,
 * a thin line, and a grid with one tile for each entry of the table. The switch acts at once on
 * the option manager, while a tile handles its own tap. Nothing here has to be told of a choice.
 */
#include "client/game/more/LanguageSprite.h"

#include "client/Manager/OptionManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/more/LanguageItem.h"
#include "client/game/more/ToggleBtn.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640;
constexpr int kColumns = 4;

// LanguageItem keeps a reference to its entry, so the entries must outlive the tiles; a static
// table does. Both Chinese entries share one flag.
constexpr Language kLanguages[] = {
    {Localization::en, "English", "en"},        {Localization::ru, "Русский", "ru"},
    {Localization::de, "Deutsch", "de"},        {Localization::fr, "Français", "fr"},
    {Localization::es, "Español", "es"},        {Localization::pt, "Português", "pt"},
    {Localization::tr, "Türkçe", "tr"},         {Localization::it, "Italiano", "it"},
    {Localization::zh_CN, "简体中文", "zh-CN"}, {Localization::zh_TW, "繁体中文", "zh-CN"},
};

} // namespace

void LanguageSprite::initialize()
{
    LayoutGroup::initialize();
    setLayout(Layout::vertical());
    addNew<TitleBar>($("Language"));

    OptionManager& options = *SceneManager::getInstance().optionManager;
    // The callback gets no state, so it flips what the manager holds at that moment.
    add(ToggleBtn::row($("翻译："), options.IsTrans(), [&options] { options.setIsTrans(!options.IsTrans()); }));
    const auto line =
        addNew<NineSlice>(LoadTexture::getTexture("ex-list-up", LoadTexture::THEMES), Component::LIST_EX_SCALE9_GRID);
    line->resize(kWidth, 2);

    const auto tiles = addNew<LayoutGroup>();
    Layout layout = Layout::tiled(kColumns, 0, 10);
    layout.padding = {20, 15, 20, 15};
    tiles->setLayout(layout);
    // Four tiles of 150 take 600 of the 640, which leaves 40 for the padding at the sides. Wider
    // tiles would break the row of four.
    tiles->setLayoutWidth(kWidth);
    for (const Language& language : kLanguages)
        tiles->addNew<LanguageItem>(language);
}

} // namespace game
