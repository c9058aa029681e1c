#pragma once

#include "client/Using.h"
#include "client/queue/QueueData.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
}

namespace game {

class LabelBar;

/// The research that runs: how far it is, and the ways to cancel it, to ask for help and to speed it up.
class TechCDSBar : public Container {
public:
    static constexpr int HEIGHT = 90;

    explicit TechCDSBar(Ref<QueueData> queu) : queu(std::move(queu)) {}

    Ref<QueueData> queu;
    bool isRunning() const; ///< the research hasn't ended yet

protected:
    void made() override;

private:
    void refresh();
    void cancel();
    void act();
    bool canAskForHelp() const;

    Ref<LabelBar> bar_;
    Ref<Button> action_;
    int color_ = 0;
};

} // namespace game
