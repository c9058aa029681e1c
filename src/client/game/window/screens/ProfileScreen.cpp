/*
 * Shows a player's public page, built from a server reply and not from local data. open() passes
 * the user name in, assetsLoaded() requests the profile, and showProfile() stacks the head and the
 * statistics sections from top to bottom. For another player the heroes are requested as well, and
 * their reply may arrive before or after the profile. isMe() decides between the two forms of the
 * page: an editable signature and one's own heroes and mail, or a read-only signature with hero,
 * letter and possibly join buttons.
 */
#include "client/game/window/screens/ProfileScreen.h"

#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/hero/HeroProperty.h"
#include "client/game/mail/OneTitle.h"
#include "client/game/window/screens/ProfileCell.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/StringUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"
#include "runtime/controls/TextInput.h"

namespace game {

SCREEN(ProfileScreen, "ProfileScreen")

namespace {

constexpr int kSignLength = 30;
constexpr double kTextX = 145;

} // namespace

ProfileScreen::ProfileScreen() : BaseScreen(AssetsTagInXml::SEE_OTHER) { setTitle($("profile")); }

void ProfileScreen::open(const std::string& userName, const std::string& mailName, const std::string& back)
{
    // Taken before the navigator is called, so that the check afterwards can tell whether the same
    // screen object is still active. Holding a Ref keeps the old screen alive for that comparison.
    const Ref<Control> before(Game::instance->navigator->activeScreen());
    const Value properties = Value::object({{"sendObj", userName}, {"mailName", mailName}});
    SceneManager::getInstance().navManager->showScreen(screen<ProfileScreen>(), {{"complete", NavManager::backTo(back)}},
                                                       properties);
    // The navigator leaves a screen alone that is open already.
    if (auto* shown = dynamic_cast<ProfileScreen*>(before.get()); shown && shown == Game::instance->navigator->activeScreen())
        shown->startOver(properties);
}

void ProfileScreen::startOver(const Value& properties)
{
    removeChildren(true);
    // These fields refer to children that have just been removed. takeHeroes() tests heroBtn_, so
    // it must be null until a new head is built.
    input_ = nullptr;
    heroBtn_ = mailBtn_ = nullptr;
    // Otherwise the new page would enable its hero button at once and open the previous player's
    // heroes.
    heros.reset();
    applyProperties(properties);
    // If the assets are still loading, assetsLoaded() will run later and find the new properties
    // in place.
    if (isLoaded())
        assetsLoaded();
}

void ProfileScreen::applyProperties(const Value& properties)
{
    sendObj_ = properties["sendObj"].toText();
    mailName = properties["mailName"].toText();
}

bool ProfileScreen::isMe() const { return sendObj_ == RoleData::userName; }

void ProfileScreen::assetsLoaded()
{
    // Each handler is registered before its request is sent, so the reply finds it waiting.
    Conn::onReply(Protocol::S_SEND_PLAYER, this, &ProfileScreen::showProfile);
    Conn::send(Protocol::C_GET_PLAYER, {{"username", sendObj_}});
    // One's own page needs no hero request, because openHeroes() does not use heros there.
    if (isMe())
        return;
    Conn::onReply(Protocol::s_SEND_ALL_HERO, this, &ProfileScreen::takeHeroes);
    Conn::send(Protocol::C_GET_ALL_HERO, {{"username", sendObj_}});
}

// The page.

void ProfileScreen::showProfile(const Value& player)
{
    // One reply builds the whole page by adding children, so a second one would add everything
    // again below the first. startOver() registers the handler anew through assetsLoaded().
    Conn::offReply(Protocol::S_SEND_PLAYER, this, &ProfileScreen::showProfile);
    addHead(player);
    addSection("Battle States", player,
               {{"战斗胜利", "win"},
                {"战斗失败", "lost"},
                {"进攻胜利", "attwin"},
                {"进攻失败", "attlost"},
                {"防御胜利", "defwin"},
                {"防御失败", "deflost"},
                {"战斗胜负比", "winrate"},
                {"玩家侦查数", "scount"},
                {"防御设施破坏数", "damgtrap"},
                {"防御设施损失数", "losttrap"},
                {"敌方据点摧毁数量", "damgbuild"},
                {"玩家据点被摧毁数量", "lostbuild"}});
    addSection("Power State", player,
               {{"防御设施Power值", "power_trap"},
                {"建筑Power值", "power_build"},
                {"任务Power值", "power_task"},
                {"研究Power值", "power_tech"},
                {"英雄Power值", "power_hero"}});
    addSection("Rank", player,
               {{"Power", "rank_power"},
                {"敌方据点摧毁", "rank_buildDestory"},
                {"战斗胜利", "rank_battleWin"},
                {"战斗胜负比", "rank_winlostrate"},
                {"防御设施破坏", "rank_trapDestory"},
                {"资源收集", "rank_resCollect"},
                {"怪物击杀", "rank_killMonster"}});
}

void ProfileScreen::addHead(const Value& player)
{
    // The screen lays its children out vertically. The head is a single child of it, so the parts
    // inside can be placed by coordinates.
    const auto head = addNew<Container>();
    MapUIUtils::createImage("seeOther_diwen", head, AtlasNames::SEE_OTHER);
    const auto icon = head->addNew<Icon>("100-100-0");
    icon->setSource(HeroIcon::getRoleIconPath(player["icon"].toInt()));
    icon->moveTo(25, 18);
    head->add(
        DisplayUtil::createLabel(player["role"].toText(), {.x = kTextX, .y = 22, .size = 26, .color = 0xFFFFFF, .bold = true}));
    addSign(*head, player["sign"].toText());
    addJoinButton(*head, player["legion"]);
    addFigures(*head, player);
    addButtons(*head);
}

// Owner and visitor get the same field. For a visitor it has no skin, cannot be edited and has no
// handlers, so sendSign() runs only from one's own page.
void ProfileScreen::addSign(Container& head, const std::string& sign)
{
    input_ = make<TextInput>();
    if (!isMe())
        input_->addStyleName(Component::NO_SKIN_INPUT);
    head.add(input_);
    input_->setName("sign");
    input_->moveTo(kTextX, 64);
    input_->resize(370, 50);
    input_->setMaxChars(kSignLength);
    input_->setRestrict(StringUtil::NO_PUNCTUATION);
    input_->setReturnKey(ReturnKey::Done);
    input_->setText(sign);
    input_->setEditable(isMe());
    if (!isMe())
        return;
    input_->setPrompt($("Say something about yourself"));
    // Enter merely gives up the focus, while sending is left to the focusOut handler below. The
    // text is sent on leaving the field even if it has not changed.
    input_->on("enter", this, [this](Event&) { input_->clearFocus(); });
    input_->on("focusOut", this, &ProfileScreen::sendSign);
}

void ProfileScreen::addJoinButton(Container& head, const Value& alliance)
{
    // The button appears only on another player's page, when the visitor has no alliance and that
    // player has one.
    if (isMe() || !RoleData::allianceId.empty() || alliance.toText().empty())
        return;
    // Kept in a field because joinAlliance() is called without arguments.
    allianceId_ = alliance.toText();
    const auto join = DisplayUtil::createIconBtn("newMainUI/new_allianceBtn", {}, LoadTexture::COMMON, &head,
                                                 {this, &ProfileScreen::joinAlliance});
    join->setName("join");
    join->moveTo(525, 50);
}

void ProfileScreen::addFigures(Container& head, const Value& player)
{
    const auto panel = head.addNew<NineSlice>(LoadTexture::getTexture("hui_di_9grid"), Component::HUI_BG_RECT);
    panel->moveTo(20, 128);
    panel->resize(600, 96);
    // The value starts 52 right of the icon's left edge, 12 beyond its width of 40, and 8 lower.
    // The first figure, at 45, 133, therefore has its text at 97, 141.
    const auto figure = [&](const char* picture, const std::string& value, double x, double y) {
        const auto icon = MapUIUtils::createImage(picture, &head);
        icon->scaleToWidth(40);
        icon->scaleToHeight(40);
        icon->moveTo(x, y);
        head.add(DisplayUtil::createLabel(value, {.x = x + 52, .y = y + 8, .size = 22, .color = 0xFFFFFF}));
    };
    const auto number = [&](const char* key) { return Utils::numFormat(player[key].toNumber()); };
    figure("alliance/power", number("power"), 45, 133);
    figure("kill", number("kills"), 345, 133);
    figure("vip", player["vipLv"].toText(), 45, 179);
    figure("loyalty", number("selfLoyalty"), 345, 179);
}

void ProfileScreen::addButtons(Container& head)
{
    const auto button = [&](const std::string& label, double x, auto method) {
        const auto made = DisplayUtil::createBtn1(label, &head, {this, method}, {.x = x, .y = 234, .height = 56});
        return made;
    };
    heroBtn_ = button($("Survivor"), 75, &ProfileScreen::openHeroes);
    // If the heroes arrived before the profile, they are found here. If not, the button starts
    // disabled and takeHeroes() enables it later.
    heroBtn_->setEnabled(isMe() || heros.has_value());
    mailBtn_ = button($("Mail"), 370, &ProfileScreen::openMail);
}

void ProfileScreen::addSection(const char* title, const Value& player, Rows rows)
{
    addNew<OneTitle>()->update($(title));
    // Each cell adds itself to this screen in update(), so the order of the rows is their order on
    // the page.
    for (const auto& [label, key] : rows)
        make<ProfileCell>()->update({$(label), player[key].toNumber(), this});
}

// What one can do here.

void ProfileScreen::takeHeroes(const Value& data)
{
    // The list is created even when the reply holds no heroes: an empty optional means that no
    // answer has come yet, an empty list that there are none. Further replies are merged into the
    // same list.
    if (!heros)
        heros.emplace();
    for (const Value& hero : data["herolist"].items())
        HeroVO::merge(*heros, hero);
    // The profile may not have arrived yet, in which case there is no button and addButtons()
    // checks heros itself.
    if (heroBtn_)
        heroBtn_->setEnabled(true);
}

void ProfileScreen::sendSign() { Conn::send(Protocol::C_CHANGE_SIGN, {{"sign", input_->text()}}); }

void ProfileScreen::joinAlliance() { SendMessage::sendJoinAlliance(allianceId_); }

void ProfileScreen::openHeroes()
{
    if (isMe())
        HeroProperty::open(screen<ProfileScreen>());
    else
        HeroProperty::open(screen<ProfileScreen>(), *heros);
}

void ProfileScreen::openMail()
{
    if (isMe())
        _sceneManager.mailManager->openMailWindow();
    else
        _sceneManager.mailManager->openWriteMailWindow(mailName);
}

} // namespace game
