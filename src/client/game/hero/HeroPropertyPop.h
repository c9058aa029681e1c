#pragma once

#include "client/baseUI/BasePanel.h"
#include "client/vo/HeroVO.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// Every figure of a hero, and every bonus that counts for it.
class HeroPropertyPop : public BasePanel {
public:
    explicit HeroPropertyPop(Ref<HeroVO> hero) : hvo(std::move(hero)) {}

    const Ref<HeroVO> hvo;

protected:
    void initBg(int panelHeight) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void addHeading(const std::string& text);
    void addLine(const std::string& title, const std::string& value);
    void addBattle();
    void addSurvival();

    Ref<ScrollContainer> column_;
};

} // namespace game
