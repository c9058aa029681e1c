/*
 * Builds buttons, labels, lists, layout groups and boxes, applying size, position and looks from
 * option structs or defaults. Button makers pick skins through image() for plain pictures or
 * plate() for stretched ones, and those that take a listener finish in joined(), which connects it
 * and adds the button to a parent if there is one. The two list makers start from filling() and
 * then adjust it. Nothing is kept here between calls, so a control made without a parent needs its
 * caller to hold it or add it somewhere.
 */
#include "client/utils/DisplayUtil.h"

#include <algorithm>

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/HTextFormat.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/display/Image.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

// In the order of the BUTTON_ colours, which start at 1: BUTTON_RED is 3 and finds kSkins[2].
constexpr const char* kSkins[] = {"button_blue", "button_green", "button_red", "button_yellow", "button_purple"};

Ref<Image> image(const std::string& texture, const std::string& atlas)
{
    return make<Image>(LoadTexture::getTexture(texture, atlas));
}

Ref<NineSlice> plate(const std::string& texture, const std::string& atlas)
{
    // Every stretched button picture uses this same grid, so a skin named by a caller has to suit
    // it too.
    return make<NineSlice>(LoadTexture::getTexture(texture, atlas), Component::BUTTON_BLUE);
}

Ref<Button> joined(Ref<Button> button, Container* parent, const ButtonListener& listener)
{
    // An empty listener connects nothing, so callers can pass the default.
    listener.listen(button, "triggered");
    return parent ? parent->add(button) : button;
}

template <class T> Ref<T> filling(Ref<T> list)
{
    list->setAnchor({0, 0, 0, 0});
    list->setClipContent(false);
    list->setAutoHideBackground(true);
    return list;
}

} // namespace

Ref<Button> DisplayUtil::createBtn1(const std::string& label, Container* parent, const ButtonListener& listener,
                                    const ButtonOptions& options)
{
    auto button = make<Button>(label);
    // A colour wins over a named skin: type 2 with a skin gives a green button. With type 0 and a
    // skin, colorBtn() gets 0 and sets just the disabled skin, format, scale and padding, and the
    // named plate follows.
    const bool isNamed = options.type == 0 && !options.skin.empty();
    colorBtn(*button, options.type == 0 && !isNamed ? BUTTON_BLUE : options.type, options.size);
    if (isNamed)
        button->setSkin(plate(options.skin, options.atlas));
    // Has to come after colorBtn(), which sets the scale to its own constant.
    button->setScaleWhenDown(options.scaleWhenDown);
    button->resize(options.width, options.height);
    button->moveTo(options.x, options.y);
    return joined(button, parent, listener);
}

void DisplayUtil::colorBtn(Button& button, int type, double fontSize)
{
    // Any other type keeps the up and down skins that the button has, and never reaches the array.
    if (type >= BUTTON_BLUE && type <= BUTTON_PURPLE) {
        const std::string skin = kSkins[type - 1];
        button.setSkin(plate(skin, LoadTexture::THEMES));
        button.skins.set(ButtonState::Down, plate(skin + "_down", LoadTexture::THEMES));
    }
    button.skins.set(ButtonState::Disabled, plate("button_disabled", LoadTexture::THEMES));
    button.setFormat(HTextFormat(fontSize, 0xFFFFFF, true));
    button.setScaleWhenDown(BUTTON_SCALE_WHEN_DOWN);
    button.setPadding({6, 0, 6, 0});
}

Ref<Button> DisplayUtil::createBtn(const std::string& label, const std::string& up, const std::string& down,
                                   const PictureButtonOptions& options)
{
    auto button = make<Button>(label);
    button->setSkin(image(up, LoadTexture::THEMES));
    button->skins.set(ButtonState::Down, image(down, LoadTexture::THEMES));
    if (!options.disabled.empty())
        button->skins.set(ButtonState::Disabled, image(options.disabled, LoadTexture::THEMES));
    button->setFormat(HTextFormat(options.size, options.color, true));
    button->moveTo(options.x, options.y);
    return button;
}

Ref<Button> DisplayUtil::createIconBtn(const std::string& skin, const std::string& disabledSkin, const std::string& atlas,
                                       Container* parent, const ButtonListener& listener, double scaleWhenDown)
{
    auto button = make<Button>();
    button->setSkin(image(skin, atlas));
    if (!disabledSkin.empty())
        button->skins.set(ButtonState::Disabled, image(disabledSkin, atlas));
    button->setScaleWhenDown(scaleWhenDown);
    return joined(button, parent, listener);
}

Ref<Button> DisplayUtil::createButton(double width, double height, const std::string& styleName, const ButtonListener& listener)
{
    auto button = make<Button>();
    button->addStyleName(styleName);
    button->resize(width, height);
    return joined(button, nullptr, listener);
}

Ref<Button> DisplayUtil::createPageBtn(double x, double y, const std::string& name)
{
    auto button = make<Button>();
    button->setSkin(image("mail/" + name + "_up", LoadTexture::COMMON));
    button->skins.set(ButtonState::Down, image("mail/" + name + "_down", LoadTexture::COMMON));
    // The disabled look borrows the pressed picture, so each page button needs two textures.
    button->skins.set(ButtonState::Disabled, image("mail/" + name + "_down", LoadTexture::COMMON));
    button->moveTo(x, y);
    return button;
}

Ref<Label> DisplayUtil::createLabel(const std::string& text, const LabelOptions& options)
{
    auto label = make<Label>(text);
    label->setFormat(HTextFormat(options.size, options.color, options.bold, options.align));
    label->setWordWrap(options.wordWrap);
    label->field().setShrinks(options.shrinks);
    label->moveTo(options.x, options.y);
    if (options.width > 0)
        label->setLayoutWidth(options.width);
    return label;
}

void DisplayUtil::onTouched(DisplayObject* sight, std::function<void()> act)
{
    // The touch has to be released over the target too; a finger that slides off before lifting
    // does nothing.
    sight->on(TouchEvent::kType, sight, [sight, act = std::move(act)](Event& event) {
        const Touch* touch = static_cast<TouchEvent&>(event).first(sight, TouchPhase::Ended);
        if (touch && touch->endedOn(sight))
            act();
    });
}

void DisplayUtil::onRowTapped(List& list, std::function<void(const Value& row)> act)
{
    list.on("change", &list, [&list, act = std::move(act)](Event&) {
        // The row is copied before the selection is cleared, and the quiet setter keeps that from
        // calling this listener again. A null row, as when the selection is cleared elsewhere, is
        // ignored.
        const Value row = list.selectedItem();
        list.setSelectedIndexQuietly(-1); // so that it can be tapped again
        if (!row.isNull() && act)
            act(row);
    });
}

Ref<List> DisplayUtil::createList(bool isSelectable, bool clipContent)
{
    auto list = filling(make<List>());
    list->setSelectable(isSelectable);
    // Replaces the clipping that filling() turned off with what the caller asks for.
    list->setClipContent(clipContent);
    return list;
}

Ref<GroupedList> DisplayUtil::createGroupedList()
{
    auto list = filling(make<GroupedList>());
    list->setSelectable(false);
    list->setElastic(false);
    return list;
}

Ref<LayoutGroup> DisplayUtil::createVerticalLayoutGroup(double gap, Align horizontalAlign, double paddingTop)
{
    auto group = make<LayoutGroup>();
    Layout layout = Layout::vertical(gap, horizontalAlign);
    layout.padding.top = paddingTop;
    group->setLayout(layout);
    return group;
}

Ref<LayoutGroup> DisplayUtil::createHorizontalLayoutGroup(double gap, Align horizontalAlign, VAlign verticalAlign,
                                                          double paddingLeft)
{
    auto group = make<LayoutGroup>();
    Layout layout = Layout::horizontal(gap, verticalAlign);
    // Layout::horizontal() is given just the cross alignment, so the one along the row is set
    // here.
    layout.align = horizontalAlign;
    layout.padding.left = paddingLeft;
    group->setLayout(layout);
    return group;
}

Ref<ScrollContainer> DisplayUtil::createHorizontalScrollContainer(double gap, Align horizontalAlign)
{
    auto container = make<ScrollContainer>();
    Layout layout = Layout::horizontal(gap, VAlign::Middle);
    layout.align = horizontalAlign;
    layout.padding = {10, 0, 10, 0};
    container->setLayout(layout);
    return container;
}

Ref<LayoutGroup> DisplayUtil::createTextBox()
{
    auto box = make<LayoutGroup>();
    Layout layout = Layout::vertical();
    layout.padding = {10, 5, 10, 5};
    box->setLayout(layout);
    // A skin's first size is the least size of a control without its own, so it starts at 1 by 1.
    const auto ground = createRoundRect(0, 0, 1, 1, 1); // grows with the texts
    box->setBackground(ground);
    return box;
}

Ref<Label> DisplayUtil::createEmptyNote(const std::string& text, double y)
{
    // Starting at 40 and 560 wide, the text box ends at 600, which centres it on a screen 640
    // wide.
    const auto note = createLabel(
        text,
        {.x = 40, .y = y, .size = type::MEDIUM, .color = ink::QUIET, .align = Align::Center, .wordWrap = true, .width = 560});
    // The caller has to show the note when its list is empty and hide it again.
    note->setVisible(false);
    return note;
}

Ref<NineSlice> DisplayUtil::createRoundRect(double x, double y, double width, double height, double alpha)
{
    auto box = make<NineSlice>(LoadTexture::getTexture("tips"), Component::TIPS_RECT);
    box->moveTo(x, y);
    box->resize(width, height);
    box->setAlpha(alpha);
    return box;
}

} // namespace game
