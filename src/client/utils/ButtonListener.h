#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// Who hears a control that a factory makes: `{this, &RewardPop::claimReward}`, or `{this, lambda}`.
class ButtonListener {
public:
    ButtonListener() = default;
    template <class O, class M>
    ButtonListener(O* owner, M method)
        : bind_([owner, method](EventDispatcher& to, std::string_view type) { to.on(type, owner, method); })
    {
    }

    void listen(EventDispatcher* to, std::string_view type) const
    {
        if (bind_)
            bind_(*to, type);
    }

private:
    std::function<void(EventDispatcher&, std::string_view)> bind_;
};

} // namespace game
