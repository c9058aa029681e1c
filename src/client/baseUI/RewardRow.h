#pragma once

#include <string>

#include "client/baseUI/RowView.h"

namespace rt {
class Label;
}

namespace game {

/// Something won, found or carried: its picture, its name and how much of it.
///
///     column->add(RewardRow::resource("food", 1200));
///     column->add(RewardRow::item(1001, 3));
class RewardRow : public RowView {
public:
    /// The picture is shown in a box of 60 x 60.
    RewardRow(const Ref<DisplayObject>& picture, const std::string& name, double amount, double width = 640);

    /// `key` as the player's stock names it, or "pluse" for the premium currency.
    static Ref<RewardRow> resource(const std::string& key, double amount, double width = 640);
    static Ref<RewardRow> item(int id, double amount, double width = 640);

    static Ref<DisplayObject> pictureOf(const std::string& resource);
    static Ref<DisplayObject> pictureOfItem(int id);
};

/// An item in a small frame, and below it "x " with its number. A tap shows its name.
class RewardTile : public Container {
public:
    static constexpr double SIZE = 80;

    RewardTile(int item, int number) : item_(item), number_(number) {}

    void setNumber(int number);

    /// A tap on `tile` shows what it is.
    static void tellOnTap(DisplayObject* tile, std::string name);

protected:
    void made() override;

private:
    const int item_;
    int number_;
    Ref<Label> label_;
};

} // namespace game
