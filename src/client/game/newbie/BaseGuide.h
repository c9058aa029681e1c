#pragma once

#include <memory>

namespace game {

class BaseGuideManager;

/// Finds what the records of one step point at, where no screen has handed it over.
class BaseGuide {
public:
    explicit BaseGuide(BaseGuideManager& manager) : manager_(manager) {}
    virtual ~BaseGuide() = default;

    /// A record of the step has come.
    virtual void goIndex(int index);

protected:
    BaseGuideManager& manager_;
};

/// Makes the one for a step, or none.
class GuideFactory {
public:
    static std::unique_ptr<BaseGuide> CreateGuide(int step);
    static std::unique_ptr<BaseGuide> CreateFirstGuide(int step);
};

} // namespace game
