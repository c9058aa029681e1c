#pragma once

#include "client/baseUI/BasePop.h"
#include "client/game/hero/skill/HeroSkillData.h"

namespace game {

/// A skill: what it gives now and next, what it needs, and the button that raises it.
class UpSkillPop : public BasePop {
public:
    explicit UpSkillPop(Ref<HeroSkillData> skill);

protected:
    void initUI() override;

private:
    void refresh();
    void addConditions(double top, double height);

    Ref<HeroSkillData> skill_;
    Ref<Label> now_, next_, level_, points_;
    Ref<Button> raise_;
};

} // namespace game
