/*
 * Builds a panel that lists the benefits of an alliance above a single button. buttonKey_ is the
 * one state behind that button: its translation is the label, and press() compares the key itself
 * to choose what to do. setButtonText() works before initialize() as well as after it, because the
 * key is kept until there is a button to show it.
 */
#include "client/game/alliance/NoAlliancePop.h"

#include <utility>

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/RowView.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBoxWidth = 510, kBoxHeight = 275, kBoxY = 108;
constexpr double kButtonWidth = 240, kButtonHeight = 60, kButtonY = 398;

constexpr const char* kBenefits[] = {"加入联盟可获得免费燃料", "可以开启联盟任务", "可以得到联盟成员建造帮助",
                                     "可以得到联盟成员战争支援", "可以开启联盟聊天"};

} // namespace

void NoAlliancePop::initialize()
{
    LayoutGroup::initialize();
    addNew<TileBackground>(contentH, TileBackground::TYPE_1);
    const auto line = [this](const char* key, double y, double size, std::uint32_t color) {
        // 500 wide from x = 70, so the text is centred on the panel; a long translation shrinks.
        add(DisplayUtil::createLabel($(key), {.x = 70,
                                              .y = y,
                                              .size = size,
                                              .color = color,
                                              .bold = true,
                                              .align = Align::Center,
                                              .shrinks = true,
                                              .width = kWidth - 140}));
    };
    line("Join an Alliance", 9, type::LARGE, ink::BRIGHT);
    line("好处", 68, type::MEDIUM, ink::HEADING);
    createBenefits();
    button_ = DisplayUtil::createBtn1(
        $(buttonKey_), this, {this, &NoAlliancePop::press},
        {.x = (kWidth - kButtonWidth) / 2, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight});
}

void NoAlliancePop::createBenefits()
{
    const auto box = addNew<TileBackground>(kBoxHeight, TileBackground::TYPE_3);
    // (640 - 510) / 2 puts the box at 65.
    box->moveTo((kWidth - kBoxWidth) / 2, kBoxY);
    const auto column = addNew<ScrollContainer>();
    column->setLayout(Layout::vertical());
    // 490 by 255, which keeps the rows 10 inside the box on each side. Rows that need more height
    // are scrolled.
    column->resize(kBoxWidth - 20, kBoxHeight - 20);
    column->moveTo((kWidth - kBoxWidth) / 2 + 10, kBoxY + 10);
    for (const char* benefit : kBenefits) {
        const auto row = column->addNew<RowView>(kBoxWidth - 20, Padding{10, 3, 10, 3}, 15);
        row->setIcon(MapUIUtils::createImage("alliancePop/icon"));
        row->setBody(DisplayUtil::createLabel($(benefit), {.size = type::MEDIUM, .wordWrap = true}));
    }
}

std::string NoAlliancePop::buttonText() const { return $(buttonKey_); }

void NoAlliancePop::setButtonText(std::string key)
{
    buttonKey_ = std::move(key);
    // No button before initialize(), which then reads the key stored above.
    if (button_)
        button_->setLabel($(buttonKey_));
}

void NoAlliancePop::press()
{
    // Compares keys and not the shown text, so the choice doesn't depend on the language.
    if (buttonKey_ == CLOSE)
        return PopUpManager::removePopUp(this, true);
    // Any other key gives a button that does nothing.
    if (buttonKey_ != JOIN)
        return;
    AllianceManager& alliances = *SceneManager::getInstance().allianceManager;
    // Cleared first, so that openNoAllianceWindow() already finds it false.
    alliances.needOpenAlliancePop = false;
    alliances.openNoAllianceWindow();
}

} // namespace game
