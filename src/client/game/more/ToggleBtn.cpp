/*
 * Gives the switch its pictures and builds a settings line around it. The line reports a press
 * without the new state, so callers flip the value that they hold themselves.
 */
#include "client/game/more/ToggleBtn.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kRowWidth = 640, kRowHeight = 70, kSide = 40;

} // namespace

ToggleBtn::ToggleBtn(bool on) { setSelectedQuietly(on); }

void ToggleBtn::made()
{
    ToggleButton::made();
    const auto skin = [](const char* name) { return MapUIUtils::createImage(name, nullptr, AtlasNames::MORE); };
    setSkin(skin("toggleBtn_A"));
    skins.set(ButtonState::Down, skin("toggleBtn_B"));
    // Selected looks the same as pressed, so the picture does not jump when the finger lifts after
    // switching on.
    skins.setSelectedDefault(skin("toggleBtn_B"));
    setMinTouchSize(120, kRowHeight);
}

Ref<Container> ToggleBtn::row(const std::string& text, bool on, std::function<void()> pressed)
{
    const auto row = make<Container>();
    // Invisible, but it gives the line its full 640 by 70, whatever the label and the switch
    // measure.
    row->addNew<Quad>(kRowWidth, kRowHeight)->setAlpha(0);
    const auto toggle = row->addNew<ToggleBtn>(on);
    toggle->moveTo(kRowWidth - kSide - toggle->width(), (kRowHeight - toggle->height()) / 2);
    // The callback must not be empty, as it is called without a check.
    toggle->onTriggered(row.get(), [pressed = std::move(pressed)](Event&) { pressed(); });
    const auto label = row->add(DisplayUtil::createLabel(text, {.x = kSide, .size = 24}));
    label->setY((kRowHeight - label->height()) / 2);
    return row;
}

} // namespace game
