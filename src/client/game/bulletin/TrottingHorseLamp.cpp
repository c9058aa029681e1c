/*
 * Runs a text through a clipped frame from right to left, using two copies that take turns. show
 * makes the single view or reuses the live one, and start puts both copies at the right edge. From
 * then on onFrame drives everything: scroll for the first 20 seconds, then runOut until both
 * copies have left. hide disposes of the view, and a later show builds a new one.
 */
#include "client/game/bulletin/TrottingHorseLamp.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "client/App.h"
#include "client/game/Game.h"
#include "client/textures/LoadTexture.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"

namespace game {
namespace {

constexpr double kWidth = 456, kLeft = 92, kTop = 160;
constexpr double kSpeed = 50;         // layout pixels a second
constexpr double kSeconds = 20;       // while copies enter
constexpr double kNextEntersAt = 0.2; // of the width, where the end of the text is then
constexpr std::uint32_t kColor = 0x00FF00;

// The handle is weak, so it does not keep the view alive. It is allocated and never freed, which
// keeps it usable while other statics are destroyed at exit.
Weak<TrottingHorseLamp>& instance()
{
    static auto& view = *new Weak<TrottingHorseLamp>;
    return view;
}

bool isColor(const std::string& text)
{
    // The character is taken as unsigned because isxdigit is undefined for negative values, which
    // bytes of UTF-8 text can be.
    return text.size() == 6 && std::all_of(text.begin(), text.end(), [](unsigned char c) { return std::isxdigit(c) != 0; });
}

double rightOf(const TextField& copy) { return copy.x() + copy.width(); }
void moveLeft(TextField& copy, double step) { copy.setX(copy.x() - step); }

} // namespace

void TrottingHorseLamp::show(const std::string& content, const std::string& color)
{
    if (!Game::instance)
        return;
    Ref<TrottingHorseLamp> view = instance().get();
    // The frame handler is registered only with a new view; a second one on the same view would
    // double the speed.
    if (!view) {
        view = make<TrottingHorseLamp>();
        instance() = view;
        Loop::get().onFrame(view, [lamp = view.get()](double seconds) { lamp->onFrame(seconds); });
    }
    Game::instance->UILayer2->add(view);
    // A color that is not six hexadecimal digits is left out, and the text keeps the default
    // kColor.
    view->start(isColor(color) ? "<font color=\"#" + color + "\">" + content + "</font>" : content);
}

void TrottingHorseLamp::hide()
{
    if (const Ref<TrottingHorseLamp> view = instance().get())
        view->dispose();
}

void TrottingHorseLamp::made()
{
    setTouchable(false);
    setScale(App::getScaleX());
    setY(kTop * App::getScaleX());
    const Ref<Texture> frame = LoadTexture::getTexture("rectBg");
    const double height = frame ? frame->height() : 0;
    const auto back = addNew<NineSlice>(frame, Rect{147, 4, 37, 27});
    back->resize(kWidth, height);
    back->setX(kLeft);
    box_ = addNew<Container>();
    box_->setX(kLeft);
    box_->setClipRect(Rect{0, 0, kWidth, height});
    const auto copy = [this] { return box_->addNew<TextField>(0, 0, "", TextFormat{.size = 22, .color = kColor}); };
    leading_ = copy();
    following_ = copy();
}

void TrottingHorseLamp::start(const std::string& markup)
{
    passed_ = 0;
    for (TextField* copy : {leading_.get(), following_.get()}) {
        copy->setMarkup(markup);
        // x 456 lies just outside the clip, so both copies start unseen, centered vertically by
        // their own height.
        copy->moveTo(kWidth, std::floor((box_->clipRect()->height - copy->height()) / 2));
    }
}

void TrottingHorseLamp::onFrame(double seconds)
{
    passed_ += seconds;
    if (passed_ <= kSeconds)
        scroll(seconds * kSpeed);
    else
        runOut(seconds * kSpeed);
}

void TrottingHorseLamp::scroll(double step)
{
    moveLeft(*leading_, step);
    // Once the leading copy is out, the roles swap. The new leader takes this frame's step at
    // once, or it would stall for a frame, and the old one returns to the right edge to wait.
    if (rightOf(*leading_) < 0) {
        std::swap(leading_, following_);
        moveLeft(*leading_, step);
        following_->setX(kWidth);
    } else if (rightOf(*leading_) < kNextEntersAt * kWidth) {
        // The second copy sets off when the first one's end is left of 0.2 * 456 = 91.2.
        moveLeft(*following_, step);
    }
}

/// No copy enters any more.
void TrottingHorseLamp::runOut(double step)
{
    bool anyInside = false;
    for (TextField* copy : {leading_.get(), following_.get()}) {
        // Passes over copies that are already out and a follower still waiting at the edge, so
        // that it never enters.
        if (rightOf(*copy) <= 0 || (copy == following_ && copy->x() >= kWidth))
            continue;
        moveLeft(*copy, step);
        anyInside = true;
    }
    // Has to stay the last step, because hide disposes of this view.
    if (!anyInside)
        hide();
}

} // namespace game
