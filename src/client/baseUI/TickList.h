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
/// A tick sets `select` in the entry, so that a redraw shows it again, and puts the entry's id into `chosen()`.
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
    /// Entries as they are now; the list itself stays its owner's. Null: not known yet, which isn't empty.
    void setRows(const Value& entries);

    const Value& chosen() const { return chosen_; } ///< ids in the order in which they were ticked
    /// The same, and forgets them: for what is sent away. The ticks stay until the answer.
    Value takeChosen();
    void tick(Value entry, bool select);
    void selectAll(); ///< the rows that are shown, and no others
    void cancel();    ///< unticks all and hides the bar
    void showBar(bool visible);

    List& list();

    /// Takes the ticks of an earlier showing out of entries that outlive it.
    static void untick(const Value& entries);

protected:
    void made() override;

private:
    void onTicked(const Value& entry);
    void forgetMissing(); ///< ids whose rows have gone
    void showTicks();

    const std::string id_;
    const double height_, barHeight_;
    const TickRow::Content content_;
    std::function<void(const Value&)> tapped_;
    Value chosen_ = Value::list();
    Ref<List> list_;
    Ref<Label> empty_;
    Ref<Container> bar_, buttons_;
    Ref<Check> all_;
};

} // namespace game
