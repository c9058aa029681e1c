/*
 * Converts between AMF3 bytes and Value. Reader consumes its input from the front: a marker byte
 * picks the kind, and texts, objects and traits are numbered as they appear, so that later bytes
 * can name an earlier one by its index. Writer numbers texts and objects in the same order, so
 * both sides must add to their tables at the same moments. The tables belong to a single top-level
 * value, and each call to read or write starts with fresh ones. Bad input leaves the recursion as
 * an exception, which read turns into nullopt.
 */
#include "runtime/data/Amf3.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdint>
#include <memory>
#include <new>
#include <unordered_map>

#include "runtime/data/Layout.h"
#include "runtime/data/Text.h"

namespace rt::amf3 {

namespace {

enum Marker : std::uint8_t {
    kUndefined,
    kNull,
    kFalse,
    kTrue,
    kInteger,
    kDouble,
    kText,
    kDate = 8,
    kArray,
    kObject,
    kByteArray = 12,
};

// Bounds the recursion on both sides: Reader gives up beyond it, while Writer puts null in place
// of the deeper container, so its own output stays within what Reader accepts.
constexpr int kMaxDepth = 256;
constexpr std::uint32_t kMostReserved = 1024; // a list may claim to be longer than it is, at each level
// The range of a signed number of 29 bits, -268435456 to 268435455. Whole numbers outside it are
// written as doubles.
constexpr double kMinInteger = -(1 << 28);
constexpr double kMaxInteger = (1 << 28) - 1;

struct BadBytes {};

/// Throws BadBytes within this file only.
class Reader {
public:
    explicit Reader(std::string_view bytes) : bytes_(bytes) {}

    Value value()
    {
        switch (byte()) {
        case kUndefined:
        case kNull: return nullptr;
        case kFalse: return false;
        case kTrue: return true;
        // The shifts carry the sign from bit 28 to the whole number: 0x1FFFFFFF becomes 0xFFFFFFF8
        // and then -1.
        case kInteger: return static_cast<std::int32_t>(number29() << 3) >> 3;
        case kDouble: return real();
        case kText: return text();
        // Dates and byte arrays take numbers in objects_ like lists do, but contain no other
        // values, so they bypass the depth count of nested.
        case kDate: return shared([this](std::uint32_t) { return Value(real()); });
        case kByteArray: return shared([this](std::uint32_t length) { return Value(take(length)); });
        case kArray: return nested([this](std::uint32_t count) { return array(count); });
        case kObject: return nested([this](std::uint32_t head) { return object(head); });
        default: throw BadBytes();
        }
    }

private:
    struct Traits {
        bool dynamic;
        std::vector<Value> keys;
    };

    // The one place where input is used up, so this check covers all reading. The result is a view
    // into the caller's bytes, which must outlive the Reader.
    std::string_view take(std::size_t count)
    {
        if (count > bytes_.size())
            throw BadBytes();
        const std::string_view part = bytes_.substr(0, count);
        bytes_.remove_prefix(count);
        return part;
    }

    std::uint8_t byte() { return static_cast<std::uint8_t>(take(1).front()); }

    /// Seven bits a byte, the highest first; a fourth byte gives all its eight.
    std::uint32_t number29()
    {
        std::uint32_t n = 0;
        for (int i = 0; i < 3; ++i) {
            const std::uint8_t next = byte();
            // The top bit says that another byte follows: 0x81 0x48 gives 1, then 1 * 128 + 72 =
            // 200.
            n = n << 7 | (next & 0x7F);
            if (next < 0x80)
                return n;
        }
        // Three times seven bits and these eight make 29, so the result stays below 1 << 29.
        return n << 8 | byte();
    }

    // The eight bytes of a double come with the highest first, whatever the byte order of the
    // machine.
    double real()
    {
        std::uint64_t bits = 0;
        for (const char c : take(8))
            bits = bits << 8 | static_cast<std::uint8_t>(c);
        return std::bit_cast<double>(bits);
    }

    Value text()
    {
        // With the low bit clear the rest is an index, with it set a length in bytes: 4 means
        // texts_[2], 7 means that three bytes follow.
        const std::uint32_t head = number29();
        if (!(head & 1)) {
            if (head >> 1 >= texts_.size())
                throw BadBytes();
            return texts_[head >> 1];
        }
        // The empty text gets no index. Entering it would shift the numbers of all later texts
        // against those of the writer.
        if (head == 1)
            return "";
        return texts_.emplace_back(text::repair(take(head >> 1)));
    }

    /// A list, object, date or byte array: a reference to an earlier one, or a new one read by `read`.
    template <class Read> Value shared(Read read)
    {
        const std::uint32_t head = number29();
        if (!(head & 1)) {
            // One that is still being read would contain itself.
            if (head >> 1 >= objects_.size() || !objects_[head >> 1])
                throw BadBytes();
            return *objects_[head >> 1];
        }
        // The place is taken before the content is read, so a container has a lower number than
        // those inside it. It is kept as an index because `read` may add to objects_ and move its
        // elements.
        const std::size_t place = objects_.size();
        objects_.emplace_back();
        Value result = read(head >> 1);
        objects_[place] = result;
        return result;
    }

    template <class Read> Value nested(Read read)
    {
        // An exception skips the decrement below, which does no harm as the Reader is dropped with
        // it.
        if (++depth_ > kMaxDepth)
            throw BadBytes();
        Value result = shared(read);
        --depth_;
        return result;
    }

    /// Named entries come before the counted ones; with any of them this is an object.
    Value array(std::uint32_t count)
    {
        // Each item takes at least its marker byte, so a count above the remaining bytes can't be
        // met and is refused before the loops.
        if (count > bytes_.size())
            throw BadBytes();
        const std::size_t first = values_.size();
        namedEntries();
        if (values_.size() > first) {
            // The counted items follow under their index as key, so two of them become "0" and "1"
            // after the named entries.
            for (std::uint32_t i = 0; i < count; ++i)
                entry(std::to_string(i));
            return finish(first);
        }
        Value list = Value::list();
        auto& items = list.mutableItems();
        items.reserve(std::min(count, kMostReserved));
        for (std::uint32_t i = 0; i < count; ++i)
            items.push_back(value());
        return list;
    }

    Value object(std::uint32_t head)
    {
        // `head` has already lost its lowest bit in shared. The pointer is a copy, since nested
        // objects may add to traits_ and move its elements while these keys are still in use.
        const std::shared_ptr<const Traits> traits = readTraits(head);
        const std::size_t first = values_.size();
        for (const Value& key : traits->keys)
            entry(key);
        if (traits->dynamic)
            namedEntries();
        return finish(first);
    }

    std::shared_ptr<const Traits> readTraits(std::uint32_t head)
    {
        if (!(head & 1)) {
            if (head >> 1 >= traits_.size())
                throw BadBytes();
            return traits_[head >> 1];
        }
        // After the bit for inline traits come one for external, one for dynamic, and the number
        // of fixed keys. The 0b1011 of Writer arrives here as 0b101: inline, dynamic, no fixed
        // keys. External objects are refused because only their class knows the form of their
        // content.
        const bool external = head & 2;
        const std::uint32_t count = head >> 3;
        if (external || count > bytes_.size())
            throw BadBytes();
        Traits traits{(head & 4) != 0, {}};
        // The call is still needed: it moves past the name and may give it an index that later
        // texts count on.
        text(); // the class, of no use here
        for (std::uint32_t i = 0; i < count; ++i)
            traits.keys.push_back(text());
        return traits_.emplace_back(std::make_shared<Traits>(std::move(traits)));
    }

    // Ends at an empty key, which is used up as well.
    void namedEntries()
    {
        for (Value key = text(); !key.text().empty(); key = text())
            entry(key);
    }

    void entry(Value key)
    {
        // The value is read before anything is pushed. Nested objects use the same two stacks and
        // cut them back to where they began, so keys_ and values_ stay equally long and one
        // `first` fits both.
        Value item = value();
        keys_.push_back(std::move(key));
        values_.push_back(std::move(item));
    }

    // Builds an object from the entries above `first` and takes them off the stacks. The views in
    // `keys` point into keys_, so the stacks may shrink only after make has run.
    Value finish(std::size_t first)
    {
        std::vector<std::string_view> keys(keys_.size() - first);
        for (std::size_t i = 0; i < keys.size(); ++i)
            keys[i] = keys_[first + i].text();
        Value result = maker_.make(keys, std::span(values_).subspan(first));
        keys_.resize(first);
        values_.resize(first);
        return result;
    }

    std::string_view bytes_;
    int depth_ = 0;
    std::vector<Value> texts_;
    std::vector<std::optional<Value>> objects_; ///< empty while it is being read
    std::vector<std::shared_ptr<const Traits>> traits_;
    ObjectMaker maker_;
    std::vector<Value> keys_; ///< of the objects that are being read, the innermost last
    std::vector<Value> values_;
};

// Counterpart of Reader for one value: call value once, then take, which moves the bytes out.
class Writer {
public:
    void value(const Value& value)
    {
        switch (value.kind()) {
        case Value::Kind::Flag: byte(value.toFlag() ? kTrue : kFalse); break;
        case Value::Kind::Number: number(value.toNumber()); break;
        case Value::Kind::Text:
            byte(kText);
            text(value.text());
            break;
        case Value::Kind::List: shared(kArray, value, [&] { items(value); }); break;
        case Value::Kind::Object: shared(kObject, value, [&] { entries(value); }); break;
        default: byte(kNull);
        }
    }
    std::string take() { return std::move(out_); }

private:
    void byte(std::uint8_t b) { out_ += static_cast<char>(b); }

    void number29(std::uint32_t n)
    {
        // The last of four bytes holds eight bits, so the shifts differ from those of the shorter
        // forms. 1 << 21 becomes 0x80 0xC0 0x80 0x00. Callers must stay below 1 << 29, as higher
        // bits don't fit.
        if (n >= 1 << 21) {
            byte(static_cast<std::uint8_t>(n >> 22 | 0x80));
            byte(static_cast<std::uint8_t>(n >> 15 | 0x80));
            byte(static_cast<std::uint8_t>(n >> 8 | 0x80));
            byte(static_cast<std::uint8_t>(n));
            return;
        }
        if (n >= 1 << 14)
            byte(static_cast<std::uint8_t>(n >> 14 | 0x80));
        if (n >= 1 << 7)
            byte(static_cast<std::uint8_t>(n >> 7 | 0x80));
        byte(n & 0x7F);
    }

    void number(double n)
    {
        // NaN fails the comparisons, and negative zero would lose its sign as an integer; both go
        // out as doubles, like fractions.
        if (n >= kMinInteger && n <= kMaxInteger && n == std::trunc(n) && !(n == 0 && std::signbit(n))) {
            byte(kInteger);
            // Keeps the low 29 bits of the two's complement, so -1 is sent as 0x1FFFFFFF and
            // Reader restores the sign.
            number29(static_cast<std::uint32_t>(static_cast<std::int32_t>(n)) & 0x1FFFFFFF);
            return;
        }
        byte(kDouble);
        const auto bits = std::bit_cast<std::uint64_t>(n);
        for (int shift = 56; shift >= 0; shift -= 8)
            byte(static_cast<std::uint8_t>(bits >> shift));
    }

    void text(std::string_view text)
    {
        if (!text.empty()) {
            // The index of a new text is the size of the table before it is entered. A second use
            // is written as that index with the low bit clear.
            const auto [known, isNew] = texts_.try_emplace(std::string(text), static_cast<std::uint32_t>(texts_.size()));
            if (!isNew)
                return number29(known->second << 1);
        }
        number29(static_cast<std::uint32_t>(text.size()) << 1 | 1);
        out_ += text;
    }

    template <class Write> void shared(Marker marker, const Value& value, Write write)
    {
        // Checked before the marker goes out, so that null stands as a complete value in the
        // container's place.
        if (depth_ >= kMaxDepth)
            return byte(kNull);
        byte(marker);
        // Entered before the content is written, which gives the outer container the lower number,
        // as in Reader::shared. A value that ValueIdentity finds equal to an earlier one is
        // written as a reference.
        const auto [known, isNew] = objects_.try_emplace(value, static_cast<std::uint32_t>(objects_.size()));
        if (!isNew)
            return number29(known->second << 1);
        ++depth_;
        write();
        --depth_;
    }

    void items(const Value& list)
    {
        number29(static_cast<std::uint32_t>(list.size()) << 1 | 1);
        // Ends the named entries at once, as a list has none; the counted items follow.
        text("");
        for (const Value& item : list.items())
            value(item);
    }

    void entries(const Value& object)
    {
        if (described_) {
            // The low bit marks a new object, the next one a reference to traits. The index left
            // over is 0, which fits because all objects written here share one description.
            number29(1); // the traits written before
        } else {
            described_ = true;
            number29(0b1011); // dynamic, without fixed keys
            text("");         // and without a class
        }
        for (std::size_t i = 0; i < object.size(); ++i) {
            if (object.keyAt(i).empty())
                continue; // an empty key would end the object
            text(object.keyAt(i));
            value(object.valueAt(i));
        }
        text("");
    }

    std::string out_;
    int depth_ = 0;
    bool described_ = false;
    std::unordered_map<std::string, std::uint32_t> texts_;
    std::unordered_map<Value, std::uint32_t, ValueIdentity, ValueIdentity> objects_;
};

} // namespace

// Bytes after the first value are ignored. Running out of memory counts as unreadable input too.
std::optional<Value> read(std::string_view bytes)
{
    try {
        return Reader(bytes).value();
    } catch (const BadBytes&) {
        return std::nullopt;
    } catch (const std::bad_alloc&) {
        return std::nullopt;
    }
}

std::string write(const Value& value)
{
    Writer writer;
    writer.value(value);
    return writer.take();
}

} // namespace rt::amf3
