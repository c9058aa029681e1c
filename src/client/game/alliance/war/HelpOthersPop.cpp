/*
 * Offers to reinforce an ally, showing how much of the room for troops is taken, and leads on to
 * the army window. Both steps read the same `room_` object: `initUI` for the figures in the bar,
 * `reinforce` for the target and the troop limit.
 */
#include "client/game/alliance/war/HelpOthersPop.h"

#include "client/Manager/WarManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {

HelpOthersPop::HelpOthersPop(Value room) : BasePop(332), room_(std::move(room)) {}

void HelpOthersPop::initUI()
{
    setTitle($("联盟增援"));
    const auto text = [this](const char* key, double y) {
        add(DisplayUtil::createLabel($(key),
                                     {.x = 45, .y = y, .size = 22, .align = Align::Center, .wordWrap = true, .width = 460}));
    };
    text("向你盟友派遣部队，帮助守护他的城市", topHeight + 20);
    text("支援部队规模", topHeight + 120);

    const double taken = room_["curNum"].toNumber(), most = room_["maxNum"].toNumber();
    const auto bar = addNew<LabelBar>(420);
    // 300 of 1200 fill a quarter of the bar. A maximum of 0 shows it full, as there is no room to
    // offer, and avoids a division by zero.
    bar->setProgress(most > 0 ? taken / most : 1);
    bar->setText(Utils::numFormat(taken) + "/" + Utils::numFormat(most));
    bar->moveTo(65, topHeight + 175);

    addButton("增援", 295, DisplayUtil::BUTTON_GREEN, {this, &HelpOthersPop::reinforce}, 80);
    addButton("Cancel", 60, DisplayUtil::BUTTON_BLUE, {this, &HelpOthersPop::closePop}, 80);
}

void HelpOthersPop::reinforce()
{
    closePop();
    // The free room is worked out at the tap, from what `room_` holds then, and goes along as
    // `troopSize`.
    MapUIManager::getInstance().showArmyUI(0, Value::object({{"username", room_["username"]},
                                                             {"x", room_["x"]},
                                                             {"y", room_["y"]},
                                                             {"troopSize", WarManager::roomIn(room_)},
                                                             {"armyState", ArmyState::NORMAL_HELP}}));
}

} // namespace game
