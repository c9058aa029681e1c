/*
 * Finds display texts in two sources: start-up texts in an embedded XML document, and the `word`
 * and `msg` tables of the database. Table look-ups share `textOf`, which reads a row's column for
 * the language; placeholders are filled only after that.
 */
#include "client/utils/Localization.h"

#include "client/App.h"
#include "client/globals/LocalData.h"
#include "client/utils/EmbeddedTexts.h"
#include "client/utils/Utils.h"

namespace game {

namespace {

/// The text of a key: the key itself where the table has no row for it, nothing where the row lacks the language.
std::string textOf(const char* table, std::string_view key, std::string_view language)
{
    const Value& rows = App::database[table]["records"];
    if (!rows.isList())
        return std::string(key);
    // The index by key is made on the first look-up in a table that has none yet; later look-ups
    // reuse it.
    if (App::arrayKey(rows, table).isNull())
        App::setArrayKey(rows, table);
    const Value& row = App::arrayKey(rows, table)[key];
    return row.isNull() ? std::string(key) : row[language].toText();
}

} // namespace

std::string Localization::getString(std::string_view key)
{
    // Parsed on the first call and kept. A document that can't be parsed becomes an empty one, so
    // the key itself comes back.
    static const Xml document = Xml::parse(EMBEDDED_TEXTS).value_or(Xml());
    for (const Xml& item : document.children()) {
        if (item.attribute("name") == key)
            return item.child(App::lang).text();
    }
    return std::string(key);
}

void Localization::saveLanguage(const std::string& language)
{
    LocalData::data.set("language", language);
    LocalData::saveData();
}

std::string Localization::word(std::string_view key, std::initializer_list<Value> arguments, std::string_view language)
{
    std::string text = textOf("word", key, language.empty() ? App::lang : language);
    // The table holds a line break as a backslash and an "n". This runs before filling, so
    // arguments aren't touched.
    if (const auto lineBreak = text.find("\\n"); lineBreak != text.npos)
        text.replace(lineBreak, 2, "\n");
    return Utils::fill(std::move(text), arguments);
}

std::string Localization::message(std::string_view key, std::initializer_list<Value> arguments)
{
    return Utils::fill(messageFormat(key), arguments);
}

std::string Localization::messageFormat(std::string_view key) { return textOf("msg", key, App::lang); }

} // namespace game
