#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class ActivityButtonSprite;
class AttendanceBtn;
class HealthBtn;
class HeroPortrait;
class PropertyBtn;
class ResourceBar;
class SimpleChat;

/// The HUD over the city and the map. Made after the first login and kept.
class MainUI : public Container {
public:
    MainUI();
    ~MainUI() override;

    Ref<HeroPortrait> heroBtn;
    Ref<HealthBtn> healthBtn;
    Ref<PropertyBtn> propertyBtn;
    Ref<ResourceBar> resource;
    Ref<ActivityButtonSprite> buttonSprite;
    Ref<AttendanceBtn> attendanceBtn; ///< null when attendance is over
    Ref<SimpleChat> chat;

    void reset() {}

    /// Room of a full-size screen, in layout pixels: down to the chat strip, which it overlaps a little.
    static int sceneHeight();
    /// Opens the store.
    void openRechargePanel() {}
};

} // namespace game
