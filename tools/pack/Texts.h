#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/data/Value.h"

namespace opencc {
class SimpleConverter;
}

/// The languages of the game, in the order of the database's fields.
extern const std::vector<std::string> kLanguages;

bool hasChinese(std::string_view text);
bool hasLetters(std::string_view text); ///< of any language; placeholders don't count

/// Every text that players read, by its key. The keys are texts themselves: English or Chinese.
class Texts {
public:
    Texts();
    ~Texts();

    /// Reads `FOLDER/en.txt` and its like: lines of "key = text", where the English text may stand for its keys.
    void readLanguages(const std::string& folder);
    void use(const std::string& key) { used_.insert(key); }
    void add(const std::string& key, const std::string& language, const std::string& text);

    rt::Value wordTable();
    /// Gives a row its other languages: traditional Chinese from simplified, all others by key or English text.
    void complete(rt::Value& row, const std::string& key);
    /// What the rows so far lack, as "no text in ru for "Key"". English stands in for it.
    const std::vector<std::string>& missing() const { return missing_; }

private:
    std::string translation(const std::string& key, const std::string& english, const std::string& language) const;

    std::map<std::string, std::map<std::string, std::string>> texts_;
    std::set<std::string> used_;
    std::vector<std::string> missing_;
    std::unique_ptr<opencc::SimpleConverter> toTraditional_;
};
