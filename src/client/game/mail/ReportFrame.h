#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// What all reports look like: sections that scroll, headed by a title, and the bar that deletes the report.
///
///     class ScoutMail : public ReportFrame {
///         void createSections() override
///         {
///             addHeader({.title = $("Scout Report"), .place = place(body["x"], body["y"]), .picture = "scout"});
///             addSection(RewardRow::resource("food", body["food"].toNumber()));
///         }
///     };
class ReportFrame : public LayoutGroup {
public:
    /// The letter: `uid`, `date` and `body`, which is JSON text in mail and an object where it is shared.
    explicit ReportFrame(const Value& letter);

protected:
    struct Heading {
        std::string title, place;
        std::string picture;       ///< of the atlas "mail", between two lines
        Ref<DisplayObject> corner; ///< beside the title
    };

    void initialize() override;
    virtual void createSections() = 0;

    void addHeader(const Heading& heading);
    void addSection(const Ref<DisplayObject>& section);
    /// "delete" in the middle of the bar at the bottom. Others leave it out or put their own buttons there.
    virtual void fillBar(Container& bar);

    static std::string place(const Value& x, const Value& y); ///< "(X:3,Y:4)"

    const Value letter, body;

private:
    Ref<ScrollContainer> sections_;
};

} // namespace game
