/*
 * Shows the mail box: three folders as tabs, and below them a list whose rows can be ticked,
 * marked, deleted or opened. The open folder and its mails are held by the mail manager; choosing
 * a tab stores the folder there and requests its list, and updateView puts what the manager holds
 * into the rows. The numbers on the tabs arrive separately, through showCounts. Opening a mail
 * selects it in the manager and leaves the showing to whoever handles the event.
 */
#include "client/game/mail/MailListScreen.h"

#include <algorithm>
#include <array>

#include "client/Manager/MailManager.h"
#include "client/baseUI/RowView.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/baseUI/TickList.h"
#include "client/core/SceneManager.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/datas/UIType.h"
#include "client/game/mail/MailType.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Mail.h"

namespace game {

SCREEN(MailListScreen, "mailList")

namespace {

// The order matters: it must match the titles of the tabs and the order in which the server sends
// the counts.
constexpr std::array kFolders{UIType::MAIL_INBOX, UIType::MAIL_REPORT, UIType::MAIL_SAVE};
constexpr double kBarHeight = 98;

} // namespace

MailListScreen::MailListScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void MailListScreen::assetsLoaded()
{
    AdContainer::addTo(*this);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createHeader();
    // Read before the tabs exist, because showFolder overwrites it.
    const int folder = _sceneManager.mailManager->mailType;
    tabs_ = addNew<ScreenTabs>(std::vector{$("Inbox"), $("Report"), $("Save")}, [this](int index) { showFolder(index); });
    // The position in kFolders is the index of the tab, so MAIL_REPORT selects tab 1.
    tabs_->setSelectedIndex(static_cast<int>(std::find(kFolders.begin(), kFolders.end(), folder) - kFolders.begin()));
    createList();
    // Registered before the request below. The handler uses tabs_, which has been made by now.
    Conn::onReply(Protocol::S_MAIL_NUM, this, &MailListScreen::showCounts);
    SendMessage::sendGetMailListByType(folder);
    SendMessage::sendGetMailNum();
}

void MailListScreen::createHeader()
{
    const auto write = [this](Event&) { dispatchWith("showMailWrite"); };
    const auto button =
        MapUIUtils::createButtonBySkinLink("mail/writemail_up", "mail/writemail_down", {this, write}, nullptr, "", "common");
    button->setName("write");
    header()->setRightItems({button});
}

void MailListScreen::createList()
{
    // Takes the height that the tabs leave over. Rows are known by their `uid`, and createLetter
    // draws each of them.
    letters_ = addNew<TickList>(
        "uid", h() - ScreenTabs::HEIGHT, [this](const Value& record) { return createLetter(record); }, kBarHeight);
    letters_->setY(ScreenTabs::HEIGHT);
    letters_->setActions({{$("delete"), DisplayUtil::BUTTON_RED,
                           [this] {
                               // takeChosen supplies the uids to delete. The counts are asked for
                               // again because a deletion can change the numbers on the tabs.
                               SendMessage::sendDeleteMail(letters_->takeChosen());
                               SendMessage::sendGetMailNum();
                           }},
                          {$("Mark"), DisplayUtil::BUTTON_BLUE, [this] { SendMessage::sendMarkMail(letters_->chosen()); }},
                          {$("Cancel"), DisplayUtil::BUTTON_BLUE, [this] { letters_->cancel(); }}},
                         false);
    letters_->setTapped([this](const Value& record) { open(record); });
    letters_->setEmptyNote($("No Messages"));
}

void MailListScreen::showFolder(int index)
{
    // Stored in the manager because createLetter looks there to decide on the star. An index
    // without a folder makes at() throw.
    _sceneManager.mailManager->mailType = kFolders.at(static_cast<std::size_t>(index));
    SendMessage::sendGetMailListByType(_sceneManager.mailManager->mailType);
}

void MailListScreen::showCounts(const Value& counts)
{
    // Entry i belongs to folder i, so the first number goes to the inbox.
    for (std::size_t i = 0; i < kFolders.size(); ++i)
        tabs_->setBadge(static_cast<int>(i), counts[i].toInt());
}

void MailListScreen::updateView()
{
    setTitle($("Mail"));
    letters_->setRows(_sceneManager.mailManager->mailList);
}

Ref<DisplayObject> MailListScreen::createLetter(const Value& record) const
{
    // The row is used for what is shown, while the uid to save is taken from the record itself.
    const Value row = MailManager::listRow(record);
    const auto kind = row["aidType"].toUint();
    // A letter shows who sent it and its title. A report has no sender worth showing, so its
    // subject comes first and then a line that the manager composes for its kind.
    const bool isLetter = MailType::isLetter(kind);
    const std::string first = isLetter ? MailManager::senderOf(row) : row["subject"].toText();
    const std::string second = isLetter ? row["title"].toText() : MailManager::getMailContent(static_cast<int>(kind), row);
    const auto text = DisplayUtil::createLabel("", {.wordWrap = true});
    // `isRead` of 0 means unread, and only then is the first line coloured.
    const std::string head = row["isRead"].toInt() == 0 ? TextField::colored(first, ink::GOOD) : TextField::escape(first);
    // The label reads markup, so the second line is escaped; a "<" in a title would otherwise
    // begin a tag.
    text->setMarkup("<b>" + head + "</b><br/>" + TextField::escape(second));

    const auto view = make<RowView>(640 - TickRow::CONTENT_X, Padding{0, 12, 20, 12});
    view->setBody(text);
    // Mails in the save folder are kept already, so they get no star.
    if (_sceneManager.mailManager->mailType != UIType::MAIL_SAVE) {
        // Holds its own copy of the uid, as the record is only a reference and may be gone by the
        // time of the tap.
        const auto save = [uid = record["uid"].toText()](Event&) { SendMessage::sendSaveMail(uid); };
        const auto star = DisplayUtil::createIconBtn("unstar", "", "common", nullptr, {view.get(), save});
        star->setName("star");
        star->setMinTouchSize(70, 70);
        view->setSide(star);
    }
    return view;
}

void MailListScreen::open(const Value& record)
{
    // Kinds 1 to 8 are each either a letter or a report and can be opened; a tap on 0 or 9 does
    // nothing.
    const auto kind = record["aidType"].toUint();
    if (!MailType::isLetter(kind) && !MailType::isReport(kind))
        return;
    // Selected before the event goes out, since the screen with the details finds its mail through
    // the manager.
    _sceneManager.mailManager->select(record["uid"].toText());
    dispatchWith("showMailInfo");
}

} // namespace game
