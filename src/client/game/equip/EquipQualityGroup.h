#pragma once

#include <array>
#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class TextField;
}

namespace game {

/// One quality and how often it comes of a craft.
class EquipQualityBtn : public Container {
public:
    static constexpr const char* QUALITY_BTN_TOUCH = "qualityBtnTouchEvent"; ///< with `qlv`
    static constexpr double WIDTH = 100, HEIGHT = 56;

    explicit EquipQualityBtn(int qlv) : qlv(qlv) {}

    const int qlv;
    double percent = 0; ///< a fraction; `refresh` shows it

    void refresh();
    void setSelection(bool on);

protected:
    void made() override;

private:
    Ref<TextField> text_;
    Ref<DisplayObject> mark_;
};

/// The six qualities in a row, one of them chosen. Tells of a tap as its buttons do.
class EquipQualityGroup : public Container {
public:
    void setpercent(const std::array<double, 6>& chances);
    int selectQlv() const { return selectQlv_; }
    void setSelectQlv(int qlv);

protected:
    void made() override;

private:
    std::array<Ref<EquipQualityBtn>, 6> buttons_;
    int selectQlv_ = 6;
};

} // namespace game
