/*
 * Lays out the home of an alliance and fills it from the server's replies. assetsLoaded() builds
 * empty labels and the menu, then asks for the alliance; showInfo() stores the answer in
 * AllianceManager, and updateView() writes it from there into the labels. The table in menuRows()
 * stands behind the whole menu: a row's position in it is the index by which the row is opened,
 * shown, hidden and given a number.
 */
#include "client/game/alliance/AllianceInfoScreen.h"

#include <algorithm>
#include <vector>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/WarManager.h"
#include "client/core/SceneManager.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/game/alliance/MenuList.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "protocol/War.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Scroller.h"

namespace game {

// Declared but not included: these classes serve here only as arguments of screen<>().
class AllianceBattleLogScreen;
class AllianceListScreen;
class AllianceStoreScreen;
class GiftScreen;
class HelpScreen;
class ManageScreen;
class MemberScreen;
class WarScreen;

SCREEN(AllianceInfoScreen, "allianceInfo")

namespace {

constexpr double kSide = 20, kTop = 12, kIcon = 120;
// The text starts at 20 + 120 + 15 = 155, right of the icon.
constexpr double kTextX = kSide + kIcon + 15, kGiftX = 540;
// Three boxes stand at 20, 225 and 430; the last ends at 620, which leaves the same margin of 20
// on a width of 640.
constexpr double kBoxY = 146, kBoxWidth = 190, kBoxHeight = 46, kBoxStep = 205;
constexpr double kMenuY = 210;
// A notice with just this text counts as none.
constexpr const char* kNoNotice = "...";

struct MenuRow {
    // Null for the two war rows, which get an empty name in the menu.
    const char* name;
    ScreenClass cls;
    const char* icon;
    // 0 for a row that is always there, otherwise the side whose list of wars decides whether it
    // shows.
    int warType = 0;
};

/// The ways to the wars come and go with them.
const std::vector<MenuRow>& menuRows()
{
    // Made at the first call and never destroyed, so references to its rows stay good as long as
    // the program runs.
    static const auto& rows = *new std::vector<MenuRow>{
        {nullptr, screen<WarScreen>(), "alliance/jingong", WarManager::ATK},
        {nullptr, screen<WarScreen>(), "alliance/fangyu", WarManager::DEF},
        {"Members", screen<MemberScreen>(), "alliance/a5"},
        {"Alliance Help", screen<HelpScreen>(), "alliance/a6"},
        {"联盟战争", screen<WarScreen>(), "alliance/a8"},
        {"增援", screen<MemberScreen>().as(UIType::ALLIANCE_SUPPORT), "alliance/a7"},
        {"情报中心", screen<AllianceBattleLogScreen>(), "alliance/allianceBattleLogIcon"},
        {"联盟商店", screen<AllianceStoreScreen>(), "alliance/allianceStoreIcon"},
        {"Manage Alliance", screen<ManageScreen>(), "alliance/a4"},
        {"联盟列表", screen<AllianceListScreen>(), "alliance/a17"},
    };
    return rows;
}

// A war row shows only while its own list has entries: rallyList for ATK, defenseList for DEF.
bool isShown(const MenuRow& row)
{
    const WarManager& wars = *SceneManager::getInstance().warManager;
    return row.warType == 0 || !(row.warType == WarManager::ATK ? wars.rallyList : wars.defenseList).empty();
}

void openRow(const MenuRow& row)
{
    const SceneManager& managers = SceneManager::getInstance();
    // Both war rows lead to the same screen, so the tab has to be chosen before it opens: 0 for
    // ATK, 1 for DEF. The general war row has no warType and leaves the tab as it was.
    if (row.warType != 0)
        managers.warManager->selectTabType = row.warType == WarManager::ATK ? 0 : 1;
    managers.navManager->showScreen(row.cls, {}, Value::object({{"eType", row.cls.NAME}}));
}

} // namespace

AllianceInfoScreen::AllianceInfoScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Alliance")); }

void AllianceInfoScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    AdContainer::addTo(*this);
    createHead();
    createGiftButton();
    createMenu();
    // Listens before it asks, so the reply can't be missed, and after the labels and the menu
    // exist, because both handlers write to them.
    Conn::onReply(Protocol::S_ALLIANCE_INFO, this, &AllianceInfoScreen::showInfo);
    Conn::onReply(Protocol::S_WAR_LIST, this, &AllianceInfoScreen::showWars);
    SendMessage::sendGetAllianceInfo(RoleData::allianceId);
}

void AllianceInfoScreen::createHead()
{
    icon_ = addNew<ImageLoader>();
    icon_->resize(kIcon, kIcon);
    icon_->moveTo(kSide, kTop);
    const auto line = [this](double y, const LabelOptions& look) {
        const auto label = add(DisplayUtil::createLabel("", look));
        label->moveTo(kTextX, y);
        return label;
    };
    // 540 - 155 - 10 leaves 375 between the icon and the gift button. Longer names shrink to fit.
    const double width = kGiftX - kTextX - 10;
    name_ = line(kTop, {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = width});
    leader_ = line(kTop + 30, {.size = type::SMALL, .shrinks = true, .width = width});
    add(DisplayUtil::createRoundRect(kTextX, kTop + 58, width, 68, 0.4));
    const auto box = addNew<ScrollContainer>(); // for a notice of many lines
    box->moveTo(kTextX + 10, kTop + 62);
    box->resize(width - 20, 60);
    notice_ =
        box->add(DisplayUtil::createLabel("", {.size = type::SMALL, .color = ink::QUIET, .wordWrap = true, .width = width - 20}));

    members_ = addBox("alliance/member", kSide);
    power_ = addBox("alliance/power", kSide + kBoxStep);
    language_ = addBox("alliance/language", kSide + 2 * kBoxStep);
    MapUIUtils::createImage("tiao1", this)->setY(kMenuY - 8);
}

// Returns the label still empty; updateView() fills it. The text begins 48 into the box and is 136
// wide, which leaves 6 free at the right.
Ref<Label> AllianceInfoScreen::addBox(const char* icon, double x)
{
    add(DisplayUtil::createRoundRect(x, kBoxY, kBoxWidth, kBoxHeight, 0.4));
    const auto sign = MapUIUtils::createImage(icon, this);
    sign->setScale(0.6);
    sign->moveTo(x + 6, kBoxY + 5);
    const auto label = add(DisplayUtil::createLabel(
        "", {.x = x + 48, .y = kBoxY + 11, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kBoxWidth - 54}));
    return label;
}

void AllianceInfoScreen::createGiftButton()
{
    const auto gift = MapUIUtils::createButtonBySkinLink(
        "alliance/gift_up", "alliance/gift_down",
        {this, [this](Event&) { _sceneManager.navManager->showScreen(screen<GiftScreen>()); }}, this, "", "common");
    gift->setName("gift");
    gift->moveTo(kGiftX, kTop);
    gifts_ = add(DisplayUtil::createLabel("", {.x = kGiftX,
                                               .y = kTop + 82,
                                               .size = type::MEDIUM,
                                               .color = ink::BRIGHT,
                                               .bold = true,
                                               .align = Align::Center,
                                               .width = gift->width()}));
    // Keeps the number from taking a tap that is meant for the button.
    gifts_->setTouchable(false);
}

void AllianceInfoScreen::createMenu()
{
    // Hidden rows are entered too. If they were left out, the indices of the menu would no longer
    // match the positions in menuRows().
    std::vector<MenuList::Entry> entries;
    for (const MenuRow& row : menuRows()) {
        // Only the help row starts with a number. It is read once, while the menu is built.
        const bool asks = row.cls.NAME == screen<HelpScreen>().NAME;
        entries.push_back(
            {row.icon, row.name ? $(row.name) : "", asks ? _sceneManager.allianceManager->getHelpNum() : 0, isShown(row)});
    }
    menu_ = addNew<MenuList>(entries, [](int index) { openRow(menuRows()[static_cast<std::size_t>(index)]); });
    menu_->setY(kMenuY);
    // Takes all the height below kMenuY, as the screen itself doesn't scroll.
    menu_->resize(640, h() - kMenuY);
}

// Goes through all rows, not just those of the wars: the others always count as shown, and
// MenuList ignores a row that is already as it should be.
void AllianceInfoScreen::showWars()
{
    int index = 0;
    for (const MenuRow& row : menuRows())
        menu_->setShown(index++, isShown(row));
}

void AllianceInfoScreen::showInfo(const Value& data)
{
    // Stored before it is drawn, since updateView() reads from the manager and not from the reply.
    _sceneManager.allianceManager->allianceInfo = data["legion"];
    updateView();
}

void AllianceInfoScreen::updateView()
{
    const Value& info = _sceneManager.allianceManager->allianceInfo;
    // Nothing has been stored yet, so the labels stay as they are.
    if (info.isNull())
        return;
    icon_->setSource(AllianceManager::getAllianceIconPath(info["icon"].toInt()));
    name_->setText("[" + info["sname"].toText() + "]" + info["name"].toText());
    leader_->setText($("Leader:") + info["leader"].toText());
    const std::string notice = info["notice"].toText();
    const bool mayWrite = AllianceManager::mayRank(RoleData::allianceRight, AlliancePower::INFO);
    // A missing notice reads differently by rank: those who may change it are invited to write
    // one, the others are told that there is none yet.
    notice_->setText(notice != kNoNotice ? notice : mayWrite ? $("在这里填写公告") : $("No notice yet"));
    members_->setText(info["member"].toText() + "/" + info["maxMember"].toText());
    power_->setText(Utils::numFormat(info["power"].toNumber()));
    language_->setText(RLanguage::get(info["langSet"].toInt()).languageName());
    gifts_->setText(info["gift"].toText());
    // Ranks that may not let anyone in get 0, which takes the number off the row.
    showApplicants(AllianceManager::mayRank(RoleData::allianceRight, AlliancePower::APPROVE) ? info["applyCount"].toInt() : 0);
}

/// The way to those whom the main interface counts.
void AllianceInfoScreen::showApplicants(int number)
{
    const auto& rows = menuRows();
    // Looks the row up by its screen, so the table can be reordered freely; at present this finds
    // 8. The row must stay in the table, or the index would point past the last entry of the menu.
    const auto manage = std::ranges::find(rows, screen<ManageScreen>().NAME, [](const MenuRow& row) { return row.cls.NAME; });
    menu_->setWaiting(static_cast<int>(manage - rows.begin()), number);
}

} // namespace game
