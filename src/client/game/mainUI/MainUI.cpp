#include "client/game/mainUI/MainUI.h"

#include "client/App.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/HealthBtn.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/PropertyBtn.h"
#include "client/game/mainUI/ResourceBar.h"

namespace game {
namespace {

// In layout pixels
constexpr int kBottomBarHeight = 112;
constexpr int kChatHeight = 60;
constexpr int kChatOverlap = 12;

} // namespace

MainUI::MainUI()
    : heroBtn(make<HeroPortrait>()), healthBtn(make<HealthBtn>()), propertyBtn(make<PropertyBtn>()),
      resource(make<ResourceBar>()), buttonSprite(make<ActivityButtonSprite>()), chat(make<SimpleChat>())
{
}

MainUI::~MainUI() = default;

int MainUI::sceneHeight()
{
    return static_cast<int>(App::STAGE_HEIGHT / App::getScaleX()) - kBottomBarHeight - kChatHeight + kChatOverlap;
}

} // namespace game
