#pragma once

#include <array>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class ScreenTabs;

/// Who has contributed most, and who bought what in the alliance's store.
class AllianceStoreRecordScreen : public BaseScreen {
public:
    AllianceStoreRecordScreen();

protected:
    void assetsLoaded() override;

private:
    enum { Contributions, Purchases };

    void showTab(int tab);
    void takeRecords(const Value& data);
    void showRecords();
    Ref<DisplayObject> createRow(const Value& record) const;

    int tab_ = Contributions;
    std::array<Value, 2> records_; ///< of each tab, as long as the screen lives
    Ref<ScreenTabs> tabs_;
    std::array<Ref<Container>, 2> headers_;
    Ref<List> list_;
    Ref<Label> emptyNote_;
};

} // namespace game
