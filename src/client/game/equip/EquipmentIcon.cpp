#include "client/game/equip/EquipmentIcon.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kPicture = 68;

} // namespace

EquipmentIcon::EquipmentIcon(Ref<EquipVO> equipVO) : equipVO_(std::move(equipVO)) {}

void EquipmentIcon::made()
{
    Button::made();
    resize(SIZE, SIZE);
    setSkin(make<Image>(LoadTexture::getTexture("80-80-0")));
    picture_ = make<ImageLoader>();
    picture_->resize(kPicture, kPicture);
    setIcon(picture_);
    onTriggered(this, [this](Event&) { dispatchWith(EQUIPMENT_TOUCHED, Value(equipVO_)); });
    refresh();
}

void EquipmentIcon::setEquipVO(Ref<EquipVO> equipVO)
{
    equipVO_ = std::move(equipVO);
    refresh();
}

void EquipmentIcon::refresh()
{
    if (!equipVO_)
        return;
    std::string frame = "80-80-" + std::to_string(equipVO_->eid ? equipVO_->qlv : 0);
    if (!equipVO_->eid && equipVO_->posType)
        frame += "-" + std::to_string(equipVO_->posType);
    setSkin(make<Image>(LoadTexture::getTexture(frame)));
    if (equipVO_->eid)
        picture_->setSource(getEquipPath(equipVO_->pic));
    else
        picture_->clearSource();
}

std::string EquipmentIcon::getEquipPath(int index) { return "assets/images/equipIcon/" + Utils::addZero(index) + ".png"; }

} // namespace game
