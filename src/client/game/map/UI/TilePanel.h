#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/map/vo/EditBookMarkVo.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/TextField.h"

namespace game {

class TileBackground;

/// What the pop-ups of a tapped tile have in common: the tall frame with its title, its close button and the
/// button that keeps the place. The hooks run in the order in which they stand here, once it is shown.
class TilePanel : public LayoutGroup {
public:
    explicit TilePanel(const WorldTileVO& tile);

    /// Takes the pop-up away for good.
    void close();

protected:
    static constexpr int HEIGHT = 853;
    static constexpr double WIDTH = 640, SIDE = 21; ///< room at the sides
    static constexpr double TOP = 128;              ///< below the title

    virtual void initBg(int h = HEIGHT);
    virtual void initBtn(const std::string& upSkin = "closeBtn", const std::string& downSkin = "closeclickBtn");
    virtual void initTitle(const std::string& title = {});
    virtual void initCustomUI() {}

    void initialize() override;
    virtual void touchCloseBtn();
    /// Takes the pop-up away and offers the bookmark.
    virtual void onBookmark();

    // Parts of the content.
    /// The picture of the tile's kind across the width.
    Ref<DisplayObject> addKindPicture(double y);
    /// A red strip across the width, with a text in it.
    static Ref<TextField> addStrip(Container& to, double y, const std::string& text = {});
    static std::string coordinates(const Value& x, const Value& y);
    /// The box for facts; children stand within it.
    Ref<TileBackground> createLittleBg(int h, double y);

    int getTitleBgIndex() const;
    static std::string getTitleBgPath(int index); ///< empty for what isn't one digit

    const WorldTileVO tilevo;
    EditBookMarkVo bookMarkVo;
    Ref<TileBackground> _bg, rectSpr;
    Ref<Button> _closeBtn, _addToBookMarkBtn;
    Ref<TextField> _titleTxt;
};

} // namespace game
