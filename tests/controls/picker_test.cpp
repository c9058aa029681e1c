/*
 * Simulated taps and direct calls drive a switch, a stepper, a picker and a grouped list, and the
 * tests check the values, events and pop-ups that follow. Styles that give the controls' inner
 * parts a size are registered before the controls are built. Where events matter, an Ear is
 * attached after the setup, so its record starts with the first tap and can be compared whole.
 */
#include "Fixture.h"

#include "runtime/controls/GroupedList.h"
#include "runtime/controls/NumericStepper.h"
#include "runtime/controls/PickerList.h"
#include "runtime/controls/ToggleSwitch.h"

namespace {

// Sets a least size of 60 by 40 for one kind of part under a style name, so that taps have an area
// to land on without a skin.
template <class Kind> void drawn(const char* name)
{
    Styles::set<Kind>(name, [](Kind& part) { part.setMinSize(60, 40); });
}

} // namespace

TEST_F(ControlsTest, SwitchesAndSteppersTellWhoChangedThem)
{
    drawn<Button>("");
    drawn<TextInput>("");
    const auto toggle = stage->addNew<ToggleSwitch>();
    const auto stepper = stage->addNew<NumericStepper>();
    stepper->moveTo(0, 200);
    // Comes before the ear listens, so a value moved by the range itself would not be in the
    // record.
    stepper->setRange(1, 3);
    const auto ear = make<Ear>();
    ear->hear(toggle, "change");
    ear->hear(stepper, "change");
    ear->hear(stage, "triggered"); // their parts are no buttons for anybody else

    tap(toggle);
    EXPECT_TRUE(toggle->selected());
    // The taps land near the right end, 10 below the stepper's top at 200. The value goes 1, 2, 3
    // and then stays, so two of the four report a change.
    for (int i = 0; i < 4; ++i)
        tap({stepper->width() - 5, 210});
    EXPECT_EQ(stepper->value(), 3);
    // -7 is brought up to the lower end, 1. Code made this change, so its event carries false
    // where a tap's carries true.
    stepper->setValue(-7);
    EXPECT_EQ(stepper->value(), 1);
    EXPECT_EQ(ear->heard, (Heard{"change true", "change true", "change true", "change false"}));
}

TEST_F(ControlsTest, APickerOpensItsListAndCloses)
{
    drawn<Button>("");
    drawn<ListRow>("");
    for (const bool callout : {false, true}) {
        const auto picker = stage->addNew<PickerList>();
        picker->setOpensInCallout(callout);
        picker->setDataProvider(Value::list({"one", "two", "three"}));
        const auto ear = make<Ear>();
        ear->hear(picker, "change");
        tap(picker);
        ASSERT_TRUE(picker->openedList());
        // Rows count from 0, so this chooses "three".
        tap(picker->openedList()->rowAt(2));
        EXPECT_EQ(picker->selectedIndex(), 2);
        EXPECT_FALSE(picker->openedList());
        EXPECT_EQ(ear->heard, Heard{"change true"});

        tap(picker);
        tap({600, 900});
        EXPECT_FALSE(picker->openedList());
        EXPECT_FALSE(PopUpManager::topPopUp());
        tap(picker);
        picker->dispose(); // with its list open
        Loop::get().advance(100);
        EXPECT_FALSE(PopUpManager::topPopUp());
    }
}

TEST_F(ControlsTest, GroupsHaveFeetAndEnds)
{
    drawn<GroupedListRow>("");
    drawn<GroupHeader>("");
    const auto list = stage->addNew<GroupedList>();
    list->setRowStyleName("middle");
    list->setEndStyleNames("first", "last", "single");
    const auto group = [](Value rows, Value footer) {
        return Value::object({{"header", "head"}, {"children", rows}, {"footer", footer}});
    };
    // Row numbers run on through both groups and count heads and feet: 0 head, 1 a, 2 b, 3 c, 4
    // foot, 5 head, 6 d. Hence 1 is a first row, 3 a last one and 6 a single one.
    list->setGroups(Value::list({group(Value::list({"a", "b", "c"}), "foot"), group(Value::list({"d"}), {})}));
    list->validate();
    const auto look = [&](int row) { return dynamic_cast<ListRow*>(list->rowAt(row))->styleNames(); };
    EXPECT_EQ(look(1), std::vector<std::string>{"first"});
    EXPECT_EQ(look(2), std::vector<std::string>{"middle"});
    EXPECT_EQ(look(3), std::vector<std::string>{"last"});
    EXPECT_EQ(look(6), std::vector<std::string>{"single"});

    tap(list->rowAt(4)); // the foot
    EXPECT_EQ(list->selectedIndex(), -1);
    // Group 1, item 0 is row 6 by its other address.
    tap(list->rowAt(1, 0));
    EXPECT_EQ(list->selectedGroup(), 1);
}
