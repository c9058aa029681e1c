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
inline constexpr const char* kToggleSwitchTrack = "toggle-switch-track";
inline constexpr const char* kToggleSwitchThumb = "toggle-switch-thumb";
inline constexpr const char* kPickerButton = "picker-button"; ///< shows the choice of a PickerList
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
inline constexpr const char* kStepperInput = "stepper-input"; ///< shows the number of a NumericStepper
// GroupHeader
inline constexpr const char* kGroupFooter = "group-footer"; ///< each footer of a GroupedList
inline constexpr const char* kInsetGroupHeader = "inset-group-header";
inline constexpr const char* kInsetGroupFooter = "inset-group-footer";
// GroupedListRow
inline constexpr const char* kInsetRow = "inset-row";
inline constexpr const char* kInsetFirstRow = "inset-first-row";
inline constexpr const char* kInsetLastRow = "inset-last-row";
inline constexpr const char* kInsetSingleRow = "inset-single-row";
// GroupedList
inline constexpr const char* kInsetGroupedList = "inset-grouped-list";
// ScrollContainer
inline constexpr const char* kToolbar = "toolbar";

} // namespace rt::style
