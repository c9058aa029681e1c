/*
 * Hosts a name form for an item that renames either the player or the base. The item and the form
 * can arrive in either order, and updateView() does nothing until both are there. When the form
 * reports success, the screen confirms it and goes back.
 */
#include "client/game/window/screens/RenameScreen.h"

#include "client/game/window/NameForm.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(RenameScreen, "renameScreen")

namespace {

constexpr double kLeft = 40, kWidth = 560;

} // namespace

RenameScreen::RenameScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void RenameScreen::setItem(const Value& item)
{
    item_ = item;
    // Before the assets are loaded the item is only stored, and assetsLoaded() applies it through
    // updateView().
    if (form_)
        updateView();
}

void RenameScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    add(DisplayUtil::createRoundRect(20, 20, 600, 76, 0.8));
    hint_ = add(DisplayUtil::createLabel("", {.x = kLeft, .y = 32, .wordWrap = true, .width = kWidth}));
    form_ = addNew<NameForm>(kWidth);
    form_->moveTo(kLeft, 124);
    form_->on(NameForm::RENAMED, this, &RenameScreen::renamed);
    updateView();
}

void RenameScreen::updateView()
{
    if (!form_ || item_.isNull())
        return;
    // The form gets the item first, because the hint then asks it which of the two is being
    // renamed.
    form_->setItem(item_["id"].toInt());
    hint_->setText(
        $(form_->renamesPlayer() ? "提示:玩家名称只能以字符，数字和下划线组成" : "提示:据点名称只能以字符，数字和下划线组成"));
}

void RenameScreen::renamed()
{
    Alerts::tell($(form_->renamesPlayer() ? "玩家姓名修改成功" : "据点名称修改成功"));
    onBackButton();
}

} // namespace game
