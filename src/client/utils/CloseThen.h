#pragma once

#include <functional>

#include "client/utils/ButtonListener.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

/// For a button of a pop-up that ends before anything else happens.
inline ButtonListener closeThen(DisplayObject* popUp, std::function<void()> act)
{
    return {popUp, [popUp, act = std::move(act)](Event&) {
                const auto then = act; // this listener ends with the pop-up
                PopUpManager::removePopUp(popUp, true);
                then();
            }};
}

} // namespace game
