#pragma once

#include "client/core/BaseScreen.h"
#include "client/queue/QueueData.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// What the watch tower can tell of one march. The higher the tower, the more the server says.
class WatchDetialScreen : public BaseScreen {
public:
    WatchDetialScreen();

    /// `queue`: the march.
    void applyProperties(const Value& properties) override;
    /// Asks for a march's details; those of the last one go.
    void updateTxt(const Value& properties);

protected:
    void assetsLoaded() override;

private:
    void showDetails(const Value& data);
    void addTroops(const Value& data);
    void addTitle(const std::string& name, const std::string& value = {});
    void addRow(const std::string& name, const std::string& value = {});

    Ref<QueueData> march_;
    Ref<ScrollContainer> rows_;
};

} // namespace game
