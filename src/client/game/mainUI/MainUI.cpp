#include "client/game/mainUI/MainUI.h"

#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/HealthBtn.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/PropertyBtn.h"

namespace game {

MainUI::MainUI()
    : heroBtn(make<HeroPortrait>()), healthBtn(make<HealthBtn>()), propertyBtn(make<PropertyBtn>()),
      buttonSprite(make<ActivityButtonSprite>()), chat(make<SimpleChat>())
{
}

MainUI::~MainUI() = default;

} // namespace game
