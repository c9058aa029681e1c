/*
 * Gathers finger input between frames, hands it out to the tree as touch events, and draws the
 * tree with a painter made at the first render. Input waits in pending_ until dispatchTouches
 * brings touches_ up to date, aims new fingers by a hit test and sends events along roads, which
 * lead from a target up through its parents. A finger keeps its target while that is on the stage,
 * unless claimTouch gives it to an object further up.
 */
#include "runtime/display/Stage.h"

#include <algorithm>

#include "runtime/display/Gpu.h"
#include "runtime/display/Painter.h"

namespace rt {

using Road = std::vector<Ref<EventDispatcher>>;

namespace {

// The road holds its objects, so they outlive being removed while an event is under way. It is
// replaced and never altered, so copies of a touch keep the road they were made with.
void aim(Touch& touch, DisplayObject* target)
{
    std::vector<Ref<DisplayObject>> road;
    for (DisplayObject* object = target; object; object = object->parent())
        road.emplace_back(object);
    touch.target = target;
    touch.road = std::make_shared<const std::vector<Ref<DisplayObject>>>(std::move(road));
}

/// What lay under a finger may have been taken off the stage; what it lay on goes on with the finger.
void aimAnew(Touch& touch, const Stage* stage)
{
    // This copy keeps the old road alive while aim replaces it. If nothing on it is on the stage
    // any more, the touch stays as it was.
    const auto road = touch.road;
    const auto left = std::find_if(road->begin(), road->end(), [&](const auto& object) { return object->stage() == stage; });
    if (left != road->end())
        aim(touch, *left);
}

} // namespace

Stage::Stage(double width, double height) : width_(width), height_(height) { presence_ = Presence::On; }
void Stage::onDispose()
{
    touches_.clear(); // they hold the stage itself
    pending_.clear();
    Container::onDispose();
}

void Stage::setColor(std::uint32_t color)
{
    color_ = color;
    changed();
}

// Falls back to the stage, so that a finger on an empty spot has a target too.
DisplayObject* Stage::hitTest(Point local)
{
    DisplayObject* hit = Container::hitTest(local);
    return hit ? hit : this;
}

// ---------------------------------------------------------------- touches

void Stage::touchInput(int finger, TouchPhase phase, Point stage, bool cancelled)
{
    Touch input;
    input.id = finger;
    input.phase = phase;
    input.stage = stage;
    input.cancelled = cancelled;
    if (phase == TouchPhase::Moved || phase == TouchPhase::Hover) {
        // Only the finger's latest input may take in the new place. A move after an end that still
        // waits must not slip in before that end.
        const auto last = std::find_if(pending_.rbegin(), pending_.rend(), [&](const Touch& t) { return t.id == finger; });
        if (last != pending_.rend() && last->phase == phase) {
            last->stage = stage;
            return;
        }
    }
    pending_.push_back(input);
}

void Stage::dispatchTouches()
{
    // A finger has one phase in an event, so a quick tap takes two events in the same frame.
    while (!pending_.empty() && !disposed()) {
        // Takes the first input of each finger and leaves the rest for the next round. Began 1,
        // Moved 1, Began 2 becomes a round with both begins and then one with the move.
        std::vector<int> fingers;
        std::vector<Touch> now, later;
        for (const Touch& input : pending_) {
            const bool taken = std::find(fingers.begin(), fingers.end(), input.id) != fingers.end();
            (taken ? later : now).push_back(input);
            if (!taken)
                fingers.push_back(input.id);
        }
        // Put back before listeners run, so that input they cause lines up behind it.
        pending_ = std::move(later);

        // Fingers without input in this round are reported as resting; takeInput sets the phase of
        // the others.
        for (Touch& touch : touches_) {
            touch.phase = TouchPhase::Stationary;
            touch.previousStage = touch.stage;
            aimAnew(touch, this);
        }
        // Held here because hovered_ is weak and takeInput may replace it.
        const Ref<DisplayObject> hoveredBefore = hovered_.get();
        std::erase_if(now, [this](const Touch& input) { return !takeInput(input); });
        if (!now.empty())
            handOut(now, hoveredBefore);

        // Ended fingers stay until listeners have seen them. A hover lasts one round, so that the
        // next one counts as a start again and is aimed afresh.
        std::erase_if(touches_, [](const Touch& t) { return t.phase == TouchPhase::Ended || t.phase == TouchPhase::Hover; });
    }
}

/// False for what makes no sense, as a finger that moves without having begun.
bool Stage::takeInput(const Touch& input)
{
    Touch* touch = touchOf(input.id);
    const bool starts = input.phase == TouchPhase::Began || input.phase == TouchPhase::Hover;
    // A start needs an unknown finger, anything else a known one. A second Began without an end
    // between is dropped too.
    if (starts == (touch != nullptr))
        return false;
    if (starts) {
        touch = &touches_.emplace_back(input);
        touch->previousStage = touch->beganStage = input.stage;
        aim(*touch, hitTest(input.stage));
        hovered_ = input.phase == TouchPhase::Hover ? touch->target : nullptr;
    }
    touch->phase = input.phase;
    touch->stage = input.stage;
    touch->cancelled = input.cancelled;
    return true;
}

void Stage::handOut(const std::vector<Touch>& inputs, DisplayObject* hoveredBefore)
{
    // Copies, as a listener may claim a finger and change touches_. touchOf finds each one, since
    // takeInput has accepted it.
    std::vector<Touch> aimed;
    for (const Touch& input : inputs)
        aimed.push_back(*touchOf(input.id));
    // An extra touch just for its road: what the pointer has left must hear of it. It comes last,
    // so only objects that no other road reaches are told through it.
    if (hoveredBefore && hoveredBefore != hovered_.get())
        aim(aimed.emplace_back(), hoveredBefore);

    // Each object hears the event once, however many of its descendants are touched.
    std::vector<Road> roads;
    std::vector<const EventDispatcher*> reached;
    for (const Touch& touch : aimed) {
        Road road;
        for (const Ref<DisplayObject>& object : *touch.road) {
            // Whatever lies further up has been reached as well. Two fingers on neighbours in one
            // box give a road of neighbour, box and stage, and one of just the other neighbour.
            if (std::find(reached.begin(), reached.end(), object.get()) != reached.end())
                break;
            reached.push_back(object);
            road.emplace_back(object);
        }
        roads.push_back(std::move(road));
    }

    const TouchEvent event(touches_);
    tellStage("beforeTouch", event);
    for (std::size_t i = 0; i < roads.size(); ++i) {
        // Each road gets its own copy, so that what listeners do to one event doesn't show in the
        // next.
        TouchEvent copy = event;
        if (!roads[i].empty())
            static_cast<DisplayObject*>(roads[i].front().get())->dispatchAlong(roads[i], copy);
    }
    tellStage("afterTouch", event);
}

void Stage::tellStage(const char* type, TouchEvent event)
{
    event.type = type;
    event.bubbles = false;
    dispatch(event);
}

void Stage::claimTouch(int finger, DisplayObject* by)
{
    Touch* touch = touchOf(finger);
    // The loop below needs `by` among the parents of the target to come to an end, and a different
    // target so that the road isn't empty.
    if (!touch || !by || touch->target == by || !touch->target->isInside(by))
        return;
    Road road;
    for (DisplayObject* object = touch->target; object != by; object = object->parent())
        road.emplace_back(object);

    // Only the event says that the finger has ended. In touches_ it lives on, and its next moves
    // go to `by`.
    TouchEvent event(touches_);
    for (Touch& each : event.touches) {
        if (each.id == finger) {
            each.phase = TouchPhase::Ended;
            each.cancelled = true;
        }
    }
    // Aimed before the event goes out: listeners may change touches_, which would leave `touch`
    // dangling, and a repeated claim now returns early.
    aim(*touch, by);
    const Ref<EventDispatcher> lowest = road.front();
    lowest->dispatchAlong(road, event);
}

// The pointer holds only until touches_ gains or loses an entry.
Touch* Stage::touchOf(int finger)
{
    const auto it = std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.id == finger; });
    return it == touches_.end() ? nullptr : &*it;
}

// ---------------------------------------------------------------- drawing

std::uint64_t Stage::look() const { return (std::uint64_t{Filter::changes()} << 32) + version_; }

// look() joins two counters, that of the filters in the upper 32 bits, so one comparison sees a
// change in either. An unsettled painter asks for another frame though nothing has changed.
bool Stage::needsRender() const { return look() != rendered_ || (painter_ && painter_->unsettled()); }

std::vector<Rect> Stage::render(Stage* above, bool keepsPicture)
{
    if (!painter_)
        painter_ = std::make_unique<Painter>();
    painter_->begin(width_, height_, color_);
    for (Stage* stage : {this, above}) {
        if (!stage)
            continue;
        // Noted before painting, so that a change made while painting still calls for another
        // frame.
        stage->rendered_ = stage->look();
        painter_->paint(*stage);
    }
    std::vector<Rect> drawn = painter_->end(keepsPicture);
    stats_ = {painter_->drawCalls(), painter_->quads(), TexturePage::totalBytes()};
    return drawn;
}

} // namespace rt
