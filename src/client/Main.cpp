/*
 * Takes the client from its start options to the login, then reacts when the app leaves and
 * returns. `launch` prepares device, folders and window, and `made` sets up the services and
 * leaves the rest to the loop. From `createRoot` two strands run side by side: the common
 * pictures, and the loader file followed by the version check and the other files. They meet in
 * `followCommon`, which starts the game only when both are done. A file that can't be read ends
 * its strand, so the game isn't started.
 */
#include "client/Main.h"

#include <exception>

#include "client/App.h"
#include "client/billing/TestShop.h"
#include "client/core/Log.h"
#include "client/game/Game.h"
#include "client/game/login/AccountManager.h"
#include "client/game/login/AccountService.h"
#include "client/game/media/SoundManager.h"
#include "client/globals/BaseConfig.h"
#include "client/globals/LocalData.h"
#include "client/hotUpdate/HotUpdate.h"
#include "client/loading/MainLoading.h"
#include "client/loading/StartFiles.h"
#include "client/net/Conn.h"
#include "client/pushNotifier/Notifier.h"
#include "client/textures/HAssetsManager.h"
#include "client/themes/GameTheme.h"
#include "client/utils/Localization.h"
#include "protocol/Heroes.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/device/Window.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

// Serves twice: as the queue of pictures to load and as the list of folders checked before the
// game starts.
const std::vector<std::string> kCommon{"atlas/themes", "atlas/common", "atlas/city", "atlas/map"};
constexpr double kBackgroundFrameRate = 4;
constexpr std::int64_t kLongAwayMs = 60000;

// Needs the loading screen, so it may be called only after `createRoot` has made it. The key is
// the Chinese text itself.
void setTips(const char* key) { App::mainLoading->setTips(Localization::getString(key)); }

/// A step whose failure is logged and otherwise ignored.
template <class Step> void guarded(const char* name, Step step)
{
    Log::add("----------" + std::string(name) + "-------");
    try {
        step();
    } catch (const std::exception& failure) {
        // `name` is a plain pointer; the string_view makes this compare letters and not addresses.
        Log::add("----------" + std::string(name == std::string_view("Theme") ? "theme" : name) + " error:" + failure.what());
    }
}

// 1 when the game goes to the background, 0 when it is back.
void tellActivity(int state) { Conn::send(Protocol::C_Activate, {{"state", state}}); }

} // namespace

Main::Main() = default;
Ref<Main> Main::launch(const StartOptions& options, std::string& error)
{
    // Device and folders come before `make<Main>()`, since `made` reads the profile straight away
    // through `App::init`.
    Device::reset(options.profile);
    Files::setRoots(options.application, options.cache);
    if (!Window::open(options.profile, options.hidden, error))
        return nullptr;
    // The address is copied into the factory, which may be called long after `options` is gone.
    // Without an address there is no account component.
    AccountComponent::create = [address = options.account]() -> Ref<AccountComponent> {
        return address.empty() ? nullptr : make<AccountService>(address);
    };
    // The local game's own shop stands beside its account service, and takes its receipts there, too.
    BillingComponent::receiptDomain = options.account.empty() ? "" : make<AccountService>(options.account)->address();
    // Captures nothing and reads the domain when called, so a domain set later counts.
    BillingComponent::create = []() -> Ref<BillingComponent> {
        const std::string& address = BillingComponent::receiptDomain;
        return address.empty() ? nullptr : make<TestShop>(address);
    };
    return make<Main>();
}

void Main::made()
{
    Loop::onFailure([](const std::string& reason) { Log::add("A step failed:", reason); });
    // Must come before `App::init`, which takes the push token and the language from these
    // settings.
    LocalData::loadData();
    App::init(&Window::get().stage());
    AccountManager::getInstance().init();
    notifier_ = std::make_unique<Notifier>();
    SoundManager::getInstance().startLoadMusic();

    Window::get().setSplash(MainLoading::background());
    Device::get().setKeepAwake(true);
    // On other processors none of these handlers is attached, so there the game never slows down
    // or resets through them.
    if (Device::get().profile().processor == "ARM") {
        Device::get().on("activate", this, &Main::activate);
        Device::get().on("deactivate", this, &Main::deactivate);
        Device::get().on("back", this, &Main::askToLeave);
    }
    // The splash set above covers the wait until the loop gets to `createRoot`.
    Loop::get().after(1, this, [this] { createRoot(); });
}

void Main::createRoot()
{
    App::sAssets = make<HAssetsManager>();
    game_ = App::stage->addNew<Game>();
    App::mainLoading = game_->windowLayer->addNew<MainLoading>();
    // Taken away only now that the loading screen stands on the stage.
    Window::get().setSplash(nullptr);
    HotUpdate::loadAhead();
    loadCommon(); // they are decoded while the servers answer
    readLoaderFile();
}

void Main::readLoaderFile()
{
    const std::string path = "config/loader_" + BaseConfig::getNameByPackageName(App::appID) + ".xml";
    const auto text = Files::read(Files::Root::Application, path);
    // A missing file and one that doesn't parse both leave this empty and end the start here. The
    // pictures may go on loading, but `followCommon` does nothing while `filesLoaded_` is false.
    const auto document = text ? Xml::parse(*text) : std::nullopt;
    if (!document)
        return StartFiles::cannotRead(path);
    App::xml = *document;
    Conn::init();
    setTips("正在连接服务器...");
    AccountManager::getInstance().newVersionCheck([this] { loadFiles(); });
}

void Main::loadFiles()
{
    setTips("正在加载游戏资源...");
    // These files fill the first fifth of the bar. The `Ref` in the second callback keeps this
    // object alive until they are done.
    StartFiles::load([](double part) { App::mainLoading->setProgress(0.2 * part); },
                     [self = Ref<Main>(this)](const std::string& broken) {
                         if (!broken.empty())
                             return StartFiles::cannotRead(broken);
                         self->filesLoaded_ = true;
                         self->followCommon();
                     });
}

void Main::loadCommon()
{
    App::sAssets->verbose = true;
    App::sAssets->enqueue(kCommon);
    App::sAssets->loadQueue([self = Ref<Main>(this)](double part) {
        // Noted even while the other files are still loading, so `followCommon` can catch up at
        // once when they are there.
        self->commonLoaded_ = part;
        self->followCommon();
    });
}

/// The bar shows the pictures after the other files, however early they are there.
void Main::followCommon()
{
    if (!filesLoaded_)
        return;
    // Half of the pictures puts the bar at 0.585, all of them at 0.97.
    App::mainLoading->setProgress(0.2 + 0.77 * commonLoaded_);
    if (commonLoaded_ < 1)
        return;
    // An atlas folder without files is caught here and reported by name, before anything tries to
    // use its pictures.
    for (const std::string& folder : kCommon)
        if (Files::list(Files::Root::Application, folder).empty())
            return StartFiles::cannotRead(folder);
    startGame();
}

void Main::startGame()
{
    Log::add("----------start init game-------");
    // The theme is set before `preInit`. Either may fail with only a line in the log, and the
    // login still follows.
    guarded("Theme", [this] { game_->theme = make<GameTheme>(); });
    guarded("preInit", [this] { game_->preInit(); });
    setTips("正在登录游戏...");
    game_->connectAndLogin();
}

void Main::deactivate()
{
    App::appIsActivate = false;
    Loop::get().setFrameRate(kBackgroundFrameRate);
    SoundManager::getInstance().stopBgSound();
    // The server is told only if a login has been completed and the connection still stands.
    if (App::loginSucceedNum && App::socket->connected())
        tellActivity(1);
    deactivateTime_ = Loop::get().now();
}

void Main::activate()
{
    App::appIsActivate = true;
    Loop::get().setFrameRate(App::frameRate);
    SoundManager::getInstance().playCurrentBg();
    // Before the first login there is no session to restore, and the start goes on by itself.
    if (!App::loginSucceedNum)
        return;
    if (App::socket->connected())
        tellActivity(0);
    // A lost connection resets the game however short the absence was. With the connection intact,
    // it takes more than 60,000 ms; exactly that many don't.
    if (!App::socket->connected() || Loop::get().now() - deactivateTime_ > kLongAwayMs)
        game_->resetGame();
}

void Main::askToLeave(Event& event)
{
    // Keeps the event's default from happening, so that the player's answer decides.
    event.preventDefault();
    const std::string question = Localization::getString("你确定要关闭游戏吗？");
    // Pressing back again while the question is open doesn't stack a second one. It is recognised
    // by its translated text.
    for (const Device::Alert& open : Device::get().pendingAlerts())
        if (open.message == question)
            return;
    Device::get().nativeAlert(
        Localization::getString("注意"), question,
        {{Localization::getString("OK"), [] { Device::get().exit(); }}, {Localization::getString("Cancel"), {}}});
}

void Main::quit()
{
    // The window goes last, because the stage the game was built on was taken from it.
    App::socket->close();
    dispose();
    Window::close();
}

} // namespace game
