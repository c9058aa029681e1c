/*
 * Lets the player name a map place, pick one of three labels for it, and send it off as a
 * bookmark. The panel works on its own copy of the place: choose writes the icon into that copy at
 * once, while the name stays in the text field until confirm reads it. The label buttons, their
 * pictures and the icon numbers share one index, and selector_ is the frame that marks the current
 * pick.
 */
#include "client/game/map/UI/EditBookMarkUI.h"

#include "client/baseUI/TileBackground.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Map.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

constexpr int kHeight = 500;
constexpr int kLongestName = 30;
constexpr double kInputWidth = 480;
constexpr double kCaptionY = 232, kLabelsY = 274;
constexpr double kFrame = 5; ///< around the chosen label
constexpr double kButtonWidth = 195, kButtonHeight = 60, kButtonY = 400;

} // namespace

EditBookMarkUI::EditBookMarkUI(EditBookMarkVo place) : bookMarkVo_(std::move(place)) {}

// ICON_ENEMY has no case of its own: it and every unknown number end in the default, so there is
// always a picture name.
const char* EditBookMarkUI::pictureOf(std::uint32_t icon)
{
    switch (icon) {
    case EditBookMarkVo::ICON_FAVORITE: return "favorite";
    case EditBookMarkVo::ICON_FRIEND: return "friend";
    default: return "enemy";
    }
}

// The height handed in is ignored, as this panel has a fixed one.
void EditBookMarkUI::initBg(int) { BasePanel::initBg(kHeight); }
void EditBookMarkUI::initTitle(const std::string&) { BasePanel::initTitle($("Edit Markbook")); }

void EditBookMarkUI::initCustomUI()
{
    add(DisplayUtil::createLabel($("Coordinate: [X: {0}, Y: {1}]", bookMarkVo_.x, bookMarkVo_.y),
                                 {.y = 112, .align = Align::Center, .width = _bg->width()}));
    createInput();
    add(DisplayUtil::createLabel($("Choose Label"), {.y = kCaptionY, .align = Align::Center, .width = _bg->width()}));
    createLabels();
    // Must follow createLabels, because choose reads a label's position and moves selector_.
    choose(EditBookMarkVo::ICON_ENEMY);
    DisplayUtil::createBtn1(
        $("confirm"), this, {this, &EditBookMarkUI::confirm},
        {.x = (_bg->width() - kButtonWidth) / 2, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight});
}

void EditBookMarkUI::createInput()
{
    name_ = addNew<TextInput>();
    name_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    // The leading ^ turns the set into exclusions: everything may be typed except tab, line feed
    // and carriage return.
    name_->setRestrict("^\t\n\r");
    name_->setMaxChars(kLongestName);
    name_->setReturnKey(ReturnKey::Done);
    name_->setTextQuietly(bookMarkVo_.name);
    name_->resize(kInputWidth, 56);
    name_->moveTo((_bg->width() - kInputWidth) / 2, 156);
    name_->on("enter", this, [this](Event&) { name_->clearFocus(); });
}

// Spreads the labels evenly, with equal gaps between them and at both edges. With a panel 600 wide
// and pictures of 120, the gap is (600 - 360) / 4 = 60, and the labels start at 60, 240 and 420.
void EditBookMarkUI::createLabels()
{
    double x = 0;
    for (std::uint32_t icon = 0; icon < labels_.size(); ++icon) {
        const std::string picture = pictureOf(icon);
        // icon is captured by value, so each button keeps its own number after the loop has moved
        // on.
        labels_[icon] = MapUIUtils::createButtonBySkinLink(picture, picture, {this, [this, icon](Event&) { choose(icon); }}, this,
                                                           {}, LoadTexture::MAP);
        const double width = LoadTexture::getTexture(picture, LoadTexture::MAP)->width();
        const double gap =
            (_bg->width() - static_cast<double>(labels_.size()) * width) / (static_cast<double>(labels_.size()) + 1);
        x += gap;
        labels_[icon]->moveTo(x, kLabelsY);
        labels_[icon]->setName(picture);
        x += width;
    }
    const Texture* label = LoadTexture::getTexture(pictureOf(0), LoadTexture::MAP);
    selector_ = Utils::createScale9Image("list-selector", this, LoadTexture::THEMES, Component::LIST_SELECTOR_SCALE9_GRID);
    // The frame surrounds the chosen label and must not take the taps meant for it.
    selector_->setTouchable(false);
    // Sized once after the first picture, with 5 to spare on each side: 120 wide gives 130. Labels
    // of another size would not fit the frame.
    selector_->resize(label->width() + 2 * kFrame, label->height() + 2 * kFrame);
}

// icon indexes labels_, so it has to be 0, 1 or 2.
void EditBookMarkUI::choose(std::uint32_t icon)
{
    bookMarkVo_.icon = icon;
    selector_->moveTo(labels_[icon]->x() - kFrame, kLabelsY - kFrame);
}

void EditBookMarkUI::confirm()
{
    Conn::send(
        Protocol::C_GET_ADD_BOOK_MARK,
        {{"c", bookMarkVo_.c}, {"x", bookMarkVo_.x}, {"y", bookMarkVo_.y}, {"name", name_->text()}, {"icon", bookMarkVo_.icon}});
    // Closes right after sending, without waiting for an answer.
    PopUpManager::removePopUp(this, true);
}

} // namespace game
