/*
 * Lays out a letter from top to bottom: title, content, rewards and buttons. The `body` of a
 * letter is JSON within a text, parsed once in the constructor and read by all parts afterwards.
 * The base class builds the labels empty, and showText fills them from subject() and text(), which
 * the two subclasses answer in their own way. The subclasses add their own buttons through
 * addToText and addToRewards: a letter of the game can have its gifts claimed, and a player's
 * letter can switch between the original and the translation.
 */
#include "client/game/mail/LetterMail.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/MailManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Dates.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Mail.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// kEdge is (618 - 600) / 2 = 9, so text of kTextWidth just fills a box between its side paddings.
constexpr double kWidth = 640, kBoxWidth = 618, kTextWidth = 600, kEdge = (kBoxWidth - kTextWidth) / 2;
constexpr int kFirstItem = 99; ///< smaller ids are resources
// The value of `isRead` that means the rewards have been claimed already.
constexpr int kCollected = 2;

/// Line breaks may stand in the text as they were typed.
Value parse(std::string text)
{
    // Tried unchanged first, so that a text which is already valid is never altered.
    if (const auto body = json::read(text))
        return *body;
    // JSON forbids raw line breaks within a string, so each pair becomes the escape \r, a
    // backslash and an r. That is two characters for two, and `at` needn't move on by hand: the
    // next search finds no match at the backslash and goes further.
    for (std::size_t at = 0; (at = text.find("\r\n", at)) != text.npos;)
        text.replace(at, 2, "\\r");
    // Text that still can't be read gives an empty Value, and the letter is laid out without its
    // body.
    return json::read(text).value_or(Value());
}

Ref<NineSlice> createFrame()
{
    return make<NineSlice>(LoadTexture::getTexture("k1", AssetsTagInXml::MAIL), Component::MAIL_TEXT_INPUT_RECT);
}

Ref<LayoutGroup> createBox()
{
    const auto box = make<LayoutGroup>();
    // Aligned right for the sake of the sender's row in addContent; the text itself is as wide as
    // the space.
    Layout layout = Layout::vertical(16, Align::Right);
    layout.padding = {kEdge, 10, kEdge, 10};
    box->setLayout(layout);
    box->setLayoutWidth(kBoxWidth);
    box->setBackground(createFrame());
    return box;
}

Ref<Container> createGift(const Value& gift)
{
    const auto tile = make<Container>();
    const auto icon = tile->addNew<Icon>();
    const int id = gift["id"].toInt();
    // From 99 up the id names an item with a record of its own. Below that it is a resource, whose
    // texture name may be null or empty; the icon then stays blank, but the count is still shown.
    if (id >= kFirstItem)
        icon->setSource(ItemManager::getItemIconPath(RItem::get(id).icon()));
    else if (const char* resource = CostData::getStr(id); resource && *resource)
        icon->setSource(LoadTexture::getTexture(resource));
    // Starts at -20 and is 140 wide, so the number is centred on x = 50 and may reach over both
    // sides of the icon.
    tile->add(DisplayUtil::createLabel("X" + Utils::numFormat(num::whole(gift["count"].toNumber())),
                                       {.x = -20, .y = 104, .align = Align::Center, .shrinks = true, .width = 140}));
    return tile;
}

} // namespace

// `letter` is declared before `body` and so is set first; keep that order if the parsing should
// ever read the member.
LetterMail::LetterMail(const Value& letter) : letter(letter), body(parse(letter["body"].toText())) {}

Ref<LayoutGroup> LetterMail::createHeading(const char* icon, const std::string& name)
{
    const auto heading = DisplayUtil::createHorizontalLayoutGroup(10, Align::Left);
    MapUIUtils::createImage(icon, heading, AssetsTagInXml::MAIL);
    heading->add(DisplayUtil::createLabel(name, {.size = type::MEDIUM, .color = ink::HEADING, .bold = true}));
    heading->setLayoutWidth(kBoxWidth);
    return heading;
}

void LetterMail::initialize()
{
    // The parts are built here and not in the constructor, because they call virtual methods that
    // a subclass must be ready to answer.
    LayoutGroup::initialize();
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding = {0, 10, 0, 10};
    setLayout(layout);
    setLayoutWidth(kWidth);
    addTitle();
    addContent();
    // An empty list still passes and gives a heading with an empty strip; SystemMail leaves out
    // its claim button in that case.
    if (body["tex_body"]["rewardItem"].isList())
        addRewards();
    addButtons();
    // Comes last, since addTitle and addContent must have made the labels it fills.
    showText();
}

void LetterMail::showText()
{
    subject_->setText(subject());
    text_->setText(text());
}

void LetterMail::addTitle()
{
    const auto heading = add(createHeading("c2", $("Title")));
    const double date = letter["date"].toNumber();
    heading->add(DisplayUtil::createLabel(Dates::day(date), {.color = ink::QUIET}));
    heading->add(DisplayUtil::createLabel(Dates::time(date), {.color = ink::QUIET}));
    subject_ = add(createBox())->add(DisplayUtil::createLabel("", {.color = ink::BRIGHT, .wordWrap = true, .width = kTextWidth}));
}

void LetterMail::addContent()
{
    add(createHeading("c3", $("Content")));
    const auto box = add(createBox());
    text_ = box->add(DisplayUtil::createLabel("", {.size = 24, .color = ink::BRIGHT, .wordWrap = true, .width = kTextWidth}));
    const auto end = box->add(DisplayUtil::createHorizontalLayoutGroup(20, Align::Right, VAlign::Bottom));
    const auto sender = end->add(DisplayUtil::createVerticalLayoutGroup(4, Align::Center));
    sender->addNew<Icon>()->setSource(HeroIcon::getRoleIconPath(portrait()));
    sender->add(DisplayUtil::createLabel(MailManager::senderOf(letter),
                                         {.color = ink::BRIGHT, .align = Align::Center, .wordWrap = true, .width = 240}));
    // The row already holds the sender, so whatever a subclass adds comes after him.
    addToText(*end);
}

void LetterMail::addRewards()
{
    add(createHeading("c4", $("Reward")));
    const auto strip = add(DisplayUtil::createHorizontalScrollContainer(94, Align::Center));
    strip->setScrollPolicy(ScrollPolicy::Auto, ScrollPolicy::Off);
    strip->resize(kBoxWidth, 150);
    strip->setBackground(createFrame());
    for (const Value& gift : body["tex_body"]["rewardItem"].items())
        strip->add(createGift(gift));
    addToRewards();
}

void LetterMail::addButtons()
{
    addNew<NineSlice>(LoadTexture::getTexture("ex-list-up", LoadTexture::THEMES), Component::LIST_EX_SCALE9_GRID)
        ->resize(kWidth, 2);
    const auto row = add(DisplayUtil::createHorizontalLayoutGroup(80));
    // Lets the callers pass an action without the event. The action is moved into the handler,
    // which outlives this method, while `row` is used only during the call.
    const auto addButton = [&](const char* label, int color, std::function<void()> act) {
        DisplayUtil::createBtn1($(label), row, {this, [act = std::move(act)](Event&) { act(); }},
                                {.type = color, .width = 130, .height = 54, .size = 20});
    };
    addButton("Delete", DisplayUtil::BUTTON_RED, [this] {
        // The message takes a list of uids, as the mail list deletes several at once; here it
        // holds just this one.
        SendMessage::sendDeleteMail(Value::list({letter["uid"]}));
        // Sent right away, without waiting for an answer to the deletion.
        dispatchWith("complete", {}, true);
    });
    // The game itself can't be answered, so its letters have no reply button.
    if (letter["fromRole"].text() != "System")
        addButton("Reply", DisplayUtil::BUTTON_BLUE,
                  [this] { SceneManager::getInstance().mailManager->openWriteMailWindow(letter["fromRole"].toText()); });
}

// The subject is a pattern filled in from the fields of the letter, while the text below takes its
// pattern and its values from `tex_body`.
std::string SystemMail::subject() const { return Utils::MsgFormat(letter["subject"].toText(), letter); }

std::string SystemMail::text() const { return Utils::MsgFormat(body["tex_body"]["key"].toText(), body["tex_body"]); }

void SystemMail::addToRewards()
{
    if (body["tex_body"]["rewardItem"].empty())
        return;
    const auto claim = [this](Event&) { SendMessage::sendGetMailReward(letter["uid"].toText()); };
    // Must exist before showClaimed runs, which changes this button.
    claim_ = DisplayUtil::createBtn1($("领取"), this, {this, claim});
    // Already claimed rewards show as such at once. Otherwise the button changes only when the
    // server confirms, not on the tap.
    if (letter["isRead"].toInt() == kCollected)
        showClaimed();
    else
        Conn::onReply(Protocol::S_MAIL_REWARD_SUCESS, this, &SystemMail::showClaimed);
}

void SystemMail::showClaimed()
{
    claim_->setEnabled(false);
    claim_->setLabel($("已领取"));
}

// The base is built first, so `body` is parsed by the time it is read here. A translation of
// either the text or the subject is enough to begin with the translated view.
PlayerMail::PlayerMail(const Value& letter)
    : LetterMail(letter), isTranslated_(body["s_key"].toFlag() || body["s_subject"].toFlag())
{
}

std::string PlayerMail::subject() const { return (isTranslated_ ? body["s_subject"] : letter["subject"]).toText(); }

std::string PlayerMail::text() const { return (isTranslated_ ? body["s_key"] : body["tex_body"]["key"]).toText(); }

void PlayerMail::addToText(LayoutGroup& row)
{
    // While the letter is being built the flag still means that there is a translation, as only
    // the button made below can flip it. Without one there is nothing to switch to.
    if (!isTranslated_)
        return;
    // Flips the flag and fills both labels again, so the title and the text change together.
    const auto change = [this](Event&) {
        isTranslated_ = !isTranslated_;
        showText();
    };
    DisplayUtil::createIconBtn("trans_btn", "", "common", &row, {this, change})->setMinTouchSize(80, 80);
}

} // namespace game
