/*
 * Checks the mail screens in two ways. With TownFixture the test plays the server: it hands lists,
 * letters and reports to the client and compares the shown texts and the requests sent back. With
 * ServerFixture two players fight on the local server, and the report each of them opens is
 * compared with troops, wounded and food in the accounts. Letters carry their body as JSON inside
 * a JSON string, so a body is parsed separately from the letter around it. Both fixtures have an
 * open() that shows a letter on the detail screen, the first from given text, the second from the
 * player's mailbox.
 */
#include <cmath>

#include "ServerFixture.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/TickRow.h"
#include "client/game/datas/UIType.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/game/mail/BattleMail.h"
#include "client/game/mail/BattleSections.h"
#include "client/game/mail/LetterMail.h"
#include "client/game/mail/MailWriteScreen.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "protocol/Mail.h"
#include "protocol/Map.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace game {

// Used only as template arguments of screen<>(), so a declaration is enough. It must stay outside
// the unnamed namespace, where the same names would declare different classes.
class MailInfoScreen;
class MailListScreen;

namespace {

Value parsed(const char* text) { return json::read(text).value(); }

/// The texts of a part of the screen, in their order, empty ones left out.
std::vector<std::string> textsOf(const Container& part)
{
    // Walks depth first, a child's own text before those inside it. Tests pick texts by index from
    // the result, so a field added to a screen shifts the numbers they use.
    std::vector<std::string> texts;
    for (const auto& child : part.children()) {
        if (const auto* field = dynamic_cast<const TextField*>(child.get()); field && !field->text().empty())
            texts.push_back(field->text());
        if (const Container* inner = child->asContainer())
            for (std::string& text : textsOf(*inner))
                texts.push_back(std::move(text));
    }
    return texts;
}

struct MailScreens : TownFixture {
    // The window is opened before the list arrives, as in play. The requests this causes are not
    // cleared, so a test can still compare them.
    void showBox(const char* records)
    {
        managers.mailManager->openMailWindow();
        settle();
        receive(Protocol::S_MAIL_LIST, records);
        settle();
    }
    /// Shows a letter as the detail screen does.
    void open(const char* letter)
    {
        // The letters opened this way have the uid "a", and the manager is told that this is the
        // one clicked before the screen asks for it.
        managers.mailManager->clickMailUid = "a";
        managers.navManager->showScreen(screen<MailInfoScreen>());
        settle();
        receive(Protocol::S_MAIL_INFO, letter);
        settle();
    }
    void open(int kind, const std::string& body)
    {
        // The body goes in as a plain string, and json::write() escapes its quotes and line
        // breaks. Tests can therefore give bodies that contain raw line breaks.
        const Value letter = Value::object({{"uid", "a"}, {"aidType", kind}, {"date", 1}, {"fromRole", "Bob"}, {"body", body}});
        open(json::write(letter).c_str());
    }
};

TEST_F(MailScreens, WhatIsDeletedIsWhatWasTicked)
{
    showBox(R"([{"uid":"a","aidType":6,"fromRole":"Bob","title":"Hi","isRead":0},
        {"uid":"b","aidType":6,"fromRole":"<b>Al</b> &amp;","subject":"%(uid)s","isRead":1},
        {"uid":"c","aidType":7,"subject":"Fight: ","id":1203,"con":"{\"key\":\"at %(x)d\",\"x\":7}"}])");
    // The sender's markup stays as written, while the subject "%(uid)s" is filled from the record
    // and becomes "b". The report takes its second line from "con", where x is 7, which gives "at
    // 7".
    EXPECT_TRUE(reads("<b>Al</b> &amp;\nb"));
    EXPECT_TRUE(reads("Fight: Horde\nat 7"));
    receive(Protocol::S_MAIL_NUM, "[100,3,0]");
    EXPECT_TRUE(reads("···"));
    EXPECT_EQ(taken(), (Texts{R"(137 {"type":1,"removeloading":1})", "139 {}"}));

    // Finds the row again at each call, because the rows change when letters are deleted.
    const auto box = [&](std::size_t row) { return first<Check>(*all<TickRow>()[row]); };
    // Row 1 is ticked and unticked again around row 0, so only "a" may be named in the request.
    tap(box(1));
    tap(box(0));
    tap(box(1));
    tap("delete");
    EXPECT_EQ(taken(), (Texts{R"(135 {"uids":["a"]})", "139 {}"}));
    receive(Protocol::S_MAIL_DELETE, R"(["a"])");
    run(100);
    EXPECT_EQ(all<TickRow>().size(), 2u);
    // After "a" has gone, row 0 holds "b". It must not inherit the tick, which belonged to the
    // letter and not to the place in the list.
    EXPECT_FALSE(box(0)->selected());
    tap("Cancel");
    tap(box(1));
    tap("Mark");
    EXPECT_EQ(taken(), Texts{R"(138 {"uids":["c"]})"});

    // The folder is remembered, and what was saved has no star any more.
    const auto stars = [this] {
        int count = 0;
        for (const Button* each : all<Button>())
            count += each->name() == "star";
        return count;
    };
    EXPECT_EQ(stars(), 2);
    // The screens are thrown away while the manager keeps the folder, so the window opened next
    // asks for type 4 instead of 1.
    managers.navManager->destoryNav();
    managers.mailManager->mailType = UIType::MAIL_SAVE;
    showBox(R"([{"uid":"b","aidType":6,"fromRole":"Al"}])");
    EXPECT_EQ(taken(), (Texts{R"(137 {"type":4,"removeloading":1})", "139 {}"}));
    EXPECT_EQ(stars(), 0);
    receive(Protocol::S_MAIL_LIST, "[]");
    EXPECT_TRUE(reads("No Messages"));
}

TEST_F(MailScreens, FiveHundredLettersCostAsMuchAsThoseInSight)
{
    // The list is made awkward on purpose: uids are numbers, one sender has 500 wide letters, and
    // each title begins with a mark that turns the writing direction, followed by an emoji.
    Value letters = Value::list();
    for (int i = 0; i < 500; ++i)
        letters.push(Value::object(
            {{"uid", i}, {"aidType", 6}, {"fromRole", i == 1 ? std::string(500, 'W') : "Bob"}, {"title", "\u202E😀"}}));
    showBox(json::write(letters).c_str());
    // Only rows near the visible part may be built, so their number stays far below 500.
    EXPECT_LT(all<TickRow>().size(), 30u);
    for (const TextField* text : all<TextField>(*first<List>()))
        EXPECT_LE(text->textSize().x, 640);
    // Far beyond the end, so the list has to stop at its last row. The bound below is 60, twice
    // the one before scrolling, and still far from 500.
    first<List>()->setScrollPosition({0, 1e9});
    run(100);
    EXPECT_LT(all<TickRow>().size(), 60u);
    tap(first<List>()->rowAt(499));
    settle();
    EXPECT_EQ(managers.mailManager->clickMailIndex, 499);
    // The number given as uid is sent back as text. Only the last request counts here, since
    // opening the list has sent others.
    EXPECT_EQ(taken().back(), R"(133 {"uid":"499","removeloading":1})");
}

TEST_F(MailScreens, NeighboursOfTheOpenLetterAreOneTapAway)
{
    showBox(R"([{"uid":"a","aidType":6},{"uid":"b","aidType":6},{"uid":"c","aidType":9}])");
    // The third letter has a kind without a screen of its own, so the tap must leave the list
    // where it is.
    tap(all<TickRow>()[2]);
    run(500);
    EXPECT_EQ(navigator->activeScreenID(), screen<MailListScreen>().NAME) << "nobody knows how to show this one";
    tap(all<TickRow>()[0]);
    settle();
    const auto named = [this](const char* name) {
        for (Button* each : all<Button>())
            if (each->name() == name)
                return each;
        // The cast gives both returns the type Button*. A bare nullptr has another type, and the
        // lambda's return type could not be deduced.
        return static_cast<Button*>(nullptr);
    };
    // The button "last" leads to the previous letter: it is disabled on the first one and enabled
    // after a step forward.
    EXPECT_FALSE(named("last")->enabled());
    taken();
    tap(named("next"));
    EXPECT_EQ(taken(), Texts{R"(133 {"uid":"b","removeloading":1})"});
    EXPECT_TRUE(named("last")->enabled());
    // Two letters vanish from the list, the open one among them. With only "a" remaining there is
    // nothing further on, so "next" ends up disabled.
    receive(Protocol::S_MAIL_DELETE, R"(["b","c"])");
    tap(named("next"));
    EXPECT_FALSE(named("next")->enabled());
}

TEST_F(MailScreens, GiftsAreClaimedOnce)
{
    // The state "isRead" 1 still offers the gift, and 2 means that it was taken. The subject is
    // filled from the letter's own fields, the text from those inside its body.
    const char* letter = R"({"uid":"a","aidType":1,"fromRole":"System","subject":"Hello %(who)s","who":"Bob","isRead":1,
        "body":"{\"tex_body\":{\"key\":\"Take %(n)d\",\"n\":3,\"rewardItem\":[{\"id\":6,\"count\":50}]}}"})";
    open(letter);
    EXPECT_TRUE(reads("Hello Bob") && reads("Take 3") && reads("X50"));
    EXPECT_FALSE(button("Reply", *App::stage));
    taken();
    tap("领取");
    EXPECT_EQ(taken(), Texts{R"(140 {"uid":"a"})"});
    // The tap alone changes nothing on the button. Only the server's success message turns it into
    // the disabled one for a claimed gift.
    EXPECT_TRUE(button("领取", *App::stage)->enabled());
    receive(Protocol::S_MAIL_REWARD_SUCESS, "{}");
    EXPECT_FALSE(button("已领取", *App::stage)->enabled());

    // The position is found in one temporary copy and used in another, which works because both
    // are equal. The 10 is the length of the replaced text with its quotes. The result lives until
    // the call has returned.
    open(std::string(letter).replace(std::string(letter).find("\"isRead\":1"), 10, "\"isRead\":2").c_str());
    EXPECT_FALSE(button("已领取", *App::stage)->enabled());
    open(1, R"({"tex_body":{"key":"k","rewardItem":[]}})");
    EXPECT_TRUE(reads("Reward"));
    EXPECT_FALSE(button("领取", *App::stage));
}

TEST_F(MailScreens, LettersOfPlayersStandAsTheyWereWritten)
{
    // This literal is not a raw one, so a real carriage return and line feed stand inside the JSON
    // string. They are shown as one line break, and neither markup nor placeholders are
    // interpreted in a player's letter.
    open(6, "{\"tex_body\":{\"key\":\"<b>%(uid)s</b>\r\n{0}\"}}");
    EXPECT_TRUE(reads("<b>%(uid)s</b>\n{0}"));
    open(6, "{\"tex_body\":\r\n{\"key\":\"Between\"}}");
    EXPECT_TRUE(reads("Between"));
    // With "s_subject" present, that text is shown first in place of the original, and a button
    // switches between the two.
    open(6, R"({"tex_body":{"key":"Hallo"},"s_subject":"Meeting"})");
    EXPECT_TRUE(reads("Meeting") && !reads("Hallo"));
    const auto* letter = first<PlayerMail>();
    // The switch has no label and is found by that. A second button without a label in this part
    // would be tapped too and could spoil the test.
    for (Button* each : all<Button>(*letter))
        if (each->label().empty())
            tap(each);
    EXPECT_TRUE(reads("Hallo") && !reads("Meeting"));
    taken();
    tap("Reply");
    settle();
    EXPECT_EQ(all<TextInput>()[0]->text(), "Bob");
}

TEST_F(MailScreens, ALetterGoesToOneOrToAll)
{
    // The round for a single receiver comes last on purpose: its screen stays open and is used
    // after the loop.
    for (const bool toAll : {true, false}) {
        managers.navManager->destoryNav();
        managers.mailManager->openAllianceWriteMailWindow("Bob", "", toAll);
        settle();
        const auto fields = all<TextInput>();
        ASSERT_EQ(fields.size(), 3u);
        EXPECT_EQ(fields[0]->text(), toAll ? "所有联盟成员" : "Bob");
        fields[0]->setFocus();
        fields[0]->key(TextTarget::Key::Return, false);
        EXPECT_TRUE(fields[1]->hasFocus());
        // The subject takes 40 letters, so 10 of the 50 typed are cut off, as the expected request
        // shows.
        fields[1]->typed(std::string(50, 'a'));
        fields[2]->setText("b\nc");
        taken();
        for (Button* each : all<Button>())
            if (each->name() == "send")
                tap(each);
        const std::string text = R"({"subject":")" + std::string(40, 'a') + R"(","body":"b\nc")";
        // A letter to all has its own protocol number and names no receiver, although "Bob" was
        // passed in both rounds.
        EXPECT_EQ(taken(), Texts{toAll ? "1310 " + text + "}" : "131 " + text + R"(,"toRole":"Bob","removeloading":1})"});
        EXPECT_EQ(managers.mailManager->globalToRoleName, "");
    }
    // The letter was sent, but no answer has come, so its text still counts as unsaved. Back has
    // to ask first: Cancel keeps the text, and OK closes the screen.
    static_cast<MailWriteScreen*>(navigator->activeScreen())->onBackButton();
    EXPECT_FALSE(alert().empty());
    tap("Cancel");
    EXPECT_EQ(all<TextInput>()[2]->text(), "b\nc");
    static_cast<MailWriteScreen*>(navigator->activeScreen())->onBackButton();
    tap("OK");
    settle();
    EXPECT_FALSE(navigator->activeScreen());

    // What the server has taken can't be lost.
    managers.mailManager->openAllianceWriteMailWindow("Bob", "", false);
    settle();
    all<TextInput>()[2]->setText("b");
    for (Button* each : all<Button>())
        if (each->name() == "send")
            tap(each);
    // Confirms the text "b" that was sent. A longer text then differs from it and Back asks, which
    // the tap on Cancel relies on. With "b" restored nothing would be lost, and Back closes
    // without a question.
    receive(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"mail_sent"})");
    all<TextInput>()[2]->setText("b, and more");
    static_cast<MailWriteScreen*>(navigator->activeScreen())->onBackButton();
    tap("Cancel");
    all<TextInput>()[2]->setText("b");
    static_cast<MailWriteScreen*>(navigator->activeScreen())->onBackButton();
    settle();
    EXPECT_FALSE(navigator->activeScreen());
}

/// What each kind of report says, and what it keeps to itself.
TEST_F(MailScreens, ReportsShowWhatTheirBodyHolds)
{
    // Each row gives a kind of report, its body, and the texts that must and must not be seen.
    // Equal buildings of one level are added up: 2 and 3 make 5, while the 9 of level 4 stay
    // apart.
    const struct {
        int kind;
        // Figures at the edge are chosen on purpose. A loss of 0.123 reads 13%, so parts are
        // rounded up, yet 0.07 must stay 7% although its product with 100 lies slightly above 7 in
        // floating point. A "curdis" of 1.19 earns an A and 1.2 an S.
        const char* body;
        // The same figure can be shown in one kind and hidden in another: food of zero is listed
        // for kinds 2 and 3 but not for kind 4. A hero's name is shown with the heroId "h" and
        // left out with 0.
        Texts shown, hidden;
    } reports[] = {
        {2, R"({"name":"Al","tex_body":{"x":120,"y":88},"res":{}})", {"目标:Al (X:120,Y:88)", "Army"}, {"掠得资源", "Enemy"}},
        {2,
         R"({"build":[{"id":7,"lv":3,"count":2},{"id":7,"lv":3,"count":3},{"id":7,"lv":4,"count":9}],"trapTotalNum":0,
            "traps":{"1":8},"heroId":0,"heroname":"Rick"})",
         {"建筑信息", "5", "9"},
         {"城市陷阱", "Rick"}},
        {2,
         R"({"bullet":[{"type":3,"num":7},{"type":1,"num":5,"tier":[]}],"helpNum":4,"commonHelp":{"101":4},"heroId":"h",
            "heroname":"Rick","res":{"food":0}})",
         {"bullet_3", "增援部队", "Rick", "food"},
         {"bullet_1", "战争集结部队"}},
        {4,
         R"({"resType":9,"tex_body":{"x":1,"y":2},"res":{"wood":0,"food":0},"rewardItem":[]})",
         {"(X:1,Y:2)"},
         {"food", "suppy"}},
        {4,
         R"({"resType":1,"res":{"wood":12345,"food":0},"atkRewardItem":[{"id":1001,"count":2}]})",
         {"wood", "12345", "攻击掉落道具"},
         {"food"}},
        {5, R"({"landName":"Den","x":1,"y":2,"roleName":"Al"})", {"来自:Den (X:1,Y:2)", "敌方: Al"}, {}},
        {7,
         R"({"win":false,"client":{"type":12,"bossId":1203,"lv":3,"lostHp":0.5,"legionGift":[{"id":1}],"die":8}})",
         {"失败", "死亡:", "8"},
         {"50%", "联盟礼物"}},
        {7,
         R"({"win":true,"client":{"type":15,"bossId":1503,"lv":3,"lostHp":0.123,"leftHp":0.07,"isFirst":true}})",
         {"13%", "7%", "祝贺"},
         {"成功", "联盟礼物", "获得道具:", "The full reward"}},
        {7, R"({"client":{"type":15,"bossId":1501,"power":1234,"fullPower":6667}})", {"6667", "1234"}, {}},
        {8,
         R"({"heroId":"gone","oldLv":3,"newLv":3,"exp":50,"sceneId":1,"curdis":1.19,"item":[]})",
         {"获得经验:50", "评价:A"},
         {"恭喜"}},
        {8, R"({"sceneId":1,"curdis":1.2,"item":[{"id":1001,"count":3}]})", {"S", "x3", "恭喜"}, {}},
        {3,
         R"({"win":false,"res":{"food":0,"pluse":120},"rewardItem":[{"id":1001,"count":3}],"detail":{}})",
         {"Battle Lose", "food", "oil"},
         {"玩家", "suppy", "战斗详情"}},
    };
    for (const auto& report : reports) {
        // Adds the body to the message of a failure, since one loop runs through the whole table.
        SCOPED_TRACE(report.body);
        open(report.kind, report.body);
        for (const std::string& text : report.shown)
            EXPECT_TRUE(reads(text)) << text;
        for (const std::string& text : report.hidden)
            EXPECT_FALSE(reads(text)) << text;
    }
    taken();
    tap("delete");
    settle();
    EXPECT_EQ(taken()[0], R"(135 {"uids":["a"]})");
}

TEST_F(MailScreens, ABattleIsToldFromTheReadersSide)
{
    // The last brace closes the whole body, which each caller opens together with its "index". The
    // text is no valid JSON by itself.
    const std::string sides = R"("client":{
        "atk":{"roleName":"Al","hero":{"DPS":120,"def":80,"Damage":500,"hp":900},"skill":{"2":2,"5":1}},
        "def":{"roleName":"Bob","username":"Local Force","hero":{"DPS":120,"def":60,"Damage":700,"hp":1000},"skill":{"2":3}}}})";
    // The arrows that follow a line
    const auto better = [this](auto* section) {
        Texts lines;
        // A line counts as better when its last child is an image. The result holds the texts of
        // such lines in screen order, the reader's side first.
        for (LayoutGroup* line : all<LayoutGroup>(*section))
            if (!line->children().empty() && dynamic_cast<Image*>(line->children().back().get()))
                for (const std::string& text : textsOf(*line))
                    lines.push_back(text);
        return lines;
    };
    open(3, R"({"index":0,)" + sides);
    EXPECT_TRUE(reads("VS. Bob"));
    EXPECT_TRUE(reads("Local Force"));
    // With index 0 the reader is the attacker. His defence of 80 beats 60, and the other's 1000 hp
    // beat 900. The equal DPS gets no arrow, and neither does "Damage". With index 1 the two sides
    // change places.
    EXPECT_EQ(better(first<HeroProDetail>()), (Texts{"Defense", "80", "hp", "1000"}));
    EXPECT_EQ(better(first<HeroSkillDetail>()).size(), 2u);
    EXPECT_FALSE(first<HeroEquipmentDetail>());
    EXPECT_FALSE(first<TechDetail>());

    open(3, R"({"index":1,)" + sides);
    EXPECT_TRUE(reads("VS. Al"));
    EXPECT_EQ(better(first<HeroProDetail>()), (Texts{"hp", "1000", "Defense", "80"}));

    open(3, R"({"index":0,"client":{"atk":{"hero":{"DPS":120,"def":80}},"def":{"hero":{"def":60}}}})");
    EXPECT_EQ(better(first<HeroProDetail>()), (Texts{"Defense", "80"})) << "nothing is known of the other's DPS";
}

TEST_F(MailScreens, ASharedReportIsFetchedOnce)
{
    const auto show = [this] {
        managers.chatManager->showBattleLogScene("r1");
        settle();
    };
    show();
    EXPECT_EQ(taken(), Texts{R"(669 {"uid":"r1"})"});
    // An answer for another report must not fill the screen that waits for "r1".
    receive(Protocol::S_SHARE_BATTLE_LOG_GET_INFO, R"({"uid":"other","win":true})");
    EXPECT_FALSE(first<BattleMail>());
    receive(Protocol::S_SHARE_BATTLE_LOG_GET_INFO, R"({"uid":"r1","win":true,"time":1})");
    EXPECT_TRUE(reads("Battle Win"));
    EXPECT_FALSE(button("delete", *App::stage));
    // Only the screens are dropped. The report itself is kept, so showing it again sends no
    // request.
    managers.navManager->destoryNav();
    show();
    EXPECT_TRUE(taken().empty());
    EXPECT_TRUE(reads("Battle Win"));
}

/// Battles on the server, read from the screen: each figure must be found in the accounts.
struct Reports : ServerFixture {
    void SetUp() override
    {
        ServerFixture::SetUp();
        for (const char* uid : {"me", "bob"})
            server->enter(uid);
    }
    server::Player& player(const char* uid) { return *server->player(uid); }
    int troops(const char* uid) { return static_cast<int>(server::Counts(player(uid), "bullets").sum()); }
    std::int64_t food(const char* uid)
    {
        // Brings the stock up to the present moment before reading it. Without this, two readings
        // would not show what was produced between them.
        player(uid).stock.accrue();
        return player(uid).stock.amount(server::Food);
    }
    void setTroops(const char* uid, int count)
    {
        server->step([&] {
            // Adds only the difference, which may be negative, so that the total over all kinds of
            // troops becomes the wanted count.
            server::Counts(player(uid), "bullets").add(101, count - troops(uid));
            player(uid).profile().set("defendtime", 0);
        });
    }
    /// As the player opens his newest report.
    void open(const char* uid)
    {
        Value letter;
        server->step([&] {
            const Value newest = server::mailbox::list(player(uid), server::mailbox::Reports)[0];
            letter = server::mailbox::open(player(uid), newest["uid"]);
        });
        // Closes the report opened before, so that the search for the first section of a kind
        // can't find the old one.
        managers.navManager->destoryNav();
        settle();
        managers.navManager->showScreen(screen<MailInfoScreen>());
        settle();
        receive(Protocol::S_MAIL_INFO, json::write(letter));
        settle();
    }
    int loot()
    {
        const auto* cell = first<ResourceCell>();
        return cell ? num::parseDigits(textsOf(*cell)[3]) : 0; // after both titles and "food"
    }
};

TEST_F(Reports, ShowWhatBecameOfTheAccounts)
{
    // The order below spells out its count of 100 in JSON, so kSent can't be changed without it.
    constexpr int kSent = 100, kMoment = 5; ///< a base makes no more than this in a moment
    // Against 100 attackers, 20 defenders lose and 900 win, which covers both outcomes.
    for (const int defenders : {20, 900}) {
        SCOPED_TRACE(defenders);
        // Seven more than are sent. They stay at home and are subtracted when the survivors are
        // counted.
        setTroops("me", kSent + 7);
        setTroops("bob", defenders);
        const server::Place target = server::Resident::of(player("bob")).base;
        std::string refused;
        server->step([&] {
            refused = ask(player("me"), Protocol::C_HERO_MISSION,
                          Value::object({{"c", 1},
                                         {"x", target.x},
                                         {"y", target.y},
                                         {"heroId", ""},
                                         {"bullet", parsed(R"([{"id":101,"count":100}])")}}));
        });
        ASSERT_EQ(refused, "");
        std::int64_t before = 0;
        // Steps a second at a time until the report is there. What is in "before" then dates from
        // the start of the last second, so the difference is the loot, apart from one second of
        // production. The loop needs an empty mailbox to begin with.
        while (server::mailbox::list(player("me"), server::mailbox::Reports).empty()) {
            before = food("bob");
            run(1000);
        }
        const std::int64_t robbed = before - food("bob");
        const int killed = defenders - troops("bob");

        open("me");
        const bool won = defenders == 20;
        EXPECT_TRUE(reads(won ? "Battle Win" : "Battle Lose"));
        const int taken = loot();
        EXPECT_EQ(taken > 0, won);
        EXPECT_NEAR(static_cast<double>(robbed), taken, kMoment);
        const Texts army = textsOf(*first<ArmyDetail>());
        // Two titles and eight texts for each side. The slices below start at 2 and at 10 and
        // depend on this.
        ASSERT_EQ(army.size(), 18u);

        // Home again
        while (!server->world().marches.of("me").empty()) {
            const std::int64_t stock = food("me");
            run(1000);
            if (server->world().marches.of("me").empty()) {
                // Only the second in which the march vanished is compared, because that is when
                // the loot reaches the stock.
                EXPECT_NEAR(static_cast<double>(food("me") - stock), taken, kMoment);
            }
        }
        const int home = troops("me") - 7;
        const auto line = [](int fought, int wounded, int dead, int left) {
            return Texts{"Troop",  std::to_string(fought), "Healing", std::to_string(wounded),
                         "被消灭", std::to_string(dead),   "存活",    std::to_string(left)};
        };
        // The dead are those sent, less the ones at home and the wounded. If 80 came home and 12
        // were wounded, 8 would have died.
        const int repaired = static_cast<int>(server::Counts(player("me"), "wounded").sum());
        EXPECT_EQ(Texts(army.begin() + 2, army.begin() + 10), line(kSent, repaired, kSent - home - repaired, home));
        // For the defender, "killed" is the whole loss at home, so the wounded are taken off to
        // get the dead.
        const int beds = static_cast<int>(server::Counts(player("bob"), "wounded").sum());
        EXPECT_EQ(Texts(army.begin() + 10, army.end()), line(defenders, beds, killed - beds, defenders - killed));

        open("bob");
        EXPECT_TRUE(reads(won ? "Battle Lose" : "Battle Win"));
        const Texts other = textsOf(*first<ArmyDetail>());
        // Each reader sees his own side first, so the second block in Bob's report must equal the
        // first in the attacker's.
        EXPECT_EQ(Texts(other.begin() + 10, other.end()), Texts(army.begin() + 2, army.begin() + 10));
        // Empties mailboxes and wounded for the next round. An old report would end the wait for
        // the new one at once, and old wounded would be added to the new sums.
        server->step([this] {
            for (const char* uid : {"me", "bob"}) {
                const Value read = server::mailbox::list(player(uid), server::mailbox::Reports);
                for (const Value& letter : read.items())
                    server::mailbox::remove(player(uid), Value::list({letter["uid"]}));
                player(uid).part("wounded").clear();
            }
        });
    }
}

} // namespace
} // namespace game
