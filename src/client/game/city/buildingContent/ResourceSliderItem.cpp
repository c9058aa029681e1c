/*
 * Builds a row with a resource's picture and a slider, and passes the slider's changes on as an
 * event with the resource's name and the chosen number. The slider is created in made, so num and
 * setNum need that to have run.
 */
#include "client/game/city/buildingContent/ResourceSliderItem.h"

#include <algorithm>

#include "client/Manager/RoleManager.h"
#include "client/baseUI/SliderField.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kSide = 30, kIcon = 0.5, kChoiceX = 95;

} // namespace

void ResourceSliderItem::made()
{
    Container::made();
    addNew<Quad>(640, HEIGHT)->setAlpha(0);
    const auto icon = MapUIUtils::createImage(name_, this);
    icon->setScale(kIcon);
    icon->moveTo(kSide, (HEIGHT - icon->height()) / 2);
    // Both limits hold, and neither can push the end below 0: a weight of 500 with 300 in stock
    // ends at 300.
    const int most = std::max(0, std::min(weight_, RoleManager::instance->getResource(name_)));
    choice_ = addNew<SliderField>(640 - kChoiceX - kSide, most);
    choice_->moveTo(kChoiceX, (HEIGHT - SliderField::HEIGHT) / 2);
    choice_->on("change", this, [this](Event&) {
        dispatchWith(RESOURCE_CHANGE_EVENT, Value::object({{"name", name_}, {"num", num()}}));
    });
}

int ResourceSliderItem::num() const { return choice_->num(); }
void ResourceSliderItem::setNum(int num) { choice_->setNum(num); }

} // namespace game
