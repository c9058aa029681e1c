#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/data/Value.h"

namespace opencc
{
class SimpleConverter;
}

/// The languages of the game, in the order of the database's fields.
extern const std::vector<std::string> kLanguages;

bool hasChinese(std::string_view text);
bool hasLetters(std::string_view text); ///< of any language; placeholders don't count

/// Every text that players read, by its key. The keys are texts themselves: English or Chinese.
class Texts
{
public:
    Texts();
    ~Texts();

    /// Reads `FOLDER/en.txt` and its like: lines of "key = text".
    void readLanguages(const std::string& folder);
    void use(const std::string& key) { texts_[key]; }
    void add(const std::string& key, const std::string& language, const std::string& text);

    rt::Value wordTable();
    /// Gives a row its missing languages: traditional Chinese from simplified, all others from English.
    void complete(rt::Value& row, const std::string& key);

private:
    std::map<std::string, std::map<std::string, std::string>> texts_;
    std::unique_ptr<opencc::SimpleConverter> toTraditional_;
};
