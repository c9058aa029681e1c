#pragma once

#include <string>

#include "client/core/BaseScreen.h"

namespace rt {
class List;
class ListCollection;
} // namespace rt

namespace game {

/// One war: what it is about, and numbered rows of those who take part.
class WarMarchesScreen : public BaseScreen {
public:
    static constexpr int MAX_POSITION = 50; ///< rows at least

    /// `updateKey`: of the message that tells of a change in the war.
    explicit WarMarchesScreen(const char* updateKey);

    void applyProperties(const Value& properties) override { pointId = properties["pointId"]; }

protected:
    void assetsLoaded() override;
    /// What stands between the war and the rows; returns its height.
    virtual double createOrders(double) { return 0; }
    virtual void updateOrders() {} ///< `topData` has changed
    virtual void takeColumn(const Value&) {}
    /// The objects of the first rows. Those that follow are plain numbers.
    virtual Value takenRows() const { return _detail; }
    virtual Ref<DisplayObject> createRow(const Value& row) = 0;
    void showRows();

    /// The troops that there is room for. Tells the player when there is none.
    int roomOrAlert() const;

    Value pointId;
    Value topData;                 ///< the war; null until it is known
    Value _detail = Value::list(); ///< the marches of members

private:
    void createBand(double y);
    void takeMarches(const Value& data);
    void takeWar(const Value& data);
    void showTop(const Value& war);

    const char* const updateKey_;
    Value empty_ = Value::list(); ///< rows that nobody has taken
    Ref<DisplayObject> top;
    Ref<ListCollection> rows_;
};

} // namespace game
