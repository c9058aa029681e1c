#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/baseUI/TickRow.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// A list whose rows have a box to tick, and below it the bar that acts on all ticked ones:
///
///     letters_ = addNew<TickList>("uid", h(), [](const Value& letter) { return createLetter(letter); });
///     letters_->setActions({{$("delete"), DisplayUtil::BUTTON_RED, [this] { deleteAll(letters_->takeChosen()); }}});
///     letters_->setRows(mails.mailList);
///
/// `chosen()` holds the ids of the ticked entries, whose `select` says the same.
/// The bar shows with the first tick and goes with the last; the list leaves it its room.
class TickList : public Container {
public:
    struct Action {
        std::string label;
        int color; ///< of `DisplayUtil`
        std::function<void()> act;
    };

    /// `id`: the field that an entry is known by. `content` is at most `640 - TickRow::CONTENT_X` wide.
    TickList(std::string id, double height, TickRow::Content content, double barHeight = 104);

    /// The bar's buttons, between the box for all rows and the one that closes it.
    void setActions(const std::vector<Action>& actions, bool closable = true);
    /// What a tap on a row beside its controls does; nothing by default.
    void setTapped(std::function<void(const Value& entry)> tapped);
    void setEmptyNote(const std::string& text);
    /// Keeps those chosen whose rows have gone, such as players found by an earlier search.
    void setRemembers(bool remembers) { remembers_ = remembers; }
    /// Keeps the bar, once shown, until it is closed or no rows are left: for what is answered one after the other.
    void setBarStays(bool stays) { barStays_ = stays; }
    /// Entries as they are now; the list itself stays its owner's. Null: not known yet, which isn't empty.
    void setRows(const Value& entries);

    const Value& chosen() const { return chosen_; } ///< ids in the order in which they were ticked
    /// The same, and unticks them: for what is sent away. The bar waits for the answer.
    Value takeChosen();
    void tick(Value entry, bool select);
    void selectAll(); ///< the rows that are shown, and no others
    void cancel();    ///< unticks all and hides the bar
    void showBar(bool visible);

    List& list();

protected:
    void made() override;

private:
    void onTicked(const Value& entry);
    bool isChosen(const Value& entry) const;
    void forgetMissing(); ///< ids whose rows have gone
    void showTicks();

    const std::string id_;
    const double height_, barHeight_;
    const TickRow::Content content_;
    std::function<void(const Value&)> tapped_;
    Value chosen_ = Value::list();
    bool remembers_ = false, barStays_ = false;
    Ref<List> list_;
    Ref<Label> empty_;
    Ref<Container> bar_, buttons_;
    Ref<Check> all_;
};

} // namespace game
