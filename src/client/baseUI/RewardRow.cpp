/*
 * Makes two displays of an amount: a full-width row with picture, name and number, and a small
 * framed tile with the number below. The static makers of the row look up picture and name, then
 * pass them to the one constructor, which fills the three slots of RowView. The tile builds itself
 * in made and explains itself through a callout when tapped.
 */
#include "client/baseUI/RewardRow.h"

#include "client/App.h"
#include "client/Manager/ItemManager.h"
#include "client/game/city/BaseCity.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kPicture = 60;

} // namespace

RewardRow::RewardRow(const Ref<DisplayObject>& picture, const std::string& name, double amount, double width)
    : RowView(width, {20, 4, 20, 4}, 14)
{
    const auto box = make<Container>();
    // The invisible square keeps the box at 60 x 60 for smaller pictures, so that names line up
    // from row to row.
    box->addNew<Quad>(kPicture, kPicture)->setAlpha(0);
    box->add(picture);
    // Uses the picture's size as it is now, so a picture must be scaled or resized before it is
    // passed in. One of 40 x 50 goes to (10, 5).
    picture->moveTo((kPicture - picture->width()) / 2, (kPicture - picture->height()) / 2);
    setIcon(box);
    setBody(DisplayUtil::createLabel(name, {.wordWrap = true}));
    setSide(DisplayUtil::createLabel(Utils::numFormat(amount), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true}));
}

Ref<RewardRow> RewardRow::resource(const std::string& key, double amount, double width)
{
    // The replaced name serves for both the picture and the translated text; other keys pass
    // through unchanged.
    const std::string name = key == "pluse" ? "oil" : key;
    return make<RewardRow>(pictureOf(name), $(name), amount, width);
}

Ref<DisplayObject> RewardRow::pictureOf(const std::string& resource)
{
    const auto picture = MapUIUtils::createImage(resource);
    picture->setScale(0.5);
    return picture;
}

Ref<RewardRow> RewardRow::item(int id, double amount, double width)
{
    return make<RewardRow>(pictureOfItem(id), RItem::get(id).name(), amount, width);
}

Ref<DisplayObject> RewardRow::pictureOfItem(int id)
{
    const auto picture = make<ImageLoader>();
    // Sized here because the constructor centres the picture by its width and height.
    picture->resize(kPicture, kPicture);
    picture->setSource(ItemManager::getItemIconPath(RItem::get(id).icon()));
    return picture;
}

void RewardTile::made()
{
    Container::made();
    MapUIUtils::createImage("80-80-0", this);
    const auto icon = addNew<ImageLoader>();
    icon->resize(68, 68);
    icon->moveTo(6, 6);
    icon->setSource(ItemManager::getItemIconPath(RItem::get(item_).icon()));
    // The label is 96 wide and starts at -8, so it reaches 8 beyond the frame on both sides and
    // stays centred under it.
    label_ = add(DisplayUtil::createLabel(
        "", {.x = -8, .y = 82, .size = type::SMALL, .color = ink::BRIGHT, .align = Align::Center, .width = SIZE + 16}));
    // Writes the number from the constructor, as the label didn't exist until now. For the same
    // reason setNumber can't be called before made.
    setNumber(number_);
    tellOnTap(this, RItem::get(item_).name());
}

void RewardTile::tellOnTap(DisplayObject* tile, std::string name)
{
    // The handler holds a bare pointer to the tile, so it must not run once the tile is gone.
    BaseCity::onTap(tile, [tile, name = std::move(name)] {
        Callout::show(DisplayUtil::createLabel(name, {.size = 20 * App::getScaleX(), .color = ink::GOOD}), tile,
                      Callout::Side::Above);
    });
}

void RewardTile::setNumber(int number)
{
    number_ = number;
    label_->setText("x " + Utils::numFormat(number));
}

} // namespace game
