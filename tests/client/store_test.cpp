#include <cstdlib>
#include <optional>
#include <string>
#include <utility>

#include <sys/wait.h>

#include "ServerFixture.h"
#include "client/Manager/OpenIABManager.h"
#include "client/Manager/PayManager.h"
#include "client/billing/InAppPurchase.h"
#include "client/billing/TestShop.h"
#include "client/game/login/AccountData.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/hotUpdate/Database.h"
#include "localserver/rules/Purchases.h"
#include "localserver/rules/Shop.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HttpServer.h"
#include "protocol/Login.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

constexpr const char* kPack = "ashvale.pack.starter";

/// Counts the steps of a purchase and ends the process, as a phone may, before the one that it is told.
struct Fate {
    static inline int dueAt = 0, steps = 0;
    static void step()
    {
        if (++steps == dueAt)
            std::_Exit(kKilled);
    }
    static constexpr int kKilled = 7;
};

class MortalShop : public TestShop {
public:
    using TestShop::TestShop;
    void restore(const Skus& items, const Skus& subs) override { Fate::step(), TestShop::restore(items, subs); }
    void consume(const std::string& sku) override
    {
        Fate::step();
        TestShop::consume(sku);
        Fate::step();
    }
};

/// One run of the game by one player, from its start on, with the server of its own that outlives it in a folder.
class Play {
public:
    explicit Play(const std::string& folder)
    {
        Profile profile;
        profile.storeFolder = folder + "/device";
        startOver(profile);
        Files::setRoots(contentDir(), folder + "/cache");
        App::database = *database::decode(*Files::read(Files::Root::Application, "assets/data.bytes"));
        App::xml = *Xml::parse(*Files::read(Files::Root::Application, "config/loader_Ashvale.xml"));
        App::sAssets = make<HAssetsManager>();
        App::accountData->uid = "u1";
        server_ = server::LocalServer::start(
            {.application = contentDir(), .state = folder + "/server", .raids = false, .fellows = false});
        player = server_->enter("u1");
        web_ = std::make_unique<server::HttpServer>(0, [this](const server::HttpRequest& request) -> server::HttpAnswer {
            Fate::step();
            const Value answer = server::purchases::answer(*server_, request.path, request.form());
            Fate::step();
            return {200, "application/json", rt::json::write(answer)};
        });
        BillingComponent::receiptDomain = "http://127.0.0.1:" + std::to_string(web_->port());
        BillingComponent::create = [] { return make<MortalShop>(BillingComponent::receiptDomain); };
        SceneManager& managers = SceneManager::getInstance();
        managers.preInit();
        managers.payManager->initPayList(server::shop::catalogue(*player));
        managers.iapManager->preloadProducts();
        Loop::get().advance(1000);
    }
    void buy(const std::string& pid)
    {
        const auto product = make<ProductData>();
        product->identifier = pid;
        SceneManager::getInstance().iapManager->buy(*product);
        Device::get().pressAlert(0, 1);
        Loop::get().advance(1000);
    }

    Ref<server::Player> player;

private:
    Ref<server::LocalServer> server_;
    std::unique_ptr<server::HttpServer> web_;
};

std::string folderOfRun(int step) { return std::string(std::getenv("STORE_TEST")) + "/" + std::to_string(step); }

[[noreturn]] void buyAndDie(int step)
{
    Play game(folderOfRun(step));
    Fate::steps = 0;
    Fate::dueAt = step;
    game.buy(kPack);
    std::_Exit(0);
}

/// What the player has of a purchase that brings 400 fuel and three construction items more.
[[noreturn]] void comeBack(int step)
{
    const Play game(folderOfRun(step));
    const bool once = game.player->stock.gold() == 200 + 400 && game.player->items.count(1111) == 3 + 10;
    const bool nothing = game.player->stock.gold() == 200 && game.player->items.count(1111) == 3;
    std::_Exit(once ? 1 : nothing ? 2 : 3);
}

/// The game ends before each step between the tap on "Buy" and the answer about the receipt. Whatever the shop has
/// sold arrives once.
TEST(StorePurchase, ArrivesOnceWhereverTheGameEnds)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a process of its own for each run
    std::optional<TempFolder> folder;
    if (!getenv("STORE_TEST")) // the processes share the first one's
        setenv("STORE_TEST", folder.emplace().path.c_str(), 1);
    constexpr int kSteps = 7; // shop, its answer, restore, consume before and after, receipt, its answer
    for (int step = 1; step <= kSteps + 1; ++step) {
        SCOPED_TRACE(step);
        const int end = step <= kSteps ? Fate::kKilled : 0;
        EXPECT_EXIT(buyAndDie(step), testing::ExitedWithCode(end), "");
        const int delivered = step <= 2 ? 2 : 1; // before the shop has answered, nothing was bought
        EXPECT_EXIT(comeBack(step), testing::ExitedWithCode(delivered), "");
        EXPECT_EXIT(comeBack(step), testing::ExitedWithCode(delivered), "");
    }
    unsetenv("STORE_TEST");
}

/// A receipt that can't be sent isn't lost.
TEST(StorePurchase, IsSentAgainWhenTheConnectionIsBack)
{
    const TempFolder folder;
    {
        Play game(folder.path);
        const std::string web = std::exchange(BillingComponent::receiptDomain, "http://127.0.0.1:1");
        game.buy(kPack);
        EXPECT_EQ(game.player->stock.gold(), 200);
        BillingComponent::receiptDomain = web;
        Loop::get().advance(10'000);
        EXPECT_EQ(game.player->stock.gold(), 600);
        Loop::get().advance(600'000);
        EXPECT_EQ(game.player->stock.gold(), 600);
    }
    startOver();
}

class Store : public ServerFixture {
protected:
    void SetUp() override
    {
        ServerFixture::SetUp();
        player = server->enter("u1");
        server->enter("u2");
        receive(Protocol::S_PAY_INFO, rt::json::write(Value::object({{"list", server::shop::catalogue(*player)}})));
    }
    Value ask(const char* path, const server::purchases::Form& form) { return server::purchases::answer(*server, path, form); }
    int post(const std::string& uid, const std::string& record, const std::string& signature)
    {
        return ask("/payment/google/qvx.php", {{"hv_uid", uid}, {"purchase_data", record}, {"receipt", signature}})["status"]
            .toInt();
    }
    /// What is on sale to a player of these ranks, by the id of the product.
    static std::string onSale()
    {
        std::string ids;
        for (const auto& [pid, offer] : SceneManager::getInstance().payManager->payList)
            if (offer->type != GoodsItemType::NORMAL_GOODS && RechargeUtils::isActivied(pid))
                ids += std::to_string(offer->id) + " ";
        return ids;
    }

    Ref<server::Player> player;
};

TEST_F(Store, OnlyGenuineReceiptsBringGoodsAndOnlyToTheirBuyer)
{
    const Value sold = ask("/shop/purchase", {{"account", "u1"}, {"sku", kPack}});
    const std::string record = sold["json"].toText(), signature = sold["signature"].toText();
    EXPECT_NE(post("u1", record, "00"), 0);
    EXPECT_NE(post("u1", record + " ", signature), 0);
    EXPECT_NE(post("u2", record, signature), 0);
    EXPECT_EQ(player->stock.gold(), 200);
    EXPECT_EQ(post("u1", record, signature), 0);
    EXPECT_EQ(post("u1", record, signature), 0);
    EXPECT_EQ(player->stock.gold(), 600);
    // The next step of the ladder is sold now, and this one isn't.
    EXPECT_TRUE(ask("/shop/purchase", {{"account", "u1"}, {"sku", kPack}})["json"].isNull());
    EXPECT_FALSE(ask("/shop/purchase", {{"account", "u1"}, {"sku", "ashvale.pack.builder"}})["json"].isNull());
}

/// The gift that an offer lists is in the box of each ally, or, without an alliance, in the buyer's bag.
TEST_F(Store, TheGiftOfAnOfferReachesWhoeverBuysIt)
{
    const Value sold = ask("/shop/purchase", {{"account", "u1"}, {"sku", kPack}});
    const int gift = server::shop::find(*player, kPack)["allianceGift"].toInt();
    const auto inside = server::numbers(server::Tables::column(server->tables().row("allianceGift", gift), "level", 1));
    ASSERT_GE(inside.size(), 2U);
    const int item = static_cast<int>(inside[0]), before = player->items.count(item);
    ASSERT_EQ(post("u1", sold["json"].toText(), sold["signature"].toText()), 0);
    EXPECT_EQ(player->items.count(item), before + static_cast<int>(inside[1]));
}

TEST_F(Store, BothSidesSellTheSameToEveryRank)
{
    for (const char* ladder : {"rechargeRank", "holidayRank", "rcgRank1", "rcgRank2", "rcgRank3", "rcgRank4"})
        for (int rank = 0; rank < 4; ++rank) {
            SCOPED_TRACE(ladder + std::to_string(rank));
            for (const char* other : {"rechargeRank", "holidayRank", "rcgRank1", "rcgRank2", "rcgRank3", "rcgRank4"})
                player->profile().set(other, 0);
            player->profile().set(ladder, rank);
            receive(Protocol::S_RECHARGE_RANK, rt::json::write(server::shop::ranks(*player)));
            for (const auto& [pid, offer] : managers.payManager->payList)
                EXPECT_EQ(RechargeUtils::isActivied(pid), server::shop::isOnSale(*player, server::shop::find(*player, pid)))
                    << pid;
        }
    EXPECT_EQ(onSale(), "21 32 33 31 "); // rcgRank4 has been climbed; in the order of the products' names
}

TEST_F(Store, LimitedOffersCountDownAndEnd)
{
    const auto offer = [](double seconds) {
        return R"({"pid":"Sale.X","type":1,"rank":1,"price":1,"remaintime":)" + std::to_string(seconds) + "}";
    };
    receive(Protocol::S_PAY_INFO, R"({"addList":[)" + offer(30 * 86400) + R"(,{"pid":"sale.y","type":1,"rank":-2147483648}]})");
    EXPECT_FALSE(RechargeUtils::isActivied("sale.y")); // no ladder goes that far down
    run(1000);
    const Ref<PayItemInfo> sale = RechargeUtils::getRPS("SALE.x");
    EXPECT_NEAR(sale->remainTime, 30 * 86400e3 - 1000, 1);
    receive(Protocol::S_PAY_INFO, R"({"list":[)" + offer(2) + "]}");
    int beats = 0;
    managers.payManager->on(PayManager::PAY_ITEM_TIME_UPDATE, managers.payManager, [&beats](Event&) { ++beats; });
    run(10'000);
    EXPECT_EQ(beats, 2);
    EXPECT_TRUE(RechargeUtils::isActivied("sale.x")); // until the server ends it
    receive(Protocol::S_PAY_INFO, R"({"overList":["SALE.X","unknown"]})");
    EXPECT_FALSE(RechargeUtils::getRPS("sale.x"));
}

} // namespace
