#include "client/baseUI/NotifierNum.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/Utils.h"
#include "runtime/controls/Label.h"
#include "runtime/display/Image.h"

namespace game {

NotifierNum::NotifierNum() = default;
void NotifierNum::made()
{
    Container::made();
    setTouchable(false);
    const auto back = addNew<Image>(LoadTexture::getTexture("notifierNumBg"));
    label_ = add(Utils::createLabel(back->width(), 30, 20, 0xFF0000, Align::Center));
    label_->setText("0");
}

void NotifierNum::setNum(int num)
{
    num_ = num;
    label_->setText(num > 99 ? "···" : std::to_string(num));
}

} // namespace game
