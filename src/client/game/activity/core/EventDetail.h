#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/activity/ActivityData.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
}

namespace game {

/// All about one event, asked for as it is first shown: the time it has left, how points are earned, and what they win.
/// Once the event is over, a note takes the place of most of it.
class EventDetail : public LayoutGroup {
public:
    explicit EventDetail(Ref<ActivityData> data) : data(std::move(data)) {}

protected:
    void initialize() override;

    /// Builds the sections below the status, from `activityDetail`.
    virtual void createSections() = 0;
    virtual std::string pointTitle() const = 0;
    /// Takes away what an event that is over doesn't need.
    virtual void removeSections() = 0;

    // Blocks of a section
    Ref<LayoutGroup> createGroup(const std::string& title = {});
    static void addText(Container& to, const std::string& text, bool bold = false);
    static void addButton(Container& to, const std::string& label, const ButtonListener& listener);
    void addBar(Container& to) const;
    void addActions(Container& to) const;
    void addPrizes(Container& to) const;
    void addLeaderRewards(Container& to) const;
    /// The player or his alliance, with the place in the ranking; `id` is the `username` of its entry.
    void createOwnRank(const std::string& text, const Ref<DisplayObject>& picture, const std::string& name, const std::string& id,
                       const char* unranked, const std::string& screenId);

    const Ref<ActivityData> data;
    Value activityDetail; ///< the server's reply

private:
    void takeDetail(const Value& detail);
    void takeList(const Value& list);
    void createStatus();
    void showTime();
    void end();
    int getRankIndex(const std::string& id) const; ///< from 1; 0 without a place

    bool isOver_ = false;
    Ref<Label> timeLabel, pointLabel, tip;
};

} // namespace game
