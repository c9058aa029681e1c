/*
 * Shows one recipe, its four materials around the result, and sends the order to craft it. `mvo`
 * is the result; refresh() derives the recipe's id from it, checks the stock through
 * MaterialFormula and updates the icons and the craft button. craft() leaves the display alone: it
 * sends the request, and the icons change when a stock update reaches onStock(). The properties
 * and the assets are both needed before anything can be drawn, so refresh() waits for the two.
 */
#include "client/game/equip/MaterialFormulaScreen.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/ItemManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Items.h"
#include "runtime/controls/Callout.h"

namespace game {

SCREEN(MaterialFormulaScreen, "materialFormulaScreen")

namespace {

constexpr std::uint32_t kHeld = ink::GOOD, kMissing = ink::BAD;
constexpr double kFoot = 90; // with the buttons
constexpr double kLabelWidth = 150;
constexpr double kPlate = 62, kRing = 76; // round a place, and round what the recipe makes
/// On the backdrop, the middles of the places' frames and that of what they become.
constexpr Point kPlaces[] = {{110, 105}, {490, 105}, {110, 395}, {490, 395}}, kOutput = {300, 250};

} // namespace

/// A material of the recipe. A tap tells its name.
class MaterialFormulaScreen::Icon : public Container {
public:
    static constexpr int NO_COUNT = 1, COUNT = 2;

    Icon(int numType, bool showName) : numType_(numType), showName_(showName) {}

    // Writes to the parts that made() creates, so the icon must have been made before.
    // `materialvo` must not be null; an empty place is passed as a material with id 0.
    void setMaterialvo(const Ref<MaterialVO>& materialvo)
    {
        icon_->setMaterialvo(materialvo);
        const bool isEmpty = materialvo->id == 0;
        name_->setText(showName_ && !isEmpty ? materialvo->name : "");
        // For the recipe's places the count is 1 or 0, as MaterialFormula sets it, and the colour
        // follows it. The output is created with NO_COUNT and gets an empty text.
        icon_->setCount(numType_ == COUNT && !isEmpty ? Utils::numFormat(materialvo->count) : "",
                        materialvo->count > 0 ? kHeld : kMissing);
    }

protected:
    void made() override
    {
        Container::made();
        icon_ = addNew<MaterialIcon>();
        name_ = MapUIUtils::createTextField("", this, kLabelWidth, 50, {.size = type::SMALL});
        name_->setWordWrap(true);
        name_->setVAlign(VAlign::Top);
        // Centred on the icon across, and `kPlate` below its middle, which clears the frame around
        // the place.
        name_->moveTo((MaterialIcon::SIZE - kLabelWidth) / 2, (MaterialIcon::SIZE / 2 + kPlate));
        name_->setTouchable(true);
        DisplayUtil::onTouched(this, [this] {
            const Ref<MaterialVO>& material = icon_->materialvo();
            // An empty place has no name to tell.
            if (material && material->id > 0)
                Callout::show(DisplayUtil::createLabel(material->name, {.size = 20 * App::getScaleX()}), icon_);
        });
    }

private:
    int numType_;
    bool showName_;
    Ref<MaterialIcon> icon_;
    Ref<TextField> name_;
};

MaterialFormulaScreen::MaterialFormulaScreen() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("材料合成")); }

// Just keeps the material; assetsLoaded() and enteredStage() do the drawing.
void MaterialFormulaScreen::applyProperties(const Value& properties) { mvo = properties["mvo"].native<MaterialVO>(); }

void MaterialFormulaScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto table = addNew<Container>();
    const auto backdrop = MapUIUtils::createImage("bg1", table, "equip");
    // Shrinks the backdrop to fit above the buttons but never enlarges it: with 450 of room, a
    // height of 500 gives 0.9 and a height of 400 stays at 1.
    const double room = h() - kFoot, scale = std::min(1.0, room / backdrop->height());
    table->setScale(scale);
    table->moveTo((640 - backdrop->width() * scale) / 2, (room - backdrop->height() * scale) / 2);
    // Takes the middle of a place in the backdrop's own coordinates and turns it into the icon's
    // top left corner. As the icons are children of `table`, they shrink and move with the
    // backdrop.
    const auto place = [&](Point middle, int numType, bool showName) {
        const auto icon = table->addNew<Icon>(numType, showName);
        icon->moveTo(middle.x - MaterialIcon::SIZE / 2, middle.y - MaterialIcon::SIZE / 2);
        return icon;
    };
    for (std::size_t i = 0; i < places_.size(); ++i)
        places_[i] = place(kPlaces[i], Icon::COUNT, true);
    output_ = place(kOutput, Icon::NO_COUNT, false);
    name_ = table->add(DisplayUtil::createLabel("", {.x = kOutput.x - kLabelWidth / 2,
                                                     .y = kOutput.y + kRing,
                                                     .size = type::MEDIUM,
                                                     .color = ink::BRIGHT,
                                                     .bold = true,
                                                     .align = Align::Center,
                                                     .wordWrap = true,
                                                     .width = kLabelWidth}));

    // The buttons belong to the screen, not to `table`, so they keep their size. At 230 wide they
    // span 70 to 300 and 340 to 570, which leaves 70 on both sides of the 640.
    const auto button = [this](const char* label, int color, double x, void (MaterialFormulaScreen::*act)()) {
        const auto made =
            DisplayUtil::createBtn1($(label), this, {this, act}, {.type = color, .x = x, .y = h() - kFoot + 10, .width = 230});
        return made;
    };
    button("Get Material", DisplayUtil::BUTTON_BLUE, 70, &MaterialFormulaScreen::getMaterial);
    craft_ = button("Craft", DisplayUtil::BUTTON_GREEN, 340, &MaterialFormulaScreen::craft);
    Conn::onReply(Protocol::S_UPDATE_STUFF, this, &MaterialFormulaScreen::onStock);
    refresh();
}

void MaterialFormulaScreen::enteredStage()
{
    BaseScreen::enteredStage();
    if (isLoaded())
        refresh();
}

void MaterialFormulaScreen::refresh()
{
    // `craft_` is the last part that assetsLoaded() creates, so once it is set the icons and the
    // name exist too.
    if (!mvo || !craft_)
        return;
    // The id is put together as the recipe table has it: material 12 of quality 3 gives 123.
    const MaterialFormula formula(mvo->id * 10 + mvo->quality);
    for (std::size_t i = 0; i < places_.size(); ++i)
        places_[i]->setMaterialvo(formula.places()[i]);
    // craft() does not check the stock, so this is what holds back an order that lacks materials.
    craft_->setEnabled(formula.isMet());
    output_->setMaterialvo(mvo);
    name_->setText(mvo->name);
}

void MaterialFormulaScreen::craft()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_15_startMaterialCombine);
    // Orders one piece for each tap.
    Conn::send(Protocol::C_MATERIAL_CRAFT, {{"id", mvo->id}, {"quality", mvo->quality}, {"num", 1}});
}

void MaterialFormulaScreen::getMaterial()
{
    // When this screen is entered again, enteredStage() counts the stock anew, including what was
    // gained in between.
    _sceneManager.itemManager->openUseItemScreen(ItemType::Chest, ItemEffectType::EQUIPMENT_MATERIAL,
                                                 screen<MaterialFormulaScreen>(), false);
}

void MaterialFormulaScreen::onStock(const Value& data)
{
    // Updates without a `make` part are passed over. Off stage nothing is redrawn, since
    // enteredStage() catches up later.
    if (stage() && !data["make"].empty())
        refresh();
}

} // namespace game
