#pragma once

#include <cstdint>

/// What texts are for decides their colour and size. Whoever writes a new screen takes them from here:
///
///     DisplayUtil::createLabel($("Needs"), {.size = type::MEDIUM, .color = ink::HEADING, .bold = true})
///
/// Bold is the narrow, heavy face of titles, buttons and figures; texts to be read are not bold.
namespace game::ink {

// On the dark walls and panels
inline constexpr std::uint32_t TEXT = 0xC8AD90;
inline constexpr std::uint32_t BRIGHT = 0xFFFFFF;  ///< names, figures, labels of buttons
inline constexpr std::uint32_t HEADING = 0xECC879; ///< above a list or table
inline constexpr std::uint32_t QUIET = 0xA69079;   ///< what explains
inline constexpr std::uint32_t GOOD = 0x9FCE5A;    ///< met, gained, more than before
inline constexpr std::uint32_t BAD = 0xFF7357;     ///< missing, lost; a red that small letters can be read in
// On paper and title plates
inline constexpr std::uint32_t DARK = 0x2A1706;
inline constexpr std::uint32_t DARK_BAD = 0x8F2A20;

} // namespace game::ink

namespace game::type {

inline constexpr double LARGE = 28;  ///< titles
inline constexpr double MEDIUM = 22; ///< names, buttons, headings
inline constexpr double SMALL = 18;  ///< figures and notes beside them

} // namespace game::type
