/*
 * Fills a map panel for a player's base or tent and offers actions that depend on the owner's
 * relation to the player. initCustomUI lays out empty fields and subscribes to two answers;
 * showDetails later fills the fields and picks the buttons. Most actions close the panel and open
 * another screen or send a message. Reinforcing and rallying take two steps: the button sends a
 * question, and the panel stays open until the answer handler decides whether to go on.
 */
#include "client/game/map/UI/PlayerPointUI.h"

#include "client/Manager/CityManager.h"
#include "client/Manager/WarManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/alliance/war/HelpOthersPop.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/hero/captive/CaptiveListPop.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/UI/LabelItem.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/rally/RallyOptionPop.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Map.h"
#include "protocol/War.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kPictureY = 184, kBoxY = 330, kActionsY = 545;
constexpr double kPortrait = 88;

} // namespace

void PlayerPointUI::initCustomUI()
{
    coordinateTxt_ = addStrip(*this, TOP);
    // Captives and the ordinary picture share the same place, so exactly one of them is added.
    if (tilevo.hasCaptive)
        addCaptives(kPictureY);
    else
        addKindPicture(kPictureY);
    addFacts();
    // Both handlers are bound before the buttons exist, so they are ready by the time a tap sends
    // the question.
    Conn::onReply(Protocol::S_WAR_CHECK, this, &PlayerPointUI::onRallyChecked);
    Conn::onReply(Protocol::S_MEMBER_HELP_INFO, this, &PlayerPointUI::onRoomKnown);
}

/// The prisoners held here, behind a picture of them.
void PlayerPointUI::addCaptives(double y)
{
    constexpr double width = 598, height = 142, frame = 6;
    // The button is stretched over the whole strip and takes the taps; the picture and the arrow
    // are laid on top of it.
    const auto button = DisplayUtil::createIconBtn(
        "100-100-0", "", "common", this, {this, [this](Event&) { PopUpManager::addPopUp(make<CaptiveListPop>(tilevo)); }});
    button->setName("captives");
    button->resize(width, height);
    button->moveTo(SIDE, y);
    const auto picture = addNew<ImageLoader>();
    // Without this the picture would catch touches meant for the button beneath.
    picture->setTouchable(false);
    picture->setMaintainAspectRatio(false);
    // The frame of 6 on each side leaves 586 by 130. The aspect ratio is given up so that the
    // picture fills that area.
    picture->resize(width - 2 * frame, height - 2 * frame);
    picture->moveTo(SIDE + frame, y + frame);
    picture->setSource("assets/images/sceneImg/5.jpg");
    const auto arrow = MapUIUtils::createImage("more", this);
    arrow->setTouchable(false);
    arrow->moveTo(SIDE + width - arrow->width() - 20, y + (height - arrow->height()) / 2);
}

void PlayerPointUI::addFacts()
{
    const auto box = createLittleBg(187, kBoxY);
    MapUIUtils::createImage("100-100-0", box)->moveTo(18, 42);
    icon_ = box->addNew<ImageLoader>();
    icon_->resize(kPortrait, kPortrait);
    // The 88 wide portrait starts 6 further in than its frame at (18, 42).
    icon_->moveTo(24, 48);
    // The order must follow the Row enum, because showFacts picks a row by its enum value. A new
    // fact needs an entry in both, before Count.
    static constexpr const char* titles[] = {"Owner:", "Power:", "Kills:", "Alliance:", "Kingdom:"};
    for (std::size_t i = 0; i < rows_.size(); ++i) {
        rows_[i] = box->addNew<LabelItem>($(titles[i]), 130, 220);
        // The five rows stand 30 apart, from 20 down to 140.
        rows_[i]->moveTo(124, 20 + 30 * static_cast<double>(i));
    }
}

void PlayerPointUI::showDetails(const Value& details)
{
    // The actions read these members when a button is tapped, long after this call has returned,
    // so they are stored before any button is built.
    details_ = details;
    legUID_ = details["leguid"].toText();
    userName_ = details["username"].toText();
    mailTo_ = details["role"].toText();
    showFacts(details);
    // A kind other than tent or base still gets its facts shown, but the title and the actions are
    // left untouched.
    const int kind = details["type"].toInt(), owner = ownerOf(details);
    if (kind == BaseTileType::TENT) {
        _titleTxt->setText($("tent"));
        showTentActions(owner);
    } else if (kind == BaseTileType::PLAYER) {
        _titleTxt->setText($("Player Base"));
        showBaseActions(owner);
    }
}

void PlayerPointUI::showFacts(const Value& details)
{
    const auto show = [this](Row row, const std::string& value) { rows_[static_cast<std::size_t>(row)]->setValue(value); };
    show(Row::Owner, mailTo_);
    show(Row::Power, Utils::numFormat(details["power"].toNumber()));
    show(Row::Kills, Utils::numFormat(details["kills"].toNumber()));
    show(Row::Alliance, details["leg"].toText());
    show(Row::Kingdom, details["city"].toText());
    coordinateTxt_->setText(coordinates(details["x"], details["y"]));
    // The bookmark is rebuilt from the same answer, its label being the place's name followed by
    // its level.
    bookMarkVo = {details["c"].toUint(), details["x"].toUint(), details["y"].toUint(),
                  details["name"].toText() + " " + $("Lv{0}", details["lv"])};
    icon_->setSource(HeroIcon::getRoleIconPath(details["icon"].toInt()));
}

void PlayerPointUI::showBaseActions(int owner)
{
    // The attack is passed to askIfProtected as a continuation instead of being called here, which
    // leaves it to that method when, or whether, it runs.
    const Action attackIt{"attack", DisplayUtil::BUTTON_RED, [this] { askIfProtected([this] { attack(); }); }, true};
    const Action profile{"profile", DisplayUtil::BUTTON_BLUE, [this] { showProfile(); }};
    const Action scoutIt{"Scout", DisplayUtil::BUTTON_BLUE, [this] { scout(); }};
    const Action join{"加入该联盟", DisplayUtil::BUTTON_BLUE, [this] { joinAlliance(); }};
    const Action enter{"into", DisplayUtil::BUTTON_BLUE, [this] { enterCity(); }, true};
    // This merely asks for the target's help info. The screen for sending troops is opened by
    // onRoomKnown once the answer is in.
    const Action reinforce{"增援", DisplayUtil::BUTTON_BLUE,
                           [this] { askIfProtected([this] { SendMessage::sendMemeberHelpInfo(userName_); }); }};
    // As with reinforcing, the tap sends a check, and onRallyChecked continues from the answer.
    const Action rally{"rally", DisplayUtil::BUTTON_BLUE, [this] {
                           askIfProtected([this] {
                               SendMessage::sendRallyCheck(details_["c"].toUint(), details_["x"].toUint(),
                                                           details_["y"].toUint());
                           });
                       }};
    switch (owner) {
    case PlayerType::SELF: return showActions(kActionsY, {{enter}});
    case PlayerType::ALLIANCE: return showActions(kActionsY, {{profile, reinforce}});
    case PlayerType::EMEMY:
        // A target without an alliance can be neither joined nor rallied against, so both buttons
        // are missing.
        if (legUID_.empty())
            return showActions(kActionsY, {{attackIt}, {profile, scoutIt}});
        // Joining is offered to a player who has no alliance yet; one who has gets the profile
        // button alone in that group.
        if (RoleData::allianceId.empty())
            return showActions(kActionsY, {{attackIt}, {join, profile}, {rally, scoutIt}});
        return showActions(kActionsY, {{attackIt}, {profile}, {rally, scoutIt}});
    // An owner of any other kind gets an empty list of actions.
    default: return showActions(kActionsY, {});
    }
}

void PlayerPointUI::showTentActions(int owner)
{
    const Action profile{"profile", DisplayUtil::BUTTON_BLUE, [this] { showProfile(); }};
    switch (owner) {
    case PlayerType::SELF:
        // The owner of a tent can recall the troops or look at them. Both find the march by the
        // tent's coordinates.
        return showActions(kActionsY, {{{"call back", DisplayUtil::BUTTON_BLUE, [this] { callBack(); }},
                                        {"viewtroop", DisplayUtil::BUTTON_BLUE, [this] { viewTroops(); }}}});
    case PlayerType::ALLIANCE: return showActions(kActionsY, {{profile}});
    case PlayerType::EMEMY:
        return showActions(kActionsY,
                           {{{"attack", DisplayUtil::BUTTON_RED, [this] { askIfProtected([this] { attack(); }); }, true}},
                            {profile, {"Scout", DisplayUtil::BUTTON_BLUE, [this] { scout(); }}}});
    default: return showActions(kActionsY, {});
    }
}

// Actions.

void PlayerPointUI::joinAlliance()
{
    close();
    // legUID_ is read after close(), so the panel has to outlive that call.
    SendMessage::sendJoinAlliance(legUID_);
}

void PlayerPointUI::showProfile()
{
    close();
    MapUIManager::getInstance().showProfileByUserPostIDAndMailToName(userName_, mailTo_);
    MapUIManager::getInstance().showMapUI();
}

void PlayerPointUI::scout()
{
    close();
    MapUIManager::getInstance().showScoutUI(tilevo);
}

void PlayerPointUI::attack()
{
    close();
    MapUIManager::getInstance().showArmyUI(static_cast<int>(tilevo.t));
}

void PlayerPointUI::viewTroops()
{
    // The server wants a march id, which the details lack, so marchAt derives it from the
    // position.
    Conn::send(Protocol::C_SEE_TENT_ARMY, {{"mid", marchAt(details_["x"], details_["y"])}});
    close();
    MapUIManager::getInstance().showSeeTroopsUI();
}

void PlayerPointUI::callBack()
{
    Conn::send(Protocol::C_CALL_BACK_TROOP, {{"mid", marchAt(details_["x"], details_["y"])}});
    close();
}

void PlayerPointUI::enterCity()
{
    close();
    SceneManager::getInstance().cityManager->switchCity();
    Game::instance->mainUI->switchMapBtnSkin();
}

// Answers.

void PlayerPointUI::onRallyChecked(const Value& answer)
{
    // A refusal is not explained here: the handler returns and the panel stays open.
    if (answer["flag"].toInt() != 1)
        return;
    close();
    PopUpManager::addPopUp(make<RallyOptionPop>(static_cast<int>(tilevo.t), false));
}

void PlayerPointUI::onRoomKnown(const Value& room)
{
    // This is tested before the free room, so that a target without the needed building gets this
    // message and not the one about a reached limit.
    if (room["maxNum"].toInt() <= 0)
        return Alerts::tell($("玩家必须建造幸存者电台，你才能支援部队给他！"), Alerts::NOTICE);
    if (WarManager::roomIn(room) == 0)
        return Alerts::tell($("城市支援数量已达到上限！"), Alerts::NOTICE);
    // Both refusals leave the panel open; it closes once help can really be sent.
    close();
    PopUpManager::addPopUp(make<HelpOthersPop>(room));
}

} // namespace game
