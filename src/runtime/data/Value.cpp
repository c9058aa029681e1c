/*
 * Implements Value, a handle whose texts, lists and objects live in counted bodies. Values with
 * the same list or object body see each other's changes; clone makes separate ones. An object
 * keeps its keys in a Layout, which it may share with others, and its values in slots at the same
 * indexes, so whatever changes one has to change the other to match. ObjectMaker fills objects so
 * that equal keys lead to one layout. The counts are plain integers and don't allow for holders on
 * several threads.
 */
#include "runtime/data/Value.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <functional>
#include <new>
#include <unordered_map>

#include "runtime/core/Shift.h"
#include "runtime/data/Blocks.h"
#include "runtime/data/Layout.h"
#include "runtime/data/Numbers.h"

namespace rt {

/// The characters follow the head in the same block.
struct TextBody {
    std::uint32_t refs = 1;
    std::size_t size;

    char* chars() { return reinterpret_cast<char*>(this + 1); }
    static TextBody* make(std::string_view text)
    {
        // No closing zero is stored: readers go by the size, which is also needed to give the
        // block back.
        auto body = new (Blocks::take(sizeof(TextBody) + text.size())) TextBody{1, text.size()};
        std::memcpy(body->chars(), text.data(), text.size());
        return body;
    }
};

/// Comes from the kept blocks.
struct Small {
    static void* operator new(std::size_t size) { return Blocks::take(size); }
    static void operator delete(void* memory, std::size_t size) { Blocks::give(memory, size); }
};

struct ListBody : Small {
    std::uint32_t refs = 1;
    std::vector<Value> items;
    Value attached; ///< an object, once there is something
};

struct ObjectBody : Small {
    std::uint32_t refs = 1;
    LayoutRef layout; ///< none while there never was a key
    // Runs parallel to the keys of the layout, gaps included, which is why size() subtracts them.
    std::vector<Value, Blocks::Allocator<Value>> slots;

    int find(std::string_view key) const { return layout ? layout->find(key) : -1; }
    std::size_t size() const { return layout ? slots.size() - layout->gaps().size() : 0; }
};

namespace {
// Lookups that find nothing return a reference to this, so it has to outlive them.
const Value kNull;
} // namespace

// Empty text has no body. toFlag relies on that, and whoever follows text_ has to check it first.
Value::Value(std::string_view text) : kind_(Kind::Text), text_(text.empty() ? nullptr : TextBody::make(text)) {}

Value::Value(rt::Object* native)
{
    // Null never becomes a Native here, since retain and release call through native_ unchecked.
    if (!native)
        return;
    kind_ = Kind::Native;
    native_ = native;
    retain();
}

Value& Value::operator=(Value other) noexcept
{
    // The old content goes last, with `other`: its end may run code that reads this value.
    std::swap(kind_, other.kind_);
    std::swap(body_, other.body_);
    return *this;
}

void Value::retain() const
{
    switch (kind_) {
    case Kind::Text:
        if (text_)
            ++text_->refs;
        break;
    case Kind::List: ++list_->refs; break;
    case Kind::Object: ++object_->refs; break;
    case Kind::Native: native_->retain(); break;
    default: break;
    }
}

void Value::release()
{
    switch (kind_) {
    case Kind::Text:
        // Must be the same sum as in TextBody::make, as the block goes back by size.
        if (text_ && --text_->refs == 0)
            Blocks::give(text_, sizeof(TextBody) + text_->size);
        break;
    case Kind::List:
        // Deleting the body releases its items in turn, so this can run down through nested lists
        // and objects.
        if (--list_->refs == 0)
            delete list_;
        break;
    case Kind::Object:
        if (--object_->refs == 0)
            delete object_;
        break;
    case Kind::Native: native_->release(); break;
    default: break;
    }
}

Value Value::list(std::initializer_list<Value> items)
{
    Value value;
    value.list_ = new ListBody{{}, 1, items, {}};
    // Set after the allocation: if that throws, the value must not claim a list it doesn't have.
    value.kind_ = Kind::List;
    return value;
}

Value Value::object(std::initializer_list<Entry> entries)
{
    Value value;
    value.object_ = new ObjectBody;
    value.kind_ = Kind::Object;
    // Going through set gives a repeated key its first place and its last value.
    for (const auto& [key, item] : entries)
        value.set(key, item);
    return value;
}

std::int32_t Value::toInt() const { return num::toInt(kind_ == Kind::Number ? number_ : toNumber()); }

std::uint32_t Value::toUint() const { return num::toUint(toNumber()); }

double Value::toNumber() const
{
    switch (kind_) {
    case Kind::Null: return 0;
    case Kind::Flag: return flag_ ? 1 : 0;
    case Kind::Number: return number_;
    case Kind::Text: return num::parse(text());
    // Lists, objects and natives are no numbers; toInt and toUint make 0 of the NaN.
    default: return std::nan("");
    }
}

bool Value::toFlag() const
{
    switch (kind_) {
    case Kind::Null: return false;
    case Kind::Flag: return flag_;
    case Kind::Number: return number_ != 0 && !std::isnan(number_);
    // Any text but the empty one is true, "0" and "false" included. Lists and objects are true
    // even when empty.
    case Kind::Text: return text_ != nullptr;
    default: return true;
    }
}

std::string Value::toText() const
{
    switch (kind_) {
    case Kind::Flag: return flag_ ? "true" : "false";
    case Kind::Number: return num::shortest(number_);
    // For null, lists, objects and natives text() is empty, and so is the result.
    default: return std::string(text());
    }
}

std::string_view Value::text() const
{
    // The view points into the body and is good only as long as some value holds it.
    return kind_ == Kind::Text && text_ ? std::string_view(text_->chars(), text_->size) : std::string_view();
}

std::size_t Value::size() const
{
    if (kind_ == Kind::List)
        return list_->items.size();
    return kind_ == Kind::Object ? object_->size() : 0;
}

const Value& Value::operator[](std::string_view key) const&
{
    const int slot = slotOf(key);
    // The reference leads into the slots. Adding a key may move them, so don't keep it across a
    // set.
    return slot < 0 ? kNull : object_->slots[static_cast<std::size_t>(slot)];
}

bool Value::has(std::string_view key) const { return slotOf(key) >= 0; }

void Value::set(std::string_view key, Value value)
{
    if (kind_ != Kind::Object)
        return;
    const int slot = object_->find(key);
    if (slot >= 0) {
        // A known key leaves the layout as it is, so slots remembered in a Place stay right.
        object_->slots[static_cast<std::size_t>(slot)] = std::move(value);
        return;
    }
    // Key and value both go to the end and so get the same index. A layout in use elsewhere is
    // copied first, which leaves the other objects' keys alone.
    object_->layout.append(key);
    object_->slots.push_back(std::move(value));
}

bool Value::remove(std::string_view key)
{
    const int slot = slotOf(key);
    if (slot < 0)
        return false;
    const Value removed = std::move(object_->slots[static_cast<std::size_t>(slot)]); // ends when the object is in order again
    object_->layout.remove(static_cast<std::size_t>(slot));
    // A layout without a hash table closes its gaps at once. With one they wait until they are
    // more than half: of 100 keys, the 51st removal closes them. closeGaps returns the old places
    // so that the slots lose the same ones.
    if (object_->layout->mustClose())
        takeOut(object_->slots, object_->layout.closeGaps());
    return true;
}

std::string_view Value::keyAt(std::size_t place) const
{
    if (kind_ != Kind::Object || place >= object_->size())
        return {};
    const Layout& layout = *object_->layout.get();
    // Places count only the keys still there. With a, b, c and b removed but its gap open, place 1
    // is slot 2, which is c.
    return layout.keys()[layout.slotAt(place)];
}

const Value& Value::valueAt(std::size_t place) const
{
    return kind_ == Kind::Object && place < object_->size() ? object_->slots[object_->layout->slotAt(place)] : kNull;
}

std::vector<std::string> Value::keys() const
{
    if (kind_ != Kind::Object || !object_->layout)
        return {};
    std::vector<std::string> keys = object_->layout->keys();
    takeOut(keys, object_->layout->gaps());
    return keys;
}

const Value& Value::at(std::size_t index) const
{
    return kind_ == Kind::List && index < list_->items.size() ? list_->items[index] : kNull;
}

void Value::setAt(std::size_t index, Value value)
{
    if (kind_ != Kind::List)
        return;
    // An index equal to the size appends; anything beyond is ignored, so a list never gets holes.
    if (index < list_->items.size())
        list_->items[index] = std::move(value);
    else if (index == list_->items.size())
        list_->items.push_back(std::move(value));
}

void Value::push(Value value)
{
    if (kind_ == Kind::List)
        list_->items.push_back(std::move(value));
}

void Value::insertAt(std::size_t index, Value value)
{
    if (kind_ != Kind::List)
        return;
    // An index past the end inserts at the end. The rt:: is needed because the member of the same
    // name hides the free function.
    rt::insertAt(list_->items, std::min(index, list_->items.size()), std::move(value));
}

void Value::removeAt(std::size_t index)
{
    if (kind_ == Kind::List && index < list_->items.size())
        takeAt(list_->items, index);
}

void Value::clear()
{
    // Emptied first: the end of an item may run code that reads this value.
    if (kind_ == Kind::List) {
        const auto removed = std::exchange(list_->items, {});
    } else if (kind_ == Kind::Object) {
        // The layout goes first: without it size() is 0 and find fails, so the object already
        // looks empty when the old values end.
        object_->layout = {};
        const auto removed = std::exchange(object_->slots, {});
    }
}

const std::vector<Value>& Value::items() const&
{
    static const std::vector<Value> none;
    return kind_ == Kind::List ? list_->items : none;
}

std::vector<Value>& Value::mutableItems()
{
    // Any other kind is dropped for an empty list. The caller then writes straight into the body,
    // which all its holders see.
    if (kind_ != Kind::List)
        *this = list();
    return list_->items;
}

// Works before anything is attached: a lookup in a null value finds nothing and gives null.
const Value& Value::attached(std::string_view name) const { return kind_ == Kind::List ? list_->attached[name] : kNull; }

void Value::attach(std::string_view name, Value value)
{
    if (kind_ != Kind::List)
        return;
    if (list_->attached.isNull())
        list_->attached = object();
    list_->attached.set(name, std::move(value));
}

bool Value::is(const Value& other) const
{
    if (kind_ != other.kind_)
        return false;
    switch (kind_) {
    case Kind::Null: return true;
    case Kind::Flag: return flag_ == other.flag_;
    case Kind::Number: return number_ == other.number_;
    case Kind::Text: return text() == other.text();
    // Lists, objects and natives are the same only if they share the body; two lists with equal
    // items are not. Numbers go by ==, so NaN isn't even itself.
    default: return body_ == other.body_;
    }
}

// Goes with is(): values that are the same have the same hash. For lists and objects it depends on
// the body alone, so changing their content doesn't move them in a table.
std::size_t Value::identityHash() const
{
    switch (kind_) {
    case Kind::Null: return 0;
    case Kind::Flag: return flag_ ? 1 : 2;
    case Kind::Number: return std::hash<double>{}(number_);
    case Kind::Text: return std::hash<std::string_view>{}(text());
    default: return std::hash<const void*>{}(body_);
    }
}

bool Value::equals(const Value& other) const
{
    if (kind_ == other.kind_)
        return is(other);
    const auto plain = [](const Value& v) { return v.isFlag() || v.isNumber() || v.isText(); };
    // Across kinds, flags, numbers and texts are compared as numbers: true equals 1 and "1", and
    // "" equals 0. Null equals only null.
    return plain(*this) && plain(other) && toNumber() == other.toNumber();
}

Value Value::clone() const
{
    struct Cloner {
        std::unordered_map<const void*, Value> copies; ///< by the body that they were made from

        Value operator()(const Value& value)
        {
            // Texts can share their body since no method here changes one in place. A native stays
            // the same object in the copy.
            if (!value.isList() && !value.isObject())
                return value;
            const auto [known, isNew] = copies.try_emplace(value.body_);
            if (!isNew)
                return known->second;
            // Entered before its items are copied, so a list that contains itself finds its copy
            // instead of recursing forever. The work goes on with `result` because copying items
            // may rehash the map and spoil the iterator.
            Value result = known->second = value.isList() ? list() : object();
            const auto fill = [this](auto& to, const auto& from) {
                to.reserve(from.size());
                for (const Value& item : from)
                    to.push_back((*this)(item));
            };
            if (value.isList()) {
                fill(result.list_->items, value.list_->items);
            } else {
                // Copies the slots of gaps too, which keeps the indexes and lets both objects
                // share the layout.
                fill(result.object_->slots, value.object_->slots);
                result.object_->layout = value.object_->layout;
            }
            return result;
        }
    };
    return Cloner{}(*this);
}

const Value* Value::find(std::string_view key, Place& place) const
{
    if (kind_ != Kind::Object || !object_->layout)
        return nullptr;
    const Layout& layout = *object_->layout.get();
    // While the id matches, the slot is taken without a lookup. A miss is remembered as well, as a
    // negative slot. The key isn't compared, so one Place must serve one key only.
    if (place.layout != layout.id())
        place = {layout.id(), layout.find(key)};
    return place.slot < 0 ? nullptr : &object_->slots[static_cast<std::size_t>(place.slot)];
}

int Value::slotOf(std::string_view key) const { return kind_ == Kind::Object ? object_->find(key) : -1; }

const void* Value::layout() const { return kind_ == Kind::Object ? object_->layout.get() : nullptr; }

void Value::shareLayout(const Value& other)
{
    if (kind_ != Kind::Object || other.kind_ != Kind::Object || !object_->layout || !other.object_->layout)
        return;
    // Keys must agree in order and in gaps, because the slots stay where they are.
    if (object_->layout->keys() == other.object_->layout->keys() && object_->layout->gaps() == other.object_->layout->gaps())
        object_->layout = other.object_->layout;
}

rt::Object* Value::nativeObject() const { return kind_ == Kind::Native ? native_ : nullptr; }

Value ObjectMaker::make(std::span<const std::string_view> keys, std::span<Value> values)
{
    Value result = Value::object();
    if (keys.empty())
        return result;
    const auto same = [&](const LayoutRef& layout) {
        // Order counts, so a, b doesn't match b, a. A repeated key never matches, since a layout
        // holds it once: a, b, a always takes the path through set below.
        return layout && std::equal(keys.begin(), keys.end(), layout->keys().begin(), layout->keys().end());
    };
    if (!same(last_)) { // the rows of a list follow each other
        std::size_t hash = keys.size();
        for (std::string_view key : keys)
            hash = hash * 31 + std::hash<std::string_view>{}(key);
        // The remainder by 64 uses only the low bits, so higher ones are mixed in.
        LayoutRef& known = known_[(hash ^ hash >> 16) % known_.size()];
        if (!same(known)) {
            for (std::size_t i = 0; i < keys.size(); ++i)
                result.set(keys[i], std::move(values[i]));
            // Held here, the layout counts as shared: if this object changes its keys later, it
            // gets a copy and the kept one stays as it was.
            last_ = known = result.object_->layout;
            return result;
        }
        last_ = known;
    }
    result.object_->layout = last_;
    // Needs exactly as many values as keys, because the slots are taken over without a look at the
    // layout.
    result.object_->slots.assign(std::make_move_iterator(values.begin()), std::make_move_iterator(values.end()));
    return result;
}

} // namespace rt
