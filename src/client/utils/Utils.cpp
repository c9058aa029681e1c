/*
 * Gathers helpers for times, numbers, texts, list cells and atlases. Interface texts come through
 * `Localization` and are filled by `fill` for numbered placeholders or `strfmt` for named ones.
 * Word checks go to the current `WordFilter`. The atlas helpers ask the shared asset manager, and
 * the random helpers draw from one source.
 */
#include "client/utils/Utils.h"

#include <cmath>
#include <random>

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/WordFilter.h"
#include "client/vo/Fields.h"
#include "runtime/controls/Label.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {

namespace {

constexpr double kMinute = 60, kHour = 3600, kDay = 86400;

// Rounds down and pads: 7.9 gives "07". A negative number gives "00", and 100 keeps its three
// digits.
std::string twoDigits(double n)
{
    const std::int32_t whole = num::toInt(std::floor(n));
    if (whole < 0)
        return "00";
    return whole < 10 ? "0" + std::to_string(whole) : std::to_string(whole);
}

/// Without what binary rounding adds to a fraction: 1,740 * 1.1 is 1,914.
double plain(double number) { return number == std::trunc(number) ? number : num::round(number * 1e6) / 1e6; }

/// The end of a placeholder "%(name)t" at `start`, or 0.
std::size_t placeholderEnd(std::string_view text, std::size_t start)
{
    // For "%(hp)d" at 0 the scan stops on the ")" at 4 and the result is 6. A real end is past its
    // start, so 0 is free to mean that there is no placeholder.
    if (text.substr(start, 2) != "%(")
        return 0;
    std::size_t at = start + 2;
    while (at < text.size() && (std::isalnum(static_cast<unsigned char>(text[at])) || text[at] == '_'))
        ++at;
    const std::string_view end = text.substr(at, 2);
    return end == ")d" || end == ")f" || end == ")s" ? at + 2 : 0;
}

// The part after the last slash. Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, so
// the whole path is kept.
std::string atlasName(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }

} // namespace

std::string Utils::Int2Time(double seconds)
{
    // Rounded up before it is split, so the carry reaches the minutes: 59.5 becomes 60 and gives
    // "00:01:00". A countdown shows zero only when nothing is left.
    seconds = std::ceil(seconds);
    return twoDigits(seconds / kHour) + ":" + twoDigits(std::fmod(seconds, kHour) / kMinute) + ":" +
           twoDigits(std::fmod(std::fmod(seconds, kHour), kMinute));
}

std::string Utils::Int2FuzzyTime(double seconds)
{
    if (seconds >= kDay)
        return $("{0}天前", std::floor(seconds / kDay));
    if (seconds >= kHour)
        return $("{0}小时前", std::floor(seconds / kHour));
    // Less than a minute still counts as one.
    return $("{0}分钟前", seconds >= kMinute ? std::floor(seconds / kMinute) : 1);
}

std::string Utils::numFormat(double number)
{
    number = plain(number);
    const std::string digits = num::shortest(number);
    const std::size_t point = digits.find('.');
    // Digits in exponent form, or a value that isn't a finite number, can't be grouped and are
    // returned as they are.
    if (digits.find_first_not_of("-0123456789.") != digits.npos)
        return digits;
    const std::string whole = num::withCommas(number);
    // A number between -1 and 0 has lost its sign with its fraction.
    const bool negative = digits.front() == '-' && whole.front() != '-';
    // The commas come from the whole part and the fraction from the shortest digits: 1234567.5
    // joins "1,234,567" and ".5".
    return (negative ? "-" : "") + whole + (point == digits.npos ? "" : digits.substr(point));
}

std::string Utils::numFormat2String(double number, int bit)
{
    // The largest unit that fits is tried first: 1,500,000 with one decimal gives "1.5M". Below
    // 1,000 the decimals are dropped, whatever `bit` says.
    if (number >= 1e9)
        return num::fixed(number / 1e9, bit) + "G";
    if (number >= 1e6)
        return num::fixed(number / 1e6, bit) + "M";
    if (number >= 1e3)
        return num::fixed(number / 1e3, bit) + "K";
    return num::fixed(number, 0);
}

std::string Utils::addZero(int n, int num)
{
    const std::string digits = std::to_string(n);
    // A negative width would become a huge unsigned number, so it is raised to 0 first.
    const auto width = static_cast<std::size_t>(std::max(num, 0));
    return digits.size() > width ? std::string() : std::string(width - digits.size(), '0') + digits;
}

// Computed in doubles so that a wide range can't overflow an int. For 1 to 6, `random()` * 6 lies
// from 0 to below 6, and rounding down after adding 1 gives 1 to 6.
int Utils::ranRange(int min, int max) { return num::toInt(std::floor(random() * (double(max) - min + 1)) + min); }

double Utils::random()
{
    // Seeded once, on the first call; later calls continue the same sequence.
    static std::mt19937_64 source{std::random_device{}()};
    return std::uniform_real_distribution<double>(0, 1)(source);
}

std::string Utils::fill(std::string text, std::initializer_list<Value> arguments)
{
    int index = 0;
    for (const Value& argument : arguments)
        text = text::replaceAll(std::move(text), "{" + std::to_string(index++) + "}", argument.toText());
    return text;
}

std::string Utils::strfmt(std::string_view format, const Value& values)
{
    std::string result;
    for (std::size_t at = 0; at < format.size();) {
        const std::size_t end = placeholderEnd(format, at);
        // Text that isn't a complete placeholder is copied one character at a time, so a lone "%"
        // or an unknown type letter stays visible.
        if (!end) {
            result += format[at++];
            continue;
        }
        // The name lies between "%(" and the closing pair, four characters in all: for "%(hp)d" at
        // 0 the length is 6 - 0 - 4 = 2.
        const Value& value = values[format.substr(at + 2, end - at - 4)];
        switch (format[end - 1]) {
        case 'd': result += std::to_string(value.toInt()); break;
        case 'f': result += num::shortest(value.toNumber()); break;
        default: result += value.toText();
        }
        at = end;
    }
    return result;
}

std::string Utils::MsgFormat(std::string_view key, const Value& values)
{
    // Until the table is loaded the key is returned unformatted.
    if (!App::database["msg"]["records"].isList())
        return std::string(key);
    return strfmt(Localization::messageFormat(key), values);
}

std::string Utils::getUrl(bool useIP, const Xml& store, std::string_view name)
{
    // The two parts are joined as they stand, so a slash between them has to come from the loader
    // file.
    return store.child("root").attribute(useIP ? "ip" : "domain") + store.child(name).attribute("url");
}

bool Utils::checkStrValidity(std::string_view str, bool checkBlank)
{
    // The ideographic space U+3000 counts as a blank too.
    if (checkBlank && (str.find(' ') != str.npos || str.find("\u3000") != str.npos))
        return false;
    return !WordFilter::current().finds(str);
}

std::string Utils::repleaceInvalidStr(const std::string& str) { return WordFilter::current().replace(str); }

std::vector<std::string> Utils::fields(const Value& cell)
{
    const std::string list = cell.toText();
    // An empty cell has no parts, so `numberAt` gives 0 for it.
    return list.empty() ? std::vector<std::string>() : text::split(list, ";");
}

double Utils::numberAt(const Value& cell, int field)
{
    const auto parts = fields(cell);
    const double number = field >= 0 && field < static_cast<int>(parts.size()) ? num::parse(parts[field]) : 0;
    // A part that parses to NaN counts as 0, as a missing one does.
    return std::isnan(number) ? 0 : number;
}

void Utils::reflectionClass(const Value& source, HasFields& target)
{
    for (std::size_t i = 0; i < source.size(); ++i)
        target.setField(source.keyAt(i), source.valueAt(i));
}

std::vector<std::string> Utils::getFiles(std::string_view group)
{
    std::vector<std::string> files;
    for (const Xml* element : App::assetsXml.childrenNamed(group)) {
        for (const Xml& item : element->children())
            files.push_back("atlas/" + item.text());
    }
    // A true result means that the atlas is missing, so the folders dropped here are those already
    // loaded.
    std::erase_if(files, [](const std::string& path) { return !atlasExistTest({path}); });
    return files;
}

bool Utils::atlasExistTest(const std::vector<std::string>& paths)
{
    for (const std::string& path : paths) {
        // Without an asset manager each atlas counts as missing; an empty list of paths gives
        // false.
        if (!App::sAssets || !App::sAssets->getTextureAtlas(atlasName(path)))
            return true;
    }
    return false;
}

Ref<NineSlice> Utils::createScale9Image(std::string_view texture, Container* parent, std::string_view atlas, const Rect& grid)
{
    auto image = make<NineSlice>(LoadTexture::getTexture(texture, atlas), grid);
    if (parent)
        parent->add(image);
    return image;
}

} // namespace game
