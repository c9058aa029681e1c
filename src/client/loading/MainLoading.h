#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class NineSlice;
class TextField;
class Texture;
} // namespace rt

namespace game {

/// Covers the game from the start, and during every relogin, until the player's state is there.
class MainLoading : public Container {
public:
    MainLoading();

    /// From 0 to 1.
    void setProgress(double value);
    void setTips(const std::string& text);

    /// The picture behind the bar, which is also the splash.
    static Ref<Texture> background();

protected:
    void made() override;

private:
    Ref<TextField> addLine(double y, double size);

    Ref<DisplayObject> bar_;
    Ref<NineSlice> fill_;
    Ref<TextField> percent_;
    Ref<TextField> tips_;
};

} // namespace game
