#pragma once

#include <string>

#include <chrono>
#include <thread>

#include "ClientTest.h"
#include "Paths.h"
#include "TempFolder.h"
#include "TestComponent.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/login/AccountManager.h"
#include "client/globals/LocalData.h"
#include "client/loading/MainLoading.h"
#include "client/textures/HAssetsManager.h"
#include "client/themes/GameTheme.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Files.h"
#include "runtime/device/Window.h"

namespace game {

/// The game's display with its managers and resident pictures, drawn in memory on a clock turned by hand.
/// Without tables, so every text is its own key. Nobody is logged in.
class GameFixture : public ClientTest {
protected:
    /// On a screen of this size.
    explicit GameFixture(int width = 640, int height = 960)
        : profile{.applicationId = "com.halvrek.expansion", .width = width, .height = height, .deviceId = "device 7"}
    {
    }
    void SetUp() override
    {
        startOver(profile);
        Files::setRoots(contentDir(), folder.at("cache"));
        LocalData::loadData();
        std::string error;
        ASSERT_TRUE(Window::open(profile, true, error)) << error;
        App::init(&Window::get().stage());
        AccountComponent::create = [this] { return accounts; };
        AccountManager::getInstance().init();
        accounts->calls.clear();

        App::assetsXml = *Xml::parse(*Files::read(Files::Root::Application, "config/assets.xml"));
        App::sAssets = make<HAssetsManager>();
        App::sAssets->enqueue({"atlas/themes", "atlas/common", "atlas/city", "atlas/map"});
        App::sAssets->loadQueue({});
        game = App::stage->addNew<Game>();
        run(100);
        game->theme = make<GameTheme>();
        game->preInit();
        navigator = game->navigator;
    }
    void TearDown() override
    {
        navigator = nullptr;
        PopUpManager::setRoot(nullptr);
        game->dispose();
        game = nullptr;
        App::sAssets = nullptr;
        Window::close();
    }
    /// Begins anew on a screen of another size.
    void useScreen(int width, int height)
    {
        TearDown();
        profile.width = width;
        profile.height = height;
        SetUp();
    }

    /// Long enough for screens to slide and be built, however long their pictures take on this machine.
    static void settle()
    {
        run(500);
        for (int i = 0; i < 10'000 && App::sAssets && App::sAssets->isLoading(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Loop::get().settle();
        }
        run(500);
    }

    static void tap(DisplayObject* object)
    {
        ASSERT_TRUE(object && object->stage());
        const Rect area = object->bounds(App::stage);
        const Point middle{area.x + area.width / 2, area.y + area.height / 2};
        Window::get().finger(0, TouchPhase::Began, middle);
        run(40);
        Window::get().finger(0, TouchPhase::Ended, middle);
        run(40);
    }
    static void tap(const std::string& label) { tap(button(label, *App::stage)); }
    /// The topmost button of this label.
    static Button* button(const std::string& label, const Container& in)
    {
        for (auto child = in.children().rbegin(); child != in.children().rend(); ++child) {
            if (auto* found = dynamic_cast<Button*>(child->get()); found && found->label() == label)
                return found;
            if (Container* inner = (*child)->asContainer())
                if (Button* found = button(label, *inner))
                    return found;
        }
        return nullptr;
    }
    /// The message of the alert on top, or nothing.
    static std::string alert()
    {
        const auto* shown = dynamic_cast<Alert*>(PopUpManager::topPopUp());
        return shown ? shown->message() : "";
    }

    Profile profile;
    TempFolder folder;
    Ref<TestComponent> accounts = make<TestComponent>();
    Ref<Game> game;
    Ref<Navigator> navigator;
};

} // namespace game
