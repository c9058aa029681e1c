/*
 * Draws one reward as a row: picture at the left, name in the middle, amount flush right. The
 * reward is read once, when the row is made, and each part is centred on the fixed height by
 * itself.
 */
#include "client/game/quest/QuestListitem.h"

#include "client/game/city/CostData.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kIconX = 40, kIconBox = 60, kNameX = 120, kNumberEnd = 600, kNumberWidth = 160;

/// Pictures of resources and items are drawn for larger places.
double sizeOf(const std::string& icon, bool isItem)
{
    if (!isItem && icon == "reward/add_exp")
        return 60;
    return !isItem && (icon == CostData::LOY || icon == CostData::CON) ? 50 : 40;
}

} // namespace

void QuestListitem::made()
{
    Container::made();
    addNew<Quad>(640, HEIGHT)->setAlpha(0);
    const std::string source = reward_["icon"].toText();
    const bool isItem = reward_["isItem"].toFlag();
    const double size = sizeOf(source, isItem);
    const auto icon = addNew<ImageLoader>();
    icon->resize(size, size);
    // A smaller picture is centred in the 60 wide box: at size 40 it starts at x = 40 + (60 - 40)
    // / 2 = 50 and y = (70 - 40) / 2 = 15.
    icon->moveTo(kIconX + (kIconBox - size) / 2, (HEIGHT - size) / 2);
    if (isItem)
        icon->setSource(source);
    else
        icon->setSource(LoadTexture::getTexture(source));

    const auto middle = [this](const Ref<Label>& label) { add(label)->setY((HEIGHT - label->height()) / 2); };
    // The name gets 600 - 160 - 120 = 320, which ends at 440, just where the amount's box begins.
    middle(DisplayUtil::createLabel($(reward_["name"].toText()),
                                    {.x = kNameX, .size = 22, .shrinks = true, .width = kNumberEnd - kNumberWidth - kNameX}));
    middle(DisplayUtil::createLabel(
        Utils::numFormat(reward_["num"].toNumber()),
        {.x = kNumberEnd - kNumberWidth, .size = 22, .color = ink::BRIGHT, .align = Align::Right, .width = kNumberWidth}));
}

} // namespace game
