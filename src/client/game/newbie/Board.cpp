/*
 * Lays out the girl, a stretched panel, a scrolling text and a button in unscaled units, which the
 * board's own scale turns into stage pixels. `refresh` fills in a record and unlocks the button; a
 * tap locks it again and sends an event, so one record gives one tap.
 */
#include "client/game/newbie/Board.h"

#include "client/App.h"
#include "client/gameData/RoleData.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/BaseTheme.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Scroller.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr Rect kMiddle{12, 9, 152, 65}; ///< of the background

} // namespace

void Board::made()
{
    Container::made();
    setScale(App::getScaleX());
    const auto background = addNew<NineSlice>(LoadTexture::getTexture("background", LoadTexture::GUIDE), kMiddle);
    // The panel leaves 10 free at the top, where the girl's picture begins, and is 237 - 10 = 227
    // high, so that it still ends at `HEIGHT`.
    background->setY(10);
    background->resize(WIDTH, HEIGHT - 10);
    const auto girl = MapUIUtils::createImage("girl", this, LoadTexture::GUIDE);
    girl->setScale(0.5); // drawn for screens with many pixels
    girl->setX(6);

    area_ = addNew<ScrollContainer>();
    area_->moveTo(166, 30);
    area_->resize(422, 127);
    area_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    text_ = area_->add(DisplayUtil::createLabel("", {.wordWrap = true, .width = 415}));
    text_->setFormat({.size = 20, .color = ink::BRIGHT, .lineSpacing = 7});

    button_ =
        DisplayUtil::createButton(155, 54, BaseTheme::ALTERNATE_NAME_DEFAULT_BUTTON, {this, [this](Event&) {
                                                                                          // Locked before the event goes out: a listener may
                                                                                          // call `refresh` at once, and its unlocking has to
                                                                                          // come last.
                                                                                          button_->setEnabled(false);
                                                                                          dispatchWith(GuideBtnClick, {}, true);
                                                                                      }});
    button_->setName("guideBtn");
    button_->moveTo(408, 169);
    add(button_);
}

void Board::refresh(int id)
{
    const RGuide record = RGuide::get(id);
    text_->setText(Utils::formatString(record.dialog(), RoleData::roleName));
    // The text before may have been scrolled down; the new one has to begin at its top.
    area_->setScrollPosition({});
    button_->setLabel(record.button());
    button_->setEnabled(true);
}

} // namespace game
