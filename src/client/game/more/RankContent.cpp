/*
 * Holds the part that all ranking tabs share: a strip with two figures, a hint, and a list filling
 * the rest. A subclass gives the message pair and the wording through virtual hooks. The request
 * goes out at the end of initialize, and the reply fills the labels and list that were made before
 * it.
 */
#include "client/game/more/RankContent.h"

#include "client/baseUI/TitleBar.h"
#include "client/game/more/RankItem.h"
#include "client/net/Conn.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSide = 25, kStripHeight = 60;

} // namespace

void RankContent::initialize()
{
    // The hooks are called from here and not from the constructor, where the subclass part would
    // not exist yet.
    LayoutGroup::initialize();
    const double top = createHead();
    list_ = addNew<List>();
    list_->setY(top);
    // The head's height depends on the title bar, so the list takes what is left: 900 in all with
    // a head of 110 leaves 790.
    list_->resize(kWidth, height_ - top);
    list_->setSelectable(false);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list_->setRowHeight(RankItem::HEIGHT);
    list_->setRowContent([this](const Value& entry) { return make<RankItem>(entry, nameOf(entry)); });

    // Registered before the request, and after the list and labels that the handler writes to.
    Conn::onReply(reply(), this, &RankContent::showRanking);
    request();
}

double RankContent::createHead()
{
    const auto strip = MapUIUtils::createImage("yellowTiao", this);
    strip->scaleToWidth(kWidth);
    strip->scaleToHeight(kStripHeight);
    // Both labels cover the same box and differ only in alignment, so two long texts could meet in
    // the middle.
    const auto label = [this](Align align) {
        return add(DisplayUtil::createLabel("", {.x = kSide, .y = 18, .size = 22, .align = align, .width = kWidth - 2 * kSide}));
    };
    total_ = label(Align::Left);
    ownRank_ = label(Align::Right);
    const auto title = addNew<TitleBar>(hint());
    title->setY(kStripHeight);
    return kStripHeight + title->height();
}

void RankContent::showRanking(const Value& ranking)
{
    // "totle" is how the reply spells this field; it must stay so.
    total_->setText(total(ranking["totle"]));
    ownRank_->setText(ownRank(ranking["rank"]));
    // A reply without a list empties the rows instead of handing the list something else.
    list_->setDataProvider(ranking["list"].isList() ? ranking["list"] : Value::list());
}

} // namespace game
