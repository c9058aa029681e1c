/*
 * Shows a tapped research as a strip along the bottom of the stage, with its icon, name,
 * description and buttons. open() places the strip before adding it to PopUpManager, and
 * enteredStage() may then pass the research button to the beginners' guide. From here the player
 * goes on to the table of levels, which opens as another pop-up, or to the TechResearch screen,
 * which closes this one.
 */
#include "client/game/tech/TechPopup.h"

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/tech/TechIcon.h"
#include "client/game/tech/TechMoreInfoPanel.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Stage.h"

namespace game {

class TechClassifyList;
class TechResearch;

namespace {

constexpr double kWidth = 640, kTextX = 190, kTextWidth = 380, kButtonY = 220, kButtonWidth = 195, kButtonHeight = 60;

} // namespace

void TechPopup::open(const Ref<TechVO>& techvo)
{
    const auto popUp = make<TechPopup>(techvo);
    popUp->moveTo(0, App::STAGE_HEIGHT - HEIGHT * App::getScaleX()); // first: a guide may point into it
    PopUpManager::addPopUp(popUp, true, false);
}

void TechPopup::made()
{
    Container::made();
    // Everything below is laid out in a 640-wide space and scaled as a whole, which is why open()
    // multiplies HEIGHT by the same factor: at a scale of 1.5 the strip takes 450 units of the
    // stage.
    setScale(App::getScaleX());
    addNew<Quad>(kWidth, HEIGHT, 0x1B1410);
    MapUIUtils::createImage("line", this, LoadTexture::THEMES)->scaleToWidth(kWidth);
    addNew<TechIcon>(techvo_, TechIcon::Parts{true, false, true})->moveTo(10, 10);
    add(DisplayUtil::createLabel(techvo_->name, {.x = kTextX, .y = 24, .size = 26, .color = 0xFFFFFF, .bold = true}));
    const auto about =
        add(DisplayUtil::createLabel(techvo_->desc, {.x = kTextX, .y = 64, .wordWrap = true, .width = kTextWidth}));

    const auto information =
        DisplayUtil::createBtn1($("Information"), this, {this, [this](Event&) { TechMoreInfoPanel::open(*techvo_); }},
                                {.width = kButtonWidth, .height = kButtonHeight});
    // At the level limit no research button is made, so research_ stays null and the information
    // button takes the middle, at x = (640 - 195) / 2 = 222.5.
    if (techvo_->lv >= RTechUpdate::get(techvo_->id).lv_limit()) {
        information->moveTo((kWidth - kButtonWidth) / 2, kButtonY);
        add(DisplayUtil::createLabel($("MASTER"),
                                     {.x = kTextX, .y = about->y() + about->height() + 10, .size = 26, .color = 0xFF3300}));
    } else {
        // The two buttons are centred on the quarter points 160 and 480, which puts their left
        // edges at 62.5 and 382.5.
        information->moveTo(kWidth / 4 - kButtonWidth / 2, kButtonY);
        research_ = DisplayUtil::createBtn1($("研究"), this, {this, &TechPopup::research},
                                            {.type = DisplayUtil::BUTTON_GREEN,
                                             .x = kWidth * 3 / 4 - kButtonWidth / 2,
                                             .y = kButtonY,
                                             .width = kButtonWidth,
                                             .height = kButtonHeight});
    }
    const auto cross = MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &TechPopup::close}, this);
    cross->setName("close");
    cross->moveTo(kWidth - cross->width() - 10, 10);
}

void TechPopup::enteredStage()
{
    Container::enteredStage();
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    // The guide needs a button to point at, so it does not advance from here for a research at its
    // limit.
    if (research_ && FirstGuideManager::isFirst(GuideStep::TECH) && guide.isAt(GuideStep::FIRST_RESEARCH))
        guide.goNext(research_);
}

void TechPopup::research()
{
    // Keeps this object alive to the end of the method, even if close() makes the pop-up manager
    // drop the last other reference.
    const Ref<TechPopup> self(this);
    // "techvo" is the property that TechResearch::applyProperties() reads; the screen's "complete"
    // event is bound to going back to TechClassifyList.
    SceneManager::getInstance().navManager->showScreen(screen<TechResearch>(),
                                                       {{"complete", NavManager::backTo(screen<TechClassifyList>())}},
                                                       Value::object({{"techvo", techvo_}}));
    close();
}

void TechPopup::close() { PopUpManager::removePopUp(this, true); }

} // namespace game
