/*
 * Sets up the loop, device, styles and a stage anew for each test, and plays fingers on that
 * stage. Gestures are built from finger(), which hands in a touch, dispatches it and lets the loop
 * settle, so expectations right after it see the result. An Ear notes the events it hears as
 * strings, to be compared with a list of expected ones.
 */
#pragma once

#include <gtest/gtest.h>

#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Styles.h"
#include "runtime/core/Loop.h"
#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

using namespace rt;

/// A stage of 640 x 960 with a clock turned by hand.
struct ControlsTest : testing::Test {
    ControlsTest()
    {
        Loop::reset(true);
        Device::reset({});
        Styles::clear();
        stage = make<Stage>(640, 960);
        PopUpManager::setRoot(stage);
    }
    ~ControlsTest() override
    {
        PopUpManager::setRoot(nullptr);
        stage->dispose();
    }

    void finger(TouchPhase phase, Point at, int id = 0)
    {
        stage->touchInput(id, phase, at);
        stage->dispatchTouches();
        Loop::get().settle();
    }
    void tap(Point at)
    {
        finger(TouchPhase::Began, at);
        finger(TouchPhase::Ended, at);
    }
    void tap(const DisplayObject* object)
    {
        const Rect box = object->bounds(stage);
        tap({box.x + box.width / 2, box.y + box.height / 2});
    }
    /// Moves by steps of one frame.
    void drag(Point from, Point to, int steps = 5)
    {
        finger(TouchPhase::Began, from);
        for (int i = 1; i <= steps; ++i) {
            // The clock goes on before each move, so a drag of 100 in 5 steps moves 20 per 33.3 ms
            // and has a speed when released.
            Loop::get().advance(1000.0 / 30);
            finger(TouchPhase::Moved, {from.x + (to.x - from.x) * i / steps, from.y + (to.y - from.y) * i / steps});
        }
        finger(TouchPhase::Ended, to);
    }

    Ref<Stage> stage;
};

inline Ref<Quad> box(double width, double height) { return make<Quad>(width, height); }

/// Notes what is dispatched to it.
struct Ear : Object {
    void hear(EventDispatcher* from, const char* type)
    {
        // An event with the data true is noted as "change true", one without data by its type
        // alone.
        from->on(type, this,
                 [this](Event& event) { heard.push_back(event.type + (event.data.isNull() ? "" : " " + event.data.toText())); });
    }
    std::vector<std::string> heard;
    using Object::Object;
    Ear() = default;
};

using Heard = std::vector<std::string>;
