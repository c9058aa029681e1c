#pragma once

#include <string>

#include "client/baseUI/BaseSprite.h"
#include "client/queue/QueueData.h"

namespace rt {
class Button;
class ImageLoader;
class Label;
class ProgressBar;
} // namespace rt

namespace game {

/// One running job on the HUD: what it is and what is left by turns, and a button for what can be done now.
class QueueBar : public BaseSprite {
public:
    QueueBar();

    const Ref<QueueData>& queueData() const { return queueData_; }
    void setQueueData(const Ref<QueueData>& data);
    void refresh(); ///< for another job
    void update();  ///< for another second
    void takeTurns(bool showTime);

    Ref<Button> _btn; ///< the newbie guide points at it

protected:
    void made() override;

private:
    enum class Action { Free, Help, SpeedUp, View };

    std::string infoOf(const QueueData& data) const;
    bool canAskForHelp() const;
    Action possible() const;
    void setSkin(const std::string& color);
    void onButton();
    void finishFree();
    void askForHelp();

    Ref<QueueData> queueData_;
    std::string info_, curSkin_;
    Action action_ = Action::SpeedUp;
    Ref<ImageLoader> icon_;
    Ref<ProgressBar> progress_;
    Ref<Label> infoLabel_, timeLabel_;
};

} // namespace game
