#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace rt {
class Container;
class Label;
class NineSlice;
class TextField;
class Xml;
enum class Align;
enum class VAlign;
struct Rect;
} // namespace rt

namespace game {

class HasFields;

/// Small operations that every screen uses. Their texts are shown as they come.
class Utils {
public:
    static constexpr std::uint32_t TEXT_COLOR = 0xC9AB8F;

    // Times, from seconds
    static std::string Int2Time(double seconds);      ///< "01:01:01"; days aren't split off
    static std::string Int2FuzzyTime(double seconds); ///< days, hours or minutes ago

    // Numbers
    static std::string numFormat(double number);                     ///< with thousands commas
    static std::string numFormat2String(double number, int bit = 1); ///< shortened with K, M or G
    static std::string addZero(int n, int num = 4);                  ///< padded with zeros; a longer number gives no text
    static int ranRange(int min, int max);                           ///< both included
    static double random();                                          ///< from 0, below 1

    // Texts
    /// Fills "{0}", "{1}" ... without a look-up.
    template <class... Arguments> static std::string formatString(std::string text, const Arguments&... arguments)
    {
        return fill(std::move(text), {Value(arguments)...});
    }
    static std::string fill(std::string text, std::initializer_list<Value> arguments);
    /// Fills "%(name)s", "%(name)d" and "%(name)f" from an object.
    static std::string strfmt(std::string_view format, const Value& values);
    /// The server's text of a key, filled as by `strfmt`.
    static std::string MsgFormat(std::string_view key, const Value& values);

    /// The address of a page: the web server of a store's section in the loader file, then the path of `name`.
    static std::string getUrl(bool useIP, const Xml& store, std::string_view name);

    // Names and chat
    static bool checkStrValidity(std::string_view str, bool checkBlank = false);
    static std::string repleaceInvalidStr(const std::string& str);

    // Cells that hold a list, its parts separated by ";"
    static std::vector<std::string> fields(const Value& cell);
    /// One part as a number; 0 where there is none.
    static double numberAt(const Value& cell, int field);

    // Objects
    /// Copies what the source has and the target knows.
    static void reflectionClass(const Value& source, HasFields& target);
    static Value clone(const Value& data) { return data.clone(); }

    // Atlases of screens
    /// The folders of a group whose atlases aren't loaded yet.
    static std::vector<std::string> getFiles(std::string_view group);
    /// Whether one of the atlases is missing.
    static bool atlasExistTest(const std::vector<std::string>& paths);

    // Display factories
    static Ref<NineSlice> createScale9Image(std::string_view texture, Container* parent, std::string_view atlas,
                                            const Rect& grid);
};

} // namespace game
