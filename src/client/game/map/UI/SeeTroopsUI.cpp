/*
 * Turns the server's answer about an army into a grouped list. The panel prepares an empty list
 * and waits for the reply, but doesn't send the request. A list under "ammo" makes it hero, total
 * and kinds of troops; otherwise the goods under "res" are shown. Groups hold a finished header
 * object and plain name and number rows, which become lines through the list's row callback.
 */
#include "client/game/map/UI/SeeTroopsUI.h"

#include "client/game/map/UI/March.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Map.h"
#include "runtime/controls/GroupedList.h"

namespace game {
namespace {

constexpr int kHeight = 480;
constexpr double kTop = 100, kFoot = 20, kWidth = 515, kRowHeight = 50, kNameX = 20, kNumberX = 300;
constexpr std::uint32_t kTextColor = 0xE6D3B3;

Ref<Label> text(const std::string& text, double x, Align align = Align::Left)
{
    // A centred text needs the whole row width to be centred in. The height is known once the
    // label exists: one 30 high goes to y = (50 - 30) / 2 = 10.
    const auto label =
        DisplayUtil::createLabel(text, {.x = x, .color = kTextColor, .align = align, .width = align == Align::Left ? 0 : kWidth});
    label->setY((kRowHeight - label->height()) / 2);
    return label;
}

/// Two columns, or one text in the middle.
Ref<Container> line(const std::string& name, const std::string& number)
{
    const auto row = make<Container>();
    // Unseen, but it spans the full row, which the texts alone would not.
    row->addNew<Quad>(kWidth, kRowHeight)->setAlpha(0);
    if (name.empty() || number.empty()) {
        row->add(text(name.empty() ? number : name, 0, Align::Center));
    } else {
        row->add(text(name, kNameX));
        row->add(text(number, kNumberX));
    }
    return row;
}

Ref<DisplayObject> header(const std::string& left, const std::string& right = {})
{
    const auto row = line(left, right);
    const auto back = make<NineSlice>(LoadTexture::getTexture("hui_di_9grid"), Component::HUI_BG_RECT);
    back->resize(kWidth, kRowHeight);
    // Index 0 puts the backing behind the texts that line() has already added.
    row->insert(back, 0);
    return row;
}

Value group(const Ref<DisplayObject>& header, Value rows)
{
    return Value::object({{"header", Value(header)}, {"children", std::move(rows)}});
}

Value row(const std::string& name, const Value& number) { return Value::object({{"name", name}, {"number", number}}); }

Value troops(const Value& data)
{
    // An empty hero id still yields one row, so the group doesn't stand there without content.
    Value hero =
        Value::list({data["heroId"].toText().empty() ? row($("None"), "") : row(data["heroName"].toText(), data["heroLv"])});
    Value kinds = Value::list();
    for (const Value& unit : data["ammo"].items())
        kinds.push(row(RBulletData::get(unit["id"].toInt()).name(), Utils::numFormat(unit["count"].toInt())));
    return Value::list({group(header($("Hero"), $("Level")), std::move(hero)),
                        group(header($("Troops Occupying")),
                              Value::list({row("", Utils::numFormat(static_cast<double>(March::troopsIn(data["ammo"]))))})),
                        group(header($("Troop Name"), $("Amout")), std::move(kinds))});
}

Value cargo(const Value& resources)
{
    Value rows = Value::list();
    // The keys serve twice, to look up the amount and to translate the name, and their order is
    // that of the rows.
    for (const char* key : {"food", "iron", "money", "water", "wood"})
        rows.push(row($(key), Utils::numFormat(resources[key].toNumber())));
    return Value::list({group(header($("运输资源")), std::move(rows))});
}

} // namespace

void SeeTroopsUI::initBg(int) { BasePanel::initBg(kHeight); }
void SeeTroopsUI::initTitle(const std::string&) { BasePanel::initTitle($("Troop")); }

void SeeTroopsUI::initCustomUI()
{
    list_ = addNew<GroupedList>();
    list_->setSelectable(false);
    list_->setClipContent(true);
    list_->resize(kWidth, kHeight - kTop - kFoot);
    // width() includes the panel's scale, so it is divided out first: 1200 at scale 2 is 600, and
    // x becomes (600 - 515) / 2 = 42.5.
    list_->moveTo((width() / scaleX() - kWidth) / 2, kTop);
    list_->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    list_->setHeaderStyleName(Component::BARE_HEADER);
    list_->setRowContent([](const Value& row) {
        const std::string name = row["name"].toText();
        // A named row gets a bar before its number, as in "Food" and "| 12". The troop total has
        // no name, so it gets no bar and line() centres it.
        return line(name, (name.empty() ? "" : "| ") + row["number"].toText());
    });
    Conn::onReply(Protocol::S_SEE_TENT_ARMY, this, &SeeTroopsUI::showTroops);
}

void SeeTroopsUI::showTroops(const Value& data)
{
    // A reply that arrives while the panel is off the stage is dropped.
    if (stage())
        list_->setGroups(data["ammo"].isList() ? troops(data) : cargo(data["res"]));
}

} // namespace game
