#include "Check.h"

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <regex>
#include <set>
#include <sstream>

#include "City.h"
#include "Source.h"
#include "Tables.h"
#include "Texts.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Value.h"
#include "runtime/data/Xml.h"
#include "runtime/data/Zlib.h"

namespace fs = std::filesystem;
using rt::Value;

namespace {

std::vector<int> numbers(const Value& cell, std::string_view separator = ";")
{
    std::vector<int> found;
    if (cell.isList())
        for (const Value& item : cell.items())
            found.push_back(item.toInt());
    else if (!cell.toText().empty())
        for (const std::string& item : source::split(cell.toText(), separator))
            found.push_back(Value(item).toInt());
    return found;
}

/// The first fields of "id,count;id,count".
std::vector<int> firstFields(const Value& cell)
{
    std::vector<int> found;
    if (!cell.toText().empty())
        for (const std::string& entry : source::split(cell.toText(), ";"))
            found.push_back(Value(source::split(entry, ",")[0]).toInt());
    return found;
}

/// The rules that the game relies on when it reads its database.
class DatabaseCheck {
public:
    DatabaseCheck(Value database, std::vector<std::string>& faults) : database_(std::move(database)), faults_(faults) {}

    void run(const City& city)
    {
        for (const std::string& table : database_.keys())
            if (rows(table).empty())
                fault(table, "has no rows");
        checkBase(city);
        checkLevelsCanBeReached();
        checkItems();
        checkPrices();
        checkNumberedTables();
        checkTroopsAndMap();
        checkGuide();
    }

private:
    const std::vector<Value>& rows(const std::string& table) const { return database_[table]["records"].items(); }
    bool has(const std::string& table, int id) const { return database_[table]["recordHash"].has(std::to_string(id)); }
    void fault(const std::string& where, const std::string& what) { faults_.push_back(where + " " + what); }

    void need(const std::string& table, int id, const std::string& who)
    {
        if (!has(table, id))
            fault(who, "needs row " + std::to_string(id) + " of " + table);
    }

    void needRange(const std::string& table, int first, int last)
    {
        for (int id = first; id <= last; ++id)
            need(table, id, "the game");
    }

    void needAll(const std::string& table, const std::vector<int>& ids, const std::string& who)
    {
        for (const int id : ids)
            need(table, id, who);
    }

    void checkBase(const City& city)
    {
        for (const Value& row : rows("buildings")) {
            const int id = row["id"].toInt();
            const std::string who = "building " + std::to_string(id);
            need("buildingcondition", id, who);
            need("buildingsReward", id, who);
            need("sound", row["soundeffect"].toInt(), who);
            needAll("buildingOffset", numbers(row["index"]), who);
            for (const int clip : numbers(row["effect"]))
                if (clip)
                    need("buildingAni", clip, who);
            std::vector<int> items = numbers(row["costBase"]);
            items.erase(items.begin(), items.begin() + 6);
            needAll("item", items, who);
            checkRewards(database_["buildingsReward"]["records"].at(
                             database_["buildingsReward"]["recordHash"][std::to_string(id)].toUint()),
                         row["maxLv"].toInt(), who);
        }
        if (has("buildings", 18))
            fault("buildings", "must have no type 18");
        need("buildingOffset", 9901, "a construction site");
        for (const auto& [plot, spot] : city.plots)
            need("garbagePosition", plot, "plot " + std::to_string(plot));
        for (const Value& row : rows("garbagePosition"))
            if (row["garbageid"].toInt())
                need("garbage", row["garbageid"].toInt(), "plot " + row["id"].toText());
        for (const Value& row : rows("garbage")) {
            need("item", row["item_id"].toInt(), "obstacle " + row["id"].toText());
            need("buildings", row["condition"][0].toInt(), "obstacle " + row["id"].toText());
        }
    }

    /// A value for each label, at every level.
    void checkRewards(const Value& reward, int levels, const std::string& who)
    {
        const std::size_t labels = source::split(reward["rewardInfo"].toText(), ";").size();
        if (source::split(reward["helpInfo"].toText(), ";").size() != labels ||
            source::split(reward["icon"].toText(), ";").size() != labels)
            fault(who, "has labels, help and icons of different number");
        for (int level = 1; level <= levels; ++level)
            if (source::split(reward["effect_" + std::to_string(level)].toText(), ";").size() != labels)
                fault(who, "lacks a reward at level " + std::to_string(level));
    }

    /// Plays the requirements from a bare hall upwards: no building or research may wait for itself.
    void checkLevelsCanBeReached()
    {
        std::map<int, int> buildings{{1, 1}}, research;
        const auto met = [](const std::map<int, int>& have, int id, int level) {
            const auto found = have.find(id);
            return found != have.end() && found->second >= level;
        };
        for (bool grown = true; grown;) {
            grown = false;
            for (const Value& row : rows("buildings")) {
                int& level = buildings[row["id"].toInt()];
                const std::vector<int> wants = numbers(condition("buildingcondition", row, level + 1));
                bool ready = level < row["maxLv"].toInt();
                for (std::size_t i = 0; i + 1 < wants.size(); i += 2)
                    ready = ready && met(buildings, wants[i], wants[i + 1]);
                level += ready;
                grown |= ready;
            }
            for (const Value& row : rows("techUpdate")) {
                int& level = research[row["id"].toInt()];
                const std::vector<int> wants = numbers(condition("techCondition", row, level + 1));
                bool ready = level < row["lv_limit"].toInt();
                for (std::size_t i = 0; i + 1 < wants.size(); i += 2)
                    ready = ready && met(i ? research : buildings, wants[i], wants[i + 1]);
                level += ready;
                grown |= ready;
            }
        }
        for (const Value& row : rows("buildings"))
            if (buildings[row["id"].toInt()] < row["maxLv"].toInt())
                fault(row["name"].toText(), "can't rise above level " + std::to_string(buildings[row["id"].toInt()]));
        for (const Value& row : rows("techUpdate"))
            if (research[row["id"].toInt()] < row["lv_limit"].toInt())
                fault(row["name"].toText(), "can't rise above level " + std::to_string(research[row["id"].toInt()]));
        for (const char* table : {"bulletcondition", "trap"})
            for (const Value& row : rows(table))
                if (const std::vector<int> wants = numbers(row["condition"]);
                    wants.at(0) != -1 && !met(research, wants[0], wants.at(1)))
                    fault(std::string(table) + " " + row["id"].toText(), "can never be opened");
    }

    Value condition(const std::string& table, const Value& row, int level) const
    {
        const Value& place = database_[table]["recordHash"][row["id"].toText()];
        return database_[table]["records"].at(place.toUint())["condition_" + std::to_string(level)];
    }

    void checkItems()
    {
        needAll("item", {998, 1017, 1038, 1040, 1042, 1043}, "the game");
        for (const Value& row : rows("item")) {
            needAll("item", firstFields(row["containId"]), "item " + row["id"].toText());
            need("sound", row["soundeffect"].toInt(), "item " + row["id"].toText());
        }
        for (const Value& row : rows("quest"))
            for (const char* reward : {"reward_item1", "reward_item2"})
                needAll("item", firstFields(row[reward]), "quest " + row["id"].toText());
        for (const Value& row : rows("levelupReward")) {
            const std::string who = "hall level " + row["level"].toText();
            if (row["resReward"].toText().empty() || row["itemReward"].toText().empty())
                fault(who, "must bring resources and items");
            needAll("item", firstFields(row["itemReward"]), who);
            needAll("baseLevel", numbers(row["buffOpen"]), who);
            needAll("buildings", numbers(row["buildingsOpen"], ","), who);
        }
        for (const Value& row : rows("discovery"))
            for (int rating = 1; rating <= 4; ++rating)
                needAll("item", firstFields(row["reward_" + std::to_string(rating)]), "training " + row["id"].toText());
        for (const Value& row : rows("allianceShop"))
            need("item", row["itemId"].toInt(), "alliance goods " + row["id"].toText());
        std::map<int, int> cells;
        for (const Value& row : rows("gamble")) {
            ++cells[row["giftLevel"].toInt()];
            if (row["giftType"].toInt() == 1)
                need("item", row["giftId"].toInt(), "draw cell " + row["id"].toText());
        }
        if (cells[1] < 16 || cells[2] < 16)
            fault("gamble", "needs 16 cells for each mode");
    }

    void checkPrices()
    {
        for (const char* table : {"instantTime", "instantFood", "instantMoney", "instantResource"}) {
            double last = 0;
            for (const Value& row : rows(table)) {
                if (row["num"].toNumber() <= last)
                    fault(table, "must rise by num");
                last = row["num"].toNumber();
            }
        }
        for (const Value& row : rows("buff"))
            if (!row["cost"].toText().empty())
                for (const std::string& entry : source::split(row["cost"].toText(), ";")) {
                    const std::vector<int> material = numbers(Value(entry), ",");
                    if (material.size() != 3)
                        fault("buff " + row["id"].toText(), "needs material, quality and number in \"" + entry + "\"");
                    else
                        need("instantMaterial", material[0] * 10 + material[1], "buff " + row["id"].toText());
                }
    }

    void checkNumberedTables()
    {
        needRange("floatNotice", 1, 36);
        needRange("queue", 1, 17);
        needRange("sound", 1, 55);
        needRange("mainUIButton", 1, 10);
        needRange("moreInfoHero", 4, 10);
        needRange("moreInfoQuest", 1, 3);
        needRange("moreInfoEquip", 1, 3);
        needRange("alliancePower", 1, 5);
        needRange("flag", 1, 5);
        for (const char* table : {"herolevel", "vip", "notification", "allianceGiftLevel"})
            needRange(table, 1, static_cast<int>(rows(table).size()));
        std::set<std::string> languages;
        for (const Value& row : rows("language"))
            languages.insert(row["languageTip"].toText());
        for (const std::string& language : kLanguages)
            if (!languages.contains(language))
                fault("language", "lacks " + language);
    }

    void checkTroopsAndMap()
    {
        for (const Value& row : rows("bulletData"))
            need("bulletcondition", row["id"].toInt(), "unit " + row["id"].toText());
        for (const Value& row : rows("skillCondition"))
            need("skillReward", row["id"].toInt(), "skill " + row["id"].toText());
        for (const Value& row : rows("techUpdate"))
            need("techReward", row["id"].toInt(), "research " + row["id"].toText());
        needRange("wildResource", 1, 8);
        needRange("wildResource", 12, 15);
        needRange("moreinfo_watchTower", 1, 2);
        for (const Value& row : rows("boss")) {
            needAll("item", numbers(row["drop_show"]), "boss " + row["id"].toText());
            if (row["id"].toInt() >= 1500)
                need("allianceGift", row["alliance_gift"][0].toInt(), "boss " + row["id"].toText());
        }
    }

    void checkGuide()
    {
        needRange("guide", 1, static_cast<int>(rows("guide").size()));
        constexpr int kSteps[][2] = {{1, 7}, {2, 6}, {3, 5}, {4, 8}, {20, 4}, {21, 6}, {22, 3}, {23, 10}, {24, 2}, {25, 1}};
        std::size_t at = 0;
        for (const auto& [step, length] : kSteps)
            for (int index = 1; index <= length; ++index, ++at)
                if (at >= rows("guide").size() || rows("guide")[at]["step"].toInt() != step ||
                    rows("guide")[at]["stepIndex"].toInt() != index)
                    return fault("guide", "must have " + std::to_string(step) + "-" + std::to_string(index) + " in row " +
                                              std::to_string(at + 1));
    }

    Value database_;
    std::vector<std::string>& faults_;
};

/// The names of all pictures, by atlas.
std::map<std::string, std::set<std::string>> readAtlases(const fs::path& folder)
{
    std::map<std::string, std::set<std::string>> atlases;
    if (fs::exists(folder))
        for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder))
            if (file.path().extension() == ".xml")
                if (const std::optional<rt::Xml> sheet = rt::Xml::parse(source::read(file.path().string())))
                    for (const rt::Xml* picture : sheet->childrenNamed("SubTexture"))
                        atlases[file.path().stem().string()].insert(picture->attribute("name"));
    return atlases;
}

/// Pictures of atlases that tables name by number.
void checkAtlasPictures(const Value& database, const std::map<std::string, std::set<std::string>>& atlases,
                        std::vector<std::string>& faults)
{
    struct Use {
        const char *table, *column, *atlas, *name;
    };
    constexpr Use kUses[] = {
        {"queue", "icon", "common", "queue/"},
        {"techReward", "icon", "tech", "techReward/"},
        {"bulletData", "tier", "common", "bulletRect_"},
    };
    std::set<std::string> missing;
    for (const Use& use : kUses)
        for (const Value& row : database[use.table]["records"].items()) {
            const std::string picture = use.name + row[use.column].toText();
            const auto atlas = atlases.find(use.atlas);
            if ((atlas == atlases.end() || !atlas->second.contains(picture)) && missing.insert(picture).second)
                faults.push_back(std::string(use.table) + " " + row["id"].toText() + " needs the picture " + picture +
                                 " in the atlas " + use.atlas);
        }
}

/// "\\n" and "\\\"" in a text of the code.
std::string unescaped(const std::string& literal)
{
    std::string text;
    for (std::size_t i = 0; i < literal.size(); ++i) {
        if (literal[i] == '\\' && i + 1 < literal.size())
            text += literal[++i] == 'n' ? '\n' : literal[i];
        else
            text += literal[i];
    }
    return text;
}

/// The code without the lines that are comments, which may show examples.
std::string withoutComments(const std::string& code)
{
    std::istringstream lines(code);
    std::string kept;
    for (std::string line; std::getline(lines, line);) {
        const std::size_t start = line.find_first_not_of(" \t");
        if (start == line.npos || line.compare(start, 2, "//") != 0)
            kept += line + '\n';
    }
    return kept;
}

/// The arguments of a call, from behind its bracket on.
std::vector<std::string> arguments(const std::string& code, std::size_t from)
{
    std::vector<std::string> found(1);
    int depth = 0;
    bool quoted = false;
    for (std::size_t i = from; i < code.size() && depth >= 0; ++i) {
        const char c = code[i];
        if (c == '"' && code[i - 1] != '\\')
            quoted = !quoted;
        if (!quoted)
            depth += (c == '(' || c == '{') - (c == ')' || c == '}');
        if (c == ',' && !quoted && depth == 0)
            found.emplace_back();
        else if (depth >= 0)
            found.back() += c;
    }
    return found;
}

/// The text of an argument that is a plain literal.
std::optional<std::string> literal(const std::vector<std::string>& arguments, std::size_t place)
{
    static const std::regex plain(R"re(\s*"((?:[^"\\]|\\.)*)"\s*)re");
    std::smatch match;
    if (place >= arguments.size() || !std::regex_match(arguments[place], match, plain))
        return std::nullopt;
    return unescaped(match[1]);
}

/// The functions that take pictures by name, and where in their arguments the names stand.
struct PictureCall {
    std::string function;
    std::vector<std::size_t> names;
    std::size_t atlas; ///< kNoAtlas where it can't be chosen
    std::string usualAtlas;
};
constexpr std::size_t kNoAtlas = 99;
const std::vector<PictureCall> kPictureCalls{
    {"LoadTexture::getTexture", {0}, 1, "common"},   {"createImage", {0}, 2, "common"},
    {"createScale9Image", {0}, 2, "common"},         {"createBtn", {1, 2, 7}, kNoAtlas, "themes"},
    {"createButtonBySkinLink", {0, 1}, 5, "themes"},
};

/// Finds the texts and pictures that the code names and the content lacks.
class CodeCheck {
public:
    CodeCheck(const Value& database, std::map<std::string, std::set<std::string>> atlases, std::vector<std::string>& faults)
        : atlases_(std::move(atlases)), faults_(faults)
    {
        for (const Value& row : database["word"]["records"].items())
            words_.insert(row["word"].toText());
    }

    void run(const std::string& sources)
    {
        for (const fs::directory_entry& file : fs::recursive_directory_iterator(sources)) {
            if (file.path().extension() != ".cpp" && file.path().extension() != ".h")
                continue;
            file_ = file.path().filename().string();
            const std::string code = withoutComments(source::read(file.path().string()));
            eachCall(code, "$", [&](const std::vector<std::string>& call) {
                if (const auto key = literal(call, 0); key && hasLetters(*key) && !words_.contains(*key))
                    tell("no text for \"" + *key + "\"");
            });
            for (const PictureCall& pictures : kPictureCalls)
                eachCall(code, pictures.function, [&](const std::vector<std::string>& call) { checkPictures(pictures, call); });
        }
    }

private:
    static void eachCall(const std::string& code, const std::string& function,
                         const std::function<void(const std::vector<std::string>&)>& use)
    {
        const std::string opening = function + "(";
        for (std::size_t at = code.find(opening); at != code.npos; at = code.find(opening, at + 1))
            if (at == 0 || !(std::isalnum(static_cast<unsigned char>(code[at - 1])) || code[at - 1] == '_'))
                use(arguments(code, at + opening.size()));
    }

    void checkPictures(const PictureCall& pictures, const std::vector<std::string>& call)
    {
        const bool chosen = pictures.atlas < call.size();
        const std::optional<std::string> atlas = chosen ? literal(call, pictures.atlas) : pictures.usualAtlas;
        for (const std::size_t place : pictures.names)
            if (const auto name = literal(call, place); name && !name->empty() && atlas && !isDrawn(*name, *atlas))
                tell("no picture " + *name + " in the atlas " + *atlas);
    }

    bool isDrawn(const std::string& name, const std::string& atlas) const
    {
        const auto found = atlases_.find(atlas);
        return found != atlases_.end() && found->second.contains(name);
    }

    void tell(const std::string& what)
    {
        if (told_.insert(what).second)
            faults_.push_back(file_ + ": " + what);
    }

    std::set<std::string> words_;
    std::map<std::string, std::set<std::string>> atlases_;
    std::vector<std::string>& faults_;
    std::string file_;
    std::set<std::string> told_;
};

/// Single pictures that tables name by number.
void checkPictures(const Value& database, const fs::path& images, std::vector<std::string>& faults)
{
    struct Use {
        const char *table, *column, *folder, *ending;
        int digits;
    };
    constexpr Use kUses[] = {
        {"item", "icon", "itemIcon/", ".jpg", 4},
        {"component", "icon", "materialIcon/", ".png", 4},
        {"techUpdate", "icon", "techIcon/", ".png", 4},
        {"skillCondition", "icon", "skillIcon/", ".png", 4},
        {"equipment", "icon", "equipIcon/", ".png", 4},
        {"buff", "icon", "subBufficon/", ".png", 4},
        {"baseLevel", "icon", "mainBufficon/", ".png", 4},
        {"bulletData", "icon", "bulletIcon/", ".jpg", 4},
        {"trap", "icon", "trapIcon/", ".jpg", 4},
        {"profile", "index", "heroIcon/", ".png", 4},
        {"flag", "icon", "alliance/icon_", ".png", 1},
        {"allianceGift", "icon", "gifticon/level", ".png", 1},
        {"discovery", "icon", "sceneImg/", ".jpg", 1},
        {"garbage", "icon", "buildingImg/garbage_", ".png", 2},
        {"garbage", "icon", "buildingIcon/garbage_", ".png", 2},
        {"monster", "icon", "monsterIcon/icon/", ".png", 1},
        {"buildings", "index", "buildingIcon/", ".png", 4},
        {"buildings", "index", "buildingImg/", ".png", 4},
        {"heroType", "icon", "heroIcon/hero_1_", ".png", 2},
        {"heroType", "icon", "heroIcon/hero_2_", ".png", 2},
        {"heroType", "icon", "heroIcon/hero_3_", ".png", 2},
        {"heroType", "icon", "heroIcon/hero_4_", ".png", 2},
        {"monster", "atkType", "monsterIcon/attackType/", ".png", 1},
        {"monster", "defType", "monsterIcon/defType/", ".png", 1},
        {"wildResource", "icon", "mapUI/titleBg/", ".jpg", 1},
        {"quest", "type", "questIcon/subType_", ".png", 1},
        {"questquality", "id", "questIcon/quality_", ".png", 1},
    };
    std::set<std::string> missing;
    for (int stage = 501; stage <= 506; ++stage) // the city puts the wall together from pieces
        missing.insert("buildingImg/0" + std::to_string(stage) + ".png");
    for (const Use& use : kUses)
        for (const Value& row : database[use.table]["records"].items())
            for (const int number : numbers(Value(row[use.column].toText()))) {
                std::string digits = std::to_string(number);
                digits.insert(0, digits.size() < static_cast<std::size_t>(use.digits) ? use.digits - digits.size() : 0, '0');
                const std::string picture = use.folder + digits + use.ending;
                if (!fs::exists(images / picture) && missing.insert(picture).second)
                    faults.push_back(std::string(use.table) + " " + row["id"].toText() + " needs the picture " + picture);
            }
}

/// Every text must be there in all languages. The packed database can't tell: English stands in for what is missing.
void checkTranslations(const std::string& content, std::vector<std::string>& faults)
{
    Texts texts;
    texts.readLanguages(content + "/texts");
    readDatabase(content, texts);
    texts.wordTable();
    faults.insert(faults.end(), texts.missing().begin(), texts.missing().end());
}

const std::set<std::string> kSameEverywhere{"VIP", "Facebook：", "X:", "Y:", "X: {0}, Y: {1}"};

} // namespace

std::vector<std::string> findFaults(const std::string& content, const std::string& application, const std::string& sources)
{
    std::vector<std::string> faults;
    const std::optional<std::string> bytes = rt::zlib::inflate(source::read(application + "/assets/data.bytes"));
    const std::optional<Value> database = bytes ? rt::amf3::read(*bytes) : std::nullopt;
    if (!database)
        return {"assets/data.bytes can't be read"};

    DatabaseCheck(*database, faults).run(readCity(content));
    checkTranslations(content, faults);
    for (const Value& row : (*database)["word"]["records"].items()) {
        if (hasChinese(row["en"].toText()))
            faults.push_back("no English text for \"" + row["word"].toText() + "\"");
        if (!hasChinese(row["zh-CN"].toText()) && hasLetters(row["en"].toText()) &&
            !kSameEverywhere.contains(row["word"].toText()))
            faults.push_back("no Chinese text for \"" + row["word"].toText() + "\"");
    }
    for (const Value& row : (*database)["sound"]["records"].items())
        if (const std::string file = "/assets/music/" + row["fileName"].toText() + ".mp3"; !fs::exists(application + file))
            faults.push_back("no sound " + file);
    checkPictures(*database, application + "/assets/images", faults);
    auto atlases = readAtlases(application + "/atlas");
    checkAtlasPictures(*database, atlases, faults);
    CodeCheck(*database, std::move(atlases), faults).run(sources);
    return faults;
}
