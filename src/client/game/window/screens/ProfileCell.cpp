/*
 * Draws one statistic, with its label on the left, its number on the right and a thin line
 * beneath. update() needs the labels that made() creates.
 */
#include "client/game/window/screens/ProfileCell.h"

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 46, kLeft = 30, kRight = 440;

} // namespace

void ProfileCell::made()
{
    Container::made();
    // Invisible, but it gives the cell its full extent however short the texts are.
    addNew<Quad>(kWidth, kHeight)->setAlpha(0);
    // The width is 440 - 30 - 10 = 400, which keeps a gap of 10 before the number.
    left_ = add(DisplayUtil::createLabel("", {.x = kLeft, .y = 10, .width = kRight - kLeft - 10}));
    right_ = add(DisplayUtil::createLabel("", {.x = kRight, .y = 10, .color = 0xFFFFFF}));
    const auto line =
        addNew<NineSlice>(LoadTexture::getTexture("ex-list-up", LoadTexture::THEMES), Component::LIST_EX_SCALE9_GRID);
    line->resize(kWidth, 2);
    line->setY(kHeight - 2);
}

void ProfileCell::update(const Row& row)
{
    right_->setText(Utils::numFormat(row.right));
    left_->setText(row.left);
    row.parent->add(this);
}

} // namespace game
