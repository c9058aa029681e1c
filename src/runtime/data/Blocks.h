#pragma once

#include <cstddef>
#include <new>

namespace rt {

/// Memory for the many small pieces that values are made of. A message takes hundreds of them at once and
/// gives them back together; each thread keeps some for the next one.
class Blocks {
public:
    static void* take(std::size_t size)
    {
        if (size > kLargest)
            return ::operator new(size);
        Row& row = rows_[size / kStep];
        if (!row.first)
            return ::operator new((size / kStep + 1) * kStep);
        Free* block = row.first;
        row.first = block->next;
        --row.count;
        return block;
    }

    static void give(void* memory, std::size_t size)
    {
        if (size > kLargest || rows_[size / kStep].count >= kMostKept)
            return ::operator delete(memory);
        Row& row = rows_[size / kStep];
        row.first = new (memory) Free{row.first};
        ++row.count;
    }

    /// For containers.
    template <class T>
    struct Allocator {
        using value_type = T;
        Allocator() = default;
        template <class U> Allocator(const Allocator<U>&) {}
        T* allocate(std::size_t count) { return static_cast<T*>(take(count * sizeof(T))); }
        void deallocate(T* memory, std::size_t count) { give(memory, count * sizeof(T)); }
        bool operator==(const Allocator&) const { return true; }
    };

private:
    struct Free {
        Free* next;
    };
    struct Row {
        Free* first;
        std::size_t count;
    };
    static constexpr std::size_t kStep = 16;
#ifdef __SANITIZE_ADDRESS__
    static constexpr std::size_t kLargest = 0; // the sanitizer watches every piece by itself
#else
    static constexpr std::size_t kLargest = 255;
#endif
    static constexpr std::size_t kMostKept = 4096;
    static constinit inline thread_local Row rows_[kLargest / kStep + 1] = {};
};

} // namespace rt
