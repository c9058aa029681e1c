#pragma once

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/List.h"

namespace game {

class BuildingInfoScreen;

/// The lower part of a building's window, which shows what its type does. It is built as it is made, for the
/// building selected in the `BuildingManager`, `BuildingInfoScreen::contentHeight` high.
class BuildingContent : public ScrollContainer {
public:
    explicit BuildingContent(BuildingInfoScreen* parent) : _parentScreen(parent) {}

    /// The panel of a building type. One that isn't built yet, or has none, gets `CommonContent`.
    static Ref<BuildingContent> factory(int buildingID, int level, BuildingInfoScreen* parent);

    /// The building has another level, or another building has changed.
    virtual void updateView() {}

protected:
    void made() override;
    static constexpr double FOOT = 80; ///< height of the strip for buttons
    /// A button at the foot of the panel, in one of `count` equal places.
    Ref<Button> addButton(const char* key, int color, int place, int count, const ButtonListener& listener);
    static void placeButton(Button& button, int place, int count);

    /// Opens the figures of the building's levels.
    virtual void showInfo();
    /// The button "Information" among other things of the panel.
    Ref<Button> addInformation(Container* parent);

    /// A column that scrolls by itself, so that other things can stay where they are.
    Ref<ScrollContainer> addColumn();
    /// Lists what the building does, from `top` down to the buttons.
    void addList(double top, Value rows, List::RowView content);

    BuildingInfoScreen* const _parentScreen; ///< outlives the panel
};

} // namespace game
