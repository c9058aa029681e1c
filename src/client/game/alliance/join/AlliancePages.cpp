/*
 * Shows the server's alliances page by page, with a field to search them by name. initialize lays
 * out the search band, the list and the page bar, then asks for page 1. Turning a page, searching
 * and clearing the search only send requests; the rows change when a reply reaches showAlliances,
 * which sets the page bar's total, the list and the empty note together.
 */
#include "client/game/alliance/join/AlliancePages.h"

#include <string>

#include "client/baseUI/PageBar.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSearchHeight = 60, kPagesHeight = 104, kNameWidth = 500;

/// "Page 2"; how many there are isn't told.
class PageNumber : public PageBar {
public:
    using PageBar::PageBar;

protected:
    std::string text() const override { return $("Page {0}", pages() > 0 ? page() : kUnknown); }

private:
    static constexpr int kUnknown = 99;
};

} // namespace

void AlliancePages::initialize()
{
    LayoutGroup::initialize();
    createSearch();
    list_ = addNew<List>();
    // The rows are narrower than the screen and are centred: (640 - 606) / 2 = 17, the same left
    // edge as the search field.
    list_->moveTo((kWidth - AllianceRow::WIDTH) / 2, kSearchHeight);
    list_->resize(AllianceRow::WIDTH, height_ - kSearchHeight - kPagesHeight);
    list_->setSelectable(false);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list_->setRowHeight(AllianceRow::HEIGHT);
    list_->setRowContent(row_);
    none_ = add(DisplayUtil::createEmptyNote($("No alliance is called that."), kSearchHeight + 60));
    // The bar gets the same page size as the requests in askPage and search. If the two differed,
    // its pages would no longer match those the server sends.
    pages_ = addNew<PageNumber>(
        MAX_PAGE_SIZE, [this](int page) { askPage(page); }, kPagesHeight);
    pages_->setY(height_ - kPagesHeight);

    // showAlliances uses list_, none_ and pages_, so it is registered after all three are made and
    // before the first request.
    Conn::onReply(Protocol::S_ALLIANCE_LIST, this, &AlliancePages::showAlliances);
    askPage(1);
}

void AlliancePages::createSearch()
{
    add(DisplayUtil::createRoundRect(0, 0, kWidth, kSearchHeight, 0.8));
    name_ = addNew<TextInput>();
    name_->setName("allianceSearch");
    name_->setPrompt($("Search"));
    name_->moveTo(17, 2);
    name_->resize(kNameWidth, kSearchHeight - 4);
    name_->on("enter", this, &AlliancePages::search);

    const auto clear =
        DisplayUtil::createIconBtn("alliance/a2", "", LoadTexture::COMMON, this, {this, &AlliancePages::clearSearch});
    clear->setName("clearSearch");
    clear->moveTo(17 + kNameWidth - 50, 8);
    const auto search = DisplayUtil::createIconBtn("alliance/a1", "", LoadTexture::COMMON, this, {this, &AlliancePages::search});
    search->setName("search");
    search->setScale(0.9);
    search->moveTo(547, 1);
}

void AlliancePages::search()
{
    name_->clearFocus();
    // A new search starts at its first page, so the bar is put back to 1 to agree with the page
    // asked for below.
    pages_->setPage(1);
    SendMessage::sendSearchAllianceList(1, MAX_PAGE_SIZE, name_->text());
}

void AlliancePages::clearSearch()
{
    name_->setText("");
    askPage(pages_->page());
}

void AlliancePages::askPage(int page) { SendMessage::sendAllianceList(page, MAX_PAGE_SIZE); }

void AlliancePages::showAlliances(const Value& data)
{
    pages_->setTotal(data["num"].toInt());
    // A reply without "legions" gives the list an empty provider, so the rows of the former page
    // don't stay behind.
    list_->setDataProvider(data["legions"].isList() ? data["legions"] : Value::list());
    none_->setVisible(data["legions"].size() == 0);
}

} // namespace game
