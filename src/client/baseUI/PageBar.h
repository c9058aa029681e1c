#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

/// Turns the pages of a list that the server sends in parts: "1/3" between two arrows, 640 wide.
class PageBar : public Container {
public:
    static constexpr int HEIGHT = 80;

    /// `turn` is called with every page that the player turns to.
    PageBar(int pageSize, std::function<void(int page)> turn) : pageSize_(pageSize), turn_(std::move(turn)) {}

    int page() const { return page_; } ///< from 1
    int pages() const { return pages_; }
    void setTotal(int rows);
    void turnTo(int page);

protected:
    void made() override;

private:
    void show();

    const int pageSize_;
    std::function<void(int)> turn_;
    int page_ = 1, pages_ = 1;
    Ref<Button> last_, next_;
    Ref<Label> text_;
};

} // namespace game
