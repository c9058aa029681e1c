/*
 * Shows what the account is bound to and offers binding, unbinding, switching accounts and
 * starting a new game. The state lives in `App::accountData`, and `refresh` redraws the rows from
 * it. `assetsLoaded` builds the controls and asks for the bindings first if they aren't known yet.
 * The Facebook steps run as static functions on a weak reference, each handing over to the next
 * from a callback, so they can finish after the screen has closed.
 */
#include "client/game/login/BindingScreen.h"

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Loading.h"
#include "client/core/SceneManager.h"
#include "client/game/login/AccountAlerts.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AccountManager.h"
#include "client/game/login/SwitchAccountPanel.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// Declared only, as these screens are named here just as arguments to `screen<>`.
class BindingHalvrekScreen;
class CreateNewGameScreen;

SCREEN(BindingScreen, "bindingScreen")

namespace {

constexpr double kEdge = 50;

// An absent value and an empty one both count as not bound. `assetsLoaded` does tell them apart.
bool isBound(const std::optional<std::string>& value) { return value && !value->empty(); }

bool isAnyBound() { return isBound(App::accountData->bindingEmail) || isBound(App::accountData->bindingFacebook); }

Ref<Image> skin(const char* name) { return MapUIUtils::createImage(name, nullptr, AtlasNames::MORE_BINDING); }

} // namespace

BindingScreen::BindingScreen() : BaseScreen(AssetsTagInXml::MORE_BINDING) { setTitle($("Binding")); }

// The switch and new game buttons start out untouchable and wait for `refresh`, as their warning
// depends on the bindings.
void BindingScreen::assetsLoaded()
{
    add(DisplayUtil::createRoundRect(0, 20, App::NO_SCALE_WIDTH, 44, 0.6));
    add(DisplayUtil::createLabel($("绑定游戏后，可以在其他设备上登录"),
                                 {.y = 30, .align = Align::Center, .width = App::NO_SCALE_WIDTH}));
    email_ = addRow(90, "邮箱：", "绑定邮箱", "rIcon", &BindingScreen::emailPressed);
    facebook_ = addRow(270, "Facebook：", "绑定Facebook", "facebookIcon2", &BindingScreen::facebookPressed);
    switchBtn_ = addButton(kEdge, "切换账号", &BindingScreen::switchPressed);
    newGameBtn_ = addButton(330, "开始新游戏", &BindingScreen::newGamePressed);

    const AccountData& account = *App::accountData;
    // Tests whether a value is present, not whether it is filled: an empty string is already an
    // answer, and only when both are absent is the check sent.
    if (account.bindingEmail || account.bindingFacebook)
        return refresh();
    Loading::show();
    AccountManager::getInstance().bindingCheck([self = Weak<BindingScreen>(this)] {
        // Hidden before the screen is looked up, so that the loading sign goes away even if the
        // screen has closed.
        Loading::hide();
        if (const Ref<BindingScreen> screen = self.get())
            screen->refresh();
    });
}

// Lays out a label with its value to the right and a button 40 below, so the row at y 90 has its
// button at 130. `pressed` is the method that the button calls.
BindingScreen::Row BindingScreen::addRow(double y, const char* label, const char* bind, const char* icon,
                                         void (BindingScreen::*pressed)())
{
    const auto name = add(DisplayUtil::createLabel($(label), {.x = kEdge, .y = y, .size = 22}));
    // The value follows the label's measured width. A label 80 wide puts it at 50 + 80 + 12 = 142,
    // and its own width then stops `kEdge` short of the right side.
    const double valueX = kEdge + name->width() + 12;
    Row row;
    row.value = add(DisplayUtil::createLabel(
        $("未绑定"), {.x = valueX, .y = y, .size = 22, .color = 0xFFFFFF, .width = App::NO_SCALE_WIDTH - kEdge - valueX}));
    row.button = add(DisplayUtil::createIconBtn("binding_A", "binding_C", AtlasNames::MORE_BINDING, nullptr, {this, pressed}));
    row.button->setLabel($(bind));
    row.button->setIcon(skin(icon));
    row.button->setGap(16);
    row.button->moveTo(kEdge, y + 40);
    return row;
}

// Both buttons share one line: the first spans 50 to 310, and the second starts at 330.
Ref<Button> BindingScreen::addButton(double x, const char* label, void (BindingScreen::*pressed)())
{
    const auto button =
        add(DisplayUtil::createBtn1($(label), nullptr, {this, pressed}, {.x = x, .y = 470, .width = 260, .height = 70}));
    button->setTouchable(false);
    return button;
}

// Also the way back from an interrupted Facebook step, since it makes that button touchable again.
void BindingScreen::refresh()
{
    // The controls are made in `assetsLoaded`, so an earlier call has nothing to update.
    if (!isLoaded())
        return;
    Loading::hide();
    email_.button->setEnabled(false);
    for (const auto& button : {facebook_.button, switchBtn_, newGameBtn_})
        button->setTouchable(true);
    // An absent binding is shown like an empty one, as not bound.
    showRow(email_, App::accountData->bindingEmail.value_or(""));
    showRow(facebook_, App::accountData->bindingFacebook.value_or(""));
}

// `bound` is the address or id to show. When it is empty the row offers to bind, else to unbind.
void BindingScreen::showRow(const Row& row, const std::string& bound)
{
    row.button->setSkin(skin(bound.empty() ? "binding_A" : "binding_B"));
    row.button->setLabel($(bound.empty() ? "绑定" : "解除绑定"));
    row.value->setText(bound.empty() ? $("未绑定") : bound);
}

void BindingScreen::emailPressed() { _sceneManager.navManager->showScreen(screen<BindingHalvrekScreen>()); }

// ---------------------------------------------------------------- Facebook

// The answers may come when this screen has closed: what they change and say holds all the same.

void BindingScreen::facebookPressed()
{
    // Stays off while the question or request is open. Each path out, including a refusal, has to
    // turn it on again.
    facebook_.button->setTouchable(false);
    // The callbacks hold the screen weakly, so a pending answer doesn't keep it alive.
    const Weak<BindingScreen> self(this);
    if (isBound(App::accountData->bindingFacebook)) {
        Alerts::ask(
            $("您确定要将次游戏进度与该帐号解绑吗？"), [self] { unbindFacebook(self); }, [self] { refreshIfOpen(self); });
        return;
    }
    AccountManager::getInstance().getFacebookName([self](const std::string& id) {
        // Without an id there is nothing to bind, so the row just goes back to its usual state.
        if (id.empty())
            refreshIfOpen(self);
        else
            bindFacebook(self, id);
    });
}

void BindingScreen::refreshIfOpen(const Weak<BindingScreen>& self)
{
    if (const Ref<BindingScreen> screen = self.get())
        screen->refresh();
}

void BindingScreen::unbindFacebook(const Weak<BindingScreen>& self)
{
    AccountManager::getInstance().unbind(AccountData::BINDING_TYPE_2, [self](const std::string& status) {
        // Refreshes whatever the status, which frees the button after a failure as well.
        refreshIfOpen(self);
        AccountAlerts::unbinding(status);
    });
}

void BindingScreen::bindFacebook(const Weak<BindingScreen>& self, const std::string& id)
{
    AccountManager::getInstance().binding("", "", id, [self, id](const std::string& status) {
        // On failure no refresh follows, so the button is freed here.
        if (const Ref<BindingScreen> screen = self.get())
            screen->facebook_.button->setTouchable(true);
        if (status == AccountAlerts::SUCCESS) {
            // Stored before the refresh, which reads it to show the new binding.
            App::accountData->bindingFacebook = id;
            refreshIfOpen(self);
        }
        AccountAlerts::binding(status);
    });
}

// ---------------------------------------------------------------- other games

void BindingScreen::switchPressed()
{
    unlessLost("切换游戏账号会丢失当前未绑定的游戏进度，您确定切换账号吗？",
               [] { PopUpManager::addPopUp(make<SwitchAccountPanel>()); });
}

void BindingScreen::newGamePressed()
{
    unlessLost("开始新游戏会丢失当前未绑定的游戏进度，您确定开始新游戏吗？",
               [] { SceneManager::getInstance().navManager->showScreen(screen<CreateNewGameScreen>()); });
}

// Bindings that are absent or empty lead to the warning. `go` is then handed to the question and
// runs only from there.
void BindingScreen::unlessLost(const char* warning, std::function<void()> go)
{
    if (isAnyBound())
        go();
    else
        Alerts::ask($(warning), std::move(go));
}

} // namespace game
