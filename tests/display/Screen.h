#pragma once

#include <functional>
#include <gtest/gtest.h>
#include <string>

#include "runtime/core/Loop.h"
#include "runtime/device/Window.h"

/// A small stage drawn in memory.
class Screen : public testing::Test {
protected:
    static constexpr int kWidth = 200, kHeight = 160;

    void SetUp() override;
    void TearDown() override;

    rt::Stage& stage() { return rt::Window::get().stage(); }
    static void frame() { rt::Loop::get().advance(1000.0 / 30 + 1); }

    /// Compares what the stage shows with pictures/NAME.png. With UPDATE_PICTURES set it writes the
    /// picture instead: look at it before you commit it.
    void expectPicture(const std::string& name);

    /// A frame of 6 px with marked corners around a light centre, 20 x 20.
    static rt::Ref<rt::Texture> frameTexture();
    static rt::Ref<rt::Texture> texture(int width, int height, const std::function<std::uint32_t(int x, int y)>& color);
};
