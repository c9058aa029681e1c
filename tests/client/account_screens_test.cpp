/*
 * Drives the account screens as a player would: the tests open a screen, fill its fields and tap
 * its buttons, then look at the call that went out, the message shown, the screen now open or
 * App::accountData. Answers come only when a test gives them through accounts, so it can leave a
 * screen before its answer or withhold the answer altogether. The last test needs no account call
 * and feeds the announcement window with messages through Conn::echo.
 */
#include "GameFixture.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Loading.h"
#include "client/core/AppEvent.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AnnouncementPop.h"
#include "client/net/Conn.h"
#include "protocol/Login.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/ScrollText.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Text.h"
#include "runtime/net/TcpSocket.h"

namespace game {

// Declarations are enough, as the tests use these types only as arguments of screen.
class BindingHalvrekScreen;
class BindingScreen;
class CreateNewGameScreen;
class SwitchToHalvrekScreen;

namespace {

// Collects depth first in the order of the children, which fill relies on to match texts to
// inputs. A match is not searched for further ones inside it.
template <class T> void collect(const Container& in, std::vector<T*>& found)
{
    for (const Ref<DisplayObject>& child : in.children()) {
        if (auto* one = dynamic_cast<T*>(child.get()))
            found.push_back(one);
        else if (Container* inner = child->asContainer())
            collect(*inner, found);
    }
}

class AccountScreens : public GameFixture {
protected:
    void open(const ScreenClass& cls)
    {
        managers.navManager->showScreen(cls);
        settle();
    }
    const std::string& openId() const { return navigator->activeScreenID(); }
    /// Whether a text stands on the open screen.
    bool shows(const std::string& text) const
    {
        std::vector<Label*> labels;
        collect(*navigator->activeScreen(), labels);
        return std::any_of(labels.begin(), labels.end(), [&](const Label* label) { return label->text() == text; });
    }
    // Needs one text for each input of the open screen, in their order. A wrong number ends only
    // fill itself, as ASSERT does in a helper; the test goes on but is marked as failed.
    void fill(std::vector<std::string> texts)
    {
        std::vector<TextInput*> inputs;
        collect(*navigator->activeScreen(), inputs);
        ASSERT_EQ(inputs.size(), texts.size());
        for (std::size_t i = 0; i < texts.size(); ++i)
            inputs[i]->setText(texts[i]);
    }
    // Empty when nothing has been called, so comparing with "" checks that no request went out.
    std::string lastCall() const { return accounts->calls.empty() ? "" : accounts->calls.back(); }
};

// An empty binding in the answer means known to be unbound, which is different from not yet asked
// for. That is why the second opening can do without a request.
TEST_F(AccountScreens, BindingsAreAskedForOnceALogin)
{
    open(screen<BindingScreen>());
    EXPECT_TRUE(Loading::isShown());
    // The first 14 characters are the name of the call; its arguments don't matter here.
    EXPECT_EQ(lastCall().substr(0, 14), "is_login_cache");
    accounts->answer("is_login_cache", R"({"email":"a@b.c","facebook":""})");
    EXPECT_FALSE(Loading::isShown());
    EXPECT_TRUE(shows("a@b.c") && shows("未绑定"));
    EXPECT_FALSE(button("解除绑定", *navigator)->enabled()); // an address can't be taken off

    // This takes the screens away but leaves App::accountData, where the answer was kept.
    managers.navManager->destoryNav();
    accounts->calls.clear();
    open(screen<BindingScreen>());
    EXPECT_EQ(lastCall(), "");
    EXPECT_TRUE(shows("a@b.c"));
}

TEST_F(AccountScreens, WithoutAnAnswerOnlyTheAddressCanBeBound)
{
    open(screen<BindingScreen>());
    accounts->answer("is_login_cache", "");
    // Just over fifteen seconds, by which time the loading sign has to be gone although no usable
    // answer came.
    run(15100);
    EXPECT_FALSE(Loading::isShown());
    Device::get().pressAlert(0, 0);
    run(50);
    // With the bindings unknown, switching has to stay without effect: not even a question may
    // appear.
    tap("切换账号");
    EXPECT_EQ(alert(), "");
    tap("绑定邮箱");
    settle();
    EXPECT_EQ(openId(), "bindingHalvrekScreen");
}

TEST_F(AccountScreens, FacebookIsBoundAndUnbound)
{
    // Empty rather than unset: Facebook is known to be unbound, so the screen offers to bind it.
    App::accountData->bindingFacebook = "";
    open(screen<BindingScreen>());
    // The codes are compared as exact text: "107 " with its trailing blank has a message, "107"
    // without it has none.
    const struct {
        const char* status;
        const char* alert;
    } refusals[] = {
        {"103", "平台ID不存在"}, {"104", "此账号已经被使用过"}, {"107 ", "此角色已绑定过，不能重复绑定"}, {"107", ""}};
    // The pointer is kept because the same button later takes the binding off, when it can no
    // longer be found by this label.
    Button* const facebook = [&] {
        std::vector<Button*> all;
        collect(*navigator->activeScreen(), all);
        return *std::find_if(all.begin(), all.end(), [](Button* b) { return b->label() == "绑定" && b->enabled(); });
    }();
    for (const auto& refusal : refusals) {
        tap(facebook);
        // Binding takes two answers: the first brings the Facebook name, the second the verdict on
        // it. The name may be kept only after status 100.
        accounts->answer("facebook_login", "fb 1");
        accounts->answer("bind_cache", R"({"status":")" + std::string(refusal.status) + R"("})");
        run(50);
        EXPECT_EQ(alert(), refusal.alert);
        // Cleared so that the next round doesn't read this round's message.
        PopUpManager::removeAllPopUps();
        EXPECT_EQ(App::accountData->bindingFacebook, "");
    }
    tap(facebook);
    accounts->answer("facebook_login", "fb 1");
    accounts->answer("bind_cache", R"({"status":"100"})");
    run(50);
    EXPECT_TRUE(shows("fb 1"));

    // Now that an account is bound, the same button asks whether to remove it, and nothing is sent
    // until OK.
    tap(facebook);
    tap("OK");
    EXPECT_EQ(lastCall().substr(0, 12), "revoke_cache");
    accounts->answer("revoke_cache", R"({"status":"200","loginFlag":"2"})");
    EXPECT_FALSE(shows("fb 1"));
}

// Both outcomes are tried without the screen that asked: a success must still be written to
// App::accountData, and a refusal must still bring its message.
TEST_F(AccountScreens, AnAnswerAfterTheScreenHasGoneStillCounts)
{
    App::accountData->bindingFacebook = "";
    open(screen<BindingScreen>());
    std::vector<Button*> all;
    collect(*navigator->activeScreen(), all);
    tap(*std::find_if(all.begin(), all.end(), [](Button* b) { return b->label() == "绑定" && b->enabled(); }));
    accounts->answer("facebook_login", "fb 1");
    managers.navManager->destoryNav();
    accounts->answer("bind_cache", R"({"status":"100"})");
    EXPECT_EQ(App::accountData->bindingFacebook, "fb 1");

    open(screen<BindingHalvrekScreen>());
    fill({"a@b.c", "a@b.c", "x", "x"});
    tap("绑定");
    managers.navManager->destoryNav();
    accounts->answer("bind_cache", R"({"status":"104"})");
    run(50);
    EXPECT_EQ(alert(), "此账号已经被使用过");
}

TEST_F(AccountScreens, AnAddressIsCheckedAndBound)
{
    App::accountData->bindingFacebook = "fb 1";
    open(screen<BindingScreen>());
    open(screen<BindingHalvrekScreen>());
    // Each row breaks a rule. The third breaks two, a bad address and unequal passwords, and shows
    // that the address is judged first; the fourth shows that case counts in passwords.
    const struct {
        std::vector<std::string> inputs;
        const char* alert;
    } faults[] = {
        {{"a@b.c", "a@b.d", "x", "x"}, "email不一致"},
        {{"a@b", "a@b", "x", "x"}, "email格式不对"},
        {{"a.b", "a.b", "x", "y"}, "email格式不对"},
        {{"a@b.c", "a@b.c", "x", "X"}, "密码不一致"},
    };
    for (const auto& fault : faults) {
        fill(fault.inputs);
        tap("绑定");
        EXPECT_EQ(alert(), fault.alert);
        PopUpManager::removeAllPopUps();
    }
    // Neither opening the two screens nor any of the four faults has sent a call.
    EXPECT_EQ(lastCall(), "");

    fill({"", "", "", ""});
    std::vector<TextInput*> inputs;
    collect(*navigator->activeScreen(), inputs);
    // Entered as if from the keyboard, unlike the setText of fill, to show that the field lets
    // through the @, the dots and the hyphen.
    inputs[0]->typed("me@my-mail.org");
    EXPECT_EQ(inputs[0]->text(), "me@my-mail.org");

    // Two empty passwords are equal and so accepted; the call then carries nothing between its two
    // bars.
    fill({"a@b.c", "a@b.c", "", ""});
    tap("绑定");
    EXPECT_EQ(lastCall().substr(0, 19), "bind_cache|a@b.c||1");
    accounts->answer("bind_cache", R"({"status":"100"})");
    settle();
    // Success leads back to the screen opened before this one.
    EXPECT_EQ(openId(), "bindingScreen");
    EXPECT_TRUE(shows("a@b.c"));
}

TEST_F(AccountScreens, SwitchingStartsOver)
{
    App::accountData->bindingEmail = "a@b.c";
    open(screen<BindingScreen>());
    tap("切换账号");
    tap("邮箱登录");
    settle();
    // Choosing a way to log in must also close the window that offered it.
    EXPECT_EQ(PopUpManager::topPopUp(), nullptr);
    ASSERT_EQ(openId(), "switchToHalvrekScreen");

    fill({"d@e.f", "secret"});
    tap("OK");
    EXPECT_EQ(lastCall().substr(0, 32), "switch_login_cache|d@e.f|secret|");
    // A refusal leaves the screen and its inputs in place, so OK can be tapped again without
    // filling them.
    accounts->answer("switch_login_cache", R"({"status":"106"})");
    run(50);
    EXPECT_EQ(alert(), "用户名或密码不正确");
    PopUpManager::removeAllPopUps();
    tap("OK");
    accounts->answer("switch_login_cache", R"({"status":"100"})");
    EXPECT_TRUE(App::inReLogin);
    EXPECT_EQ(navigator->activeScreen(), nullptr);
}

// An empty address counts as unbound. Cancel has to stay on the screen, and only OK may go on to
// the new game.
TEST_F(AccountScreens, AGameThatIsNotBoundIsLostOnlyAfterAQuestion)
{
    App::accountData->bindingEmail = "";
    open(screen<BindingScreen>());
    tap("开始新游戏");
    EXPECT_EQ(alert(), "开始新游戏会丢失当前未绑定的游戏进度，您确定开始新游戏吗？");
    tap("Cancel");
    settle();
    EXPECT_EQ(openId(), "bindingScreen");
    tap("开始新游戏");
    tap("OK");
    settle();
    EXPECT_EQ(openId(), "createNewGameScreen");
}

TEST_F(AccountScreens, ANewGameStartsOnTheNewestServerUnlessChosen)
{
    open(screen<CreateNewGameScreen>());
    EXPECT_TRUE(Loading::isShown());
    // The ids come as text and as a number, and the newest is the highest by value: 10 wins over
    // 9, although "9" is greater as text.
    accounts->answer("server", R"([{"sid":"2","name":"two"},{"sid":10,"name":"ten"},{"sid":"9","name":"nine"}])");
    run(100);
    // Returns the server id of the call that OK sends, the fourth part of its line. The status 101
    // turns the game down, so the screen stays open for the next choice.
    const auto chosen = [&] {
        tap("OK");
        const std::string sid = text::split(lastCall(), "|").at(3);
        accounts->answer("create_user_cache", R"({"status":"101"})");
        return sid;
    };
    EXPECT_EQ(chosen(), "10");
    std::vector<Label*> labels;
    collect(*navigator->activeScreen(), labels);
    for (Label* label : labels)
        if (label->text() == "two")
            tap(label);
    EXPECT_EQ(chosen(), "2");
    EXPECT_FALSE(App::inReLogin);

    managers.navManager->destoryNav();
    open(screen<CreateNewGameScreen>());
    accounts->answer("server", "[]");
    run(50);
    // With no server to choose from, the id sent is 0.
    EXPECT_EQ(chosen(), "0");
}

TEST_F(AccountScreens, TheAnnouncementShowsWhatTheServerKeeps)
{
    const auto pop = make<AnnouncementPop>();
    PopUpManager::addPopUp(pop);
    // Wraps the text as a server message, so that the window hears it in the usual way.
    const auto send = [](int head, const char* text) {
        Conn::echo(Value::object({{"head", head}, {"data", Value::object({{"con", text}})}}));
    };
    std::vector<Label*> labels;
    collect(*pop, labels);
    const auto noNews = *std::find_if(labels.begin(), labels.end(), [](Label* label) { return label->text() == "暂无公告"; });
    std::vector<ScrollText*> texts;
    collect(*pop, texts);

    // Before the first message it isn't known whether there is news, so the hint stays hidden.
    EXPECT_FALSE(noNews->visible());
    send(Protocol::S_GAME_ANN, "");
    EXPECT_TRUE(noNews->visible());
    // The later announcement replaces the earlier one, and its markup is not part of the text. The
    // message with another head must be ignored even though it has the same field.
    send(Protocol::S_GAME_ANN, "<b>Old</b>");
    send(Protocol::S_GAME_ANN, "<font color='#ff0000'>New</font>");
    send(Protocol::S_PLAYER_DATA, "other");
    EXPECT_FALSE(noNews->visible());
    EXPECT_EQ(texts.at(0)->text(), "New");
    send(Protocol::S_GAME_ANN, "");
    EXPECT_EQ(texts.at(0)->text(), "");
    // The reference in pop keeps the labels readable after closing. The hint left by the empty
    // announcement must stay, since a closed window no longer listens.
    pop->closePop();
    send(Protocol::S_GAME_ANN, "late");
    EXPECT_TRUE(noNews->visible());
}

} // namespace
} // namespace game
