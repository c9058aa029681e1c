/*
 * Fills gallery pages with the game's controls in their styles and states, so that the looks can
 * be compared side by side. Most page functions start a captioned row and then put controls into
 * it; the order matters, because put and paper place things on the row started last. The helpers
 * at the top build styled controls and sample rows, while states calls its factory three times,
 * since each state needs a control of its own. Controls given to press are merely noted; the
 * finger comes down when holdFingers runs.
 */
#include "Pages.h"

#include "client/game/mainUI/RechargeBtn.h"
#include "client/themes/BaseTheme.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/NumericStepper.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/Panel.h"
#include "runtime/controls/PickerList.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/Screen.h"
#include "runtime/controls/ScrollText.h"
#include "runtime/controls/StyleNames.h"
#include "runtime/controls/TabBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/controls/ToggleSwitch.h"

using namespace rt;
using game::Component;

namespace {

// The name goes on after construction and before the control joins a page. Several callers pass ""
// for the default look.
template <class T, class... Args> Ref<T> styled(const char* name, Args&&... args)
{
    auto control = make<T>(std::forward<Args>(args)...);
    control->addStyleName(name);
    return control;
}

// At 156 wide, three of these stand at a step of 166 with gaps of 10.
Ref<Button> coloured(int type, const std::string& label)
{
    return game::DisplayUtil::createBtn1(label, nullptr, {}, {.type = type, .width = 156, .height = 56});
}

Value rowsOf(const std::string& text, int count)
{
    Value rows = Value::list();
    for (int i = 0; i < count; ++i)
        rows.push(Value::object({{"label", text}}));
    return rows;
}

// Three rows of 58 make 174, which fits the 190 of a rowsPage row. The second is selected, the
// first stays plain and the third is left for the caller to press.
Ref<List> list(const char* name, const Words& words)
{
    auto rows = make<List>();
    rows->setRowStyleName(name);
    rows->setRowHeight(58);
    rows->setDataProvider(rowsOf(words.row, 3));
    rows->setLayoutWidth(490);
    rows->setSelectedIndex(1);
    return rows;
}

} // namespace

void buttonsPage(Page& page, const Words& words)
{
    // Counts along with the names, from 1 for blue to 5 for purple, so the names must stay in the
    // order of createBtn1's types.
    int type = 0;
    for (const char* name : {"blue", "green", "red", "yellow", "purple"}) {
        page.row(name, 62);
        ++type;
        page.states(166, [&] { return coloured(type, words.button); });
    }
    page.row("long label", 62);
    page.states(166, [&] { return coloured(game::DisplayUtil::BUTTON_BLUE, words.longButton); });
    for (const char* name : {Component::NORMAL_BUTTON, game::BaseTheme::ALTERNATE_NAME_DEFAULT_BUTTON, style::kCallToActionButton,
                             style::kQuietButton, style::kDangerButton}) {
        page.row(name, 64);
        page.states(166, [&] { return styled<Button>(name, words.button); });
    }
    for (const char* name : {style::kBackButton, style::kForwardButton}) {
        page.row(name, 82);
        page.states(166, [&] { return styled<Button>(name); });
    }
    page.row("button group");
    auto group = make<ButtonGroup>();
    group->setMinSize(300, 0);
    group->setButtons({{words.button, {}}});
    page.put(group, 0)->setLayoutWidth(490);
}

void choicesPage(Page& page, const Words& words)
{
    const auto tabs = [&](const char* name, bool enabled) {
        auto bar = make<TabBar>();
        // An empty name leaves the bar's own tab style in place.
        if (*name)
            bar->setTabStyleName(name);
        bar->setTabs({{words.tab, {}}, {words.longTab, {}}, {words.title, {}}});
        bar->setEnabled(enabled);
        page.put(bar, 0)->setLayoutWidth(490);
    };
    for (const char* name : {"", Component::BIG_TAB_ABR, Component::CUSTOM_TAB_BAR}) {
        page.row(*name ? name : "tab bar", 68);
        tabs(name, true);
        page.row("disabled", 72);
        tabs(name, false);
    }
    // The pointer is never read and may be null: it lets the compiler deduce T, as a generic
    // lambda is awkward to call with explicit template arguments.
    const auto choice = [&]<class T>(const char* name, T*) {
        for (const bool selected : {false, true}) {
            // typeid picks the caption where the style has no name: "check", "check selected",
            // "radio" and "radio selected".
            page.row(std::string(*name                        ? name
                                 : typeid(T) == typeid(Check) ? "check"
                                                              : "radio") +
                         (selected ? " selected" : ""),
                     44);
            // string_view compares the text, where comparing two pointers would compare addresses.
            // The sheet must come after row, which sets the y it uses, and before the controls, so
            // that it lies behind them.
            if (std::string_view(name) == Component::CUSTOM_RAIDO)
                page.paper(44);
            page.states(166, [&] {
                auto button = styled<T>(name, words.tab);
                button->setSelected(selected);
                return button;
            });
        }
    };
    choice("", static_cast<Check*>(nullptr));
    choice(Component::CUSTOM_CHECK, static_cast<Check*>(nullptr));
    choice("", static_cast<Radio*>(nullptr));
    choice(Component::CUSTOM_RAIDO, static_cast<Radio*>(nullptr));
    choice(Component::CUSTOM_RAIDO1, static_cast<Radio*>(nullptr));
}

void barsPage(Page& page, const Words&)
{
    for (const char* name : {Component::BLUE_PROGRESS_BAR, Component::PURPLE_CD_PROGRESS_BAR, Component::GREEN_CD_PROGRESS_BAR,
                             Component::YELLOW_CD_PROGRESS_BAR, Component::GREEN_PROGRESS_BAR}) {
        page.row(name, 80);
        double x = 0;
        // Four bars of 115 at a step of 125 start at 0, 125, 250 and 375, so the last ends at 490.
        for (const double value : {0.0, 0.02, 0.5, 1.0}) {
            auto bar = styled<ProgressBar>(name);
            bar->setValue(value);
            page.put(bar, x)->setLayoutWidth(115);
            x += 125;
        }
        auto wide = styled<ProgressBar>(name);
        wide->setValue(0.7);
        page.put(wide, 0)->setLayoutWidth(400);
        // put has set y to that of the row, so the shift to the second line must follow it. There
        // the wide bar takes 0 to 400 and the disabled one 410 to 490.
        wide->setY(wide->y() + 38);
        auto disabled = styled<ProgressBar>(name);
        disabled->setValue(0.7);
        disabled->setEnabled(false);
        page.put(disabled, 410)->setLayoutWidth(80);
        disabled->setY(disabled->y() + 38);
    }
    page.row("slider", 60);
    double x = 0;
    for (const double value : {0.0, 0.4}) {
        auto slider = make<Slider>();
        slider->setValue(value);
        page.put(slider, x);
        if (value > 0)
            page.press(&slider->thumb());
        x += 250;
    }
    page.row("slider disabled", 60);
    auto disabled = make<Slider>();
    disabled->setValue(1);
    disabled->setEnabled(false);
    page.put(disabled, 0);
    page.row("slider vertical", 230);
    auto upright = make<Slider>();
    upright->setVertical(true);
    upright->setValue(0.3);
    page.put(upright, 0);
    for (const char* name : {Component::PageIndicator_normal, Component::PageIndicator_1, Component::PageIndicator_new}) {
        page.row(name, 44);
        auto dots = styled<PageIndicator>(name);
        dots->setPageCount(5);
        dots->setSelectedIndex(1);
        page.put(dots, 0);
    }
}

void textsPage(Page& page, const Words& words)
{
    for (const char* name : {"", style::kSearchInput, Component::CUSTOM_MAIL_INPUT, Component::NO_SKIN_INPUT}) {
        page.row(*name ? name : "text input", 136);
        // Places a field on a grid of two by two inside the row: columns at 0 and 250, lines at 0
        // and 66. The y offset is added after put, which sets y itself.
        const auto input = [&](bool typed, double x, double y) {
            auto field = styled<TextInput>(name);
            field->setPrompt(words.prompt);
            if (typed)
                field->setText(words.typed);
            page.put(field, x)->setLayoutWidth(240);
            field->setY(field->y() + y);
            return field;
        };
        input(false, 0, 0);
        input(true, 250, 0);
        input(true, 0, 66)->setEnabled(false);
        const auto focused = input(true, 250, 66);
        // The fourth field is built for each style, but a finger goes on the unstyled one alone,
        // so a single input of the page is touched.
        if (!*name)
            page.press(focused);
    }
    for (const char* name :
         {style::kHeadingLabel, style::kDetailLabel, Component::MY_CUSTOM_LABEL, Component::BLACK_SMALL_LABEL}) {
        page.row(name, 42);
        if (std::string_view(name) == Component::BLACK_SMALL_LABEL)
            page.paper(40);
        page.put(styled<Label>(name, words.row), 0);
        page.put(styled<Label>(name, words.tab), 380)->setEnabled(false);
    }
    page.row("scroll text", 100);
    auto text = styled<ScrollText>(Component::SCROLL_TEXT);
    text->setText(words.alertLong);
    page.put(text, 0)->resize(490, 100);
    text->scrollTo({0, 30}, 10);
}

void rowsPage(Page& page, const Words& words)
{
    for (const char* name : {"", Component::NO_EX_LIST_ITEMRENDERER, Component::SELECTABLE_LIST_ITEMRENDERER,
                             Component::NO_SKIN_LIST_ITEMRENDERER}) {
        page.row(*name ? name : "list: plain, selected, pressed", 190);
        auto rows = page.put(list(name, words), 0);
        // Validation comes before rowAt, which asks for a row that the list must have built by
        // then.
        rows->validate();
        page.press(rows->rowAt(2));
    }
}

void groupsPage(Page& page, const Words& words)
{
    for (const char* name : {"", Component::RED_BG_HEADER_RENDER, Component::LEFT_HEADER_RENDER}) {
        page.row(*name ? name : "group header", 300);
        auto groups = make<GroupedList>();
        groups->setHeaderStyleName(name);
        groups->setRowStyleName(*name ? Component::NO_EX_GROUPEDLIST_ITEMRENDERER : "");
        groups->setRowHeight(58);
        // Two groups, of two rows and of one: 3 * 58 = 174, which leaves 126 of the row's 300 for
        // the headers.
        groups->setGroups(Value::list({Value::object({{"header", words.title}, {"children", rowsOf(words.row, 2)}}),
                                       Value::object({{"header", words.tab}, {"children", rowsOf(words.row, 1)}})}));
        page.put(groups, 0)->setLayoutWidth(490);
        groups->setSelectedIndex(1);
        groups->validate();
        page.press(groups->rowAt(0, 1));
    }
}

void othersPage(Page& page, const Words& words)
{
    for (const bool on : {false, true}) {
        page.row("toggle switch", 74);
        page.states(166, [&] {
            auto toggle = make<ToggleSwitch>();
            toggle->setSelected(on);
            return toggle;
        });
    }
    page.row("numeric stepper", 74);
    page.put(make<NumericStepper>(), 0)->setValue(12);
    page.put(make<NumericStepper>(), 250)->setEnabled(false);
    page.row("picker list", 74);
    auto picker = page.put(make<PickerList>(), 0);
    picker->setDataProvider(Value::list({words.tab, words.title, words.longTab}));
    picker->setLayoutWidth(300);
    page.row("inset grouped list");
    auto groups = styled<GroupedList>(style::kInsetGroupedList);
    groups->setGroups(
        Value::list({Value::object({{"header", words.title}, {"children", rowsOf(words.row, 3)}, {"footer", words.note}}),
                     Value::object({{"header", words.tab}, {"children", rowsOf(words.row, 1)}})}));
    // Starts 20 left of the other controls, at 130 - 20 = 110, and being 520 wide ends at 630 of
    // the page's 640.
    page.put(groups, -20)->setLayoutWidth(520);
    groups->setSelectedIndex(2);
}

// Uses no rows: panel and picker are placed by hand. The panel reaches from 20 down to 320, so the
// picker starts at 340.
void panelPage(Page& page, const Words& words)
{
    auto panel = page.addNew<Panel>();
    panel->setTitle(words.title);
    panel->setLayout(Layout::vertical(10));
    panel->add(styled<Label>(Component::MY_CUSTOM_LABEL, words.note));
    panel->add(styled<Button>(Component::NORMAL_BUTTON, words.yes));
    panel->resize(600, 300);
    panel->moveTo(20, 20);
    auto picker = page.addNew<PickerList>();
    picker->setDataProvider(Value::list({words.tab, words.title, words.longTab}));
    picker->moveTo(20, 340);
    // Opened last, once the picker has its entries and its place.
    picker->openList();
}

void headersPage(Page& page, const Words& words)
{
    double y = 0;
    for (const char* name : {"", Component::CUSTOM_HAADER, style::kPanelHeader}) {
        auto header = styled<Header>(name);
        header->setTitle(words.title);
        header->setLeftItems({styled<Button>(style::kBackButton)});
        if (!*name)
            header->setRightItems({make<game::RechargeBtn>(game::RechargeBtn::SUB_UI)});
        // Added directly, since put would shift the header right by the caption's 130, and it must
        // span the page from 0.
        page.add(header);
        header->moveTo(0, y);
        header->setLayoutWidth(Page::kWidth);
        // The headers stand at 0, 150 and 300, which leaves the toolbar at 450.
        y += 150;
    }
    auto bar = styled<ScrollContainer>(style::kToolbar);
    bar->add(styled<Button>(Component::NORMAL_BUTTON, words.button));
    bar->add(styled<Button>(Component::NORMAL_BUTTON, words.yes));
    page.add(bar)->moveTo(0, y);
    bar->setLayoutWidth(Page::kWidth);
}

// The page is unused, as Alert::show puts up the alert itself.
void alertPage(Page&, const Words& words) { Alert::show(words.alertShort, words.alertTitle, {{words.yes, {}}, {words.no, {}}}); }

// The text is doubled and a third, long button added to show how the alert takes the length.
void longAlertPage(Page&, const Words& words)
{
    Alert::show(words.alertLong + " " + words.alertLong, words.alertTitle,
                {{words.yes, {}}, {words.longButton, {}}, {words.no, {}}});
}

void calloutPage(Page& page, const Words& words)
{
    // A callout closes when another is touched; without a touch they stand side by side.
    int i = 0;
    for (const auto side : {Callout::Side::Above, Callout::Side::Below, Callout::Side::Left, Callout::Side::Right}) {
        page.row("callout", 200);
        // Even turns go right and odd ones left. So the callout to the left has its button at 320,
        // with room on that side, and the one to the right has its button at 0.
        auto origin = page.put(coloured(game::DisplayUtil::BUTTON_BLUE, words.tab), i % 2 ? 0 : 320);
        // Going 60 down into the 200 of the row leaves space above for the callout that opens
        // upwards.
        origin->setY(origin->y() + 60);
        Callout::show(styled<Label>(Component::MY_CUSTOM_LABEL, words.note), origin, side);
        ++i;
    }
}
