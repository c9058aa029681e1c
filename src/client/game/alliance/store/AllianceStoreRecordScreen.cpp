/*
 * Two tabs share one list: contributions and purchases. showTab switches the heading and either
 * shows records it already has or requests them. While a request is open the tabs don't react to
 * touch; showRecords fills the list and frees them again. Replies are stored under the tab they
 * belong to, so going back to a tab with records needs no new request.
 */
#include "client/game/alliance/store/AllianceStoreRecordScreen.h"

#include "client/baseUI/ScreenTabs.h"
#include "client/game/alliance/store/RecordItem.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Dates.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(AllianceStoreRecordScreen, "AllianceStoreRecordScreen")

namespace {

constexpr double kHeader = 48;
// Indexed by tab, in the order of the enum, as are kEmptyNotes, headers_ and records_. The same
// words name the type in requests and replies.
constexpr const char* kTypes[] = {"contribution", "buy_item"};
constexpr const char* kEmptyNotes[] = {"无任何成员贡献历史", "无任何成员购买历史"};

} // namespace

AllianceStoreRecordScreen::AllianceStoreRecordScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("商店记录")); }

void AllianceStoreRecordScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<ScreenTabs>(std::vector{$("贡献排行"), $("购买历史")}, [this](int tab) { showTab(tab); });
    headers_ = {createRecordHeader($("名字"), $("贡献点数"), ""), createRecordHeader($("名字"), $("商品名称"), $("购买时间"))};
    // Both headings lie at the same place; showTab leaves just the one of the current tab visible.
    for (const auto& header : headers_)
        add(header)->setY(ScreenTabs::HEIGHT);
    const auto sign = MapUIUtils::createImage("alliance/allianceContributionIcon", headers_[Contributions]);
    sign->setScale(0.6);
    sign->moveTo(RecordItem::MIDDLE_X - 24, 4);

    const double top = ScreenTabs::HEIGHT + kHeader;
    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setY(top);
    list_->resize(640, h() - top);
    list_->setRowContent([this](const Value& record) { return createRow(record); });
    // Centred in the space below the headings, less 20: with a top of 100 and a height of 900 it
    // stands at 100 + 400 - 20 = 480.
    emptyNote_ = add(DisplayUtil::createEmptyNote("", top + (h() - top) / 2 - 20));
    Conn::onReply(Protocol::S_AlliancerRecordList, this, &AllianceStoreRecordScreen::takeRecords);
    // Comes last, because it uses the tabs, headings, list and note made above and may send a
    // request whose reply needs the handler.
    showTab(Contributions);
}

void AllianceStoreRecordScreen::showTab(int tab)
{
    // Set before anything is shown, since showRecords, createRow and takeRecords all go by tab_.
    tab_ = tab;
    for (int i = 0; i < std::ssize(headers_); ++i)
        headers_[static_cast<std::size_t>(i)]->setVisible(i == tab);
    // An empty result looks the same as one not yet fetched, so a tab without records asks again
    // each time it is chosen.
    if (!records_[static_cast<std::size_t>(tab)].empty())
        return showRecords();
    tabs_->setTouchable(false); // until the answer is there
    Conn::send(Protocol::C_AlliancerRecordList, Value::object({{"type", kTypes[tab]}}));
}

void AllianceStoreRecordScreen::takeRecords(const Value& data)
{
    // A reply of another type, such as the "favorite" one for the pop-up of marks, matches neither
    // tab and is dropped.
    for (int tab : {Contributions, Purchases})
        if (data["type"].toText() == kTypes[tab]) {
            records_[static_cast<std::size_t>(tab)] = data["list"];
            // Records for the tab not in view are just kept; drawing them now would put them under
            // the wrong heading.
            if (tab == tab_)
                showRecords();
        }
}

void AllianceStoreRecordScreen::showRecords()
{
    const Value& records = records_[static_cast<std::size_t>(tab_)];
    list_->setDataProvider(records);
    emptyNote_->setText($(kEmptyNotes[tab_]));
    emptyNote_->setVisible(records.empty());
    tabs_->setTouchable(true);
}

// Rows follow the current tab: a contribution has its amount in the middle and no date, a purchase
// has the item's name, looked up by id, and the day in UTC.
Ref<DisplayObject> AllianceStoreRecordScreen::createRow(const Value& record) const
{
    if (tab_ == Contributions)
        return make<RecordItem>(record, Utils::numFormat(record["contribution"].toNumber()), "");
    return make<RecordItem>(record, RItem::get(record["item_id"].toInt()).name(), Dates::utcDay(record["time"].toNumber()));
}

} // namespace game
