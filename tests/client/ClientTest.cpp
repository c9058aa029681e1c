/*
 * Puts the client's global state back to a known start and provides tests with tables, server
 * messages and a record of requests. startOver runs before and after each test, and its order
 * matters: the timer, the managers and the pop-up root are let go before the loop is reset, then
 * connection, player, app and tables are cleared. Test tables get the shape that lookups in
 * App::database expect, and an incoming message goes straight to the message handler without a
 * socket.
 */
#include "ClientTest.h"

#include <limits>

#include "client/Manager/NetManager.h"
#include "client/baseUI/Loading.h"
#include "client/billing/InAppPurchase.h"
#include "client/core/Log.h"
#include "client/core/TimeCounter.h"
#include "client/game/login/AccountComponent.h"
#include "client/game/login/AccountData.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/newbie/GuideStep.h"
#include "client/gameData/RoleData.h"
#include "client/globals/BaseConfig.h"
#include "client/globals/LocalData.h"
#include "client/loading/MainLoading.h"
#include "client/net/Conn.h"
#include "client/net/ProcessMessage.h"
#include "client/textures/HAssetsManager.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Json.h"
#include "runtime/display/Stage.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

void unbindTables()
{
// The entries come from Tables.def, so a table added there is unbound here without a change.
#define TABLE(name) CLASS::table.unbind();
#include "client/vo/record/Tables.def"
}

// Assigns a default-constructed value, such as 0 or an empty text. A field that has to start with
// something else must be set by hand, as power and appIsActivate are.
template <class... Fields> void clear(Fields&... fields) { ((fields = Fields()), ...); }

void forgetPlayer()
{
    using R = RoleData;
    clear(R::userName, R::roleName, R::isRenamed, R::icon, R::exp, R::level, R::isGM, R::guideId);
    clear(R::allianceId, R::leftlegion, R::allianceName, R::allianceName_ab, R::allianceRight, R::allianceIcon, R::gradeState);
    clear(R::c, R::x, R::y, R::landmapname, R::vipLevel, R::vipCd, R::vipPoint, R::loginDay, R::loginPoint, R::health,
          R::maxHealth);
    clear(R::selfLoyalty, R::selfContribution, R::legionContribution);
    clear(R::rechargeRank, R::holidayRank, R::rcgRank1, R::rcgRank2, R::rcgRank3, R::rcgRank4);
    R::firstGuide = Value::object();
    for (const char* feature :
         {GuideStep::BULLET, GuideStep::TECH, GuideStep::CHAT_RENAME, GuideStep::MARCH, GuideStep::WORLD_MAP, GuideStep::EQUIP})
        R::firstGuide.set(feature, 1); // guides come where a test wants them
    // NaN equals nothing, not even itself, so a check for it needs std::isnan rather than a
    // comparison.
    R::power = R::defTime = std::numeric_limits<double>::quiet_NaN();
}

void forgetConnection()
{
    // The function set by watchRequests points into a test; it goes first, so that the send below
    // cannot reach it.
    Conn::onSent = nullptr;
    Loading::hide();
    Conn::processHandler = nullptr;
    App::socket->close();
    Conn::reset();
    Conn::send(0, {}); // no request, so that the first one of the next test is no repetition
}

void forgetApp()
{
    App::appIsActivate = true;
    clear(App::inReLogin, App::loginSucceedNum, App::sceneID, App::notificationTokenId, App::os, App::lang);
    clear(App::xml, App::assetsXml, App::database, App::sAssets, App::mainLoading);
    LocalData::data = Value::object();
    MainUI::IS_HAVE_WARNING = false;
    App::init(nullptr);
}

} // namespace

void startOver(const Profile& profile)
{
    TimeCounter::getInstance().stop(); // its timer belongs to the loop before
    AccountComponent::create = nullptr;
    BillingComponent::create = nullptr;
    BillingComponent::receiptDomain.clear();
    InAppPurchase::release();
    PopUpManager::setRoot(nullptr);
    SceneManager::getInstance().release();
    Loop::reset(true);
    Device::reset(profile);
    Log::printed = false;
    Log::clear();
    forgetConnection();
    forgetPlayer();
    forgetApp();
    unbindTables();
}

// recordHash maps the text of an id to its index in records: rows with the ids 7 and 9 give "7"
// the index 0 and "9" the index 1.
Value ClientTest::table(const Value& rows)
{
    Value places = Value::object();
    for (std::size_t i = 0; i < rows.size(); ++i)
        places.set(rows[i]["id"].toText(), i);
    return Value::object({{"records", rows}, {"recordHash", places}});
}

void ClientTest::useTables(const char* json)
{
    const Value tables = *json::read(json);
    App::database = Value::object();
    for (std::size_t i = 0; i < tables.size(); ++i)
        App::database.set(tables.keyAt(i), table(tables.valueAt(i)));
    unbindTables();
}

void ClientTest::setCell(const char* table, int id, std::string_view column, Value value)
{
    const Value& rows = App::database[table];
    const Value& place = rows["recordHash"][std::to_string(id)];
    // A failure returns from setCell alone: the test is marked as failed but goes on, with the
    // table unchanged.
    ASSERT_FALSE(place.isNull()) << table << " has no row " << id;
    Value row = rows["records"][place.toInt()];
    row.set(column, std::move(value));
}

void ClientTest::receive(int head, const std::string& data)
{
    const Value message = Value::object({{"head", head}, {"data", *json::read(data)}});
    SceneManager::getInstance().netManager->processMessage->execute(message);
    Conn::echo(message);
}

void ClientTest::watchRequests()
{
    // Head 12 with the text {} becomes "12 {}". The resource refresh is left out of sent but still
    // hides the loading screen.
    Conn::onSent = [this](int head, const std::string& text) {
        if (head != Protocol::C_REFRESH_RESOURCE)
            sent.push_back(std::to_string(head) + " " + text);
        Loading::hide(); // nobody is waited for
    };
}

} // namespace game
