/*
 * Fills the help panel's title and text for either loyalty or contribution.
 */
#include "client/game/alliance/store/AllianceStoreHelpPop.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Scroller.h"

namespace game {

void AllianceStoreHelpPop::show(int helpType)
{
    // Loyalty is the one value tested; any other `helpType` gets the contribution texts.
    const bool isLoyalty = helpType == ALLIANCE_STORE_HELP_TYPE_LOYALTY;
    _titleTxt->setText($(isLoyalty ? "loy" : "acon"));
    scrollContainer->add(
        DisplayUtil::createLabel($(isLoyalty ? "allianceLoyaltyHelpContent" : "allianceContributiontyHelpContent"),
                                 {.color = TEXT_COLOR, .wordWrap = true, .width = 475}));
}

} // namespace game
