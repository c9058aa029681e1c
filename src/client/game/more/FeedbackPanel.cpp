/*
 * Shows the support page in a web view on a popup that covers the stage. The layout is built in
 * units 640 wide and scaled as a whole, so the height has to be converted back from stage pixels.
 * The page is loaded while it is still off the display list; a loading sign stands in until
 * "complete" arrives and showPage adds it.
 */
#include "client/game/more/FeedbackPanel.h"

#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/baseUI/TileBackground.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/WebView.h"

namespace game {
namespace {

/// Put the host of your support page here.
constexpr const char* kSupportHost = "https://support.halvrek.example";
constexpr double kWidth = 640, kTop = 80, kMargin = 20;

} // namespace

FeedbackPanel::FeedbackPanel() { setScale(App::getScaleX()); }

std::string FeedbackPanel::supportPage()
{
    return std::string(kSupportHost) + "/game/iosgame/qvx.support.php?language=" + App::lang;
}

void FeedbackPanel::initialize()
{
    LayoutGroup::initialize();
    // The scale applies to height too, so it is divided out here: a stage 1200 high at scale 1.5
    // gives 800 units.
    const double height = App::STAGE_HEIGHT / App::getScaleX();
    resize(kWidth, height);
    addNew<TileBackground>(height, TileBackground::TYPE_1);
    add(DisplayUtil::createLabel($("Bug Feedback"),
                                 {.y = 8, .size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kWidth}));
    const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn"));
    close->setName("close");
    close->setX(kWidth - close->width());
    close->onTriggered(this, &FeedbackPanel::closePop);

    page_ = make<WebView>();
    page_->moveTo(kMargin, kTop);
    page_->resize(kWidth - 2 * kMargin, height - kTop - kMargin);
    page_->address().setFormat(HTextFormat(20, 0xC8AD90, false, Align::Center));
    // The page is 600 wide; the address line keeps another 20 free on either side, which leaves
    // 560.
    page_->address().setLayoutWidth(kWidth - 4 * kMargin);
    page_->openButton().setLabel($("Open"));
    DisplayUtil::colorBtn(page_->openButton(), DisplayUtil::BUTTON_BLUE);
    page_->openButton().resize(195, 60);
    // Listen before loading, so that the event cannot come before its handler is there.
    page_->on("complete", this, &FeedbackPanel::showPage);
    Loading::show();
    page_->load(supportPage());
}

void FeedbackPanel::showPage()
{
    Loading::hide();
    add(page_);
}

void FeedbackPanel::closePop() { PopUpManager::removePopUp(this, true); }

} // namespace game
