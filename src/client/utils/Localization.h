#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The languages of the game, and the texts shown before the static database is loaded.
class Localization {
public:
    static constexpr const char* zh_CN = "zh-CN";
    static constexpr const char* zh_TW = "zh-TW";
    static constexpr const char* zh_Hans = "zh-Hans"; ///< what devices call zh-CN
    static constexpr const char* zh_Hant = "zh-Hant"; ///< what devices call zh-TW
    static constexpr const char* en = "en";
    static constexpr const char* ru = "ru";
    static constexpr const char* de = "de";
    static constexpr const char* fr = "fr";
    static constexpr const char* es = "es";
    static constexpr const char* pt = "pt";
    static constexpr const char* tr = "tr";
    static constexpr const char* it = "it";

    /// A start-up text. A key that isn't among them comes back as it is.
    static std::string getString(std::string_view key);
    /// Stores the language for the next start.
    static void saveLanguage(const std::string& language);

    // What `$` and `Msg` do; the language is the player's unless given.
    static std::string word(std::string_view key, std::initializer_list<Value> arguments = {}, std::string_view language = {});
    static std::string message(std::string_view key, std::initializer_list<Value> arguments = {});
    /// The server's text of a key as it stands in its table, its placeholders still open.
    static std::string messageFormat(std::string_view key);
};

/// An interface text in the player's language, "{0}", "{1}" ... filled with the arguments.
/// A key without a text is shown itself.
template <class... Arguments> std::string $(std::string_view key, const Arguments&... arguments)
{
    return Localization::word(key, {Value(arguments)...});
}

/// As `$`, for keys that come from the server.
template <class... Arguments> std::string Msg(std::string_view key, const Arguments&... arguments)
{
    return Localization::message(key, {Value(arguments)...});
}

} // namespace game
