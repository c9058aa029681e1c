#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Which news the server may send to the device. The server keeps the choice.
class NotificationSettingScreen : public BaseScreen {
public:
    NotificationSettingScreen();

protected:
    void assetsLoaded() override;

private:
    void showSetting(const Value& data);
    void sendSetting();

    Value entries_; ///< `{id, isSelected}` for each kind of news
    Ref<List> list_;
};

} // namespace game
