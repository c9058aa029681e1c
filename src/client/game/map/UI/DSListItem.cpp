#include "client/game/map/UI/DSListItem.h"

#include <algorithm>

#include "client/baseUI/Icon.h"
#include "client/game/datas/BulletType.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kTextX = 138, kRight = 620, kChoiceY = 68;
constexpr double kFieldWidth = 110, kFieldHeight = 52, kPicture = 84;
constexpr std::uint32_t kNameColor = 0xFFD24A;

} // namespace

DSListItem::DSListItem(Ref<BulletVO> unit, int limit) : data(std::move(unit)), limit_(limit) {}

void DSListItem::made()
{
    Container::made();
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
    icon->setImgScale(kPicture / 178, kPicture / 178);
    icon->moveTo(20, 12);

    const auto& types = BulletType::types();
    const std::string type = types[std::clamp<std::size_t>(row.type(), 0, types.size() - 1)];
    add(DisplayUtil::createLabel(row.name(), {.x = kTextX, .y = 8, .size = 22, .color = kNameColor, .bold = true}));
    add(DisplayUtil::createLabel($("Type: {0}", type), {.x = kTextX, .y = 38, .size = 18}));
    add(DisplayUtil::createLabel($("拥有：{0}", Utils::numFormat2String(data->num)),
                                 {.x = kRight - 220, .y = 38, .size = 18, .align = Align::Right, .width = 220}));
}

void DSListItem::createChoice()
{
    slider_ = addNew<Slider>();
    slider_->setRange(0, limit_);
    slider_->setStep(1);
    slider_->setLayoutWidth(kRight - kTextX - kFieldWidth - 20);
    slider_->moveTo(kTextX, kChoiceY + 8);
    slider_->on("change", this, &DSListItem::onSlider);

    field_ = addNew<TextInput>();
    field_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    field_->resize(kFieldWidth, kFieldHeight);
    field_->moveTo(kRight - kFieldWidth, kChoiceY);
    field_->setRestrict("0-9");
    field_->setMaxChars(5);
    field_->setNumeric(true);
    field_->setReturnKey(ReturnKey::Done);
    field_->setTextQuietly("0");
    field_->on("change", this, &DSListItem::onText);
    field_->on("enter", this, [this](Event&) { field_->clearFocus(); });
}

int DSListItem::num() const { return static_cast<int>(slider_->value()); }

void DSListItem::setNum(int num)
{
    slider_->setValueQuietly(std::clamp(num, 0, limit_));
    field_->setTextQuietly(std::to_string(this->num()));
}

void DSListItem::onSlider()
{
    field_->setTextQuietly(std::to_string(num()));
    announce();
}

void DSListItem::onText()
{
    setNum(num::parseDigits(field_->text()));
    announce();
}

void DSListItem::announce() { dispatchWith("change", Value::object({{"vo", Value(data)}, {"num", num()}})); }

} // namespace game
