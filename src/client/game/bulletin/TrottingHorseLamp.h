#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class TextField;
}

namespace game {

/// The marquee: a text that passes through a frame from right to left, for 20 seconds and until it is out.
class TrottingHorseLamp : public Container {
public:
    /// `content` is markup, `color` six hexadecimal digits. A pass that runs begins anew.
    static void show(const std::string& content, const std::string& color);
    static void hide();

protected:
    void made() override;

private:
    void start(const std::string& markup);
    void onFrame(double seconds);
    void scroll(double step);
    void runOut(double step);

    Ref<Container> box_;
    Ref<TextField> leading_, following_; ///< the same text twice
    double passed_ = 0;                  ///< seconds
};

} // namespace game
