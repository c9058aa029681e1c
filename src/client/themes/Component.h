/*
 * Holds the names that tie a control to its look, and the rectangles that say which part of a
 * texture may be scaled. GameTheme registers a styling function under a control type and one of
 * these names, and hands a rectangle to skin() together with a texture name. A name therefore has
 * an effect only for the control types it is registered with. A rectangle describes the artwork it
 * is used with, so the two have to change together. Everything here is a compile-time constant, so
 * no instance and no order of calls is needed.
 */
#pragma once

#include "client/Using.h"
#include "runtime/display/Geometry.h"

namespace game {

/// Style names of the theme, and the stretchable middles of the game's textures.
class Component {
public:
    // Buttons and tabs
    static constexpr const char* NORMAL_BUTTON = "my-custom-button";
    static constexpr const char* BIG_TAB_ABR = "big_tab_bar";
    static constexpr const char* CUSTOM_TAB_BAR = "custom_tab_bar";
    static constexpr const char* SLIDER_BUTTON = "slider-button"; // no look of its own
    static constexpr const char* GREEN_BUTTON = "green_button";   // no look of its own
    static constexpr const char* CUSTOM_CHECK = "custonm-check";
    static constexpr const char* CUSTOM_RAIDO = "custom-radio";
    static constexpr const char* CUSTOM_RAIDO1 = "custom-radio1";

    // Texts
    static constexpr const char* MY_CUSTOM_LABEL = "my-custom-label";
    static constexpr const char* BLACK_SMALL_LABEL = "black-small-label";
    // Same text as NO_SKIN_LIST_ITEMRENDERER, so the two constants stand for a single style name.
    static constexpr const char* SCROLL_TEXT = "no-skin-list-itemRenderer";
    static constexpr const char* CUSTOM_MAIL_INPUT = "custom_mail_input";
    static constexpr const char* NO_SKIN_INPUT = "noSkinInput";

    // Page dots
    static constexpr const char* PageIndicator_normal = "pageIndicator_normal";
    static constexpr const char* PageIndicator_1 = "pageIndicator_1";
    static constexpr const char* PageIndicator_new = "pageIndicator_new";

    // Progress bars
    static constexpr const char* PURPLE_CD_PROGRESS_BAR = "purple_cd_progress_bar";
    static constexpr const char* GREEN_CD_PROGRESS_BAR = "green_cd_progress_bar";
    static constexpr const char* YELLOW_CD_PROGRESS_BAR = "yellow_cd_progress_bar";
    static constexpr const char* BLUE_PROGRESS_BAR = "blue_progress_bar";
    static constexpr const char* GREEN_PROGRESS_BAR = "green_progress_bar";
    static constexpr const char* RED_PROGRESS_BAR = "red_progress_bar";

    // Rows and headers
    static constexpr const char* SELECTABLE_LIST_ITEMRENDERER = "selectable-list-itemRenderer";
    static constexpr const char* NO_EX_LIST_ITEMRENDERER = "no-ex-list-itemRenderer";
    // Registered for GroupedListRow, while NO_EX_LIST_ITEMRENDERER is registered for ListRow; the
    // two are not interchangeable.
    static constexpr const char* NO_EX_GROUPEDLIST_ITEMRENDERER = "no-ex-grouplist-itemRenderer";
    static constexpr const char* NO_SKIN_LIST_ITEMRENDERER = "no-skin-list-itemRenderer";
    static constexpr const char* CUSTOM_HAADER = "custom_header";
    static constexpr const char* RED_BG_HEADER_RENDER = "red_bg_header_render";
    static constexpr const char* LEFT_HEADER_RENDER = "left_grouped_render_header";
    static constexpr const char* BARE_HEADER = "bare_header"; // for content with a ground of its own

    // Stretchable middles, in texture pixels
    static constexpr Rect BUTTON_BLUE{7, 7, 208, 46}; // all coloured buttons
    // The order is x, y, width, height: this middle runs from x 9 to 9 + 92 = 101 and from y 9 to
    // 9 + 36 = 45. What lies outside keeps its size when the skin is scaled.
    static constexpr Rect BUTTON_SCALE9_GRID{9, 9, 92, 36};
    static constexpr Rect BIG_TAB_ABR_SCALE9_GRID{6, 6, 288, 45};
    static constexpr Rect NORMAL_PROGRESS_BAR_SCALE9_GRID{8, 7, 49, 7};
    static constexpr Rect MEDIUM_PROGRESS_BAR_SCALE9_GRID{1, 1, 58, 32};
    // Goes with the track behind a countdown fill. The next constant has nearly the same name but
    // belongs to the fills, so check which one is meant before changing either.
    static constexpr Rect CD_PROGRESS_BAR_SCALE9_GRID_BG{8, 9, 90, 18};
    static constexpr Rect CD_PROGRESS_BAR_BG_SCALE9_GRID{1, 2, 38, 30}; // fills of the countdown styles
    static constexpr Rect CD_PROGRESS_BAR_SCALE9_GRID{1, 1, 38, 33};    // fills of the queue bars
    // The middle starts at y 0, so no top border is kept and the height scales from the upper edge
    // down.
    static constexpr Rect GREEN_PROGRESS_BAR_SCALE9_GRID{8, 0, 92, 21};
    static constexpr Rect LIST_EX_SCALE9_GRID{0, 0, 52, 1};
    static constexpr Rect CARD_RECT{20, 14, 24, 52}; // with the free margin around a card
    static constexpr Rect LIST_SELECTOR_SCALE9_GRID{12, 12, 70, 70};
    static constexpr Rect DOWN_BLACK_RECT{1, 4, 22, 70};
    static constexpr Rect TEXT_INPUT_RECT{5, 5, 46, 47};
    static constexpr Rect MAIL_TEXT_INPUT_RECT{8, 8, 32, 32};
    static constexpr Rect CHAT_ITEM_BG_LEFT_RECT{61, 44, 50, 64};
    static constexpr Rect CHAT_ITEM_BG_RIGHT_RECT{20, 43, 54, 63};
    static constexpr Rect TIPS_RECT{5, 8, 44, 38};
    static constexpr Rect WINDOW_BG_RECT{29, 77, 11, 16};
    static constexpr Rect DAILY_PANEL_RECT{6, 6, 10, 10};
    static constexpr Rect ALERT_BG_RECT{37, 78, 12, 12};
    static constexpr Rect PROPERTY_BG_RECT{5, 5, 10, 10};
    // Borders of 39 pixels at the left and top around a middle of only 3, which ends at 42; nearly
    // all the artwork there keeps its size.
    static constexpr Rect WARNING{39, 39, 3, 3}; // frames along the screen's edge
    static constexpr Rect HUI_BG_RECT{20, 20, 20, 20};
    static constexpr Rect RED_LINE_SCALE9{20, 20, 20, 20};
    static constexpr Rect coordinateBg{9, 6, 120, 19};
    static constexpr Rect rectBg_80{6, 6, 68, 68}; // quality frames
    static constexpr Rect materialQualityBgRect{13, 10, 16, 8};
};

} // namespace game
