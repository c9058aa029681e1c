#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/data/Value.h"

namespace rt {

class LayoutRef;

/// The keys of an object in the order in which they came. Objects with the same keys may share
/// one; a shared layout never changes, so a slot found in it stays right.
class Layout {
public:
    explicit Layout(std::vector<std::string> keys = {}, std::vector<std::uint32_t> gaps = {});

    /// No other layout ever has it. As long as it is the same, so are the keys and their slots.
    std::uint64_t id() const { return id_; }

    const std::vector<std::string>& keys() const { return keys_; }
    std::size_t size() const { return keys_.size(); }
    /// Slots of removed keys, in order. Those keys aren't found any more.
    const std::vector<std::uint32_t>& gaps() const { return gaps_; }
    /// Where the key stands that comes after so many others.
    std::size_t slotAt(std::size_t place) const { return gaps_.empty() ? place : slotBeyondGaps(place); }
    /// Whether keys are compared one by one, those in gaps too, or most places are gaps.
    bool mustClose() const { return !gaps_.empty() && (table_.empty() || gaps_.size() * 2 > keys_.size()); }
    int find(std::string_view key) const;

private:
    friend class LayoutRef;

    void append(std::string_view key);
    void index();
    void enter(std::uint32_t place);
    std::size_t slotBeyondGaps(std::size_t place) const;

    std::uint64_t id_;
    std::vector<std::string> keys_;
    std::vector<std::uint32_t> table_; ///< places + 1 by hash; empty while the keys are few
    std::vector<std::uint32_t> gaps_;
    std::vector<LayoutRef> next_;      ///< this layout with one key more, as the last object that grew out of it
    std::uint32_t refs_ = 0;
};

/// A counted reference to a layout that copies it before a change where others use it too.
class LayoutRef {
public:
    LayoutRef() = default;
    explicit LayoutRef(Layout* layout) : layout_(layout) { retain(); }
    LayoutRef(const LayoutRef& other) : LayoutRef(other.layout_) {}
    LayoutRef(LayoutRef&& other) noexcept : layout_(std::exchange(other.layout_, nullptr)) {}
    ~LayoutRef();
    LayoutRef& operator=(LayoutRef other) noexcept
    {
        std::swap(layout_, other.layout_);
        return *this;
    }

    const Layout* get() const { return layout_; }
    const Layout* operator->() const { return layout_; }
    explicit operator bool() const { return layout_ != nullptr; }

    void append(std::string_view key);
    /// Leaves a gap: moving all behind it each time would cost the more the more there are.
    void remove(std::size_t slot);
    /// Returns where the gaps were, for whoever keeps something by place.
    std::vector<std::uint32_t> closeGaps();

private:
    void retain()
    {
        if (layout_)
            ++layout_->refs_;
    }
    Layout* layout_ = nullptr;
};

/// Takes out the items at these places, which are in order.
template <class Items> void takeOut(Items& items, const std::vector<std::uint32_t>& places)
{
    std::size_t end = 0;
    auto next = places.begin();
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (next != places.end() && *next == i)
            ++next;
        else if (end++ != i)
            items[end - 1] = std::move(items[i]);
    }
    items.resize(end);
}

/// Makes the objects of one document, so that those with equal keys share their layout.
class ObjectMaker {
public:
    /// Takes the values. A key that comes twice keeps its first place and its last value.
    Value make(std::span<const std::string_view> keys, std::span<Value> values);

private:
    LayoutRef last_;
    std::array<LayoutRef, 64> known_; ///< by hash of the keys; a newer one takes the place
};

} // namespace rt
