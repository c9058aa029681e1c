#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class ScreenTabs;
class TickList;

/// The mail box: a folder for letters, one for reports, and one for what is to stay.
class MailListScreen : public BaseScreen {
public:
    MailListScreen();

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createHeader();
    void createList();
    void showFolder(int index);
    void showCounts(const Value& counts);
    Ref<DisplayObject> createLetter(const Value& record) const;
    void open(const Value& record);

    Ref<ScreenTabs> tabs_;
    Ref<TickList> letters_;
};

} // namespace game
