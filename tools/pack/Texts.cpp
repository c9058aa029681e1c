/*
 * Gathers texts with their translations and fills in the languages that a row lacks. add takes
 * them from the language files and from table cells, use marks the keys that tables show, and
 * wordTable makes one row of each key. complete looks translations up in what has been gathered so
 * far, so the sources have to be read before it runs; where it finds none it notes the gap and
 * puts the English text in. Traditional Chinese, if the row lacks it, is converted from the
 * simplified text.
 */
#include "Texts.h"

#include <algorithm>
#include <cctype>
#include <opencc/SimpleConverter.hpp>
#include <stdexcept>

#include "Source.h"
#include "Tables.h"

using rt::Value;

const std::vector<std::string> kLanguages{"zh-CN", "zh-TW", "en", "ru", "de", "fr", "es", "pt", "tr", "it"};

bool hasChinese(std::string_view text)
{
    for (std::size_t i = 0; i + 2 < text.size(); ++i) {
        const auto first = static_cast<unsigned char>(text[i]);
        // In UTF-8 these lead bytes begin the three-byte characters from U+3000 to U+9FFF, which
        // takes in Chinese but also kana and East Asian punctuation. The loop stops two bytes
        // early, as a whole character needs three.
        if (first >= 0xE3 && first <= 0xE9)
            return true;
    }
    return false;
}

bool hasLetters(std::string_view text)
{
    // Each byte of a character beyond ASCII is 0x80 or more and counts as a letter, so Cyrillic
    // and Chinese pass while "10%" does not.
    return std::any_of(text.begin(), text.end(), [](unsigned char c) { return c >= 0x80 || std::isalpha(c); });
}

namespace {

/// Quotes keep the blanks at the ends of a text.
std::string unquoted(const std::string& text)
{
    // A lone quote is both front and back; the check of the size keeps it as it is.
    const bool quoted = text.size() > 1 && text.front() == '"' && text.back() == '"';
    return quoted ? text.substr(1, text.size() - 2) : text;
}

/// After a colon comes a value.
std::string withRoom(const std::string& text) { return text.ends_with(':') ? text + " " : text; }

} // namespace

Texts::Texts() : toTraditional_(std::make_unique<opencc::SimpleConverter>("s2twp.json")) {}
// The destructor stands here because the header only declares SimpleConverter, and unique_ptr
// needs the whole type to delete it.
Texts::~Texts() = default;

void Texts::readLanguages(const std::string& folder)
{
    for (const std::string& language : kLanguages) {
        const std::string path = folder + "/" + language + ".txt";
        // Traditional Chinese has no file, as complete converts it. Each other language needs one,
        // since reading a missing file throws.
        if (language == "zh-TW")
            continue;
        source::eachLine(path, [&](std::string_view line) {
            const auto [key, text] = source::pair(line);
            add(unquoted(key), language, withLineBreaks(unquoted(text)));
        });
    }
}

void Texts::add(const std::string& key, const std::string& language, const std::string& text)
{
    std::string& held = texts_[key][language];
    // The same text may come from several places, but two different ones for a key and language
    // would make the result depend on the order of reading.
    if (!held.empty() && held != text)
        throw std::runtime_error("\"" + key + "\" has two texts: \"" + held + "\" and \"" + text + "\"");
    held = text;
}

Value Texts::wordTable()
{
    // The other languages name no keys of their own, they translate.
    for (const auto& [key, texts] : texts_)
        if (texts.contains("en") || texts.contains("zh-CN"))
            used_.insert(key);
    Value table = newTable();
    // Ids count from 1 in the sorted order of the keys, so a new key moves the ids of those behind
    // it.
    int id = 0;
    for (const std::string& key : used_) {
        Value row = Value::object({{"id", ++id}, {"word", key}});
        for (const auto& [language, text] : texts_[key])
            row.set(language, text);
        complete(row, key);
        addRow(table, row);
    }
    return table;
}

std::string Texts::translation(const std::string& key, const std::string& english, const std::string& language) const
{
    std::string written = english; // as in the files
    // Keys from the language files keep a line break as backslash and "n", while the English text
    // of a row holds a real one. It is written out again here to find the same key.
    for (std::size_t at = 0; (at = written.find('\n', at)) != written.npos;)
        written.replace(at, 1, "\\n");
    // The row's own key goes first; the English text is the second chance for rows whose key is
    // something else, such as a Chinese one.
    for (const std::string& name : {key, written})
        if (const auto found = texts_.find(name); found != texts_.end())
            if (const auto text = found->second.find(language); text != found->second.end())
                return text->second;
    return {};
}

void Texts::complete(Value& row, const std::string& key)
{
    const std::string english = row.has("en") ? row["en"].toText() : key;
    // Without a zh-CN field the key itself serves if it is Chinese, and the English text
    // otherwise.
    const std::string chinese = row.has("zh-CN") ? row["zh-CN"].toText() : hasChinese(key) ? key : english;
    Value ordered = Value::object();
    // Only these fields and the languages reach the new row; anything else in the old one is
    // dropped.
    for (const std::string& name : row.keys())
        if (name == "id" || name == "word" || name == "msg")
            ordered.set(name, row[name]);
    for (const std::string& language : kLanguages) {
        if (row.has(language)) {
            ordered.set(language, row[language]);
        } else if (language == "en") {
            ordered.set(language, english);
        } else if (language == "zh-CN") {
            ordered.set(language, chinese);
        } else if (language == "zh-TW") {
            ordered.set(language, toTraditional_->Convert(chinese));
        } else {
            const std::string text = translation(key, english, language);
            // The gap is noted for missing(), but packing goes on with the English text.
            if (text.empty())
                missing_.push_back("no text in " + language + " for \"" + key + "\"");
            ordered.set(language, text.empty() ? english : text);
        }
        // Also applied to texts that the row brought along. A text that already ends in a blank is
        // left alone, so a second pass adds nothing.
        ordered.set(language, withRoom(ordered[language].toText()));
    }
    // The caller's Value now refers to a new object; other handles on the old row keep the old
    // fields.
    row = ordered;
}
