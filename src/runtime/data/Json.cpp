/*
 * Converts between JSON text and Value. Reading lets simdjson build its document first, then
 * Reader walks it and makes the values, so the parser must stay alive and unused by others until
 * that walk ends. A text refused for its numbers gets a second try with long whole numbers
 * rewritten as fractions. Writing appends to one string while it recurses through the value.
 */
#include "runtime/data/Json.h"

#include <cmath>

#include <simdjson.h>

#include "runtime/data/Layout.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace rt::json {

namespace {

constexpr std::size_t kMaxDepth = 256;
// The header states its own number so that its users needn't include simdjson; this keeps it large
// enough.
static_assert(kPadding >= simdjson::SIMDJSON_PADDING);
// 256 KiB, the longest text for which the parser kept by each thread is used.
constexpr std::size_t kShort = std::size_t{256} << 10;

// Objects at all levels share the two stacks, each owning the entries above its `first`.
class Reader {
public:
    Value read(simdjson::dom::element element)
    {
        using Type = simdjson::dom::element_type;
        switch (element.type()) {
        case Type::ARRAY: return readList(element.get_array().value_unsafe());
        case Type::OBJECT: return readObject(element.get_object().value_unsafe());
        // Numbers are doubles here, so whole ones beyond 2^53 may be rounded: 9007199254740993
        // becomes 9007199254740992.
        case Type::INT64: return static_cast<double>(element.get_int64().value_unsafe());
        case Type::UINT64: return static_cast<double>(element.get_uint64().value_unsafe());
        case Type::DOUBLE: return element.get_double().value_unsafe();
        case Type::STRING: return element.get_string().value_unsafe();
        case Type::BOOL: return element.get_bool().value_unsafe();
        default: return nullptr;
        }
    }

private:
    // Kept apart, so that numbers and texts are read in the loops themselves.
    [[gnu::noinline]] Value readList(simdjson::dom::array array)
    {
        Value list = Value::list();
        auto& items = list.mutableItems();
        items.reserve(array.size());
        for (const auto item : array)
            items.push_back(read(item));
        return list;
    }

    [[gnu::noinline]] Value readObject(simdjson::dom::object object)
    {
        // For {"c":2,"a":{"b":1}} the outer object starts at 0 and pushes "c". The inner one
        // starts at 1, pushes "b", is made and cuts the stacks back to 1; only then is "a" pushed.
        const std::size_t first = values_.size();
        for (auto field = object.begin(); field != object.end(); ++field) {
            values_.push_back(read(field.value())); // what is inside comes and goes before
            // A view into the parser's document, not a copy.
            keys_.push_back(field.key());
        }
        Value result = maker_.make(std::span(keys_).subspan(first), std::span(values_).subspan(first));
        keys_.resize(first);
        values_.resize(first);
        return result;
    }

    ObjectMaker maker_;
    std::vector<std::string_view> keys_; // of the objects that are being read, the innermost last
    std::vector<Value> values_;
};

/// The parser refuses whole numbers of more than 64 bits. With a fraction they are read as any other.
std::string withFractions(std::string_view text)
{
    std::string result;
    bool quoted = false;
    for (std::size_t i = 0; i < text.size();) {
        const std::size_t start = i;
        const char c = text[i++];
        if (quoted) {
            // Steps over the escaped character, so that \" doesn't end the text.
            if (c == '\\' && i < text.size())
                ++i;
            quoted = c != '"';
        } else if (c == '"') {
            quoted = true;
        } else if (c >= '0' && c <= '9') {
            // Takes the whole number with fraction and exponent as one part, so 1.5e30 contains
            // more than digits and stays as it is. A leading minus has already gone out as a part
            // of its own.
            i = std::min(text.find_first_not_of("0123456789.eE+-", i), text.size());
        }
        const std::string_view part = text.substr(start, i - start);
        result += part;
        // Without its minus, a number can leave the 64-bit range from 19 digits on, as
        // -9223372036854775809 does. 18446744073709551616 becomes 18446744073709551616.0; others
        // of this length get the fraction too.
        if (!quoted && part.size() >= 19 && part.find_first_not_of("0123456789") == part.npos)
            result += ".0";
    }
    return result;
}

void writeText(std::string& out, std::string_view text)
{
    // The second call relies on repair giving valid UTF-8; otherwise the recursion wouldn't end.
    if (!simdjson::validate_utf8(text.data(), text.size()))
        return writeText(out, text::repair(text));
    out += '"';
    for (const char c : text) {
        switch (c) {
        case '"': out += "\\\""; break;
        case '\\': out += "\\\\"; break;
        case '\b': out += "\\b"; break;
        case '\f': out += "\\f"; break;
        case '\n': out += "\\n"; break;
        case '\r': out += "\\r"; break;
        case '\t': out += "\\t"; break;
        default:
            if (static_cast<unsigned char>(c) < 0x20) {
                constexpr char digits[] = "0123456789abcdef";
                out += {'\\', 'u', '0', '0', digits[c >> 4], digits[c & 15]};
            } else {
                out += c;
            }
        }
    }
    out += '"';
}

void writeValue(std::string& out, const Value& value, std::size_t depth)
{
    // The top value has depth 0. Replacing what lies deeper with null also bounds the recursion.
    if (depth > kMaxDepth) {
        out += "null";
        return;
    }
    switch (value.kind()) {
    case Value::Kind::Flag: out += value.toFlag() ? "true" : "false"; break;
    // JSON has no notation for NaN or the infinities.
    case Value::Kind::Number: out += std::isfinite(value.toNumber()) ? num::shortest(value.toNumber()) : "null"; break;
    case Value::Kind::Text: writeText(out, value.text()); break;
    case Value::Kind::List:
        out += '[';
        for (std::size_t i = 0; i < value.size(); ++i) {
            if (i)
                out += ',';
            writeValue(out, value.at(i), depth + 1);
        }
        out += ']';
        break;
    case Value::Kind::Object:
        out += '{';
        for (std::size_t i = 0; i < value.size(); ++i) {
            if (i)
                out += ',';
            writeText(out, value.keyAt(i));
            out += ':';
            writeValue(out, value.valueAt(i), depth + 1);
        }
        out += '}';
        break;
    default: out += "null";
    }
}

} // namespace

std::optional<Value> read(std::string_view text)
{
    std::string padded;
    padded.reserve(text.size() + kPadding);
    // assign keeps the reserved room, and its std::string& result selects the overload below,
    // which then needn't move the text.
    return read(padded.assign(text));
}

std::optional<Value> read(std::string& text)
{
    // simdjson reads in blocks beyond the end of the text. The parse below is told not to copy, so
    // this room must exist; the content of `text` stays the same.
    text.reserve(text.size() + kPadding);
    // Messages come often and are short: their parser is kept, that of a long text goes with it.
    thread_local simdjson::dom::parser kept;
    simdjson::dom::parser own;
    simdjson::dom::parser& parser = text.size() <= kShort ? kept : own;
    // A new parser has no capacity and is always allocated. The minimum of 4096 saves the kept one
    // from growing with each slightly longer message.
    if (parser.capacity() < text.size() + 1 && parser.allocate(std::max<std::size_t>(text.size() + 1, 4096), kMaxDepth))
        return std::nullopt;
    simdjson::dom::element document;
    auto error = parser.parse(text.data(), text.size(), false).get(document);
    if (error == simdjson::NUMBER_ERROR) {
        const std::string readable = withFractions(text);
        // Equal length means that no fraction was added, so a second parse would fail in the same
        // way.
        if (readable.size() == text.size() || parser.allocate(readable.size(), kMaxDepth))
            return std::nullopt;
        error = parser.parse(readable).get(document);
    }
    if (error)
        return std::nullopt;
    return Reader().read(document);
}

std::string write(const Value& value)
{
    std::string out;
    writeValue(out, value, 0);
    return out;
}

} // namespace rt::json
