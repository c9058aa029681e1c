/*
 * Builds the naming panel in one pass: a background, a heading and the name form. The form reports
 * back through its RENAMED event, and the panel then moves the newbie guide on.
 */
#include "client/game/newbie/GuideRenamePanel.h"

#include "client/App.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/window/NameForm.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kEdge = 36;

} // namespace

void GuideRenamePanel::made()
{
    ScrollContainer::made();
    // Scaling the whole panel lets the numbers below stay in design units, whatever the screen.
    setScale(App::getScaleX());
    resize(WIDTH, HEIGHT);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto bg = addNew<NineSlice>(LoadTexture::getTexture("alertBg", LoadTexture::THEMES), Component::ALERT_BG_RECT);
    bg->resize(WIDTH, HEIGHT);
    const auto title = add(DisplayUtil::createLabel($("Enter A Name"), {.y = 24,
                                                                        .size = type::LARGE,
                                                                        .color = ink::DARK,
                                                                        .bold = true,
                                                                        .align = Align::Center,
                                                                        .shrinks = true,
                                                                        .width = WIDTH}));
    title->setTouchable(false);

    // With an edge of 36 on both sides the form is 490 - 72 = 418 wide and ends at x 454.
    const auto form = addNew<NameForm>(WIDTH - 2 * kEdge, true);
    form->moveTo(kEdge, 84);
    form->setItem(ItemEffectType::RENAME_ITEM_ID);
    // Both checks have to hold before the guide moves. A name given while the guide stands at
    // another record would otherwise push it past a step that the player hasn't done.
    form->on(NameForm::RENAMED, this, [](Event&) {
        FirstGuideManager& guide = FirstGuideManager::getInstance();
        if (FirstGuideManager::isFirst(GuideStep::CHAT_RENAME) && guide.isAt(GuideStep::NEW_NAME))
            guide.goNext();
    });
}

} // namespace game
