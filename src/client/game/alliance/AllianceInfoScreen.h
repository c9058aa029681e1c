#pragma once

#include <string>

#include "client/core/BaseScreen.h"

namespace rt {
class ImageLoader;
class Label;
} // namespace rt

namespace game {

class MenuList;

/// The home of the player's alliance: what it is, and the way to all that it does.
class AllianceInfoScreen : public BaseScreen {
public:
    AllianceInfoScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createHead();
    Ref<Label> addBox(const char* icon, double x);
    void createGiftButton();
    void createMenu();
    void showWars();
    void showApplicants(int number); ///< the way to them comes and goes
    void showInfo(const Value& data);

    Ref<MenuList> menu_;
    Ref<ImageLoader> icon_;
    Ref<Label> name_, leader_, notice_, members_, power_, language_, gifts_;
};

} // namespace game
