/*
 * Builds the frame, close button and title of a pop-up when it is initialized, then calls initUI,
 * so that a subclass finds all of them in place. The atlases it asks for are tied to its life: the
 * loader is held until onDispose, which releases them.
 */
#include "client/baseUI/BasePop.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/textures/LoadAssets.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

BasePop::BasePop(int contentHeight) : contentH(contentHeight) { setScale(App::getScaleX()); }

void BasePop::initialize()
{
    LayoutGroup::initialize();
    _bg = addNew<TileBackground>(contentH + 160, TileBackground::TYPE_2);
    _closeBtn = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", {.x = 473, .y = 28}));
    _closeBtn->setName("close");
    _closeBtn->onTriggered(this, &BasePop::onClick);
    titleLabel = add(DisplayUtil::createLabel("", {.x = 73,
                                                   .y = 43,
                                                   .size = 24,
                                                   .color = 0x2A1706,
                                                   .bold = true,
                                                   .align = Align::Center,
                                                   .shrinks = true,
                                                   .width = _bg->width() - 2 * 73}));
    initUI();
    // Set last, so code that runs from within initUI still sees false.
    isInited = true;
}

void BasePop::onClick(Event& event)
{
    // The target is compared because other buttons may share this handler. An override that
    // doesn't pass the event on here leaves the close button without effect.
    if (event.target == _closeBtn.get())
        closePop();
}

void BasePop::closePop() { PopUpManager::removePopUp(this, true); }

void BasePop::setTitle(std::string title)
{
    // Without a label yet, the title is dropped, not kept for later.
    if (titleLabel)
        titleLabel->setText(std::move(title));
}

Ref<Button> BasePop::addButton(const char* key, double x, int color, const ButtonListener& listener, int rise)
{
    // With a content height of 300 the content ends at 400, so a rise of 60 puts the button's top
    // at 340.
    const auto button = DisplayUtil::createBtn1($(key), this, listener, {.type = color, .x = x, .y = contentBottom() - rise});
    return button;
}

void BasePop::loadAssets(const std::string& group, std::function<void()> done)
{
    assets_ = make<LoadAssets>(group, this, std::move(done));
}

void BasePop::onDispose()
{
    // The member is emptied before the call, so the atlases are cleared once even if this is
    // reached again.
    if (const auto assets = std::exchange(assets_, nullptr))
        assets->clearTempAtlas();
    LayoutGroup::onDispose();
}

} // namespace game
