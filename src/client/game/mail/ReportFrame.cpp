/*
 * Lays out a report as a scrolling list above a fixed bar and leaves the contents to subclasses.
 * The constructor unpacks the letter's body, then initialize() builds the list and the bar and
 * calls the two hooks, fillBar() and createSections(). Subclasses read `body` and hand their parts
 * to addHeader() and addSection(), which put them into the list in the order of the calls.
 */
#include "client/game/mail/ReportFrame.h"

#include "client/core/BaseScreen.h"
#include "client/game/mainUI/MainUI.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Dates.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Json.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBarHeight = 104, kGap = 5, kEdge = 20;

} // namespace

// Text that json::read() can't turn into a value leaves a default Value as the body, so the frame
// is still built.
ReportFrame::ReportFrame(const Value& letter)
    : letter(letter), body(letter["body"].isText() ? json::read(letter["body"].text()).value_or(Value()) : letter["body"])
{
}

// The hooks are virtual and so are called here, not in the constructor, where the subclass's
// versions could not be reached yet.
void ReportFrame::initialize()
{
    LayoutGroup::initialize();
    setLayout(Layout::vertical(kGap));
    sections_ = addNew<ScrollContainer>();
    sections_->setLayout(Layout::vertical(kGap, Align::Center));
    sections_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    // List, gap and bar together fill the scene below the header: the list gives up 104 for the
    // bar and 5 for the layout's gap between them.
    sections_->resize(kWidth, MainUI::sceneHeight() - BaseScreen::HEADER_HEIGHT - kBarHeight - kGap);

    const auto bar = addNew<Container>();
    bar->addNew<NineSlice>(LoadTexture::getTexture("down-black"), Component::DOWN_BLACK_RECT)->resize(kWidth, kBarHeight);
    // Comes after the background, so that the buttons lie on top of it.
    fillBar(*bar);
    // Needs sections_, which addSection() writes to.
    createSections();
}

void ReportFrame::addSection(const Ref<DisplayObject>& section) { sections_->add(section); }

void ReportFrame::addHeader(const Heading& heading)
{
    const auto header = make<LayoutGroup>();
    header->setLayout(Layout::vertical(4, Align::Center));
    const auto title = header->addNew<Container>();
    const auto back = MapUIUtils::createImage("bar", title, AssetsTagInXml::MAIL);
    const auto text = title->add(DisplayUtil::createLabel(heading.title, {.size = type::MEDIUM,
                                                                          .color = ink::BRIGHT,
                                                                          .bold = true,
                                                                          .align = Align::Center,
                                                                          .shrinks = true,
                                                                          .width = back->width()}));
    // Centres the label by its real height: on a bar 50 high, a text of 30 starts at 10.
    text->setY((back->height() - text->height()) / 2);
    if (heading.corner) {
        title->add(heading.corner);
        // Ends 10 before the right edge, whatever its width: a corner 60 wide starts at 570.
        heading.corner->moveTo(kWidth - heading.corner->width() - 10, 0);
    }

    const LabelOptions line{.size = type::SMALL, .align = Align::Center, .wordWrap = true, .width = kWidth - 2 * kEdge};
    if (!heading.place.empty())
        header->add(DisplayUtil::createLabel(heading.place, line));
    const auto addLine = [&] {
        header->addNew<NineSlice>(LoadTexture::getTexture("ex-list-up", LoadTexture::THEMES), Component::LIST_EX_SCALE9_GRID)
            ->resize(kWidth, 2);
    };
    if (!heading.picture.empty()) {
        addLine();
        MapUIUtils::createImage(heading.picture, header, AssetsTagInXml::MAIL);
        addLine();
    }
    // The date comes from the letter itself, not from its body, and closes the header with or
    // without a place and picture.
    header->add(
        DisplayUtil::createLabel(Dates::dateTime(letter["date"].toNumber()),
                                 {.size = type::SMALL, .color = ink::QUIET, .align = Align::Right, .width = kWidth - 2 * kEdge}));
    addSection(header);
}

void ReportFrame::fillBar(Container& bar)
{
    // The request takes a list of ids, here with just one. "complete" goes out right after it,
    // without waiting for a reply.
    const auto remove = [this](Event&) {
        SendMessage::sendDeleteMail(Value::list({letter["uid"]}));
        dispatchWith("complete", {}, true);
    };
    // Centres a button of 195 by 60 in the bar, at x 222.5 and y 22.
    DisplayUtil::createBtn1($("delete"), &bar, {this, remove},
                            {.type = DisplayUtil::BUTTON_RED, .x = (kWidth - 195) / 2, .y = (kBarHeight - 60) / 2});
}

std::string ReportFrame::place(const Value& x, const Value& y) { return "(X:" + x.toText() + ",Y:" + y.toText() + ")"; }

} // namespace game
