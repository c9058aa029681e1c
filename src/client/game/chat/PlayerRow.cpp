/*
 * Builds the parts from which rows about players are put together. `create` is the general row of
 * picture, name, optional second line and optional side object, and `createTicked` prepares its
 * arguments from an entry. The functions keep no state, and those that build an object return a
 * new one for the caller to place.
 */
#include "client/game/chat/PlayerRow.h"

#include "client/baseUI/RowView.h"
#include "client/baseUI/TickRow.h"
#include "client/game/chat/RoleIcon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game::playerRow {

Ref<DisplayObject> portrait(int icon)
{
    constexpr double kScale = 0.705, kFrame = 68;
    const auto frame = make<Container>();
    MapUIUtils::createImage("iconBg", frame, AssetsTagInXml::CHAT);
    const auto picture = frame->addNew<Icon>("");
    picture->setImgScale(kScale, kScale);
    picture->setSource(HeroIcon::getRoleIconPath(icon));
    picture->moveTo(3, 3);
    // Cuts off whatever part of the picture reaches beyond the 68 by 68 frame.
    frame->setClipRect(Rect{0, 0, kFrame, kFrame});
    return frame;
}

// `below` and `side` may be null, but `picture` may not, as its width is read.
Ref<DisplayObject> create(const Ref<DisplayObject>& picture, const std::string& name, const Ref<DisplayObject>& below,
                          const Ref<DisplayObject>& side, double width)
{
    constexpr double kEdge = 15, kGap = 10;
    const auto row = make<RowView>(width, Padding{kEdge, 6, kEdge, 6}, kGap);
    row->setIcon(picture);
    row->setSide(side);
    // What is left for the name, which shrinks to fit. With a width of 400, a picture of 60 and a
    // side of 50 it is 400 - 30 - 60 - 10 - 60 = 240.
    const double room = width - 2 * kEdge - picture->width() - kGap - (side ? side->width() + kGap : 0);
    const auto body = DisplayUtil::createVerticalLayoutGroup(4, Align::Left);
    body->add(DisplayUtil::createLabel(
        name, {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = room}));
    if (below)
        body->add(below);
    row->setBody(body);
    return row;
}

Ref<DisplayObject> createTicked(const Value& entry, const std::string& below, const Ref<DisplayObject>& side)
{
    constexpr double kIcon = 0.76;
    const auto icon = make<RoleIcon>(entry);
    // Scaled before `create` measures it.
    icon->setScale(kIcon);
    const std::string tag = entry["lname"].toText();
    // Stays null for an empty text, so that `create` adds no second line.
    Ref<Label> line;
    if (!below.empty()) {
        line = DisplayUtil::createLabel("");
        line->setMarkup(below);
    }
    // A tag "AB" and the role "Tom" give "(AB)Tom"; without a tag the brackets go too. The width
    // leaves out the part before `TickRow::CONTENT_X`.
    return create(icon, (tag.empty() ? "" : "(" + tag + ")") + entry["role"].toText(), line, side, 640 - TickRow::CONTENT_X);
}

std::string onlineState(const Value& entry)
{
    // Whatever doesn't equal 0 counts as online.
    return entry["isonline"].equals(0) ? TextField::colored($("状态:离线"), 0xFF0000)
                                       : TextField::colored($("状态:在线"), 0x00FF00);
}

Ref<DisplayObject> createStar(const Value& username, void (*pin)(const Value& username))
{
    const auto star = MapUIUtils::createButtonBySkinLink("star", "star", {}, nullptr, {}, "common");
    star->setName("pin");
    // The handler keeps its own copy of the name, so it doesn't rely on the caller's reference
    // after this returns.
    star->onTriggered(star.get(), [username, pin](Event&) { pin(username); });
    return star;
}

} // namespace game::playerRow
