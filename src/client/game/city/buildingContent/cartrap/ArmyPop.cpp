/*
 * Builds the frame that pop-ups about one type share: background, name, close button and figures.
 * initialize() puts these in place and then calls the subclass's initUI(), which adds its own
 * parts from contentY() down. closePop() hands the pop-up to PopUpManager for removal.
 */
#include "client/game/city/buildingContent/cartrap/ArmyPop.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/city/buildingContent/cartrap/ArmyFigures.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kHead = 66;

} // namespace

ArmyPop::ArmyPop(Ref<ArmyItem> item) : item_(std::move(item)) { setScale(App::getScaleX()); }

void ArmyPop::initialize()
{
    LayoutGroup::initialize();
    resize(WIDTH, HEIGHT);
    addNew<TileBackground>(HEIGHT, TileBackground::TYPE_1);
    // From x 70 with a width of 640 - 140 = 500, the name leaves 70 free on either side and so
    // stands centred.
    add(DisplayUtil::createLabel(item_->name, {.x = 70,
                                               .y = 8,
                                               .size = 24,
                                               .color = ink::BRIGHT,
                                               .bold = true,
                                               .align = Align::Center,
                                               .shrinks = true,
                                               .width = WIDTH - 140}));
    const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn"));
    close->setName("close");
    close->setX(WIDTH - close->width());
    close->onTriggered(this, &ArmyPop::closePop);
    addNew<ArmyFigures>(item_)->setY(kHead);
    // Comes last, so that a subclass adds its parts over the background and after the size is set.
    initUI();
}

double ArmyPop::contentY() { return kHead + ArmyFigures::HEIGHT; }
void ArmyPop::closePop() { PopUpManager::removePopUp(this, true); }

} // namespace game
