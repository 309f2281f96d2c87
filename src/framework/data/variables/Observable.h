#pragma once
// An observable is a plain object that tells its subscribers the new and the previous value at every change. Unlike a
// variable it is no asset: it is a member, a static, or made with New. An Observable holds the value itself, an
// ObservableProperty reaches one that is kept elsewhere.

#include "engine/Engine.h"
#include "framework/data/values/ValueComparison.h"

namespace Qorv {

// Takes the new and the previous value.
template <class T> using ValueChanged = Action<T, T>;

template <class T> class IObservable {
public:
    virtual ~IObservable() = default;

    virtual T Value() const = 0;
    virtual void Value(T value) = 0;
    virtual Event<T, T>& OnChange() = 0;
    virtual Event<IObservable&>& OnDisposed() = 0;
    virtual void ForceNotify() = 0;
    virtual bool IsDisposed() const = 0;
};

template <class T> class AObservable : public Object, public virtual IObservable<T> {
public:
    T Value() const override { return GetValue(); }
    void Value(T value) override {
        const T previous = GetValue();
        if (SetValue(value)) onChange_.Invoke(value, previous);
    }
    operator T() const { return GetValue(); }

    Event<T, T>& OnChange() override { return onChange_; }
    Event<IObservable<T>&>& OnDisposed() override { return onDisposed_; }
    void ForceNotify() override {
        const T value = GetValue();
        onChange_.Invoke(value, value);
    }

    bool IsDisposed() const override { return isDisposed_; }
    // Says so, drops all subscribers and empties the value. The observable can be used again afterwards.
    virtual void Dispose() {
        const Ref<Object> outlivesItsSubscribers = this;
        onDisposed_.Invoke(*this);
        onDisposed_.Clear();
        onChange_.Clear();
        isDisposed_ = true;
        SetValue(T{});
    }

protected:
    virtual T GetValue() const = 0;
    // Says whether that was a change.
    virtual bool SetValue(const T& value) = 0;

private:
    Event<T, T> onChange_;
    Event<IObservable<T>&> onDisposed_;
    bool isDisposed_ = false;
};

template <class T> class Observable : public AObservable<T> {
public:
    static void Describe(TypeBuilder<Observable>& type) {
        type.template Implements<IObservable<T>>();
        type.Field("Value", &Observable::Value_).Saved("V");
    }

    Observable() = default;
    explicit Observable(T value) : Value_(std::move(value)) {}
    explicit Observable(const ValueChanged<T>& onChange) : Observable(T{}, onChange) {}
    Observable(T value, const ValueChanged<T>& onChange) : Value_(std::move(value)) { this->OnChange().Add(onChange); }

protected:
    T GetValue() const override { return Value_; }
    bool SetValue(const T& value) override {
        if (ValuesEqual(Value_, value)) return false;
        Value_ = value;
        return true;
    }

private:
    T Value_{};
};

// Every assignment counts as a change. Without an accessor, all but the Try forms throw.
template <class T> class ObservableProperty : public AObservable<T> {
public:
    using Getter = Callback<T()>;
    using Setter = Action<T>;

    ObservableProperty(Getter getter, Setter setter) : getter_(std::move(getter)), setter_(std::move(setter)) {}

    void MapAccessors(Getter getter, Setter setter) {
        getter_ = std::move(getter);
        setter_ = std::move(setter);
    }
    bool TryGetValue(T& value) const {
        value = getter_ ? getter_() : T{};
        return static_cast<bool>(getter_);
    }
    // Tells nobody.
    bool TrySetValue(const T& value) {
        if (!setter_) return false;
        setter_(value);
        return true;
    }

    void Dispose() override {
        AObservable<T>::Dispose();
        MapAccessors(nullptr, nullptr);
    }

protected:
    T GetValue() const override { return getter_(); }
    bool SetValue(const T& value) override {
        if (!TrySetValue(value)) ThrowNullReference(typeid(Setter*));
        return true;
    }

private:
    Getter getter_;
    Setter setter_;
};

// Arithmetic that writes back through the observable. An integer divided by zero becomes 0.
template <class T, class Base = Observable<T>> class ObservableNumber : public Base {
public:
    using Base::Base;

    ObservableNumber& operator++() { return *this += 1; }
    ObservableNumber& operator--() { return *this -= 1; }
    ObservableNumber& operator+=(T number) { return Become(this->Value() + number); }
    ObservableNumber& operator-=(T number) { return Become(this->Value() - number); }
    ObservableNumber& operator*=(T number) { return Become(this->Value() * number); }
    ObservableNumber& operator/=(T number) {
        if constexpr (std::integral<T>)
            return Become(number == 0 ? 0 : Numbers::Divide(this->Value(), number));
        else
            return Become(this->Value() / number);
    }

private:
    ObservableNumber& Become(T value) {
        this->Value(value);
        return *this;
    }
};

using OBool = Observable<bool>;
using OInt = ObservableNumber<int>;
using OLong = ObservableNumber<std::int64_t>;
using OFloat = ObservableNumber<float>;
using ODouble = ObservableNumber<double>;

using OPBool = ObservableProperty<bool>;
using OPInt = ObservableNumber<int, ObservableProperty<int>>;
using OPLong = ObservableNumber<std::int64_t, ObservableProperty<std::int64_t>>;
using OPFloat = ObservableNumber<float, ObservableProperty<float>>;
using OPDouble = ObservableNumber<double, ObservableProperty<double>>;

} // namespace Qorv
