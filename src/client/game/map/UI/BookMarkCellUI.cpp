/*
 * Draws one bookmark as a row of a list and turns its buttons into actions on that bookmark. The
 * constructor copies the server's row into bookMarkVo, made() builds the controls, and
 * updateViewByVo() fills them from bookMarkVo. Whoever changes bookMarkVo later has to call
 * updateViewByVo() again, and not before made(), since the icon and texts don't exist until then.
 */
#include "client/game/map/UI/BookMarkCellUI.h"

#include "client/Manager/ShareManager.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/map/UI/EditBookMarkUI.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Map.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 140;
// The icon spans x 14 to 78, so text at 84 starts 6 pixels after it and ends at 564.
constexpr double kIconSize = 64, kTextX = 84, kTextWidth = 480, kLineHeight = 34; // with the tails of g and p
constexpr double kButtonWidth = 110, kButtonHeight = 54, kButtonY = 78;
constexpr double kShareScale = 0.8;

} // namespace

BookMarkCellUI::BookMarkCellUI(const Value& row)
    : bookMarkVo{row["k"].toUint(), row["x"].toUint(), row["y"].toUint(), row["name"].toText(), row["icon"].toUint()}
{
}

void BookMarkCellUI::made()
{
    Control::made();
    resize(kWidth, kHeight);
    icon_ = addNew<Image>();
    icon_->moveTo(14, 6);
    const auto line = [this](double y, const TextFormat& format) {
        const auto field = addNew<TextField>(kTextWidth, kLineHeight, std::string(), format);
        field->moveTo(kTextX, y);
        field->setWordWrap(false);
        // Without wrapping, a long name would run on to the right under the share button; the clip
        // cuts it at 480 pixels.
        field->setClipRect(Rect{0, 0, kTextWidth, kLineHeight});
        return field;
    };
    name_ = line(9, {.size = 22, .bold = true});
    place_ = line(42, {.size = 20, .color = 0xC8AD90});
    createButtons();
    updateViewByVo();
}

void BookMarkCellUI::createButtons()
{
    const auto share = DisplayUtil::createIconBtn("shareBtn", "", LoadTexture::COMMON, this, {this, &BookMarkCellUI::share});
    share->setName("share");
    share->setScale(kShareScale);
    share->moveTo(kWidth - 10 - LoadTexture::getTexture("shareBtn")->width() * kShareScale, 8);

    // Four equal gaps around three buttons: (640 - 330) / 4 = 77.5, which puts them at x 77.5, 265
    // and 452.5.
    const double gap = (kWidth - 3 * kButtonWidth) / 4;
    double x = gap;
    const auto button = [&](const char* label, void (BookMarkCellUI::*action)(), int color) {
        DisplayUtil::createBtn1(
            $(label), this, {this, action},
            {.type = color, .x = x, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight, .size = 20});
        x += kButtonWidth + gap;
    };
    button("delete", &BookMarkCellUI::remove, DisplayUtil::BUTTON_RED);
    button("edit", &BookMarkCellUI::edit, DisplayUtil::BUTTON_BLUE);
    button("goto", &BookMarkCellUI::go, DisplayUtil::BUTTON_BLUE);
}

void BookMarkCellUI::updateViewByVo()
{
    icon_->setTexture(LoadTexture::getTexture(EditBookMarkUI::pictureOf(bookMarkVo.icon), LoadTexture::MAP));
    icon_->scaleToWidth(kIconSize);
    icon_->scaleToHeight(kIconSize);
    name_->setText(bookMarkVo.name);
    place_->setText($("Coordinate: [X: {0}, Y: {1}]", bookMarkVo.x, bookMarkVo.y));
}

void BookMarkCellUI::share() { ShareManager::getInstance().sharePosition(bookMarkVo.c, bookMarkVo.x, bookMarkVo.y); }

void BookMarkCellUI::remove()
{
    // Only sends the request. The row stays as it is until its list gets new data.
    Conn::send(Protocol::C_GET_DEL_BOOK_MARK, {{"k", bookMarkVo.c}, {"x", bookMarkVo.x}, {"y", bookMarkVo.y}});
}

void BookMarkCellUI::edit() { MapUIManager::getInstance().showEditBookMarkByBookMarkVo(bookMarkVo); }

void BookMarkCellUI::go()
{
    // The map moves first, then all screens close so that the player sees the place.
    Game::worldView()->moveToPosition(static_cast<int>(bookMarkVo.x), static_cast<int>(bookMarkVo.y));
    Game::instance->navigator->removeAllScreens();
}

} // namespace game
