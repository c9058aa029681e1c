#pragma once

#include <string>

#include "runtime/controls/Button.h"
#include "runtime/display/Container.h"

/// One page of the gallery: controls in rows on the wall of a screen, laid out 640 wide and scaled as screens are.
class Page : public rt::Container {
public:
    static constexpr double kWidth = 640;
    static constexpr double kCaptionWidth = 130;

    /// Starts a row with its name in small letters.
    void row(const std::string& caption, double height = 66);
    /// A lighter ground for the present row, as panels have it.
    void paper(double height);
    /// Puts a control into the row, this far to the right.
    template <class T> rt::Ref<T> put(const rt::Ref<T>& control, double x)
    {
        add(control);
        control->moveTo(kCaptionWidth + x, y_);
        return control;
    }
    /// The same control three times: as it is, held down, and disabled.
    template <class Make> void states(double step, Make makeOne)
    {
        put(makeOne(), 0);
        press(put(makeOne(), step));
        put(makeOne(), 2 * step)->setEnabled(false);
    }
    /// A finger lies on it once the page is shown.
    void press(rt::Ref<rt::DisplayObject> control) { pressed_.push_back(std::move(control)); }
    void holdFingers();
    void liftFingers();

protected:
    void made() override;

private:
    double y_ = 12, next_ = 12;
    std::vector<rt::Ref<rt::DisplayObject>> pressed_;
};
