/*
 * Lists what a chest held or what recycling gave, one row per entry with a thin line below it. The
 * contents may arrive before or after the pop is built: setData() keeps them, and whichever of
 * setData() and initUI() comes second calls showContents(). The pop also moves the newbie guide
 * on, once when the contents are shown and once at a click.
 */
#include "client/game/item/BoxDetailPop.h"

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/item/ItemDetail.h"
#include "client/game/item/StuffDetail.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/newbie/GuideManager.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Scroller.h"
#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

namespace game {
namespace {

constexpr double kEdge = 15, kWidth = 520;

} // namespace

void BoxDetailPop::initUI()
{
    rows_ = addNew<ScrollContainer>();
    rows_->moveTo(kEdge, topHeight);
    rows_->resize(kWidth, contentH);
    rows_->setLayout(Layout::vertical(4));
    rows_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    // Contents that were set before rows_ existed are shown now.
    if (!data_.isNull())
        showContents();
}

void BoxDetailPop::setData(const Value& data)
{
    // Being given the value it already holds leaves the rows as they are.
    if (data_.is(data))
        return;
    data_ = data;
    // Before initUI() there is no list to fill, so the data just waits.
    if (isInited)
        showContents();
}

void BoxDetailPop::showContents()
{
    // Recycling has no chest: when itemId finds no record, the title tells of the success instead.
    const auto box = RItem::get(data_["itemId"].toInt());
    setTitle(box ? box.name() : $("Recycle Success!"));
    // The pop can be given new contents while it is open, so the old rows go first.
    rows_->removeChildren(true);
    if (const int boxes = data_["boxes"].toInt(); boxes > 1)
        rows_->add(DisplayUtil::createLabel($("You opened {0}. Each of them held:", boxes),
                                            {.color = ink::QUIET, .align = Align::Center, .wordWrap = true, .width = kWidth}));
    for (const Value& entry : data_["data"].items()) {
        const int id = entry["id"].toInt();
        // The flags say which table the ids belong to. An entry whose id has no record there is
        // skipped, together with its line.
        if (data_["isItem"].toFlag() && RItem::get(id))
            rows_->addNew<ItemDetail>(entry);
        else if (data_["isStuff"].toFlag() && RComponent::get(id))
            rows_->addNew<StuffDetail>(entry);
        else
            continue;
        rows_->addNew<NineSlice>(LoadTexture::getTexture("ex-list-up", LoadTexture::THEMES), Component::LIST_EX_SCALE9_GRID)
            ->resize(kWidth, 2);
    }
    // From the chest step the guide goes on to the close button.
    if (GuideManager& guide = GuideManager::getInstance(); guide.isAt(GuideStep::CHEST))
        guide.goNext(_closeBtn);
}

void BoxDetailPop::onClick(Event& event)
{
    // Done before the base class handles the click. Without a HUD there is no map button to point
    // at, and the guide stays at its step.
    if (GuideManager& guide = GuideManager::getInstance(); guide.isAt(GuideStep::CLOSE_CHEST))
        if (const MainUI* hud = Game::hud())
            guide.goNext(hud->mapBtn);
    BasePop::onClick(event);
}

} // namespace game
