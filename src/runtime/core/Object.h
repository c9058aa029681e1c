#pragma once

#include <cstdint>
#include <type_traits>
#include <utility>

namespace rt {

class Object;
class Value;
template <class T> class Ref;
template <class T> class Weak;

namespace detail {
/// Shared by all weak references to one object; `object` is null once the object is gone.
struct Life {
    Object* object;
    std::uint32_t refs;
};
/// Lets go of one reference; out of line, where the compiler doesn't guess about its end.
void release(Life* life);
} // namespace detail

/// Base of everything that is shared: a counted reference with an explicit end.
///
/// An object is made by `make<T>(...)`: the constructor first, then `made()`, which reaches
/// the subclass. It ends for everyone at `dispose()`; its memory goes with the last `Ref`.
/// Counts are not atomic: objects live on the one application thread.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// Ends the object: `onDispose()` runs once, however often this is called.
    void dispose();
    bool disposed() const { return disposed_; }

protected:
    Object() = default;
    virtual ~Object();

    /// Runs right after the constructor. Calling overridable functions is safe here.
    virtual void made() {}
    /// Releases what the object holds. Overrides call their base last.
    virtual void onDispose() {}

private:
    template <class T> friend class Ref;
    template <class T> friend class Weak;
    friend class Value;
    template <class T, class... Args> friend Ref<T> make(Args&&... args);

    void retain() { ++refs_; }
    void release()
    {
        if (--refs_ == 0)
            delete this;
    }
    detail::Life* life();

    std::uint32_t refs_ = 1; // the maker's, taken over by `make`
    bool disposed_ = false;
    detail::Life* life_ = nullptr;
};

/// A counted reference to an `Object`. Headers need no more than `class T;` to hold one.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(const_cast<std::remove_const_t<T>*>(object)) { retain(); }
    Ref(const Ref& other) : object_(other.object_) { retain(); }
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() { release(); }

    Ref& operator=(Ref other) noexcept
    {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return static_cast<T*>(object_); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return object_ != nullptr; }
    operator T*() const { return get(); }

private:
    template <class U, class... Args> friend Ref<U> make(Args&&... args);

    void retain()
    {
        if (object_)
            object_->retain();
    }
    void release()
    {
        if (object_)
            object_->release();
    }

    Object* object_ = nullptr;
};

/// Makes a `T`: its constructor, then its `made()` hook.
template <class T, class... Args>
Ref<T> make(Args&&... args)
{
    Ref<T> ref;
    ref.object_ = new T(std::forward<Args>(args)...);
    ref.object_->made();
    return ref;
}

/// Remembers an object without keeping it; reads null once it is disposed or gone.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : life_(object ? static_cast<Object*>(object)->life() : nullptr), object_(object) { retain(); }
    Weak(const Ref<T>& ref) : Weak(ref.get()) {}
    Weak(const Weak& other) : life_(other.life_), object_(other.object_) { retain(); }
    ~Weak() { release(); }

    Weak& operator=(Weak other) noexcept
    {
        std::swap(life_, other.life_);
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return life_ && life_->object && !life_->object->disposed() ? object_ : nullptr; }
    T* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    void retain()
    {
        if (life_)
            ++life_->refs;
    }
    void release()
    {
        if (life_)
            detail::release(life_);
    }

    detail::Life* life_ = nullptr;
    T* object_ = nullptr;
};

} // namespace rt
