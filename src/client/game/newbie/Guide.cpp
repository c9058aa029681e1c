/*
 * Draws a record on the guide layer and keeps it in step with the game, frame by frame. `show`
 * sets up mask, board, rename panel and target. From then on `onFrame` hides everything while
 * something else comes first, moves frame and arrow after the target, and tests whether the player
 * can still go on. That test rests on `fineAt_`: whatever counts as fine renews it, and LOST goes
 * out when it has grown too old.
 */
#include "client/game/newbie/Guide.h"

#include <numbers>

#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/newbie/Arrow.h"
#include "client/game/newbie/Board.h"
#include "client/game/newbie/GuideMask.h"
#include "client/game/newbie/GuideRenamePanel.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Text.h"
#include "runtime/display/Stage.h"

namespace game {
namespace {

constexpr double kAboveChat = 10; // stage pixels between board and chat strip
constexpr int kTestMs = 200;      // between two looks whether the player can go on
constexpr int kPatienceMs = 2000; // longer than any screen takes to slide in
constexpr int kAnswerMs = 10'000; // that a request may take
constexpr int kInterruptions = 2; // then the game has refused, and will again

int guides = 0; ///< that draw from the atlas

/// The record's own corrections of the place of its control.
Rect adjusted(Rect place, const RGuide& record)
{
    const double scale = record.scale();
    // Written as a negation so that a scale that is no number is turned away too. The offset is
    // then left out as well.
    if (record.mask() != 1 || !(scale > 0))
        return place;
    if (const auto offset = text::split(record.offset(), ","); offset.size() > 1) {
        place.x += Value(offset[0]).toInt();
        place.y += Value(offset[1]).toInt();
    }
    // Shrinks or grows around the middle: {100, 100, 80, 40} at scale 0.5 becomes {120, 110, 40,
    // 20}.
    return {place.x + place.width * (1 - scale) / 2, place.y + place.height * (1 - scale) / 2, place.width * scale,
            place.height * scale};
}

/// What a finger would meet there if there was no guide.
DisplayObject* below(Point stage)
{
    const auto& layers = Game::instance->children();
    // Later children are drawn on top, so the search runs from last to first. The guide layer is
    // left out, or its own blockers would be hit.
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer)
        if (*layer != Game::instance->guideLayer && (*layer)->visible())
            if (DisplayObject* hit = (*layer)->hitTest((*layer)->globalToLocal(stage)))
                return hit;
    return nullptr;
}

} // namespace

void Guide::made()
{
    Container::made();
    ++guides;
    mask_ = make<GuideMask>();
    board_ = make<Board>();
    board_->moveTo((App::STAGE_WIDTH - Board::WIDTH * App::getScaleX()) / 2,
                   MainUI::getChatBarTop() - kAboveChat - Board::HEIGHT * App::getScaleX());
    arrow_ = addNew<Arrow>(LoadTexture::GUIDE);
    arrow_->setScale(App::getScaleX());
    arrow_->moveTo(100, 100);
    arrow_->setRotation(std::numbers::pi / 2);
    arrow_->setVisible(false);
    Loop::get().onFrame(this, [this](double) { onFrame(); });
}

void Guide::onDispose()
{
    setRenamePanel(false);
    // Mask and board come and go as children and may have no parent now, so both are disposed by
    // hand, before the atlas they draw from is removed.
    mask_->dispose();
    board_->dispose();
    Container::onDispose();
    if (--guides > 0 || !App::sAssets)
        return;
    App::sAssets->removeTextureAtlas(LoadTexture::GUIDE);
    App::sAssets->removeTexture(LoadTexture::GUIDE);
}

void Guide::show(int id, DisplayObject* target)
{
    // The same record shown again keeps its count, so a retry can't hide that the game goes on
    // refusing.
    if (id != id_)
        interruptions_ = 0;
    id_ = id;
    target_ = target;
    place_ = {};
    awaitsAnswer_ = false;
    fineAt_ = Loop::get().now();

    const RGuide record = RGuide::get(id);
    // At index 0 the mask lies beneath board and arrow, which have to stay bright and tappable.
    if (record.mask() == 1)
        insert(mask_, 0);
    else
        mask_->removeFromParent();
    // Dims everything until `follow` finds a place. Without a target `follow` sees no change from
    // the empty `place_`, and this state stays.
    mask_->refresh({});
    setBoard(record.dialogType() == 1);
    setRenamePanel(record.dialogType() == 2);
    arrow_->setVisible(false);
    Game::instance->guideLayer->add(Ref(this));
    onFrame();
}

void Guide::showFullScreenMask()
{
    // Without a target, the next `follow` finds an empty place and keeps the screen covered.
    target_ = {};
    awaitsAnswer_ = true;
    fineAt_ = Loop::get().now();
    mask_->refresh({});
    insert(mask_, 0);
    arrow_->setVisible(false);
    setBoard(false);
    setRenamePanel(false);
}

void Guide::setBoard(bool on)
{
    if (!on)
        return board_->removeFromParent();
    board_->refresh(id_);
    add(board_);
}

void Guide::setRenamePanel(bool on)
{
    if (!on) {
        if (const Ref<GuideRenamePanel> panel = std::exchange(renamePanel_, nullptr))
            PopUpManager::removePopUp(panel, true);
    } else if (!renamePanel_) {
        renamePanel_ = make<GuideRenamePanel>();
        renamePanel_->moveTo((App::STAGE_WIDTH - GuideRenamePanel::WIDTH * App::getScaleX()) * 0.5,
                             (App::STAGE_HEIGHT - GuideRenamePanel::HEIGHT * App::getScaleX()) * 0.1);
        PopUpManager::addPopUp(renamePanel_, true, false);
    }
}

// What happens meanwhile.

void Guide::onFrame()
{
    const bool away = makesRoom();
    // Counts once for each interruption, because `visible()` is false from the next line on until
    // the guide comes back.
    if (away && visible() && mask_->parent())
        ++interruptions_;
    setVisible(!away);
    if (away) {
        // Hidden time is not held against the player; the patience starts afresh when the guide is
        // back.
        fineAt_ = Loop::get().now();
        return;
    }
    follow();
    // Kept last, as a listener may end the guide and dispose this overlay.
    if (isLost())
        dispatchWith(LOST);
}

/// The game's own questions, notices and pop-ups come first, unless the guide leads through them.
bool Guide::makesRoom() const
{
    if (App::mainLoading)
        return true;
    const DisplayObject* popUp = PopUpManager::topModal();
    // The rename panel is the guide's own, and a pop-up that holds the target is where the player
    // has to tap.
    return popUp && popUp != renamePanel_ && !(target_ && target_->isInside(popUp));
}

bool Guide::isLost()
{
    const std::int64_t now = Loop::get().now();
    if (now - testedAt_ < kTestMs)
        return false;
    testedAt_ = now;
    const bool refused = interruptions_ >= kInterruptions;
    // Without a mask nothing is blocked, and with the board there is a button to tap. Otherwise
    // the control must take taps, unless two interruptions have shown that tapping leads nowhere.
    // The costly hit test comes last, so it runs only if nothing before it has decided.
    if (!mask_->parent() || board_->parent() || Loading::isShown() || (!awaitsAnswer_ && !refused && canBeTapped()))
        fineAt_ = now;
    // A request gets 10 seconds, but just 2 once a pop-up has interrupted the record.
    return now - fineAt_ > (awaitsAnswer_ && !interruptions_ ? kAnswerMs : kPatienceMs);
}

void Guide::follow()
{
    const Rect place = target_ && target_->stage() ? target_->bounds(App::stage) : Rect{};
    if (place == place_)
        return;
    // The raw bounds are kept, not the corrected ones: the next frame compares with them, and
    // `canBeTapped` probes the control itself.
    place_ = place;
    const RGuide record = RGuide::get(id_);
    const Rect framed = adjusted(place, record);
    mask_->refresh(framed);
    arrow_->setVisible(record.arrow() == 1 && !place.empty());
    if (arrow_->visible())
        pointAt(framed);
}

void Guide::pointAt(const Rect& place)
{
    constexpr double pi = std::numbers::pi;
    const double middleX = place.x + place.width / 2, middleY = place.y + place.height / 2;
    const auto from = [this](double x, double y, double rotation) {
        arrow_->moveTo(x, y);
        arrow_->setRotation(rotation);
    };
    // The arrow stands outside the place and points in. For {100, 100, 80, 40}, direction 1 puts
    // the tip at (140, 140) pointing up, and 3 at (180, 120) pointing left.
    switch (RGuide::get(id_).arrowDir()) {
    case 1: return from(middleX, place.bottom(), -pi / 2);
    case 2: return from(middleX, place.y, pi / 2);
    case 3: return from(place.right(), middleY, pi);
    case 4: return from(place.x, middleY, 0);
    default: return;
    }
}

bool Guide::canBeTapped() const
{
    if (place_.empty())
        return false;
    if (const auto* control = dynamic_cast<const Control*>(target_.get()); control && !control->enabled())
        return false;
    // Only the part on the stage can be tapped, so its middle is probed: on a stage 640 wide, a
    // control from 600 to 700 is tried at 620.
    const Rect seen = place_.intersected({0, 0, App::STAGE_WIDTH, App::STAGE_HEIGHT});
    const DisplayObject* hit = seen.empty() ? nullptr : below({seen.x + seen.width / 2, seen.y + seen.height / 2});
    const DisplayObject* taker = target_.get(); // whoever takes its taps, as the town does for its plots
    // Walks up to the root. An untouchable object passes the role to its parent, so the outermost
    // untouchable one decides.
    for (const DisplayObject* each = taker; each; each = each->parent())
        if (!each->touchable())
            taker = each->parent();
    // A hit within the taker counts, as does one on a container around it; an unrelated object
    // means that the control is covered.
    return hit && (hit->isInside(taker) || taker->isInside(hit));
}

} // namespace game
