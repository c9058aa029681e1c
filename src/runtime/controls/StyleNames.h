#pragma once

/// The fixed style names of the toolkit: the parts of composite controls, and other looks of a kind.
/// A theme registers looks for them with `Styles::set<Kind>(name, ...)`; the kind stands beside each name.
namespace rt::style {

// Button
inline constexpr const char* kBackButton = "back-button";
inline constexpr const char* kForwardButton = "forward-button";
inline constexpr const char* kCallToActionButton = "call-to-action-button";
inline constexpr const char* kQuietButton = "quiet-button";
inline constexpr const char* kDangerButton = "danger-button";
inline constexpr const char* kButtonGroupButton = "button-group-button"; ///< each button of a ButtonGroup
inline constexpr const char* kSliderThumb = "slider-thumb";
inline constexpr const char* kSliderMinimumTrack = "slider-minimum-track";
inline constexpr const char* kSliderMaximumTrack = "slider-maximum-track";
// ToggleButton
inline constexpr const char* kTab = "tab"; ///< each tab of a TabBar
// Label
inline constexpr const char* kHeadingLabel = "heading-label";
inline constexpr const char* kDetailLabel = "detail-label";
inline constexpr const char* kAlertMessage = "alert-message";
inline constexpr const char* kRowAccessoryLabel = "row-accessory-label";
// Header
inline constexpr const char* kPanelHeader = "panel-header";
inline constexpr const char* kAlertHeader = "alert-header";
// ButtonGroup
inline constexpr const char* kAlertButtonGroup = "alert-button-group";
// ScrollBar
inline constexpr const char* kHorizontalScrollBar = "horizontal-scroll-bar";
inline constexpr const char* kVerticalScrollBar = "vertical-scroll-bar";
// TextInput
inline constexpr const char* kSearchInput = "search-input";
// GroupHeader
inline constexpr const char* kGroupFooter = "group-footer";
// ScrollContainer
inline constexpr const char* kToolbar = "toolbar";

} // namespace rt::style
