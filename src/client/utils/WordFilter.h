#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Using.h"
#include "runtime/data/Patterns.h"
#include "runtime/data/Value.h"

namespace game {

/// The listed words of one language, from the `keyWord` table. A word is a regular expression;
/// one that can't be read is passed over.
class WordFilter {
public:
    /// The filter of the player's language over the newest database.
    static const WordFilter& current();

    /// For names: whether a listed word occurs anywhere.
    bool finds(std::string_view text) const;
    /// For chat: listed words become "*".
    std::string replace(std::string text) const;

private:
    enum class Mode { None, WholeWords, Tokens };
    struct Word {
        std::optional<Pattern> anywhere;
        std::optional<Pattern> wholeText;
        std::optional<Pattern> replaced;
        bool forNames; ///< before the first gap in the list
    };

    WordFilter() = default;
    WordFilter(Value records, std::string language);

    Value records_;
    std::string language_;
    bool filtersNames_ = false;
    Mode mode_ = Mode::None;
    std::vector<Word> words_;
};

} // namespace game
