/*
 * Shows a list of choices with one radio each and hands the marked value on when the player
 * accepts. The base class does all the display work; the derived screens supply the entries, the
 * value marked at first and what accepting does. The two screens for founding get their present
 * value through applyProperties, which must run before assetsLoaded builds the list, and leave the
 * result in AllianceManager. The screen for an existing alliance sends its result to the server
 * instead.
 */
#include "client/game/alliance/manage/ChoiceScreens.h"

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/AcceptBar.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(ChangeJoinScreen, "changeAllianceJoin")
SCREEN(JoinSetScreen, "joinset")
SCREEN(LanguageScreen, "language")

namespace {

constexpr double kRowHeight = 90, kMarkWidth = 60;

} // namespace

ChoiceScreen::ChoiceScreen(const std::string& title) : BaseScreen(AssetsTagInXml::NUL) { setTitle(title); }

void ChoiceScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createList();
    const auto bar = addNew<AcceptBar>(ButtonListener{this, &ChoiceScreen::accept});
    bar->setY(h() - AcceptBar::HEIGHT);
}

void ChoiceScreen::createList()
{
    // The entries are fetched once and kept. An entry's position is the shared key to choices_, to
    // the radios and to the rows, so their order must stay the same.
    choices_ = choices();
    marks_ = make<ToggleGroup>();
    Value rows = Value::list();
    for (int i = 0; i < static_cast<int>(choices_.size()); ++i) {
        const auto mark = make<Radio>();
        mark->addStyleName(Component::CUSTOM_RAIDO);
        mark->setAlignment(Align::Left);
        mark->resize(kMarkWidth, kRowHeight);
        marks_->add(mark);
        // The group works with positions, not values: if the current value belongs to the third
        // choice, index 2 is marked. The radio has to be in the group before it can be selected.
        if (choices_[i].value == current())
            marks_->setSelectedIndex(i);
        rows.push(Value::object({{"label", choices_[i].label}, {"index", i}}));
    }

    const auto list = addNew<List>();
    list->resize(640, h() - AcceptBar::HEIGHT);
    list->setRowHeight(kRowHeight);
    // The radios exist before the rows and are looked up by index, so a mark doesn't depend on
    // which row widget shows it.
    list->setRowAccessory([this](const Value& row) { return marks_->buttons()[row["index"].toInt()]; });
    // The list's selection serves only as a tap: it is passed to the radios and then cleared, so
    // that the same row can be tapped again. The test keeps the cleared index of -1 from reaching
    // the radios. The list is captured as a plain pointer, since a Ref inside its own handler
    // would keep it alive.
    list->on("change", this, [this, list = list.get()](Event&) {
        if (list->selectedIndex() >= 0)
            marks_->setSelectedIndex(list->selectedIndex());
        list->setSelectedIndex(-1);
    });
    list->setDataProvider(std::move(rows));
}

void ChoiceScreen::accept()
{
    // With nothing marked, the index is negative and the screen goes back without applying
    // anything.
    if (const int chosen = marks_->selectedIndex(); chosen >= 0)
        apply(choices_[chosen].value);
    onBackButton();
}

// ---------------------------------------------------------------- how to join

namespace {

AllianceManager& alliance() { return *SceneManager::getInstance().allianceManager; }

// Shared by both join screens, so that they offer the same ways in the same order.
std::vector<ChoiceScreen::Choice> waysToJoin()
{
    return {{$("直接加入"), UIType::ALLIANCE_JOIN_DIRECTLY}, {$("申请加入"), UIType::ALLIANCE_JOIN_APPLY}};
}

} // namespace

ChangeJoinScreen::ChangeJoinScreen() : ChoiceScreen($("加入设置")) {}
JoinSetScreen::JoinSetScreen() : ChoiceScreen($("加入设置")) {}

std::vector<ChoiceScreen::Choice> ChangeJoinScreen::choices() const { return waysToJoin(); }
std::vector<ChoiceScreen::Choice> JoinSetScreen::choices() const { return waysToJoin(); }

// Any value other than the direct one, including a missing one, is shown as joining by
// application.
int ChangeJoinScreen::current() const
{
    return alliance().allianceInfo["lSet"].toInt() == UIType::ALLIANCE_JOIN_DIRECTLY ? UIType::ALLIANCE_JOIN_DIRECTLY
                                                                                     : UIType::ALLIANCE_JOIN_APPLY;
}

void ChangeJoinScreen::apply(int value) { SendMessage::sendChangeAllianceJoin(value); }

void JoinSetScreen::applyProperties(const Value& properties) { joinSet = properties["joinSet"].toInt(); }
// Nothing is sent here; the value waits in the manager for the founding form.
void JoinSetScreen::apply(int value) { alliance().allianceJoinSet = value; }

// ---------------------------------------------------------------- language

LanguageScreen::LanguageScreen() : ChoiceScreen($("Primary Language")) {}
void LanguageScreen::applyProperties(const Value& properties) { languageId = properties["languageId"].toInt(); }
void LanguageScreen::apply(int value) { alliance().languageId = value; }

std::vector<ChoiceScreen::Choice> LanguageScreen::choices() const
{
    // The record's id is the value that is handed on, not its position, so the two needn't agree.
    std::vector<Choice> all;
    for (int i = 0, languages = RLanguage::recordsLength(); i < languages; ++i) {
        const RLanguage& language = RLanguage::getAt(i);
        all.push_back({language.languageName(), language.id()});
    }
    return all;
}

} // namespace game
