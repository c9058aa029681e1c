/*
 * Shows one captive in full: name and level, owner, a large picture behind a lock, and a row of
 * equipment below. Everything is built once in assetsLoaded() from captive_, which must be filled
 * by then. The picture's height depends on the screen, and addEquips() is told where it ends.
 */
#include "client/game/hero/captive/PrisonerInfoScreen.h"

#include <algorithm>

#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/HeroVO.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

SCREEN(PrisonerInfoScreen, "prionerInfoScreen")

PrisonerInfoScreen::PrisonerInfoScreen() : BaseScreen(AssetsTagInXml::PRISON) {}
void PrisonerInfoScreen::assetsLoaded()
{
    add(DisplayUtil::createRoundRect(120, 10, 400, 50, 1));
    add(DisplayUtil::createLabel(
        captive_["name"].toText() + "  " + $("LV{0}", captive_["lv"]),
        {.x = 120, .y = 20, .size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = 400}));
    add(DisplayUtil::createLabel($("所属玩家:") + captive_["username"].toText(),
                                 {.y = 70, .align = Align::Center, .width = 640}));
    const auto picture = addNew<ImageLoader>();
    constexpr double top = 105, gap = 15;
    // The picture takes the height left over by the equipment row and two gaps, kept between 200
    // and 480. The width follows at 420 to 480, so a height of 320 gives a width of 280.
    const double height = std::clamp(h() - top - EquipmentIcon::SIZE - 2 * gap, 200.0, 480.0), width = height * 420 / 480;
    picture->resize(width, height);
    picture->moveTo((640 - width) / 2, top);
    picture->setSource(HeroIcon::getHeroPicPath(captive_["icon"].toInt(), HeroPictureType::TYPE_1));
    const auto lock = MapUIUtils::createImage("ammoLock", this);
    // Stretched on both axes to cover the picture exactly, whatever size that came out at.
    lock->scaleToWidth(width);
    lock->scaleToHeight(height);
    lock->moveTo(picture->x(), top);
    addEquips(top + height + gap);
}

void PrisonerInfoScreen::addEquips(double y)
{
    constexpr double kStep = EquipmentIcon::SIZE + 16;
    // Centres the row. Each step includes a gap of 16, and the one after the last icon is added
    // back: six icons of 80 would take 6 * 96 - 16 = 560 and start at 40.
    const double left = (640 - HeroVO::MAX_EQUIPMENT_NUM * kStep + 16) / 2;
    for (int i = 0; i < HeroVO::MAX_EQUIPMENT_NUM; ++i) {
        const Value& equip = captive_["equips"][static_cast<std::size_t>(i)];
        const std::string id = equip["eid"].toText(), kind = equip["posType"].toText();
        // An eid that is empty or "0" means that nothing is worn in this slot.
        const bool worn = !id.empty() && id != "0";
        // A worn piece of qlv 3 gets "80-80-3", an empty slot with posType 2 gets "80-80-0-2", and
        // one without a posType gets the plain "80-80-0".
        const auto frame = MapUIUtils::createImage(worn                           ? "80-80-" + equip["qlv"].toText()
                                                   : !kind.empty() && kind != "0" ? "80-80-0-" + kind
                                                                                  : "80-80-0",
                                                   this);
        frame->moveTo(left + i * kStep, y);
        // An empty slot keeps its frame but has no equipment record to take an icon from.
        if (!worn)
            continue;
        const auto icon = addNew<ImageLoader>();
        icon->resize(68, 68);
        icon->moveTo(frame->x() + 6, y + 6);
        icon->setSource(EquipmentIcon::getEquipPath(REquipment::get(equip["eid"].toInt()).icon()));
    }
}

} // namespace game
