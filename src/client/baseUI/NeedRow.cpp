/*
 * Makes the rows that list what something needs or gives: an icon, a text and, for needs, a sign
 * or button at the side. The public makers look up names and amounts, and all of them end in line,
 * which puts the parts into a RowView. Texts are markup, so names from the records are escaped
 * before they go in.
 */
#include "client/baseUI/NeedRow.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Label.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kIconSize = 60;

/// Pictures of all sizes stand in the middle of one box, so that the texts beside them line up.
Ref<DisplayObject> boxed(const Ref<DisplayObject>& picture)
{
    const auto box = make<Container>();
    // An invisible square gives the box its size, even around a smaller picture.
    box->addNew<Quad>(kIconSize, kIconSize)->setAlpha(0);
    box->add(picture);
    picture->moveTo((kIconSize - picture->width()) / 2, (kIconSize - picture->height()) / 2);
    return box;
}

Ref<DisplayObject> picture(const std::string& name, double scale = 1)
{
    const auto image = MapUIUtils::createImage(name);
    // Scaled before it is boxed, since boxed centres by the size it finds.
    image->setScale(scale);
    return boxed(image);
}

Ref<DisplayObject> side(bool met, const std::string& label, NeedRow::Action action)
{
    // A button appears only for an unmet need with an action; otherwise a picture says yes or no.
    // The label counts only for the button.
    if (met || !action)
        return MapUIUtils::createImage(met ? "yes" : "no");
    const auto button = DisplayUtil::createButton(110, 54, Component::NORMAL_BUTTON);
    button->setLabel(label);
    button->onTriggered(button.get(), [action = std::move(action)](Event&) { action(); });
    return button;
}

Ref<RowView> line(const Ref<DisplayObject>& icon, const std::string& markup, const Ref<DisplayObject>& side)
{
    const auto row = make<RowView>(kWidth);
    row->setIcon(icon);
    row->setBody(NeedRow::text(markup));
    // Null for rewards, which have nothing to meet.
    row->setSide(side);
    return row;
}

} // namespace

std::string NeedRow::amounts(double owned, double needed)
{
    const std::string number = Utils::numFormat(owned);
    // Only the owned number is coloured, and only when it falls short: 50 of 200 is marked, 200 of
    // 200 isn't.
    return "<b>" + (owned < needed ? TextField::colored(number, ink::BAD) : number) + "/" + Utils::numFormat(needed) + "</b>";
}

Ref<Label> NeedRow::text(const std::string& markup)
{
    const auto label = DisplayUtil::createLabel("", {.wordWrap = true});
    label->setMarkup(markup);
    return label;
}

Ref<RowView> NeedRow::condition(const Ref<DisplayObject>& icon, const std::string& text, bool met, const std::string& label,
                                Action action)
{
    // The text goes in as markup, so a caller must escape what should appear literally.
    return line(boxed(icon), text, side(met, label, std::move(action)));
}

Ref<RowView> NeedRow::building(int buildingId, int level, bool met, Action go)
{
    const std::string text = RBuildings::get(buildingId).name() + " " + $("LV{0}", level);
    // With no action given, side returns the yes or no picture and never a button.
    const auto sign = side(met, {}, {});
    if (met || !go)
        return line(picture("reward/add_build"), TextField::escape(text), sign);
    // An unmet building shows both the button that leads there and the sign, where side alone
    // would give one or the other.
    const auto way = DisplayUtil::createHorizontalLayoutGroup(10, Align::Right);
    DisplayUtil::createBtn1($("goto"), way, {way.get(), [go = std::move(go)](Event&) { go(); }},
                            {.type = DisplayUtil::BUTTON_BLUE, .width = 110, .height = 54, .size = 20});
    way->add(sign);
    return line(picture("reward/add_build"), TextField::escape(text), way);
}

Ref<RowView> NeedRow::resource(const std::string& key, double needed, Action getMore)
{
    const double owned = SceneManager::getInstance().roleManager->getResource(key);
    // An amount equal to the need counts as met, in agreement with the colour chosen in amounts.
    return line(picture(key, 0.5), amounts(owned, needed), side(owned >= needed, $("Get More"), std::move(getMore)));
}

Ref<RowView> NeedRow::item(int itemId, double needed, Action getMore)
{
    const auto item = RItem::get(itemId);
    const auto icon = make<ImageLoader>();
    // The size is set by hand so that boxed can centre the icon without waiting for its picture:
    // 50 in a box of 60 leaves 5 on each side.
    icon->resize(50, 50);
    icon->setSource(ItemManager::getItemIconPath(item.icon()));
    const double owned = SceneManager::getInstance().itemManager->getItemNumber(itemId);
    return line(boxed(icon), TextField::escape(item.name()) + " " + amounts(owned, needed),
                side(owned >= needed, $("Get More"), std::move(getMore)));
}

Ref<RowView> NeedRow::reward(const std::string& name, const std::string& text, const std::string& value)
{
    // With an empty value the text stands alone, without the colon. The sentence is escaped as a
    // whole, after the value has been put in.
    return line(picture(name), TextField::escape(value.empty() ? text : $("{0}: {1}", text, value)), nullptr);
}

Ref<RowView> NeedRow::reward(const Ref<DisplayObject>& picture, const std::string& text, int size)
{
    // Only the text is escaped, as the font tag around it has to work as markup.
    return line(boxed(picture), "<font size=\"" + std::to_string(size) + "\">" + TextField::escape(text) + "</font>", nullptr);
}

} // namespace game
