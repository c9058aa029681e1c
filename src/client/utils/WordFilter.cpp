/*
 * Builds patterns from the keyword table for the current language and applies them to names and
 * chat. `current` keeps one filter and rebuilds it when the records or the language change;
 * `finds` and `replace` only read what the constructor prepared.
 */
#include "client/utils/WordFilter.h"

#include "client/App.h"

namespace game {

const WordFilter& WordFilter::current()
{
    static WordFilter filter;
    const Value& records = App::database["keyWord"]["records"];
    // Assigning changes the filter behind references handed out earlier.
    if (!filter.records_.is(records) || filter.language_ != App::lang)
        filter = WordFilter(records, App::lang);
    return filter;
}

WordFilter::WordFilter(Value records, std::string language) : records_(std::move(records)), language_(std::move(language))
{
    // The first row holds the mode of each language, not a word; the words start at row 1.
    const Value& head = records_[0];
    filtersNames_ = head.has(language_);
    const std::string mode = head[language_].toText();
    mode_ = mode == "0" ? Mode::WholeWords : mode == "1" ? Mode::Tokens : Mode::None;

    bool gap = false;
    for (std::size_t i = 1; i < records_.size(); ++i) {
        const std::string word = records_[i][language_].toText();
        if (word.empty()) {
            // Words after an empty cell no longer apply to names, but still to chat.
            gap = true;
            continue;
        }
        // The group keeps alternatives together: without it, "a|b" would tie the separators to
        // only one side each.
        const std::string part = "(?:" + word + ")";
        const std::string separator = "[ \u3000*]";
        const std::string wholeWord =
            "^" + part + separator + "|" + separator + part + separator + "|" + separator + part + "$|^" + part + "$";
        // Starting only where a token starts keeps the time in proportion to the text.
        const std::string token = "(?<![^ ])[^ ]*" + part + "[^ ]*";
        words_.push_back({Pattern::compile(word), Pattern::compile("^" + Pattern::quote(word) + "$"),
                          Pattern::compile(mode_ == Mode::WholeWords ? wholeWord : token), !gap});
    }
}

bool WordFilter::finds(std::string_view text) const
{
    if (!filtersNames_)
        return false;
    for (const Word& word : words_) {
        if (word.forNames && word.anywhere && word.anywhere->matches(text))
            return true;
    }
    return false;
}

std::string WordFilter::replace(std::string text) const
{
    if (mode_ == Mode::None)
        return text;
    for (const Word& word : words_) {
        // The whole text is compared with the word literally, as it is quoted. Otherwise the
        // pattern of the mode applies; in token mode "xbady hi" with the word "bad" becomes "*
        // hi".
        if (word.wholeText && word.wholeText->matches(text))
            text = "*";
        else if (word.anywhere && word.replaced)
            text = word.replaced->replaceAll(text, "*");
    }
    return text;
}

} // namespace game
