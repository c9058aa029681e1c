/*
 * Shows one kind of troops with its picture, name, type and number owned, above a slider that
 * chooses how many march. The slider holds the chosen number; num() and setNum() only pass through
 * to it. A change by the player goes out as "change" together with the unit, so a listener can
 * tell the rows apart.
 */
#include "client/game/map/UI/DSListItem.h"

#include <algorithm>

#include "client/baseUI/Icon.h"
#include "client/baseUI/SliderField.h"
#include "client/game/datas/BulletType.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kTextX = 138, kRight = 620, kChoiceY = 68;
constexpr double kPicture = 84;
constexpr std::uint32_t kNameColor = 0xFFD24A;

} // namespace

DSListItem::DSListItem(Ref<BulletVO> unit, int limit) : data(std::move(unit)), limit_(limit) {}

void DSListItem::made()
{
    Container::made();
    // Invisible, but gives the row its full 640 by 135 extent.
    addNew<Quad>(640, HEIGHT)->setAlpha(0);
    createTexts();
    createChoice();
    MapUIUtils::createImage("tiao1", this)->setY(HEIGHT - 8);
}

void DSListItem::createTexts()
{
    const auto row = data->rBullet();
    const auto icon = addNew<Icon>("bulletRect_" + std::to_string(row.tier()));
    icon->setSource(BulletVO::getBulletIconPath(row.icon()));
    // Brings a picture 178 pixels wide down to 84.
    icon->setImgScale(kPicture / 178, kPicture / 178);
    icon->moveTo(20, 12);

    const auto& types = BulletType::types();
    // A type beyond the end of the table gets the last name instead of reading past it.
    const std::string type = types[std::clamp<std::size_t>(row.type(), 0, types.size() - 1)];
    add(DisplayUtil::createLabel(row.name(), {.x = kTextX, .y = 8, .size = 22, .color = kNameColor, .bold = true}));
    add(DisplayUtil::createLabel($("Type: {0}", type), {.x = kTextX, .y = 38, .size = 18}));
    add(DisplayUtil::createLabel($("拥有：{0}", Utils::numFormat2String(data->num)),
                                 {.x = kRight - 220, .y = 38, .size = 18, .align = Align::Right, .width = 220}));
}

void DSListItem::createChoice()
{
    choice_ = addNew<SliderField>(kRight - kTextX, limit_, 5);
    choice_->moveTo(kTextX, kChoiceY);
    choice_->on("change", this, [this](Event&) { dispatchWith("change", Value::object({{"vo", Value(data)}, {"num", num()}})); });
}

// The slider is created in made(), so neither this nor setNum() may be called earlier.
int DSListItem::num() const { return choice_->num(); }
void DSListItem::setNum(int num) { choice_->setNum(num); }

} // namespace game
