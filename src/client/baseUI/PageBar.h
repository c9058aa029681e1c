#pragma once

#include <functional>
#include <string>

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
    PageBar(int pageSize, std::function<void(int page)> turn, double height = HEIGHT)
        : pageSize_(pageSize), turn_(std::move(turn)), height_(height)
    {
    }

    int page() const { return page_; }   ///< from 1
    int pages() const { return pages_; } ///< 0 until the first total
    void setTotal(int rows);
    void turnTo(int page);
    void setPage(int page); ///< quietly

protected:
    void made() override;
    virtual std::string text() const;

private:
    void show();

    const int pageSize_;
    std::function<void(int)> turn_;
    const double height_;
    int page_ = 1, pages_ = 0;
    Ref<Button> last_, next_;
    Ref<Label> label_;
};

} // namespace game
