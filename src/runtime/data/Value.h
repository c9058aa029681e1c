#pragma once

#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "runtime/core/Object.h"

namespace rt {

struct TextBody;
struct ListBody;
struct ObjectBody;

/// The one dynamic type: what JSON, AMF3, table rows, settings and event data are made of.
///
/// Lists and objects are shared: copying a Value copies the reference, and a change is seen by
/// every holder. Reading never fails: a missing key or place reads as null, and a conversion
/// that makes no sense gives 0, NaN or an empty text.
class Value {
public:
    enum class Kind : std::uint8_t { Null, Flag, Number, Text, List, Object, Native };
    using Entry = std::pair<std::string_view, Value>;

    Value() = default;
    Value(std::nullptr_t) {}
    template <class N, class = std::enable_if_t<std::is_arithmetic_v<N>>>
    Value(N n)
    {
        if constexpr (std::is_same_v<N, bool>) {
            kind_ = Kind::Flag;
            flag_ = n;
        } else {
            kind_ = Kind::Number;
            number_ = static_cast<double>(n);
        }
    }
    Value(std::string_view text);
    Value(const char* text) : Value(std::string_view(text)) {}
    Value(const std::string& text) : Value(std::string_view(text)) {}
    /// An opaque native object, kept alive by the value.
    Value(rt::Object* native);
    template <class T> Value(const Ref<T>& native) : Value(static_cast<rt::Object*>(native.get())) {}
    Value(const Value& other)
    {
        take(other);
        if (isShared())
            retain();
    }
    Value(Value&& other) noexcept
    {
        take(other);
        other.kind_ = Kind::Null;
    }
    ~Value()
    {
        if (isShared())
            release();
    }
    Value& operator=(Value other) noexcept;

    static Value list(std::initializer_list<Value> items = {});
    static Value object(std::initializer_list<Entry> entries = {});

    Kind kind() const { return kind_; }
    bool isNull() const { return kind_ == Kind::Null; }
    bool isFlag() const { return kind_ == Kind::Flag; }
    bool isNumber() const { return kind_ == Kind::Number; }
    bool isText() const { return kind_ == Kind::Text; }
    bool isList() const { return kind_ == Kind::List; }
    bool isObject() const { return kind_ == Kind::Object; }
    bool isNative() const { return kind_ == Kind::Native; }

    // Conversions, the same everywhere.
    std::int32_t toInt() const;   ///< cut towards zero and wrapped; NaN and infinity give 0
    std::uint32_t toUint() const; ///< as toInt, unsigned
    double toNumber() const;      ///< texts are read as numbers, null and "" give 0, unreadable NaN
    bool toFlag() const;          ///< false for null, false, 0, NaN and ""
    std::string toText() const;   ///< whole numbers without fraction, others in shortest form; null gives ""
    /// The text itself where this is one, else empty. Valid while the value lives.
    std::string_view text() const;
    template <class T> T* native() const { return dynamic_cast<T*>(nativeObject()); }

    // Lists and objects.
    std::size_t size() const; ///< items or keys; 0 for everything else
    bool empty() const { return size() == 0; }

    const Value& operator[](std::string_view key) const&; ///< null when missing
    const Value& operator[](const char* key) const& { return (*this)[std::string_view(key)]; }
    const Value& operator[](const std::string& key) const& { return (*this)[std::string_view(key)]; }
    template <class I, class = std::enable_if_t<std::is_integral_v<I>>>
    const Value& operator[](I index) const& { return at(index < 0 ? ~std::size_t{0} : static_cast<std::size_t>(index)); }
    /// What is read from a value that ends with the expression stays: `for (auto& row : answer()["rows"].items())`.
    template <class K> Value operator[](const K& key) const&& { return static_cast<const Value&>(*this)[key]; }

    bool has(std::string_view key) const; ///< also true for a key that holds null
    void set(std::string_view key, Value value);
    bool remove(std::string_view key);
    /// Key and value by position: objects keep the order in which keys were added.
    std::string_view keyAt(std::size_t place) const;
    const Value& valueAt(std::size_t place) const;
    std::vector<std::string> keys() const;

    const Value& at(std::size_t index) const; ///< null past the end
    void setAt(std::size_t index, Value value); ///< at the end it appends; further out it does nothing
    void push(Value value);
    void insertAt(std::size_t index, Value value);
    void removeAt(std::size_t index);
    void clear();
    /// Items of a list, for loops that don't change it. Empty for everything else.
    const std::vector<Value>& items() const&;
    std::vector<Value> items() const&& { return static_cast<const Value&>(*this).items(); }
    /// A list's own storage, to sort or cut in place. Only for lists.
    std::vector<Value>& mutableItems();

    /// Something kept with a list and not among its items, such as an index over them.
    const Value& attached(std::string_view name) const;
    void attach(std::string_view name, Value value);

    /// The same list, object or native; equal otherwise.
    bool is(const Value& other) const;
    /// Changes with identity: lists, objects and natives by reference, the rest by content.
    std::size_t identityHash() const;
    /// Loose comparison: 7 equals "7", null equals null only; lists and objects by identity.
    bool equals(const Value& other) const;
    /// Copies lists and objects all the way down, keeping what is shared inside shared.
    Value clone() const;

    // Rows of one table share their layout, so that a column is read by its slot.
    /// Where a key was found last, or that it was missing there.
    struct Place {
        std::uint64_t layout = 0;
        int slot = -1;
    };
    /// The value of a key, or nothing. With a place of its own for each key, rows of one table are read
    /// without looking for it.
    const Value* find(std::string_view key, Place& place) const;
    /// Two objects with the same layout have the same keys in the same slots.
    const void* layout() const;
    /// Lets this object use `other`'s layout where their keys are the same.
    void shareLayout(const Value& other);

private:
    friend class ObjectMaker;

    int slotOf(std::string_view key) const; ///< -1 when missing
    rt::Object* nativeObject() const;
    bool isShared() const { return kind_ >= Kind::Text; }
    /// The two parts one by one, as they were written: a processor waits for a store that it must read as a
    /// part of something larger.
    void take(const Value& other)
    {
        kind_ = other.kind_;
        std::memcpy(&body_, &other.body_, sizeof(body_));
    }
    void retain() const;
    void release();

    Kind kind_ = Kind::Null;
    union {
        bool flag_;
        double number_;
        TextBody* text_;
        ListBody* list_;
        ObjectBody* object_;
        rt::Object* native_;
        void* body_ = nullptr;
    };
};

/// For hash maps keyed by identity.
struct ValueIdentity {
    std::size_t operator()(const Value& v) const { return v.identityHash(); }
    bool operator()(const Value& a, const Value& b) const { return a.is(b); }
};

} // namespace rt
