/*
 * Draws a piece of equipment as a button: a frame, a picture, a mark for a worn piece and a red
 * veil. `refresh` derives all four from the piece, and a tap sends that piece with
 * `EQUIPMENT_TOUCHED`.
 */
#include "client/game/equip/EquipmentIcon.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kPicture = 68, kInset = (EquipmentIcon::SIZE - kPicture) / 2;
constexpr std::uint32_t kWornColor = 0x00D91A;

} // namespace

EquipmentIcon::EquipmentIcon(Ref<EquipVO> equipVO, bool showEquiped, bool showMask)
    : showEquiped(showEquiped), showMask_(showMask), equipVO_(std::move(equipVO))
{
}

void EquipmentIcon::made()
{
    Button::made();
    resize(SIZE, SIZE);
    picture_ = make<ImageLoader>();
    picture_->resize(kPicture, kPicture);
    setIcon(picture_);
    mask_ = addNew<Quad>(kPicture, kPicture, 0xFF0000);
    mask_->moveTo(kInset, kInset);
    mask_->setAlpha(0.3);
    worn_ = addNew<TextField>(0, 0, "", TextFormat{.size = 16, .color = kWornColor, .bold = true});
    worn_->moveTo(kInset + 2, kInset);
    worn_->setOutlined(true);
    // The veil and the mark lie over the button and mustn't take its touches.
    for (DisplayObject* part : {static_cast<DisplayObject*>(mask_.get()), static_cast<DisplayObject*>(worn_.get())})
        part->setTouchable(false);
    onTriggered(this, [this](Event&) { dispatchWith(EQUIPMENT_TOUCHED, Value(equipVO_)); });
    // `refresh` does nothing without a piece, so the empty look has to be set first.
    resetIcon();
    refresh();
}

void EquipmentIcon::setEquipVO(Ref<EquipVO> equipVO)
{
    // Passing null leaves the previous picture on show; `resetIcon` is what empties the frame.
    equipVO_ = std::move(equipVO);
    refresh();
}

void EquipmentIcon::setFrame(const std::string& name) { setSkin(make<Image>(LoadTexture::getTexture("80-80-" + name))); }

void EquipmentIcon::resetIcon()
{
    // This clears only the look. `equipVO_` is kept, so a later `refresh` draws the piece again.
    setFrame("0");
    picture_->clearSource();
    worn_->setText("");
    mask_->setVisible(false);
}

void EquipmentIcon::refresh()
{
    if (!equipVO_)
        return;
    if (equipVO_->eid) {
        setFrame(std::to_string(equipVO_->qlv));
        picture_->setSource(getEquipPath(equipVO_->pic));
    } else {
        // An empty slot picks its frame by position: `posType` 2 gives "80-80-0-2", and 0 gives
        // the plain "80-80-0".
        setFrame(equipVO_->posType ? "0-" + std::to_string(equipVO_->posType) : "0");
        picture_->clearSource();
    }
    worn_->setText(showEquiped && equipVO_->pos ? $("E") : "");
    mask_->setVisible(showMask_ && !equipVO_->canEquip);
}

std::string EquipmentIcon::getEquipPath(int index) { return "assets/images/equipIcon/" + Utils::addZero(index) + ".png"; }

} // namespace game
