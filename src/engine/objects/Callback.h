#pragma once
// Something to call later, which can be compared, so that a listener can be added once and taken away again.
//
//   Bind<&Door::Open>(this)                    equal to any other made from the same object and method
//   Bind(this, [](Door& door) { ... })         equal to any other made at this place for the same object
//   &Function                                  equal to any other made from the same function
//   [door = Ref(this)] { if (door) ... }       equal only to its own copies; never capture `this` itself
//
// A callback never calls a destroyed target. It keeps a shared target alive, as a Ref does, unless it is made Weak().

#include "engine/objects/Ref.h"

namespace Engine {

// What every callback has, whatever its signature.
class BaseCallback {
public:
    BaseCallback() = default;
    BaseCallback(const BaseCallback& other) noexcept;
    BaseCallback(BaseCallback&& other) noexcept;
    BaseCallback& operator=(BaseCallback other) noexcept;
    ~BaseCallback();

    // False for an empty callback, and once the target is destroyed.
    explicit operator bool() const noexcept { return invoker_ && (!life_ || life_->object); }
    bool operator==(const BaseCallback& other) const noexcept;

    // Whether it was made by Bind, and the object that it was bound to.
    bool IsBound() const noexcept { return hold_ == Hold::Target || hold_ == Hold::WeakTarget; }
    Object* Target() const noexcept { return IsBound() && life_ ? life_->object : nullptr; }
    bool IsClosure() const noexcept { return hold_ == Hold::Closure; }

    // For lists that keep callbacks of one known signature as their base. The callback must not be false.
    template <class Result, class... Arguments> Result Invoke(Arguments... arguments) const {
        const Ref<Object> staysDuringTheCall(nullptr, life_);
        return reinterpret_cast<Result (*)(void*, Arguments...)>(invoker_)(target_,
                                                                           std::forward<Arguments>(arguments)...);
    }

protected:
    using Invoker = void (*)();
    enum class Hold : std::uint8_t { Nothing, Closure, Target, WeakTarget };

    BaseCallback(Invoker invoker, const void* target, Life* life, Hold hold) noexcept;
    void Weaken() noexcept;

private:
    Invoker invoker_ = nullptr; // One for each method or lambda, so it also serves as their identity.
    void* target_ = nullptr;
    Life* life_ = nullptr;
    Hold hold_ = Hold::Nothing;
};

template <class Signature> class Callback;

// An object and a stateless way to call it, on their way into a Callback.
template <class Class, class Call> struct Binding {
    Ref<Class> target;
    bool isWeak = false;

    Binding Weak() const { return {target, true}; }
};

template <class Result, class... Arguments> class Callback<Result(Arguments...)> : public BaseCallback {
public:
    Callback() = default;
    Callback(std::nullptr_t) noexcept {}

    template <class Class, class Call>
        requires std::is_invocable_r_v<Result, Call, Class&, Arguments...>
    Callback(const Binding<Class, Call>& binding)
        : BaseCallback(Erase(&CallTarget<Class, Call>), binding.target.Get(), binding.target.GetLife(), Hold::Target) {
        if (binding.isWeak) Weaken();
    }

    template <class Function>
        requires(std::is_function_v<Function> && std::is_invocable_r_v<Result, Function*, Arguments...>)
    Callback(Function* function)
        : BaseCallback(Erase(&CallFunction<Function>), reinterpret_cast<void*>(function), nullptr, Hold::Nothing) {}

    // Not a callback of another signature: wrapped anew each time, it would never equal itself.
    template <class Lambda>
        requires(std::is_class_v<Lambda> && !std::is_base_of_v<BaseCallback, Lambda> &&
                 std::is_invocable_r_v<Result, Lambda&, Arguments...>)
    Callback(Lambda lambda) : Callback(New<Closure<Lambda>>(std::move(lambda))) {}

    // An equal callback that doesn't keep its target alive.
    Callback Weak() const {
        Callback weak = *this;
        weak.Weaken();
        return weak;
    }

    // A false callback does nothing; if it owes a result, it throws.
    Result operator()(Arguments... arguments) const {
        if (*this) return Invoke<Result, Arguments...>(std::forward<Arguments>(arguments)...);
        if constexpr (!std::is_void_v<Result>) ThrowNullReference(typeid(Callback*));
    }

private:
    template <class Lambda> struct Closure : Object {
        explicit Closure(Lambda lambda) : lambda(std::move(lambda)) {}
        Lambda lambda;
    };

    template <class Lambda>
    explicit Callback(const Ref<Closure<Lambda>>& closure)
        : BaseCallback(Erase(&CallLambda<Lambda>), &closure->lambda, closure.GetLife(), Hold::Closure) {}

    static Invoker Erase(Result (*invoker)(void*, Arguments...)) { return reinterpret_cast<Invoker>(invoker); }

    template <class Class, class Call> static Result CallTarget(void* target, Arguments... arguments) {
        return static_cast<Result>(Call()(*static_cast<Class*>(target), std::forward<Arguments>(arguments)...));
    }
    template <class Function> static Result CallFunction(void* target, Arguments... arguments) {
        return static_cast<Result>(reinterpret_cast<Function*>(target)(std::forward<Arguments>(arguments)...));
    }
    template <class Lambda> static Result CallLambda(void* target, Arguments... arguments) {
        return static_cast<Result>((*static_cast<Lambda*>(target))(std::forward<Arguments>(arguments)...));
    }
};

template <class... Arguments> using Action = Callback<void(Arguments...)>;

template <auto Method, class = decltype(Method)> struct MethodCaller;
template <auto Method, class Signature, class Owner> struct MethodCaller<Method, Signature Owner::*> {
    using Class = Owner;
    template <class... Arguments>
    auto operator()(Owner& target, Arguments&&... arguments) const
        -> decltype((target.*Method)(std::forward<Arguments>(arguments)...)) {
        return (target.*Method)(std::forward<Arguments>(arguments)...);
    }
};

// The target is a pointer or a Ref. It is kept as the method's own class, so derived classes make equal callbacks.
template <auto Method, class Target> auto Bind(const Target& target) {
    return Binding<typename MethodCaller<Method>::Class, MethodCaller<Method>>{target};
}

template <class Class, class Lambda> auto Bind(Class* target, Lambda lambda) {
    if constexpr (std::is_empty_v<Lambda>) {
        return Binding<Class, Lambda>{target};
    } else {
        // What it captures makes it one of a kind, like any other lambda.
        return [owner = Ref(target), lambda](auto&&... arguments) mutable {
            if (owner) lambda(*owner, std::forward<decltype(arguments)>(arguments)...);
        };
    }
}

} // namespace Engine
