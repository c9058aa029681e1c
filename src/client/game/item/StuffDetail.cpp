#include "client/game/item/StuffDetail.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kFrame = 80, kBadgeWidth = 50, kBadgeHeight = 28;

} // namespace

StuffDetail::StuffDetail(const Value& data)
    : RowView(520, {20, 8, 20, 8}, 16), id_(data["id"].toInt()), quality_(data["quality"].toInt()), num_(data["num"].toInt())
{
}

void StuffDetail::made()
{
    RowView::made();
    const auto material = RComponent::get(id_);
    const auto picture = make<Container>();
    const auto frame =
        picture->addNew<NineSlice>(LoadTexture::getTexture("80-80-" + std::to_string(quality_)), Component::rectBg_80);
    frame->resize(kFrame, kFrame);
    const auto icon = picture->addNew<Icon>("");
    icon->setSource(MaterialIcon::getMaterialIconPath(material.icon()));
    const auto badge = picture->addNew<NineSlice>(LoadTexture::getTexture("materialQualityBg"), Component::materialQualityBgRect);
    badge->resize(kBadgeWidth, kBadgeHeight);
    picture->add(DisplayUtil::createLabel(
        $("Lv.") + std::to_string(quality_),
        {.y = 3, .size = 16, .color = ink::BRIGHT, .align = Align::Center, .shrinks = true, .width = kBadgeWidth}));
    setIcon(picture);
    setBody(DisplayUtil::createLabel(material.name(),
                                     {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .wordWrap = true, .width = 300}));
    setSide(ItemManager::getNumSp(num_, "num1/"));
}

} // namespace game
