#include "client/game/window/buildsprite/ResourceInfo.h"

#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr int kUpkeepTopic = 7;

} // namespace

void ResourceInfo::initTitle(const std::string&) { BasePanel::initTitle(RMoreInfoHero::get(kUpkeepTopic).System_title()); }

void ResourceInfo::initCustomUI()
{
    const auto text = addNew<TextField>(470, 200, RMoreInfoHero::get(kUpkeepTopic).desc_0(), TextFormat{.size = 20});
    text->moveTo(40, 110);
}

} // namespace game
