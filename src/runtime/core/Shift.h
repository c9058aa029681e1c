#pragma once

#include <cstring>
#include <new>
#include <utility>
#include <vector>

namespace rt {

// Edits in the middle of a long list whose items may lie anywhere, as references and values may: all behind the
// place move in one piece, not one by one.

template <class T> void insertAt(std::vector<T>& items, std::size_t index, T item)
{
    items.emplace_back();
    T* place = items.data() + index;
    std::memmove(static_cast<void*>(place + 1), static_cast<const void*>(place), (items.size() - index - 1) * sizeof(T));
    new (place) T(std::move(item));
}

/// Takes an item out. Its end comes when the list is in order again.
template <class T> T takeAt(std::vector<T>& items, std::size_t index)
{
    T* place = items.data() + index;
    T taken = std::move(*place);
    std::memmove(static_cast<void*>(place), static_cast<const void*>(place + 1), (items.size() - index - 1) * sizeof(T));
    new (&items.back()) T;
    items.pop_back();
    return taken;
}

} // namespace rt
