/*
 * Sets two columns under a shared title with a line between them, the reader's side at the left.
 * BattleSides works out which side is the reader's; made() then calls the subclass's fill() twice
 * with the sides swapped, so one method writes both columns. layout() places them afterwards by
 * their heights.
 */
#include "client/game/mail/VersusSection.h"

#include <algorithm>

#include "client/Manager/MailManager.h"
#include "client/game/mail/OneTitle.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kLeft = 20, kRight = 340, kLineX = 317, kGap = 12;
constexpr int kDefended = 1;

} // namespace

// An index of 1 means that the reader defended, and any other value counts as attacking. Both
// names come from the same test, so they can't be equal.
BattleSides::BattleSides(const Value& body)
    : client(body["client"]), myIdentity(body["index"].toInt() == kDefended ? "def" : "atk"),
      enemyIdentity(body["index"].toInt() == kDefended ? "atk" : "def")
{
}

VersusSection::VersusSection(BattleSides sides, std::string left, std::string right)
    : sides(std::move(sides)), left_(std::move(left)), right_(std::move(right))
{
}

void VersusSection::made()
{
    Control::made();
    title_ = addNew<OneTitle>();
    title_->update(left_);
    title_->setSecond(right_);
    line_ = add(MailManager::getLine());
    mine_ = add(DisplayUtil::createVerticalLayoutGroup(kGap, Align::Left));
    enemy_ = add(DisplayUtil::createVerticalLayoutGroup(kGap, Align::Left));
    // fill() is pure virtual and so can't be called from the constructor.
    fill(*mine_, sides.mine(), sides.enemy());
    fill(*enemy_, sides.enemy(), sides.mine());
}

void VersusSection::layout()
{
    // With a title 50 high and columns of 200 and 300, the columns start at 62. The line runs from
    // 50 for 324 and ends at 374, which is also the section's height.
    const double top = title_->height() + kGap, tallest = std::max(mine_->height(), enemy_->height());
    placeAt(*mine_, kLeft, top);
    placeAt(*enemy_, kRight, top);
    line_->moveTo(kLineX, title_->height());
    line_->scaleToHeight(tallest + 2 * kGap);
    setActualSize(kWidth, top + tallest + kGap);
}

void VersusSection::addLine(LayoutGroup& column, const std::string& text, bool isBetter)
{
    const auto line = column.add(DisplayUtil::createHorizontalLayoutGroup(8));
    const auto label = line->add(DisplayUtil::createLabel(text, {.wordWrap = true}));
    constexpr double kArrow = 34;
    // Only a text wider than 256 is narrowed, which makes it wrap and leaves 34 for the arrow. A
    // shorter one keeps its width, so the arrow follows right behind it.
    if (label->width() > COLUMN - kArrow)
        label->setLayoutWidth(COLUMN - kArrow);
    if (isBetter)
        MapUIUtils::createImage("up", line, AssetsTagInXml::MAIL);
}

void VersusSection::addFigure(LayoutGroup& column, const std::string& name, const std::string& value, bool isBetter)
{
    const auto line = column.add(DisplayUtil::createHorizontalLayoutGroup(10));
    line->add(DisplayUtil::createLabel(name));
    line->add(DisplayUtil::createLabel(value, {.color = ink::BRIGHT, .bold = true}));
    if (isBetter)
        MapUIUtils::createImage("up", line, AssetsTagInXml::MAIL);
}

} // namespace game
