#pragma once

#include <array>

#include "client/core/BaseScreen.h"
#include "client/game/city/buildingContent/AidLoad.h"

namespace game {

class BottomSprite;
class ResourceSliderItem;

/// Sends resources to a member of the alliance.
class AllianceResourceHelp : public BaseScreen {
public:
    AllianceResourceHelp();
    /// `data`: the member.
    void applyProperties(const Value& properties) override { data = properties["data"]; }

    Value data;

protected:
    void assetsLoaded() override;

private:
    void createRows();
    AidLoad::Amounts amounts() const;
    void makeRoomFor(std::size_t chosen);
    void showLoad();
    void showMarchTime(const Value& reply);
    void send();

    AidLoad load_;
    std::array<Ref<ResourceSliderItem>, 5> rows_; ///< as in `AidLoad::Amounts`
    Ref<BottomSprite> bottom_;
};

} // namespace game
