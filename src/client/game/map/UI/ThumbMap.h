#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/Image.h"

namespace game {

class LoadAssets;

/// The whole world as one picture, with the bases of the player and the allies. A tap leads there.
class ThumbMap : public LayoutGroup {
public:
    // Where the world lies in the picture
    static constexpr double X = 10;
    static constexpr double Y = 10;
    static constexpr double W = 620;
    static constexpr double H = 620;
    /// A base is hit from less than so many tiles away.
    static constexpr int DISTANCE = 25;

    ThumbMap();

protected:
    void initialize() override;
    void onDispose() override;

private:
    struct Base {
        double x, y; ///< in tiles
    };

    void createContent();
    void showBases(const Value& data);
    void onTouch(Event& event);
    void close();
    void showHelp();
    Point targetOf(Point tile) const;

    Ref<LoadAssets> assets_;
    Ref<Container> picture_;
    Ref<Image> map_;
    std::vector<Base> bases_;
};

} // namespace game
