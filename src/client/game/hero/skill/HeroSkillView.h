#pragma once

#include "client/Using.h"
#include "client/game/hero/skill/HeroSkillData.h"
#include "runtime/controls/Button.h"

namespace rt {
class Label;
}

namespace game {

/// A skill in the tree. A tap tells more and offers to raise it.
class HeroSkillView : public Button {
public:
    explicit HeroSkillView(Ref<HeroSkillData> skill) : skill_(std::move(skill)) {}
    void updateView();

    /// The picture of a skill in its frame.
    static Ref<DisplayObject> createPicture(int icon);

protected:
    void made() override;

private:
    Ref<HeroSkillData> skill_;
    Ref<Label> level_;
    Ref<DisplayObject> lock_;
};

} // namespace game
