#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace rt {
class Label;
class ProgressBar;
class TextField;
} // namespace rt

namespace game {

class DefenceCDBar;
class WorldTileVO;

/// Names and marks of a tile. Each part is made when the first tile needs it.
class TileViewUI : public Container {
public:
    TileViewUI();

    /// `relation` is a `PlayerType`; `countdown`: the player's own shield runs there.
    void update(const WorldTileVO& tile, int relation, bool countdown);
    /// Marks who holds what can be gathered.
    void showResourceIcon();
    void reset();

private:
    Image& show(Ref<Image>& image, const std::string& texture, double y);
    void showName(const std::string& text);
    void showLevel(std::uint32_t level);
    void showHealth(const WorldTileVO& tile);
    void showCountdown(bool shown);

    int relation_;
    Ref<Image> plate_, badge_, occupied_, prisonIcon;
    Ref<TextField> name_;
    Ref<ProgressBar> hpPrg_;
    Ref<Label> hpLbl_;
    Ref<DefenceCDBar> countdown_;
};

} // namespace game
