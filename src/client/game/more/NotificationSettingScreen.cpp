/*
 * Lets the player choose kinds of news, with the server holding the choice. The screen asks for
 * the setting, and the reply is matched against the game's own records to make one row for each
 * kind. Rows write into the shared entries, and every change sends the full list of chosen ids
 * again, not just the difference.
 */
#include "client/game/more/NotificationSettingScreen.h"

#include "client/game/more/NotificationItem.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/data/Text.h"

namespace game {

SCREEN(NotificationSettingScreen, "notificationSettingScreen")

namespace {

// Sent in place of an empty list when everything is switched off.
constexpr const char* kNone = "0";

} // namespace

NotificationSettingScreen::NotificationSettingScreen() : BaseScreen(AssetsTagInXml::MORE) { setTitle($("推送管理")); }

void NotificationSettingScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setSelectable(false);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list_->setRowContent([this](const Value& entry) {
        const auto view = make<NotificationItem>(entry);
        view->on("change", this, &NotificationSettingScreen::sendSetting);
        return view;
    });
    // The handler is registered before the request goes out, so the reply finds it. The list stays
    // empty until then.
    Conn::onReply(Protocol::S_RECEIVE_NOTIFICATION, this, &NotificationSettingScreen::showSetting);
    Conn::send(Protocol::C_GET_NOTIFICATION, Value());
}

void NotificationSettingScreen::showSetting(const Value& data)
{
    // The key is a list of ids: with records 1, 2 and 3, "1;3" switches on the first and the last.
    const std::vector<std::string> wanted = text::split(data["key"].toText(), ";");
    entries_ = Value::list();
    for (std::int32_t i = 0; i < RNotification::recordsLength(); ++i) {
        const std::int32_t id = RNotification::getAt(i).id();
        // Whole parts are compared, so id 1 does not match "12". An id in the key without a record
        // here gets no row, and is left out of the next setting sent.
        const bool on = std::find(wanted.begin(), wanted.end(), std::to_string(id)) != wanted.end();
        entries_.push(Value::object({{"id", id}, {"isSelected", on}}));
    }
    list_->setDataProvider(entries_);
}

void NotificationSettingScreen::sendSetting()
{
    std::vector<std::string> on;
    // The order follows the records, not the order of the presses: 3 and then 1 still gives "1;3"
    // if record 1 comes first.
    for (const Value& entry : entries_.items())
        if (entry["isSelected"].toFlag())
            on.push_back(entry["id"].toText());
    Conn::send(Protocol::C_NOTIFICATION, {{"key", on.empty() ? kNone : text::join(on, ";")}});
}

} // namespace game
