#pragma once
// How anybody refers to an object, or to an interface that an object has.
//
// A destroyed object reads as none through every reference, and reading through such a reference throws a
// NullReferenceException. A Ref keeps a shared object alive, a WeakRef doesn't: use it for references back to an owner.
// T may be incomplete wherever the reference is only stored, copied or compared.

#include "engine/objects/Object.h"

#include <concepts>
#include <functional>
#include <type_traits>
#include <utility>

namespace Engine {

// The life of the object behind a pointer to a class or an interface; null if that is no Object.
template <class T> Life* LifeOf(T* pointer) {
    const Object* object = nullptr;
    if constexpr (std::is_base_of_v<Object, T>)
        object = pointer;
    else
        object = dynamic_cast<const Object*>(pointer);
    return object ? &object->GetLife() : nullptr;
}

template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) noexcept {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* object) : Ref(object, LifeOf(object)) {}
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other) noexcept : Ref(other.Get(), other.GetLife()) {}
    Ref(T* pointer, Life* life) noexcept : pointer_(pointer), life_(life) {
        if (life_) life_->Retain();
    }

    Ref(const Ref& other) noexcept : Ref(other.pointer_, other.life_) {}
    Ref(Ref&& other) noexcept : pointer_(other.pointer_), life_(std::exchange(other.life_, nullptr)) {}
    Ref& operator=(Ref other) noexcept {
        std::swap(pointer_, other.pointer_);
        std::swap(life_, other.life_);
        return *this;
    }
    ~Ref() {
        if (life_) life_->Release();
    }

    explicit operator bool() const noexcept { return life_ && life_->object; }
    T* Get() const noexcept { return life_ && life_->object ? pointer_ : nullptr; }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!life_ || !life_->object) ThrowNullReference(typeid(T*));
        return pointer_;
    }

    // The same object as another of its classes or interfaces; none if it hasn't that one.
    template <class U> Ref<U> As() const {
        U* other = dynamic_cast<U*>(AsObject());
        return other ? Ref<U>(other, life_) : Ref<U>();
    }
    template <class U> bool Is() const { return dynamic_cast<U*>(AsObject()) != nullptr; }
    Object* AsObject() const noexcept { return life_ ? life_->object : nullptr; }

    Life* GetLife() const noexcept { return life_; }

    // Two references are equal when they mean the same object, also a destroyed one.
    template <class U> bool operator==(const Ref<U>& other) const noexcept { return life_ == other.GetLife(); }
    template <class U> bool operator==(const U* object) const { return life_ == LifeOf(object); }
    bool operator==(std::nullptr_t) const noexcept { return !*this; }

private:
    T* pointer_ = nullptr;
    Life* life_ = nullptr;
};

template <class T> Ref(T*) -> Ref<T>;

template <class T> class WeakRef {
public:
    WeakRef() = default;
    WeakRef(std::nullptr_t) noexcept {}
    template <class U>
        requires std::convertible_to<U*, T*>
    WeakRef(U* object) : WeakRef(object, LifeOf(object)) {}
    template <class U>
        requires(std::same_as<U, T> || std::convertible_to<U*, T*>)
    WeakRef(const Ref<U>& other) noexcept : WeakRef(other.Get(), other.GetLife()) {}

    WeakRef(const WeakRef& other) noexcept : WeakRef(other.pointer_, other.life_) {}
    WeakRef& operator=(WeakRef other) noexcept {
        std::swap(pointer_, other.pointer_);
        std::swap(life_, other.life_);
        return *this;
    }
    ~WeakRef() {
        if (life_) life_->StopObserving();
    }

    explicit operator bool() const noexcept { return life_ && life_->object; }
    Ref<T> Lock() const noexcept { return *this ? Ref<T>(pointer_, life_) : Ref<T>(); }
    Ref<T> operator->() const noexcept { return Lock(); }

    Life* GetLife() const noexcept { return life_; }
    bool operator==(const WeakRef& other) const noexcept { return life_ == other.life_; }

private:
    WeakRef(T* pointer, Life* life) noexcept : pointer_(pointer), life_(life) {
        if (life_) life_->Observe();
    }

    T* pointer_ = nullptr;
    Life* life_ = nullptr;
};

template <class T> WeakRef(T*) -> WeakRef<T>;
template <class T> WeakRef(Ref<T>) -> WeakRef<T>;

template <class T> inline constexpr bool IsRef = false;
template <class T> inline constexpr bool IsRef<Ref<T>> = true;

// Hands an object fresh from `new` over to its references.
template <class T> Ref<T> Share(T* object) {
    object->GetLife().isShared = true;
    return object;
}

// Makes a shared object.
template <class T, class... Arguments> Ref<T> New(Arguments&&... arguments) {
    return Share(new T(std::forward<Arguments>(arguments)...));
}

// Keeps an object's memory, even after the object is destroyed. Coroutines hold one on the object that they run in.
class Pin {
public:
    Pin() = default;
    explicit Pin(const Object& object) : object_(&object) { ++object.GetLife().pins; }
    Pin(Pin&&) = default;
    ~Pin() {
        if (object_.GetLife()) --object_.GetLife()->pins;
    }

private:
    Ref<const Object> object_;
};

} // namespace Engine

template <class T> struct std::hash<Engine::Ref<T>> {
    std::size_t operator()(const Engine::Ref<T>& reference) const noexcept {
        return std::hash<const void*>()(reference.GetLife());
    }
};
