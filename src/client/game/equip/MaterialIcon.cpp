/*
 * Draws a material as a framed picture with its level on a badge and, if asked for, a count in the
 * lower right corner. made() creates the parts once and refresh() fits them to the current
 * material, so one icon can show several in turn through setMaterialvo(). A material with id 0 is
 * an empty place: the frame of quality 1, without badge or picture.
 */
#include "client/game/equip/MaterialIcon.h"

#include <algorithm>

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/core/Loop.h"

namespace game {
namespace {

constexpr double kPicture = 68, kBadgeWidth = 50, kBadgeHeight = 28;
constexpr double kCountEdge = 8;

// Clamped so that the name is one of six: quality 0 uses frame 1, and 9 uses frame 6.
Ref<Texture> frameOf(int quality) { return LoadTexture::getTexture("80-80-" + std::to_string(std::clamp(quality, 1, 6))); }

} // namespace

MaterialIcon::MaterialIcon(int id, int quality) : materialvo_(make<MaterialVO>())
{
    materialvo_->id = id;
    materialvo_->quality = quality;
    materialvo_->initData();
}

void MaterialIcon::made()
{
    Container::made();
    frame_ = addNew<NineSlice>(frameOf(1), Component::rectBg_80);
    frame_->resize(SIZE, SIZE);
    picture_ = addNew<ImageLoader>();
    picture_->resize(kPicture, kPicture);
    picture_->moveTo((SIZE - kPicture) / 2, (SIZE - kPicture) / 2);
    badge_ = addNew<NineSlice>(LoadTexture::getTexture("materialQualityBg"), Component::materialQualityBgRect);
    badge_->resize(kBadgeWidth, kBadgeHeight);
    level_ = MapUIUtils::createTextField("", this, kBadgeWidth, kBadgeHeight, {.size = 16, .color = ink::BRIGHT});
    // Needs no size here, as setCount() places it by its measured text.
    count_ = MapUIUtils::createTextField("", this, 0, 0);
    count_->setOutlined(true);
    refresh();
}

void MaterialIcon::setMaterialvo(Ref<MaterialVO> materialvo)
{
    materialvo_ = std::move(materialvo);
    refresh();
}

void MaterialIcon::refresh()
{
    // An icon made without a material keeps its bare parts until setMaterialvo() brings one.
    if (!materialvo_)
        return;
    const bool isEmpty = materialvo_->id == 0;
    frame_->setTexture(frameOf(isEmpty ? 1 : materialvo_->quality));
    badge_->setVisible(!isEmpty);
    level_->setText(isEmpty ? "" : $("Lv.") + std::to_string(materialvo_->quality));
    // The picture follows later than the rest. The callback reads `materialvo_` when it runs, so
    // after several quick changes it loads the latest material's picture.
    Loop::get().after(1, this, [this] {
        if (materialvo_->id == 0)
            picture_->clearSource();
        else
            picture_->setSource(getMaterialIconPath(materialvo_->icon));
    });
}

void MaterialIcon::setCount(const std::string& count, std::uint32_t color)
{
    count_->setText(count);
    count_->setFormat({.size = type::MEDIUM, .color = color, .bold = true});
    // Measured after text and format are set, as both affect the size. The text then ends 8 from
    // the right and bottom edges, so longer counts grow to the left.
    const Point size = count_->textSize();
    count_->moveTo(SIZE - kCountEdge - size.x, SIZE - kCountEdge - size.y);
}

std::string MaterialIcon::getMaterialIconPath(int index)
{
    return "assets/images/materialIcon/" + Utils::addZero(index) + ".png";
}

} // namespace game
