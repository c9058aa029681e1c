#pragma once

#include <memory>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/device/Device.h"

namespace game {

class Game;
class Notifier;

/// What a start of the game needs to know.
struct StartOptions {
    Profile profile;
    std::string application; ///< folder of the pictures, sounds and tables
    std::string cache;       ///< folder for what the game keeps
    std::string account;     ///< HOST:PORT of the account service
    bool hidden = false;     ///< draws without showing a window
};

/// Takes the game from launch to the first login, then watches over its comings and goings.
class Main : public Object {
public:
    /// Opens the window and starts the game in it. Null, with the reason in `error`, where that fails.
    static Ref<Main> launch(const StartOptions& options, std::string& error);
    /// Ends the game and closes its window.
    void quit();

protected:
    void made() override;

private:
    Main();
    template <class T, class... Args> friend Ref<T> rt::make(Args&&... args);

    void createRoot();
    void readLoaderFile();
    void loadFiles();
    void loadCommon();
    void followCommon();
    void startGame();

    void deactivate();
    void activate();
    void askToLeave(Event& event);

    Ref<Game> game_;
    std::unique_ptr<Notifier> notifier_;
    bool filesLoaded_ = false;
    double commonLoaded_ = 0; ///< part of the common pictures
    std::int64_t deactivateTime_ = 0;
};

} // namespace game
