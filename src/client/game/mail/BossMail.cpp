/*
 * Shows the result of a boss fight as a column of sections filled from the mail's `body`.
 * createSections decides which parts appear and in what order, and each add method builds its own
 * part and hands it to addSection. Nearly all values come from fight(), the `client` object within
 * the body; the outcome is the exception and is read from the body itself. Optional parts are
 * tested for before their method is called, so the methods for gifts, notes, items and materials
 * expect to have something to show.
 */
#include "client/game/mail/BossMail.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/LabelBar.h"
#include "client/baseUI/RewardRow.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTileHeight = 110;

/// A text in the middle of a picture.
Ref<Container> createStamp(const char* picture, const std::string& text, bool isGrey = false)
{
    const auto stamp = make<Container>();
    // The picture is made first because the text field below takes its width and height from it,
    // which is what centres the text.
    const auto ground = MapUIUtils::createImage(picture, stamp, AssetsTagInXml::MAIL);
    if (isGrey)
        ColorUtil::addGrayFilter(ground);
    MapUIUtils::createTextField(text, stamp, ground->width(), ground->height(), {.size = 40, .color = ink::BRIGHT, .bold = true})
        ->setOutlined(true);
    return stamp;
}

Ref<LayoutGroup> createLine(const std::string& name)
{
    const auto line = DisplayUtil::createHorizontalLayoutGroup(20);
    line->add(DisplayUtil::createLabel(name, {.size = type::MEDIUM, .color = ink::HEADING, .bold = true}));
    return line;
}

/// Things side by side; more than fit are scrolled.
Ref<ScrollContainer> createTiles()
{
    // Scrolls sideways only when needed and never up or down, so whatever goes in must fit within
    // kTileHeight.
    const auto tiles = DisplayUtil::createHorizontalScrollContainer(30, Align::Center);
    tiles->setScrollPolicy(ScrollPolicy::Auto, ScrollPolicy::Off);
    tiles->resize(618, kTileHeight);
    return tiles;
}

} // namespace

void BossMail::createSections()
{
    // Kept in a variable because the header and the first-win note both use it; a `lv` of 12 gives
    // "LV12" if the pattern is not translated.
    const std::string level = $("LV{0}", fight()["lv"]);
    addHeader({.title = $("ATK {0} {1}", RBoss::get(fight()["bossId"].toInt()).name(), level)});
    addBoss();
    // A normal boss is simply beaten or not, so it gets a stamp. Any other type keeps its health
    // between fights in this report: damage done, perhaps a gift, and what health is left.
    if (fight()["type"].toInt() == BaseTileType::NORMAL_BOSS)
        addOutcome();
    else {
        addDamage();
        // The gift section takes the first entry of the list, and an empty list leaves the section
        // out.
        if (const Value& gifts = fight()["legionGift"]; !gifts.empty())
            addGift(gifts[0]["id"].toInt());
        addHealth();
    }
    if (fight()["isFirst"].toFlag())
        addNote($("祝贺你第一次击败{0}的尸潮,将获得额外的一次性奖励!", level));
    // The presence of `fullPower` decides here, not its value, so a zero would still bring up the
    // note.
    if (fight().has("fullPower"))
        addNote($("The full reward takes {0} power. You brought {1}, so your share was smaller.",
                  BaseContentCell::plain(fight()["fullPower"]), BaseContentCell::plain(fight()["power"])));
    // The list is tested here because addItems adds its heading without looking; the same goes for
    // the materials below.
    if (!fight()["item"].empty())
        addItems();
    if (!fight()["stuff"].empty())
        addMaterials();
    addCasualties();
}

void BossMail::addBoss()
{
    const auto row = DisplayUtil::createHorizontalLayoutGroup(20);
    // An empty path means there is no picture for this type; the row then begins with the "vs"
    // image.
    if (const std::string path = MapUIManager::getBossImg(fight()["type"].toInt()); !path.empty()) {
        const auto picture = row->addNew<ImageLoader>();
        picture->resize(220, 150);
        picture->setSource(path);
    }
    MapUIUtils::createImage("vs", row, AssetsTagInXml::MAIL);
    const auto text = row->add(DisplayUtil::createVerticalLayoutGroup(8, Align::Left));
    text->add(
        DisplayUtil::createLabel(RBoss::get(fight()["bossId"].toInt()).name(),
                                 {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .wordWrap = true, .width = 220}));
    text->add(DisplayUtil::createLabel("X:" + fight()["x"].toText() + ",Y:" + fight()["y"].toText()));
    addSection(row);
}

void BossMail::addOutcome()
{
    // Read from `body`, not from fight(). A lost fight has the same stamp picture, but with the
    // grey filter on it.
    const bool won = body["win"].toFlag();
    addSection(createStamp("a1", $(won ? "成功" : "失败"), !won));
}

void BossMail::addDamage()
{
    // The words are translated first and then put into the pattern "{0}:", which is translated
    // too, so a language can have its own colon. addGift and addCasualties do the same.
    const auto line = createLine($("{0}:", $("本次伤害")));
    line->add(createStamp("boo", num::percentUp(fight()["lostHp"].toNumber())));
    addSection(line);
}

void BossMail::addGift(int id)
{
    // One record gives both the icon and the name, and the name is told when the icon is tapped.
    const RAllianceGift gift = RAllianceGift::get(id);
    const auto line = createLine($("{0}:", $("联盟礼物")));
    const auto icon = line->addNew<Icon>("80-80-0");
    icon->setSource(AllianceManager::getGiftIcon(gift.icon()));
    RewardTile::tellOnTap(icon, gift.name());
    addSection(line);
}

void BossMail::addHealth()
{
    // The same number drives the bar and the percentage written on it, so the two can't disagree.
    const double left = fight()["leftHp"].toNumber();
    const auto line = createLine($("剩余血量:"));
    const auto bar = line->addNew<LabelBar>(300, 18, Component::RED_PROGRESS_BAR);
    bar->setProgress(left);
    bar->setText(num::percentUp(left));
    addSection(line);
}

void BossMail::addNote(const std::string& text)
{
    // addBuildingDes puts the text into the group it is given. The text must arrive translated and
    // with its figures filled in, as createSections does it.
    const auto note = make<LayoutGroup>();
    BuildingManager::addBuildingDes(text, note);
    addSection(note);
}

void BossMail::addItems()
{
    // The heading and the tiles are two separate sections, added one after the other.
    addSection(make<BaseContentCell>($("获得道具:")));
    const auto tiles = createTiles();
    // Each entry gets its own tile; two entries with the same id are not added up.
    for (const Value& item : fight()["item"].items())
        tiles->addNew<RewardTile>(item["id"].toInt(), item["count"].toInt());
    addSection(tiles);
}

void BossMail::addMaterials()
{
    addSection(make<BaseContentCell>($("获得材料:")));
    const auto tiles = createTiles();
    for (const Value& material : fight()["stuff"].items()) {
        // A plain container has no layout, so the count is placed by hand: 2 below the icon and as
        // wide as it, which centres it underneath.
        const auto tile = tiles->addNew<Container>();
        tile->addNew<MaterialIcon>(material["id"].toInt(), material["quality"].toInt());
        tile->add(DisplayUtil::createLabel("x " + BaseContentCell::plain(material["count"]), {.y = MaterialIcon::SIZE + 2,
                                                                                              .size = type::SMALL,
                                                                                              .color = ink::BRIGHT,
                                                                                              .align = Align::Center,
                                                                                              .width = MaterialIcon::SIZE}));
        // Set on the whole tile, so that a tap on the count tells the name as well as one on the
        // icon.
        RewardTile::tellOnTap(tile, RComponent::get(material["id"].toInt()).name());
    }
    addSection(tiles);
}

void BossMail::addCasualties()
{
    // This section has no condition, so it closes the report for each type of boss, whether won or
    // lost.
    const auto cell = make<BaseContentCell>($("{0}:", $("详情")));
    cell->addFigure($("{0}:", $("受伤")), fight()["repair"]);
    cell->addFigure($("死亡:"), fight()["die"]);
    cell->addFigure($("{0}:", $("存活")), fight()["survival"]);
    addSection(cell);
}

} // namespace game
