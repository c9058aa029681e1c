#include "client/game/chat/ChatInput.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

constexpr double kWidth = 640, kStrip = 8, kInputWidth = 480, kInputHeight = 57, kEdge = 15;
constexpr int kMostCharacters = 256;

bool isBlank(const std::string& text) { return text::replaceAll(text::replaceAll(text, " ", ""), "\u3000", "").empty(); }

} // namespace

void ChatInput::made()
{
    Container::made();
    const auto back = MapUIUtils::createImage("bottomBg", this, AssetsTagInXml::CHAT);
    back->scaleToWidth(kWidth);
    back->scaleToHeight(HEIGHT);
    MapUIUtils::createImage("tiao1", this)->setTouchable(false);

    const double middle = kStrip + (HEIGHT - kStrip) / 2;
    input_ = addNew<TextInput>();
    input_->setName("say");
    input_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    input_->resize(kInputWidth, kInputHeight);
    input_->moveTo(kEdge, middle - kInputHeight / 2);
    input_->setMaxChars(kMostCharacters);
    input_->setRestrict("^\t\n\r");
    input_->setReturnKey(ReturnKey::Done);
    input_->on("enter", this, [this](Event&) {
        input_->clearFocus(); // as a phone's keyboard closes
        send();
    });
    input_->on("focusIn", this, [this](Event&) { keyboardUp_ = true; });
    input_->on("keyboardDown", this, [this](Event&) { keyboardUp_ = false; });

    const auto button =
        MapUIUtils::createButtonBySkinLink("sendBtn", "sendBtn-down", {this, &ChatInput::send}, this, {}, AssetsTagInXml::CHAT);
    button->setName("send");
    button->moveTo(kEdge + kInputWidth + (kWidth - kEdge - kInputWidth - button->width()) / 2, middle - button->height() / 2);
}

void ChatInput::send()
{
    if (!isBlank(input_->text()) && speak_(input_->text()))
        input_->setText("");
}

} // namespace game
