#pragma once

#include <string>

#include "client/core/BaseManager.h"
#include "client/game/datas/UIType.h"

namespace rt {
class Image;
class LayoutGroup;
} // namespace rt

namespace game {

/// The mail box: one folder at a time, as the server last listed it. All of it outlasts a login.
class MailManager : public BaseManager {
public:
    int mailType = UIType::MAIL_INBOX; ///< the folder on show
    Value mailList;                    ///< its records as the server sends them; null before the first
    std::string clickMailUid;          ///< the mail last opened from the list
    int clickMailIndex = 0;            ///< place of the open mail in `mailList`
    std::string globalToRoleName;      ///< whom the next letter is for

    void openMailWindow();
    /// Something was reported that the player waits for: the mail box opens with the reports.
    void expectReport();
    /// A new letter. Leads back to the screen that is open now, or into the mail box when that is open.
    void openWriteMailWindow(const std::string& toRoleName);
    /// A letter to a member of the alliance, or to all. Leads back to `completeScreen`, or out of the window without one.
    void openAllianceWriteMailWindow(const std::string& toRoleName, const std::string& completeScreen, bool toAll = false);

    /// The name of whoever wrote a letter, as players read it.
    static std::string senderOf(const Value& letter);
    /// What the list shows of a record: the record's own keys, `subject` and `title` as texts, `con` as an object, and
    /// `selected`.
    static Value listRow(const Value& record);
    /// The second line of such a row: what a report tells, or who wrote a letter.
    static std::string getMailContent(int mailType, const Value& row);

    void select(const std::string& uid); ///< the mail to open
    void deleteMail(const std::string& uid);
    void markMail(const std::string& uid);

    /// A line between parts of a report.
    static Ref<Image> getLine();
    /// Hours, minutes, days or months with two digits.
    static std::string timeFormat(int num);

private:
    std::size_t placeOf(const std::string& uid) const; ///< past the end when there is none
    void writeToOne(const std::string& toRoleName);
};

} // namespace game
