/*
 * Asks how long a rally should gather and opens the army screen with the answer. initUI() makes a
 * radio button for each time record, and confirm() turns the selected index back into minutes. The
 * type, boss flag and level are merely carried from the constructor to that screen.
 */
#include "client/game/map/rally/RallyOptionPop.h"

#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

RallyOptionPop::RallyOptionPop(int type, bool isBoss, int lv) : BasePop(500), type_(type), isBoss_(isBoss), lv_(lv) {}

void RallyOptionPop::initUI()
{
    setTitle($("战争集结"));
    const auto column = add(DisplayUtil::createVerticalLayoutGroup(10));
    column->setY(topHeight);
    column->setLayoutWidth(550);
    column->add(DisplayUtil::createLabel($("设置一个战争集结时间，当时间结束后开始联盟战争。盟友必须在集结时间内进行部队支援"),
                                         {.align = Align::Center, .wordWrap = true, .width = 460}));
    const auto times = column->add(DisplayUtil::createVerticalLayoutGroup(10, Align::Left));
    choice_ = make<ToggleGroup>();
    for (int i = 0; i < RMasstime::recordsLength(); ++i) {
        // Filled in step with the radio buttons, so an index fits both: with times of 5, 10 and
        // 30, index 1 means 10 minutes.
        minutes_.push_back(RMasstime::getAt(i).time());
        const auto radio = times->addNew<Radio>(std::to_string(minutes_.back()) + $("min"));
        radio->addStyleName(Component::CUSTOM_RAIDO);
        choice_->add(radio);
    }
    addButton("confirm", 295, DisplayUtil::BUTTON_GREEN, {this, &RallyOptionPop::confirm});
    addButton("Cancel", 60, DisplayUtil::BUTTON_BLUE, {this, &RallyOptionPop::closePop});
}

void RallyOptionPop::confirm()
{
    const int chosen = choice_->selectedIndex();
    // A negative index means that nothing is selected; the pop-up then stays open.
    if (chosen < 0)
        return;
    closePop();
    MapUIManager::getInstance().showArmyUI(
        type_, Value::object({{"armyState", ArmyState::WAR_RALLY}, {"time", minutes_[chosen]}, {"isBoss", isBoss_}}), lv_);
}

} // namespace game
