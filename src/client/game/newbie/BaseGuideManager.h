#pragma once

#include <memory>

#include "client/Using.h"
#include "client/game/newbie/GuideStep.h"
#include "runtime/core/Event.h"
#include "runtime/display/DisplayObject.h"

namespace game {

class BaseGuide;
class Guide;

/// Leads the player from record to record of the `guide` table. A record points at a control of the game;
/// the screen where it is tapped asks `isAt` and goes on.
class BaseGuideManager : public EventDispatcher {
public:
    BaseGuideManager();
    ~BaseGuideManager() override;

    int step = 0; ///< the record that is shown, while the guide runs
    int stepIndex = 0;
    Weak<DisplayObject> target; ///< what the record points at; the guide follows it
    Ref<Guide> guide;           ///< the overlay, while there is one

    /// The `guide` row of a step and index, or null.
    static Value getRGuideByStep(int step, int index);

    void show(int newStep, int index, DisplayObject* newTarget = nullptr);
    void show(GuideRecord record) { show(record.step, record.index); }
    /// Goes on to the next record, the first of the next step after the last, which points at a control.
    void goNext(DisplayObject* newTarget = nullptr);
    /// Draws the record over its target.
    void showDialog();

    /// Readies the pictures and the overlay; both may be there before this returns.
    void loadAssets();

    GuideRecord record() const { return {step, stepIndex}; }
    /// Whether one of these records is shown.
    template <class... Records> bool isAt(Records... records) const { return runs() && (... || (record() == records)); }

protected:
    virtual bool runs() const { return step != 0; }
    virtual std::unique_ptr<BaseGuide> createControl() const = 0;
    /// Tells the server of the record that is shown now.
    virtual void save() = 0;
    /// Whether the overlay is there to draw it.
    virtual bool isReady() { return true; }
    virtual void inited() = 0;
    virtual void onGuideBtn() = 0;
    /// The player can't do what the record wants.
    virtual void onLost() = 0;

    Value rGuide() const; ///< the row of the record that is shown
    void end();

    std::unique_ptr<BaseGuide> control_;

private:
    void createGuide();

    int load_ = 0; ///< only the last one counts
};

} // namespace game
