#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A category of research in the laboratory. A tap dispatches "triggered".
class TechClassifyItem : public Container {
public:
    struct Data {
        const char* icon;
        std::string text;
        int type; ///< of `TechType`
    };
    explicit TechClassifyItem(Data data) : data(std::move(data)) {}

    static constexpr double HEIGHT = 90;
    const Data data;

protected:
    void made() override;
};

} // namespace game
