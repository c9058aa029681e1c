#pragma once

#include <cstdint>
#include <iterator>
#include <list>
#include <map>
#include <memory>

namespace rt {

/// Things in the order in which they came, each with an owner. Adding one, and finding or removing those of one
/// owner, costs the same among thousands as among a few.
///
/// What is removed ends when everything is in order again: its end may run code that comes back here.
template <class T> class ByOwner {
public:
    std::size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }

    void add(const void* owner, T thing)
    {
        const auto entry = entries_.insert(entries_.end(), {owner, std::move(thing), {}});
        if (places_)
            entry->place = places_->emplace(owner, entry);
        else if (entries_.size() > kFew)
            index();
    }

    template <class Use> void each(Use use) const
    {
        for (const Entry& entry : entries_)
            use(entry.thing);
    }

    template <class Use> void each(const void* owner, Use use) const
    {
        visit(*this, owner, [&](auto entry) { use(entry->thing); });
    }

    template <class Test> bool any(Test test) const
    {
        for (const Entry& entry : entries_)
            if (test(entry.thing))
                return true;
        return false;
    }

    /// The first thing of an owner that passes, or null.
    template <class Test> const T* find(const void* owner, Test test) const
    {
        const T* found = nullptr;
        each(owner, [&](const T& thing) {
            if (!found && test(thing))
                found = &thing;
        });
        return found;
    }

    template <class Test> void remove(const void* owner, Test test)
    {
        Entries removed;
        visit(*this, owner, [&](auto entry) {
            if (test(entry->thing))
                take(entry, removed);
        });
    }

    /// Looks at everything.
    template <class Test> void removeIf(Test test)
    {
        Entries removed;
        for (auto next = entries_.begin(); next != entries_.end();) {
            const auto entry = next++;
            if (test(entry->thing))
                take(entry, removed);
        }
    }

private:
    static constexpr std::size_t kFew = 16; // walked through faster than looked up

    struct Entry;
    using Entries = std::list<Entry>;
    using Places = std::multimap<const void*, typename Entries::iterator>;
    struct Entry {
        const void* owner;
        T thing;
        typename Places::iterator place;
    };

    void index()
    {
        places_ = std::make_unique<Places>();
        for (auto entry = entries_.begin(); entry != entries_.end(); ++entry)
            entry->place = places_->emplace(entry->owner, entry);
    }

    void take(typename Entries::iterator entry, Entries& removed)
    {
        if (places_)
            places_->erase(entry->place);
        removed.splice(removed.end(), entries_, entry);
        if (entries_.empty())
            places_ = nullptr;
    }

    /// `use` may take the entry that it gets.
    template <class Self, class Use> static void visit(Self& self, const void* owner, Use use)
    {
        if (!self.places_) {
            for (auto next = self.entries_.begin(); next != self.entries_.end();)
                if (const auto entry = next++; entry->owner == owner)
                    use(entry);
            return;
        }
        auto [next, end] = self.places_->equal_range(owner);
        for (std::size_t left = std::distance(next, end); left > 0; --left)
            use((next++)->second);
    }

    Entries entries_;
    std::unique_ptr<Places> places_; ///< by owner, once there are many
};

} // namespace rt
