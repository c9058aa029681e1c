/*
 * Lays out an account screen from top to bottom. bottom_ is the height at which the next part
 * goes: addHead() sets it, addInput() moves it on, and addSubmit() reads it. A screen therefore
 * calls them in that order.
 */
#include "client/game/login/AccountForm.h"

#include <algorithm>

#include "client/App.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kEdge = 50;
constexpr double kWidth = App::NO_SCALE_WIDTH - 2 * kEdge;
constexpr int kMostCharacters = 50;

} // namespace

// The picture at the top comes from the atlas of the More menu.
AccountForm::AccountForm() : BaseScreen(AssetsTagInXml::MORE) {}
void AccountForm::addHead(const std::string& line)
{
    const auto picture = MapUIUtils::createImage("accountBinding_A", nullptr, AtlasNames::MORE);
    add(picture)->moveTo((App::NO_SCALE_WIDTH - picture->width()) / 2, 14);
    add(DisplayUtil::createRoundRect(0, 126, App::NO_SCALE_WIDTH, 44, 0.6));
    add(DisplayUtil::createLabel($(line), {.y = 136, .align = Align::Center, .width = App::NO_SCALE_WIDTH}));
    // Sets a fixed start instead of adding to bottom_, so inputs added before the head would be
    // overlapped by later ones.
    bottom_ = 180;
}

TextInput* AccountForm::addInput(const std::string& label, const std::string& prompt, Kind kind, ReturnKey key)
{
    add(DisplayUtil::createLabel($(label), {.x = kEdge, .y = bottom_}));
    const auto input = make<TextInput>();
    input->addStyleName(Component::CUSTOM_MAIL_INPUT);
    input->setPrompt($(prompt));
    input->setMaxChars(kMostCharacters);
    if (kind == Kind::Email)
        input->setRestrict("a-zA-Z0-9@._-");
    else
        input->setMasked(true);
    input->setReturnKey(key);
    input->resize(kWidth, 56);
    input->moveTo(kEdge, bottom_ + 26);
    input->on("enter", this, &AccountForm::nextInput);
    add(input);
    inputs_.push_back(input);
    // The box starts 26 below its label and is 56 high, which leaves 12 before the next label. The
    // first label is at 180, its box reaches from 206 to 262, and the next label is at 274.
    bottom_ += 94;
    return input;
}

// Inputs follow one another in the order in which they were added. After the last one the search
// arrives at the end, and giving up the focus ends the typing.
void AccountForm::nextInput(Event& event)
{
    const auto next = std::find(inputs_.begin(), inputs_.end(), event.currentTarget) + 1;
    if (next < inputs_.end())
        (*next)->setFocus();
    else
        inputs_.back()->clearFocus();
}

Ref<Button> AccountForm::addSubmit(const std::string& label, const ButtonListener& listener)
{
    const auto button =
        DisplayUtil::createBtn1($(label), nullptr, listener, {.x = (App::NO_SCALE_WIDTH - 195) / 2, .y = bottom_ + 14});
    return add(button);
}

} // namespace game
