/*
 * Draws a band with a currency icon, a text and a help button that opens the help window for the
 * given type. The label starts empty and exists only once `made` has run, so `setText` must not be
 * called before that.
 */
#include "client/game/alliance/store/StoreBar.h"

#include "client/game/alliance/store/AllianceStoreHelpPop.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSide = 20;

void showHelp(int type)
{
    const auto pop = make<AllianceStoreHelpPop>();
    pop->show(type);
    PopUpManager::addPopUp(pop);
}

} // namespace

void StoreBar::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, kWidth, HEIGHT, 0.5));
    MapUIUtils::createImage(icon_, this)->moveTo(kSide, 12);
    text_ = add(DisplayUtil::createLabel(
        "", {.x = 95, .y = 28, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 440}));
    const auto help = MapUIUtils::createButtonBySkinLink("help", "helpClick", {this, [this](Event&) { showHelp(helpType_); }},
                                                         this, "", "common");
    help->setName("help");
    // Puts the button at x = 640 - 20 - 56 = 564, clear of the label, which ends at 95 + 440 =
    // 535.
    help->moveTo(kWidth - kSide - 56, 14);
}

void StoreBar::setText(const std::string& text) { text_->setText(text); }

} // namespace game
