/*
 * Tests the account manager without any screens. The tests start an operation, check the line it
 * leaves in component->calls and give the answer themselves; callbacks note themselves in heard,
 * which shows who was called, in what order and with what text. Messages of the device are read
 * and closed by notice, and closing one may send the failed request again. As the manager is a
 * singleton, the fixture initialises it anew for each test.
 */
#include <filesystem>
#include <fstream>

#include "ClientTest.h"
#include "TempFolder.h"
#include "TestComponent.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AccountManager.h"
#include "client/globals/LocalData.h"
#include "client/hotUpdate/HotUpdate.h"
#include "runtime/data/Files.h"
#include "runtime/display/Stage.h"

using namespace game;

namespace {

struct Account : ClientTest {
    Account()
    {
        startOver({.applicationId = "com.halvrek.expansion", .version = "2.1", .deviceId = "device 7"});
        // Roots that don't exist keep files of the machine out of the tests.
        Files::setRoots("/nowhere", "/nowhere");
        LocalData::loadData();
        App::init(nullptr);
        // The factory has to be in place before init, which gets its component from it. Calls made
        // by init are dropped, so tests count from an empty list.
        AccountComponent::create = [this] { return component; };
        manager.init();
        component->calls.clear();
    }
    void answer(const char* name, const std::string& text) { component->answer(name, text); }
    /// Closes the device's message and returns its text.
    std::string notice()
    {
        // The text is copied before the press, which takes the message away. With none pending the
        // result is empty. The short advance lets whatever the press set off run.
        const auto& alerts = Device::get().pendingAlerts();
        const std::string text = alerts.empty() ? "" : alerts.front().message;
        Device::get().pressAlert(0, 0);
        Loop::get().advance(10);
        return text;
    }

    Ref<TestComponent> component = make<TestComponent>();
    AccountManager& manager = AccountManager::getInstance();
    // A status callback adds its name, a blank and the text; a continuation adds only its name. An
    // empty text thus leaves a trailing blank, as in "facebook ".
    std::vector<std::string> heard;
    AccountManager::Status status(const char* who)
    {
        return [this, who](const std::string& text) { heard.push_back(std::string(who) + " " + text); };
    }
    AccountManager::Continue done(const char* who)
    {
        return [this, who] { heard.push_back(who); };
    }
};

TEST_F(Account, CallsCarryTheirArgumentsInOrder)
{
    App::accountData->uid = "u1";
    manager.newVersionCheck({});
    manager.login({});
    manager.bindingCheck({});
    manager.binding("a@b.c", "pw", "", {});
    manager.unbind("2", {});
    manager.createNewGame("12", {});
    manager.getServerList({});
    manager.switchAccount("a@b.c", "pw", "", {});
    // Empty arguments show as adjoining bars, so a dropped or swapped one changes the line.
    EXPECT_EQ(component->calls,
              (Texts{"version_check|2.1|17", "login_cache|device 7|2.1||17||", "is_login_cache|device 7|17|u1",
                     "bind_cache|a@b.c|pw|1|17||u1|", "revoke_cache|device 7|17|u1|2", "create_user_cache|device 7|2.1|12|17||",
                     "server|u1|17", "switch_login_cache|a@b.c|pw|device 7|17|||"}));
}

TEST_F(Account, ANewerVersionStopsTheStart)
{
    App::xml =
        *Xml::parse(R"(<root><ios><storePage url="https://ios"/></ios><google><storePage url="https://store"/></google></root>)");
    // Any text that isn't empty counts as yes, even "0". Further down, a missing field, false, 0,
    // an empty text and null all let the start go on.
    for (const char* update : {"true", "1", "\"0\"", "\"yes\""}) {
        manager.newVersionCheck(done("on"));
        answer("version_check", std::string("{\"update\":") + update + "}");
        EXPECT_EQ(notice(), "New version is now available! Please update in App Store.") << update;
    }
    EXPECT_EQ(heard, Texts{});
    // One page for each of the four messages, and the google one of the two in the xml.
    EXPECT_EQ(Device::get().openedPages(), Texts(4, "https://store"));
    for (const char* body : {"{}", "{\"update\":false}", "{\"update\":0}", "{\"update\":\"\"}", "{\"update\":null}"}) {
        manager.newVersionCheck(done("on"));
        answer("version_check", body);
    }
    EXPECT_EQ(heard, Texts(5, "on"));
    EXPECT_EQ(notice(), "");
}

TEST_F(Account, OneRequestOfAKindWaits)
{
    // The second request takes the place of the first, so the one answer goes to the second
    // callback and the first is dropped.
    manager.bindingCheck(done("first"));
    manager.bindingCheck(done("second"));
    answer("is_login_cache", R"({"email":"a@b.c"})");
    EXPECT_EQ(heard, Texts{"second"});
    EXPECT_EQ(App::accountData->bindingEmail, "a@b.c");
    EXPECT_FALSE(App::accountData->bindingFacebook); // not told, so it is asked for again
    // Nobody waits any more, so this answer may neither call back nor overwrite the address.
    answer("is_login_cache", R"({"email":"","facebook":""})");
    EXPECT_EQ(heard.size(), 1u);
    EXPECT_EQ(App::accountData->bindingEmail, "a@b.c");
}

TEST_F(Account, NoAnswerEndsTheOperationWithANotice)
{
    // Nothing at all, something that isn't JSON, and JSON that breaks off: all three count as no
    // answer.
    for (const char* text : {"", "<html>", "{\"status\":"}) {
        manager.createNewGame("1", status("new"));
        answer("create_user_cache", text);
        EXPECT_NE(notice(), "");
        answer("create_user_cache", R"({"status":"100"})"); // too late
    }
    EXPECT_EQ(heard, Texts{});
    // Unlike the others, this operation also calls back after a failure, with an empty text.
    manager.getFacebookName(status("facebook"));
    answer("facebook_login", "");
    EXPECT_NE(notice(), "");
    EXPECT_EQ(heard, Texts{"facebook "});
}

TEST_F(Account, MaintenanceStopsAfterTheFieldsAreWritten)
{
    App::accountData->bindingEmail = "old";
    manager.login(done("on"));
    // The types vary on purpose: the port comes as text and is kept as a number, the uid comes as
    // a number and is kept as text.
    answer("login_cache", R"({"client":"http://u/","status":1,"maintenance":1,"port":"9000","sid":3,"sip":"10.0.0.1","uid":77})");
    EXPECT_EQ(heard, Texts{});
    EXPECT_NE(notice(), "");
    EXPECT_EQ(App::accountData->uid, "77");
    EXPECT_EQ(App::accountData->serverPort, 9000);
    // A login unsets the earlier binding, since it may belong to another account; unset means it
    // has to be asked for again.
    EXPECT_FALSE(App::accountData->bindingEmail);
}

TEST_F(Account, OkAlwaysLeadsBackToTheLogin)
{
    manager.newVersionCheck(done("checked"));
    // The two requests are of different kinds, so both can wait at once and each is repeated on
    // its own.
    manager.login(done("on"));
    for (int i = 0; i < 3; ++i) { // the account service is away for a while
        answer("version_check", "");
        EXPECT_NE(notice(), "");
        answer("login_cache", i ? "" : R"({"maintenance":1})");
        EXPECT_NE(notice(), "");
    }
    // Two calls at first and two more in each of the three rounds: 2 + 3 * 2 = 8.
    EXPECT_EQ(component->calls.size(), 8u);
    answer("version_check", "{}");
    answer("login_cache", "");
    // The message of the failed login is still open at this point. Pressing OK afterwards must not
    // send the login again, so the count stays at 8.
    manager.giveUpLogin(); // another login has begun meanwhile
    EXPECT_NE(notice(), "");
    EXPECT_EQ(component->calls.size(), 8u);
    EXPECT_EQ(heard, Texts{"checked"});
}

TEST_F(Account, ADeviceThatCannotKeepItsIdSaysSoBeforeAnAccountIsMade)
{
    const TempFolder folder;
    // A file where a folder is needed makes storing fail whatever rights the user of the test has.
    std::ofstream(folder.at("full")) << "no folder can be made below a file";
    Device::reset({.deviceId = "new 1", .lastingId = false, .storeFolder = folder.at("full/store")});
    LocalData::loadData();
    manager.init();
    component->calls.clear();
    manager.login(done("on"));
    // Without a stored id the account would be lost at the next start, so the login must not go
    // out yet.
    EXPECT_EQ(component->calls, Texts{});

    std::filesystem::remove(folder.at("full")); // the player makes room
    EXPECT_NE(notice(), "");
    EXPECT_EQ(component->calls.size(), 1u);
    // Reading the data anew shows that the id has reached the disk and not just the memory.
    LocalData::loadData();
    EXPECT_EQ(LocalData::data["udid"].text(), "new 1");
    // LocalData::data outlives the test, so it is emptied for the next one.
    LocalData::data = Value::object();
}

TEST_F(Account, LoginWithoutUpdateCallsBackAtOnce)
{
    // The mark shows whether the tables were replaced. Neither the text "0" as status nor "none"
    // as maintenance may start an update or stop the login.
    App::database = Value::object({{"mark", "held"}});
    manager.login(done("on"));
    answer("login_cache", R"({"status":"0","maintenance":"none","uid":"u"})");
    EXPECT_EQ(heard, Texts{"on"});
    EXPECT_EQ(App::database["mark"].text(), "held");
    App::database = {};
}

TEST_F(Account, ALoginThatIsGivenUpNeverCallsOn)
{
    // Status 1 asks for an update, from an address where none is to be had.
    const std::string update = R"({"client":"http://127.0.0.1:1/","status":1,"maintenance":0,"uid":"u"})";
    manager.login(done("before its answer"));
    manager.giveUpLogin();
    answer("login_cache", update);
    manager.login(done("while it updates"));
    answer("login_cache", update);
    manager.giveUpLogin();

    // The update fails, but with a database already held the login can still go on. Without one it
    // would end in a message.
    App::database = Value::object({{"mark", "held"}});
    manager.login(done("last"));
    answer("login_cache", update);
    // The step in which the update fails isn't fixed, so this waits in small steps, at most 300.
    for (int i = 0; i < 300 && heard.empty(); ++i)
        Loop::get().advance(10);
    // More time, so that the two logins given up earlier would be heard if they still called on.
    Loop::get().advance(1000);
    EXPECT_EQ(heard, Texts{"last"});
    App::database = {};
}

TEST_F(Account, WithoutAnyDatabaseTheGameDoesNotGoOn)
{
    App::database = {};
    manager.login(done("on"));
    // Status 0 brings no update, so there are no tables to play with and a message has to take the
    // place of the callback.
    answer("login_cache", R"({"status":0,"uid":"u"})");
    EXPECT_EQ(heard, Texts{});
    EXPECT_NE(notice(), "");
}

TEST_F(Account, UnbindingClearsWhatTheAnswerNames)
{
    // Each case asks for "2", but what is cleared follows the loginFlag of the answer: 1 the
    // address, 2 Facebook, 3 neither. A status other than 200 clears nothing, yet is still passed
    // on.
    const struct {
        const char* answer;
        const char* email;
        const char* facebook;
    } cases[] = {
        {R"({"status":"200","loginFlag":"2"})", "e", ""},
        {R"({"status":"200","loginFlag":"1"})", "", "f"},
        {R"({"status":"200","loginFlag":"3"})", "e", "f"},
        {R"({"status":"202","loginFlag":"2"})", "e", "f"},
    };
    for (const auto& c : cases) {
        App::accountData->bindingEmail = "e";
        App::accountData->bindingFacebook = "f";
        manager.unbind("2", status("unbind"));
        answer("revoke_cache", c.answer);
        EXPECT_EQ(App::accountData->bindingEmail, c.email) << c.answer;
        EXPECT_EQ(App::accountData->bindingFacebook, c.facebook) << c.answer;
    }
    EXPECT_EQ(heard, (Texts{"unbind 200", "unbind 200", "unbind 200", "unbind 202"}));
}

TEST_F(Account, WithoutAComponentEveryCallFails)
{
    AccountComponent::create = nullptr;
    // Initialised again so that the manager drops the component it got in the constructor.
    manager.init();
    manager.newVersionCheck(done("on"));
    // The failure may arrive only with the next steps of the loop.
    Loop::get().advance(10);
    EXPECT_NE(notice(), "");
    EXPECT_EQ(heard, Texts{});
}

} // namespace
