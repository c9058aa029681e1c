/*
 * Builds one row of a member list, with rank icon, portrait, name and two free texts, and the
 * heading band that belongs above such rows. The row and `createRecordHeader` take their column
 * positions and widths from the same constants in `RecordItem`, so a changed column moves in both.
 * The contents are set once in `made` and not updated afterwards.
 */
#include "client/game/alliance/store/RecordItem.h"

#include "client/baseUI/Icon.h"
#include "client/game/alliance/RankIcon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBand = 44;

} // namespace

RecordItem::RecordItem(Value record, std::string middle, std::string end)
    : record_(std::move(record)), middle_(std::move(middle)), end_(std::move(end))
{
}

void RecordItem::made()
{
    Container::made();
    addNew<Quad>(kWidth, HEIGHT)->setAlpha(0);
    createRankIcon(record_["legionright"], 0.65, this)->moveTo(22, 18);
    const auto portrait = addNew<Icon>();
    portrait->setSource(HeroIcon::getRoleIconPath(record_["icon"].toInt()));
    portrait->setScale(0.68);
    portrait->moveTo(84, 8);
    const auto text = [this](const std::string& text, double x, double width, const LabelOptions& look) {
        LabelOptions options = look;
        options.x = x;
        options.width = width;
        options.wordWrap = true;
        const auto label = add(DisplayUtil::createLabel(text, options));
        // A wrapped text has its final height only after layout, so it is validated before being
        // centred. A label 40 high in the 84 high row lands at y = 22.
        label->validate();
        label->setY((HEIGHT - label->height()) / 2);
    };
    text(record_["name"].toText(), NAME_X, NAME_WIDTH, {.color = ink::BRIGHT, .bold = true});
    text(middle_, MIDDLE_X, MIDDLE_WIDTH, {.size = type::SMALL, .align = Align::Center});
    text(end_, END_X, END_WIDTH, {.size = type::SMALL, .align = Align::Center});
}

Ref<Container> createRecordHeader(const std::string& name, const std::string& middle, const std::string& end)
{
    const auto band = make<Container>();
    band->add(DisplayUtil::createRoundRect(0, 0, kWidth, kBand, 0.6));
    const auto title = [&band](const std::string& text, double x, double width, Align align) {
        band->add(DisplayUtil::createLabel(
            text, {.x = x, .y = 10, .color = ink::HEADING, .bold = true, .align = align, .shrinks = true, .width = width}));
    };
    // Starts at 28, above the icons, and ends where the name column ends: 164 + 170 - 28 gives a
    // width of 306, up to x = 334, just before the middle column at 340.
    title(name, 28, RecordItem::NAME_X + RecordItem::NAME_WIDTH - 28, Align::Left);
    title(middle, RecordItem::MIDDLE_X, RecordItem::MIDDLE_WIDTH, Align::Center);
    title(end, RecordItem::END_X, RecordItem::END_WIDTH, Align::Center);
    return band;
}

} // namespace game
