#pragma once

#include <string>

#include "client/Using.h"
#include "client/queue/QueueData.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
}

namespace game {

class LabelBar;

/// The job that runs in a building: how far it is, and the ways to give it up and to speed it up.
/// One class for each kind of job says what is peculiar to it.
class JobBar : public Container {
public:
    static constexpr int HEIGHT = 90;

    explicit JobBar(Ref<QueueData> queu) : queu(std::move(queu)) {}

    Ref<QueueData> queu; ///< as it was last told of
    bool isRunning() const;

protected:
    void made() override;
    /// What is made, above the bar.
    virtual std::string title() const { return {}; }
    /// The alliance may be asked for help, in place of speeding it up.
    virtual bool canAskForHelp() const { return false; }
    virtual void cancel() = 0;
    virtual void speedUp() = 0;

    /// Ends the job unless it has ended by itself. `notice` is the tag of what the device would say at its end.
    void giveUp(const char* notice);
    void openSpeedUpScreen(const std::string& returnScreenId);

private:
    void refresh();
    void act();

    Ref<LabelBar> bar_;
    Ref<Button> action_;
    int color_ = 0;
};

} // namespace game
