#pragma once

#include "client/game/map/UI/BasetTilePopup.h"

namespace game {

class HealAllBtn;
class LabelItem;

/// What it costs to scout a tile and how long it takes. The report comes by mail.
class ScoutUI : public BasetTilePopup {
public:
    using BasetTilePopup::BasetTilePopup;

protected:
    void initBg(int h) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void showPrice(const Value& price);
    void scout();

    std::uint32_t cost_ = 0; ///< money; 0 until the server has told
    Ref<LabelItem> costTxt_;
    Ref<HealAllBtn> scoutBtn_;
};

} // namespace game
