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
    explicit Layout(std::vector<std::string> keys = {});

    /// No other layout ever has it. As long as it is the same, so are the keys and their slots.
    std::uint64_t id() const { return id_; }

    const std::vector<std::string>& keys() const { return keys_; }
    std::size_t size() const { return keys_.size(); }
    int find(std::string_view key) const;

private:
    friend class LayoutRef;

    void append(std::string_view key);
    void index();
    void enter(std::uint32_t place);

    std::uint64_t id_;
    std::vector<std::string> keys_;
    std::vector<std::uint32_t> table_; ///< places + 1 by hash; empty while the keys are few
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
    void remove(std::size_t place);

private:
    void retain()
    {
        if (layout_)
            ++layout_->refs_;
    }
    Layout* layout_ = nullptr;
};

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
