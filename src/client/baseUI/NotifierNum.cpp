/*
 * Builds a small badge, a centred count over a background picture, that ignores touches and stays
 * hidden until it is given a number above 0.
 */
#include "client/baseUI/NotifierNum.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/Label.h"
#include "runtime/display/Image.h"

namespace game {

void NotifierNum::made()
{
    Container::made();
    setTouchable(false);
    const auto back = addNew<Image>(LoadTexture::getTexture("notifierNumBg"));
    label_ = add(
        DisplayUtil::createLabel("0", {.y = 3, .color = 0xFF0000, .bold = true, .align = Align::Center, .width = back->width()}));
    setVisible(false);
}

void NotifierNum::setNum(int num)
{
    num_ = num;
    setVisible(num > 0);
    // 99 is still written out and 100 becomes dots, while num() keeps the real value.
    label_->setText(num > 99 ? "···" : std::to_string(num));
}

} // namespace game
