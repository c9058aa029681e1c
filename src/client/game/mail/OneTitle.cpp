#include "client/game/mail/OneTitle.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void OneTitle::made()
{
    Container::made();
    MapUIUtils::createImage("redTitleBg", this);
    text_ = add(DisplayUtil::createLabel("", {.x = 10, .y = 10, .size = 22, .color = 0xFFFFFF, .bold = true}));
}

void OneTitle::update(const std::string& text) { text_->setText(text); }

} // namespace game
