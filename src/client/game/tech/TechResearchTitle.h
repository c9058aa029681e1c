#pragma once

#include "client/baseUI/BaseSprite.h"
#include "client/queue/QueueData.h"
#include "client/vo/TechVO.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

class LabelBar;
class RectButton;
class ResearchButton;
class TechIcon;

/// The strip on top of a research's screen: it starts, finishes, speeds up and cancels the research.
class TechResearchTitle : public BaseSprite {
public:
    static constexpr int HEIGHT = 190;

    void setTechvo(Ref<TechVO> techvo);
    void refresh();

protected:
    void made() override;
    void enteredStage() override;

private:
    Ref<Label> addTime(const char* caption, double x);
    void showRunning(const QueueData& job);
    void showNext();

    Ref<QueueData> job() const; ///< of this research; null while it rests

    void right();
    void research();
    void finishNow();
    void cancel();

    Ref<TechVO> techvo_;
    Ref<TechIcon> icon_;
    Ref<LabelBar> bar_;
    Ref<Container> times_;
    Ref<Label> original_, real_, tip_;
    Ref<ResearchButton> instant_;
    Ref<RectButton> now_;
    Ref<Button> cancel_, right_;
};

} // namespace game
