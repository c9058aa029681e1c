/*
 * Keeps the records of one mail folder and opens the screens that list, show and write mail. The
 * records stay as the server sent them; `listRow` derives from one of them the row that a list
 * displays, and `getMailContent` reads its second line from that row. Selecting, marking and
 * deleting find their record by uid through `placeOf`. The recipient of a new letter is passed to
 * the form through `globalToRoleName`, which is set before the form is shown.
 */
#include "client/Manager/MailManager.h"

#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/mail/MailType.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Json.h"
#include "runtime/display/Image.h"

namespace game {

class MailInfoScreen;
class MailListScreen;
class MailWriteScreen;

/// The form for letters may still be set to all members.
void MailManager::writeToOne(const std::string& toRoleName)
{
    globalToRoleName = toRoleName;
    // `initNavigator` leaves a registered screen as it is, so the flag from an earlier letter to
    // all members has to be cleared on the registered form. A form that isn't registered has
    // nothing to clear.
    if (ScreenItem* form = Game::instance->navigator->getScreen(screen<MailWriteScreen>().NAME))
        form->properties = Value::object({{"toAllMember", false}});
}

void MailManager::openMailWindow()
{
    writeToOne("");
    // The list shows first, and both other screens return to it on `complete`.
    _sceneManager.navManager->initNavigator({
        {screen<MailListScreen>(),
         true,
         {{"complete", NavManager::closeNav},
          {"showMailInfo", screen<MailInfoScreen>()},
          {"showMailWrite", screen<MailWriteScreen>()}}},
        {screen<MailWriteScreen>(), false, {{"complete", screen<MailListScreen>()}}},
        {screen<MailInfoScreen>(), false, {{"complete", screen<MailListScreen>()}}},
    });
}

void MailManager::expectReport()
{
    if (!Game::instance->navigator->hasScreen(screen<MailListScreen>().NAME)) // else he reads another folder
        mailType = UIType::MAIL_REPORT;
}

void MailManager::openWriteMailWindow(const std::string& toRoleName)
{
    writeToOne(toRoleName);
    // The way back is worked out before `initNavigator` changes the active screen. If the form is
    // already registered with the mail box, its own events stay and it returns to the list.
    const std::string& open = Game::instance->navigator->activeScreenID();
    _sceneManager.navManager->initNavigator({{screen<MailWriteScreen>(), true, {{"complete", NavManager::backTo(open)}}}});
}

void MailManager::openAllianceWriteMailWindow(const std::string& toRoleName, const std::string& completeScreen, bool toAll)
{
    globalToRoleName = toRoleName;
    // `showScreen` replaces the properties of a known form, so `toAllMember` is set afresh here
    // and `writeToOne` isn't needed.
    _sceneManager.navManager->showScreen(screen<MailWriteScreen>(), {{"complete", NavManager::backTo(completeScreen)}},
                                         Value::object({{"toAllMember", toAll}}));
}

Value MailManager::listRow(const Value& record)
{
    const std::uint32_t kind = record["aidType"].toUint();
    std::string subject = Utils::MsgFormat(record["subject"].toText(), record);
    // The boss's name comes from the table by the record's `id` and is added after the formatted
    // subject.
    if (kind == MailType::BOSSMAIL)
        subject += RBoss::get(record["id"].toInt()).name();
    Value row = Value::object({
        {"uid", record["uid"]},
        {"date", record["date"]},
        {"fromRole", record["fromRole"]},
        {"subject", subject},
        {"isRead", record["isRead"]},
        {"selected", record["select"].toFlag()},
        {"aidType", record["aidType"]},
    });
    // A letter without a title of its own shows its subject instead; other kinds get no `title`.
    if (MailType::isLetter(kind))
        row.set("title", record.has("title") ? record["title"].toText() : subject);
    // `con` arrives as JSON text. If it can't be parsed, or the mail is GENERAL, the row has no
    // `con`.
    if (const auto con = json::read(record["con"].toText()); con && kind != MailType::GENERAL)
        row.set("con", *con);
    return row;
}

std::string MailManager::senderOf(const Value& letter)
{
    const std::string name = letter["fromRole"].toText();
    return name == "System" ? $("System") : name;
}

std::string MailManager::getMailContent(int mailType, const Value& row)
{
    if (MailType::isLetter(mailType))
        return row["fromRole"].toText();
    const Value& told = row["con"];
    // A report's `con` holds both the text, under `key`, and the values that are put into it.
    // Kinds that are neither letter nor report get an empty line.
    return MailType::isReport(mailType) ? Utils::MsgFormat(told["key"].toText(), told) : "";
}

std::size_t MailManager::placeOf(const std::string& uid) const
{
    // A uid that isn't found gives the size of the list, which callers must expect.
    std::size_t place = 0;
    while (place < mailList.size() && mailList[place]["uid"].toText() != uid)
        ++place;
    return place;
}

void MailManager::select(const std::string& uid)
{
    clickMailUid = uid;
    clickMailIndex = static_cast<int>(placeOf(uid));
}

void MailManager::deleteMail(const std::string& uid) { mailList.removeAt(placeOf(uid)); }

void MailManager::markMail(const std::string& uid)
{
    // The type check covers an unknown uid, for which `placeOf` points past the end.
    if (Value record = mailList[placeOf(uid)]; record.isObject())
        record.set("isRead", 1);
}

Ref<Image> MailManager::getLine() { return make<Image>(LoadTexture::getTexture("a6", AtlasNames::MAIL)); }

// 7 becomes "07", while 12 and negative numbers are left as they are.
std::string MailManager::timeFormat(int num) { return (num >= 0 && num < 10 ? "0" : "") + std::to_string(num); }

} // namespace game
