#pragma once

#include <string>
#include <vector>

#include "localserver/Using.h"

namespace server {

class Player;

/// What a letter is, as messages number it.
enum class LetterKind {
    System = 1,
    Scouting = 2,
    Battle = 3,
    Gathering = 4,
    Scouted = 5,
    Player = 6,
    Boss = 7,
    Training = 8,
};

struct Letter {
    LetterKind kind = LetterKind::System;
    std::string subject; ///< a key of the table `msg`, or a text of its own
    Value body;
    std::string from = "System"; ///< the name that others see
    std::string writer;          ///< user name, if a player wrote it: his name may change
    /// The second line that lists show of a report: `key` in the table `msg`, and its values.
    Value line;
    /// More keys of the record, such as the values of its subject.
    Value more;
};

/// A letter of the game itself: a key of the table `msg` with its values, and what lies in it, as
/// records {id, count}. Ids below 99 are resources.
Letter systemLetter(std::string subject, std::string_view key, Value values = Value::object(), const Value& gifts = {});

/// All letters and reports that a player holds. They come in here, whoever writes them.
namespace mailbox {

enum Folder { Inbox = 1, Reports = 2, Saved = 4 };

/// Also to those who are away. The badge of the mail button follows.
void deliver(Player& player, Letter letter);

/// What is known of the letter with that uid, without its text; null when there is none.
Value find(const Player& player, const Value& uid);
/// Its text, or what it reports.
Value body(const Player& player, const Value& uid);
/// What is shown of a folder, newest first.
Value list(const Player& player, int folder);
/// A whole letter. It counts as read from now on.
Value open(Player& player, const Value& uid);
/// Unread ones.
int unread(const Player& player, Folder folder);
int unread(const Player& player);

void save(Player& player, const Value& uid);
/// The uids of those that were there.
Value remove(Player& player, const Value& uids);
Value markRead(Player& player, const Value& uids);
/// Hands out what lies in a letter, once.
void claim(Player& player, const Value& uid);

} // namespace mailbox
} // namespace server
