/*
 * Builds the form that founds an alliance: name, tag, symbol, language and way of joining, with a
 * submit button below. The choices live in the alliance manager, not here, so a form that is built
 * anew starts from what was entered before. A text is checked when its field loses focus, first
 * locally and then by the server, and the verdict ends in isNameOk or isTagOk. The submit button
 * is enabled only while both are true. submit_ must exist before the first check, since a failed
 * one updates it at once.
 */
#include "client/game/alliance/join/CreateSprite.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"
#include "rules/Names.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Scroller.h"
#include "runtime/controls/TextInput.h"

namespace game {

// A declaration is enough here, as these classes serve only as template arguments of screen<>.
class JoinSetScreen;
class LanguageScreen;
class NoAllianceScreen;
class SymbolScreen;

namespace {

constexpr double kWidth = 640, kSide = 20, kBarHeight = 104, kTop = 62; ///< of a section's content, below its title
constexpr double kFlag = 100, kFieldWidth = 530, kFieldHeight = 60;
// The value and its Browse button share a line with three gaps of 20: 640 - 60 - 180 leaves 400
// for the value, and Browse starts at 440.
constexpr double kBrowseWidth = 180, kValueWidth = kWidth - 3 * kSide - kBrowseWidth;

// Makes a listener that opens a screen of choices, with NoAllianceScreen passed along and the
// current value under `property`. The class is captured by reference and the property as a bare
// pointer, so both must outlive the button; the callers pass string literals. The value is fixed
// when the listener is made, not when the button is pressed.
ButtonListener opener(Object* owner, const ScreenClass& cls, const char* property, int value)
{
    return {owner, [&cls, property, value](Event&) {
                SceneManager::getInstance().navManager->showServingScreen(cls, screen<NoAllianceScreen>(),
                                                                          Value::object({{property, value}}));
            }};
}

Ref<Label> note(const char* key, double y)
{
    return DisplayUtil::createLabel(
        $(key), {.x = kSide, .y = y, .size = type::SMALL, .color = ink::QUIET, .wordWrap = true, .width = kWidth - 2 * kSide});
}

} // namespace

CreateSprite::CreateSprite(double height) : height_(height), alliances_(*SceneManager::getInstance().allianceManager) {}

void CreateSprite::initialize()
{
    LayoutGroup::initialize();
    column_ = addNew<ScrollContainer>();
    column_->setLayout(Layout::vertical(14));
    column_->setPadding({0, 0, 0, 20});
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    // The column ends where the submit bar begins, so the sections scroll above the bar and aren't
    // hidden behind it.
    column_->resize(kWidth, height_ - kBarHeight);
    name_ = createField("Alliance Name", ALLIANCE_NAME, ALLIANCE_NAME_MAX_LENGTH, ReturnKey::Next,
                        "20个字符以内,只能包含数字,字母和空格,最少3个字母");
    tag_ = createField("Alliance Tag", ALLIANCE_TAG, ALLIANCE_TAG_MAX_LENGTH, ReturnKey::Done,
                       "3个字符以内,只能包含数字,字母,最少3个字母");
    name_.input->on("enter", this, [this](Event&) { tag_.input->setFocus(); });
    // Giving up the focus is what keeps and checks the tag, through the focusOut listener that
    // createField sets.
    tag_.input->on("enter", this, [this](Event&) { tag_.input->clearFocus(); });
    createFlag();
    createLanguage();
    createJoinSet();
    createSubmit();

    Conn::onReply(Protocol::S_ALLIANCE_NAME, this, &CreateSprite::takeName);
    Conn::onReply(Protocol::S_ALLIANCE_TAG, this, &CreateSprite::takeTag);
    // create disables the button when it sends. An error message restores it from the two flags,
    // so the player can try again without editing the texts.
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, &CreateSprite::updateSumbitBtnState);
    name_.input->setText(alliances_.allianceName);
    tag_.input->setText(alliances_.allianceTag);
    // Kept texts are checked again, because the flags belong to this form and not to the manager.
    // Empty ones are left alone, so a fresh form shows no mark before the player has typed.
    if (!alliances_.allianceName.empty())
        check(name_);
    if (!alliances_.allianceTag.empty())
        check(tag_);
}

Ref<Container> CreateSprite::addSection(const char* title)
{
    const auto section = column_->addNew<Container>();
    section->addNew<TitleBar>($(title));
    return section;
}

CreateSprite::Field CreateSprite::createField(const char* title, const char* name, int maxLength, ReturnKey key, const char* hint)
{
    const auto section = addSection(title);
    const auto input = section->addNew<TextInput>();
    input->setName(name);
    input->setPrompt($(title));
    input->setMaxChars(maxLength);
    input->setReturnKey(key);
    input->moveTo(kSide, kTop);
    input->resize(kFieldWidth, kFieldHeight);
    input->on("focusOut", this, &CreateSprite::focusOutHandler);

    const auto clear = DisplayUtil::createIconBtn("alliance/a2", "", LoadTexture::COMMON, section,
                                                  {this, [input](Event&) { input->setText(""); }});
    clear->setName(std::string(name) + "_clear");
    clear->moveTo(kSide + kFieldWidth - 52, kTop + 8);
    const auto mark = MapUIUtils::createImage("yes", section);
    // The mark stays hidden until setTextValidity has a verdict to show, and only then gets its
    // final picture.
    mark->setVisible(false);
    mark->moveTo(kSide + kFieldWidth + 14, kTop + 8);
    section->add(note(hint, kTop + kFieldHeight + 8));
    return {input, mark};
}

void CreateSprite::createFlag()
{
    const auto section = addSection("Choose Symbol");
    const auto frame =
        Utils::createScale9Image("list-selector", section, LoadTexture::THEMES, Component::LIST_SELECTOR_SCALE9_GRID);
    frame->moveTo(kSide, kTop);
    // The frame is 16 larger than the flag, which sits 8 inside it on each side. The Browse button
    // is centred against the frame: 62 + (116 - 60) / 2 = 90.
    frame->resize(kFlag + 16, kFlag + 16);
    const auto flag = section->addNew<ImageLoader>();
    flag->setSource(AllianceManager::getAllianceIconPath(alliances_.symbolId));
    flag->resize(kFlag, kFlag);
    flag->moveTo(kSide + 8, kTop + 8);
    const auto browse =
        DisplayUtil::createBtn1($("Browse"), section, opener(this, screen<SymbolScreen>(), "symbolId", alliances_.symbolId),
                                {.x = kWidth - kSide - kBrowseWidth, .y = kTop + (kFlag + 16 - 60) / 2, .width = kBrowseWidth});
    browse->setName("browseSymbol");
}

void CreateSprite::createLanguage()
{
    const auto section = addSection("Choose language");
    addChoice(*section, RLanguage::get(alliances_.languageId).languageName(),
              opener(this, screen<LanguageScreen>(), "languageId", alliances_.languageId));
    section->add(note("The Primary Language option is only a display for others to know what language is mostly spoken by this "
                      "alliance.",
                      kTop + 70));
}

void CreateSprite::createJoinSet()
{
    // Any setting other than ALLIANCE_JOIN_DIRECTLY is shown as joining by application.
    const bool open = alliances_.allianceJoinSet == UIType::ALLIANCE_JOIN_DIRECTLY;
    addChoice(*addSection("加入方式"), $(open ? "直接加入" : "申请加入"),
              opener(this, screen<JoinSetScreen>(), "joinSet", alliances_.allianceJoinSet));
}

// The value is itself a button with the same listener as Browse, so pressing either opens the
// choice.
void CreateSprite::addChoice(Container& section, const std::string& value, const ButtonListener& open)
{
    const auto shown = DisplayUtil::createBtn1(value, &section, open, {.x = kSide, .y = kTop, .width = kValueWidth});
    shown->setSkin(
        make<NineSlice>(LoadTexture::getTexture("big_tabbar_downskin", LoadTexture::THEMES), Component::BIG_TAB_ABR_SCALE9_GRID));
    DisplayUtil::createBtn1($("Browse"), &section, open, {.x = kWidth - kSide - kBrowseWidth, .y = kTop, .width = kBrowseWidth});
}

void CreateSprite::createSubmit()
{
    const double y = height_ - kBarHeight;
    // The bar is added to the form and not to column_, so it stays in place while the sections
    // scroll.
    add(DisplayUtil::createRoundRect(0, y, kWidth, kBarHeight, 0.8));
    submit_ = DisplayUtil::createBtn1(
        $("Create Alliance"), this, {this, &CreateSprite::create},
        {.type = DisplayUtil::BUTTON_GREEN, .x = (kWidth - 280) / 2, .y = y + (kBarHeight - 60) / 2, .width = 280});
    submit_->setEnabled(false);
}

/// A text that was left is kept.
void CreateSprite::focusOutHandler(Event& event)
{
    // Both fields share this handler, and the event's target tells which one was left. The text is
    // stored even if the check then rejects it, so the player finds it again and can correct it.
    const bool isName = event.target == name_.input.get();
    const Field& field = isName ? name_ : tag_;
    (isName ? alliances_.allianceName : alliances_.allianceTag) = field.input->text();
    check(field);
}

void CreateSprite::check(const Field& field)
{
    // The field is recognised by its address, here and in setTextValidity. Callers must pass name_
    // or tag_ itself; a copy of name_ would be taken for the tag.
    const bool isName = &field == &name_;
    const std::string text = field.input->text();
    // A text that breaks the local rules is marked at once and costs no request. Otherwise the
    // verdict comes later, through takeName or takeTag.
    if (!rules::hasSingleBlanks(text) || !Utils::checkStrValidity(text, !isName))
        return setTextValidity(field, false);
    isName ? SendMessage::sendAllianceName(text) : SendMessage::sendAllianceTag(text);
}

// Only an "n" of 1 accepts the text; any other value marks it as refused.
void CreateSprite::takeName(const Value& data) { setTextValidity(name_, data["n"].toInt() == 1); }
void CreateSprite::takeTag(const Value& data) { setTextValidity(tag_, data["n"].toInt() == 1); }

void CreateSprite::setTextValidity(const Field& field, bool ok)
{
    (&field == &name_ ? isNameOk : isTagOk) = ok;
    field.mark->setTexture(LoadTexture::getTexture(ok ? "yes" : "no"));
    field.mark->setVisible(true);
    updateSumbitBtnState();
}

void CreateSprite::updateSumbitBtnState() { submit_->setEnabled(isNameOk && isTagOk); }

void CreateSprite::create()
{
    submit_->setEnabled(false); // until the server has answered
    // The two texts are read from the fields, while the symbol, language and way of joining come
    // from the manager.
    SendMessage::sendCreateAlliance(name_.input->text(), tag_.input->text(), alliances_.symbolId, alliances_.languageId,
                                    alliances_.allianceJoinSet);
}

} // namespace game
