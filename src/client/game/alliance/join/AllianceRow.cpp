/*
 * Draws one alliance as a card of fixed size: the flag at the left, two columns of boxes beside it
 * and the notice below. made places everything from the constants above it, with addLine for plain
 * text and addBox for text with an icon. The power comes ready as text from whoever makes the row.
 * The space to the right of the notice stays free for the button that offerToJoin adds on request.
 */
#include "client/game/alliance/join/AllianceRow.h"

#include <utility>

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/Card.h"
#include "client/game/datas/UIType.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kSide = 18, kFlag = 104;
// The columns follow from one another: the left one starts at 18 + 104 + 8 = 130, the right one at
// 130 + 240 + 6 = 376, which leaves it 606 - 18 - 376 = 212. Widening the left column therefore
// narrows the right one.
constexpr double kLeftX = kSide + kFlag + 8, kLeftWidth = 240;
constexpr double kRightX = kLeftX + kLeftWidth + 6, kRightWidth = AllianceRow::WIDTH - kSide - kRightX;
// Three boxes at steps of 40 lie at 10, 50 and 90 and end at 126, 8 above the notice. A taller box
// or step has to move kNoticeY too.
constexpr double kBoxY = 10, kBoxHeight = 36, kBoxStep = 40;
constexpr double kNoticeY = 134, kNoticeWidth = 350, kNoticeHeight = 100;

} // namespace

AllianceRow::AllianceRow(const Value& alliance, std::string power) : alliance_(alliance), power_(std::move(power)) {}

void AllianceRow::made()
{
    Container::made();
    addNew<Card>(WIDTH, HEIGHT);
    const auto flag = addNew<ImageLoader>();
    flag->setSource(AllianceManager::getAllianceIconPath(alliance_["icon"].toInt()));
    flag->resize(kFlag, kFlag);
    flag->moveTo(kSide, kBoxY);

    addLine("[" + alliance_["sname"].toText() + "]" + alliance_["name"].toText(), kBoxY, ink::BRIGHT, true);
    addLine($("Leader:") + alliance_["leader"].toText(), kBoxY + kBoxStep, ink::TEXT, false);
    addBox("alliance/power", power_, kLeftX, kBoxY + 2 * kBoxStep, kLeftWidth);

    const int language = alliance_["symbolId"].toInt();
    addBox("alliancePop/member", alliance_["member"].toText() + "/" + alliance_["maxMember"].toText(), kRightX, kBoxY,
           kRightWidth);
    addBox("alliance/cc2", $("LV{0}", alliance_["glv"]), kRightX, kBoxY + kBoxStep, kRightWidth);
    addBox("alliancePop/language", RLanguage::get(language).languageName(), kRightX, kBoxY + 2 * kBoxStep, kRightWidth);

    add(DisplayUtil::createRoundRect(kSide, kNoticeY, kNoticeWidth, kNoticeHeight, 0.4));
    const auto notice = add(DisplayUtil::createLabel(alliance_["notice"].toText(), {.x = kSide + 10,
                                                                                    .y = kNoticeY + 2,
                                                                                    .size = type::SMALL,
                                                                                    .color = ink::QUIET,
                                                                                    .wordWrap = true,
                                                                                    .width = kNoticeWidth - 20}));
    // The notice wraps to as many lines as its text needs, so whatever goes beyond 96 in height is
    // cut off to keep it inside its box.
    notice->setClipRect(Rect{0, 0, kNoticeWidth - 20, kNoticeHeight - 4});
}

void AllianceRow::addLine(const std::string& text, double y, std::uint32_t color, bool bold)
{
    add(DisplayUtil::createRoundRect(kLeftX, y, kLeftWidth, kBoxHeight, 0.4));
    // The text is inset by 8 on both sides, hence the 16 taken from the width. A long name shrinks
    // and doesn't run into the right column.
    add(DisplayUtil::createLabel(
        text,
        {.x = kLeftX + 8, .y = y + 6, .size = 20, .color = color, .bold = bold, .shrinks = true, .width = kLeftWidth - 16}));
}

void AllianceRow::addBox(const char* icon, const std::string& text, double x, double y, double width)
{
    add(DisplayUtil::createRoundRect(x, y, width, kBoxHeight, 0.4));
    const auto sign = MapUIUtils::createImage(icon, this);
    sign->setScale(0.5);
    sign->moveTo(x + 6, y + 3);
    // The text starts at 44, past the icon, and is 50 narrower than the box, which leaves 6 free
    // at the right: in a box of 240 it spans 44 to 234.
    add(DisplayUtil::createLabel(
        text, {.x = x + 44, .y = y + 6, .size = 20, .color = ink::BRIGHT, .shrinks = true, .width = width - 50}));
}

void AllianceRow::offerToJoin(std::function<void()> first)
{
    const bool applies = alliance_["lSet"].toInt() == UIType::ALLIANCE_JOIN_APPLY;
    // The listener holds its own copies of the uid and the choice and doesn't capture the row,
    // because `first` may end the row before the request is sent. Reading alliance_ after that
    // call could touch a destroyed object.
    const auto join = [first = std::move(first), applies, uid = alliance_["uid"]](Event&) {
        if (first)
            first();
        applies ? SendMessage::sendAddApplication(uid) : SendMessage::sendJoinAlliance(uid);
    };
    // The button's right edge, for a width of 195, lies at the card's margin: 606 - 18 - 195 =
    // 393, clear of the notice that ends at 368. It is centred on the notice for a height of 60.
    DisplayUtil::createBtn1($(applies ? "申请加入" : "Join"), this, {this, join},
                            {.x = WIDTH - kSide - 195, .y = kNoticeY + (kNoticeHeight - 60) / 2});
}

} // namespace game
