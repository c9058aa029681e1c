#include "runtime/display/Stage.h"

#include <algorithm>

#include "runtime/display/Gpu.h"
#include "runtime/display/Painter.h"

namespace rt {

using Road = std::vector<Ref<EventDispatcher>>;

/// What a finger lies on and all above that, as it was when the finger began.
struct Stage::Hold {
    int finger;
    std::vector<Ref<DisplayObject>> objects;
};

namespace {

std::vector<Ref<DisplayObject>> withParents(DisplayObject* object)
{
    std::vector<Ref<DisplayObject>> all;
    for (; object; object = object->parent())
        all.emplace_back(object);
    return all;
}

} // namespace

Stage::Stage(double width, double height) : width_(width), height_(height) { presence_ = Presence::On; }
Stage::~Stage() = default;

void Stage::setColor(std::uint32_t color)
{
    color_ = color;
    changed();
}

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
        std::vector<int> fingers;
        std::vector<Touch> now, later;
        for (const Touch& input : pending_) {
            const bool taken = std::find(fingers.begin(), fingers.end(), input.id) != fingers.end();
            (taken ? later : now).push_back(input);
            if (!taken)
                fingers.push_back(input.id);
        }
        pending_ = std::move(later);

        const auto stillHeld = holds_; // what the event's touches point to must outlive it
        for (Touch& touch : touches_) {
            touch.phase = TouchPhase::Stationary;
            touch.previousStage = touch.stage;
            letGoOfRemoved(touch);
        }
        const Ref<DisplayObject> hoveredBefore = hovered_.get();
        std::erase_if(now, [this](const Touch& input) { return !takeInput(input); });
        if (!now.empty())
            handOut(now, hoveredBefore);

        std::erase_if(touches_, [](const Touch& t) { return t.phase == TouchPhase::Ended || t.phase == TouchPhase::Hover; });
        std::erase_if(holds_, [this](const Hold& hold) { return !touchOf(hold.finger); });
    }
}

/// False for what makes no sense, as a finger that moves without having begun.
bool Stage::takeInput(const Touch& input)
{
    Touch* touch = touchOf(input.id);
    const bool starts = input.phase == TouchPhase::Began || input.phase == TouchPhase::Hover;
    if (starts == (touch != nullptr))
        return false;
    if (starts) {
        touch = &touches_.emplace_back(input);
        touch->previousStage = touch->beganStage = input.stage;
        touch->target = hitTest(input.stage);
        holds_.push_back({input.id, withParents(touch->target)});
        hovered_ = input.phase == TouchPhase::Hover ? touch->target : nullptr;
    }
    touch->phase = input.phase;
    touch->stage = input.stage;
    touch->cancelled = input.cancelled;
    return true;
}

/// What lay under the finger may have been taken off the stage; what it lay on goes on with the finger.
void Stage::letGoOfRemoved(Touch& touch)
{
    for (Hold& hold : holds_) {
        if (hold.finger != touch.id)
            continue;
        while (hold.objects.size() > 1 && hold.objects.front()->stage() != this)
            hold.objects.erase(hold.objects.begin());
        touch.target = hold.objects.front();
    }
}

void Stage::handOut(const std::vector<Touch>& inputs, DisplayObject* hoveredBefore)
{
    std::vector<DisplayObject*> targets;
    for (const Touch& input : inputs)
        targets.push_back(touchOf(input.id)->target);
    if (hoveredBefore && hoveredBefore != hovered_.get())
        targets.push_back(hoveredBefore);

    // Each object hears the event once, however many of its descendants are touched.
    std::vector<Road> roads;
    std::vector<const EventDispatcher*> reached;
    for (DisplayObject* target : targets) {
        Road road;
        for (const Ref<DisplayObject>& object : withParents(target)) {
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
    if (!touch || !by || touch->target == by || !touch->target->isInside(by))
        return;
    Road road;
    for (DisplayObject* object = touch->target; object != by; object = object->parent())
        road.emplace_back(object);

    TouchEvent event(touches_);
    for (Touch& each : event.touches) {
        if (each.id == finger) {
            each.phase = TouchPhase::Ended;
            each.cancelled = true;
        }
    }
    for (Hold& hold : holds_)
        if (hold.finger == finger)
            hold.objects = withParents(by);
    touch->target = by;
    const Ref<EventDispatcher> lowest = road.front();
    lowest->dispatchAlong(road, event);
}

Touch* Stage::touchOf(int finger)
{
    const auto it = std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.id == finger; });
    return it == touches_.end() ? nullptr : &*it;
}

// ---------------------------------------------------------------- drawing

std::uint64_t Stage::look() const { return (std::uint64_t{Filter::changes()} << 32) + version_; }

bool Stage::needsRender() const { return look() != rendered_ || (painter_ && painter_->unsettled()); }

void Stage::render(bool clear)
{
    if (!painter_)
        painter_ = std::make_unique<Painter>();
    rendered_ = look();
    painter_->begin(width_, height_, clear ? std::optional(color_) : std::nullopt);
    painter_->paint(*this);
    painter_->end();
    stats_ = {painter_->drawCalls(), painter_->quads(), TexturePage::totalBytes()};
}

Bitmap Stage::screenshot()
{
    RenderTarget target(static_cast<int>(width_), static_cast<int>(height_));
    const RenderTarget::Use use(target);
    render();
    if (needsRender()) // texts whose scale has just changed
        render();
    rendered_ = ~std::uint64_t{0}; // the window itself hasn't got this picture yet
    return target.read();
}

} // namespace rt
