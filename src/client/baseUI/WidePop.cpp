/*
 * Builds a titled pop-up in a fixed order: frame, title, close button if wanted, then the
 * subclass's content. `initialize()` is final and calls `initUI()` last, so that content is added
 * after the frame and goes over it. There a subclass can use `addText()` and `addButton()`, which
 * centre what they make.
 */
#include "client/baseUI/WidePop.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kTitleEdge = 80, kButtonHeight = 60;

} // namespace

WidePop::WidePop(double height, std::string title, bool hasCloseButton)
    : height_(height), title_(std::move(title)), hasCloseButton_(hasCloseButton)
{
    setScale(App::getScaleX());
}

void WidePop::initialize()
{
    LayoutGroup::initialize();
    addNew<TileBackground>(height_, TileBackground::TYPE_1);
    // The title gets 640 - 2 * 80 = 480, from 80 to 560, and so ends just before the close button
    // at 640 - 76 = 564.
    add(DisplayUtil::createLabel(title_, {.x = kTitleEdge,
                                          .y = 9,
                                          .size = type::LARGE,
                                          .color = ink::BRIGHT,
                                          .bold = true,
                                          .align = Align::Center,
                                          .shrinks = true,
                                          .width = WIDTH - 2 * kTitleEdge}));
    if (hasCloseButton_) {
        const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", {.x = WIDTH - 76, .y = 16}));
        close->setName("close");
        // `closePop()` is virtual, so an override in a subclass also handles this button.
        close->onTriggered(this, &WidePop::closePop);
    }
    initUI();
}

void WidePop::closePop() { PopUpManager::removePopUp(this, true); }

Ref<Label> WidePop::addText(const std::string& text, double y, double width)
{
    // The default width of 520 leaves (640 - 520) / 2 = 60 on either side.
    return add(DisplayUtil::createLabel(
        text, {.x = (WIDTH - width) / 2, .y = y, .align = Align::Center, .wordWrap = true, .width = width}));
}

Ref<Button> WidePop::addButton(const std::string& label, const ButtonListener& listener, int type, double width, double rise)
{
    // With the default rise, a pop-up 800 high has its button from 710 to 770, which leaves 30
    // below it.
    const auto button = DisplayUtil::createBtn1(
        label, this, listener,
        {.type = type, .x = (WIDTH - width) / 2, .y = height_ - rise, .width = width, .height = kButtonHeight});
    return button;
}

} // namespace game
