#pragma once

#include <functional>
#include <memory>
#include <string>

#include "runtime/core/Object.h"

namespace rt {

/// A sound file of the application directory. Playing one that sounds restarts it. One that hasn't sounded for a while is
/// kept as its file, and decoded again when it is played.
/// Without a sound device it does everything but sound.
class Sound : public Object {
public:
    /// `loaded` comes from the loop, also for a missing or broken file (which stays silent).
    void load(const std::string& path, std::function<void(bool ok)> loaded = {});
    void setVolume(double volume);
    void setRepeatCount(int count); ///< -1 for ever
    void play();   ///< from the start
    void pause();
    void resume(); ///< one that was not paused starts
    void stop();
    bool playing() const;

    /// For the whole application; off until the first sound where there is no device.
    static bool available();

protected:
    void onDispose() override;

private:
    struct Data;
    void start();
    void restLater();
    std::shared_ptr<Data> data_;
    double volume_ = 1;
    int repeat_ = 1;
};

} // namespace rt
