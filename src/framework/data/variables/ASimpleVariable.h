#pragma once
// A variable that lives in memory. It takes its initial value, silently, whenever the asset starts or is cleared.

#include "framework/data/variables/AVariable.h"

namespace Qorv {

template <class T> class ASimpleVariable : public AVariable<T> {
public:
    // Takes the variable and its old value.
    using OnValueChangedDelegate = Action<AVariable<T>&, T>;

    static void Describe(TypeBuilder<ASimpleVariable>& type) {
        type.template Base<AVariable<T>>();
        type.Field("InitialValue", &ASimpleVariable::InitialValue_).Was("initialValue");
    }

    T Value() { return GetValue(); }
    void Value(T value) { SetValue(std::move(value)); }
    T GetValue() override { return this->value_; }
    void SetValue(T value) override {
        if (!ValuesEqual(this->value_, value)) DispatchChangeEvent(std::exchange(this->value_, std::move(value)));
    }

    const T& InitialValue() const { return InitialValue_; }
    void InitialValue(T value) { InitialValue_ = std::move(value); }
    virtual void ApplyInitialValue() { this->value_ = InitialValue_; }

    // Its listeners are called after those of OnChangedEvent.
    Event<AVariable<T>&, T>& OnValueChangedEvent() { return onValueChangedEvent_; }
    // Makes the callback a listener, once only, and calls it at once.
    void RegisterAutoUpdate(const OnValueChangedDelegate& callback) {
        onValueChangedEvent_.Remove(callback);
        onValueChangedEvent_.Add(callback);
        callback(*this, Value());
    }
    void UnregisterAutoUpdate(const OnValueChangedDelegate& callback) { onValueChangedEvent_.Remove(callback); }

    void ForceUpdate() override { DispatchChangeEvent(GetValue()); }
    void Clear() override {
        AVariable<T>::Clear();
        Reset();
    }

    std::string ToString() const override { return ToString({}); }
    std::string ToString(std::string_view format) const override {
        // A stored variable loads its value on the first look at it.
        const T value = const_cast<ASimpleVariable*>(this)->GetValue();
        if constexpr (std::is_arithmetic_v<T>)
            return ToText(value, format);
        else if constexpr (std::same_as<T, Vector2>)
            return Format("({0:F2}, {1:F2})", value.x, value.y);
        else if constexpr (std::same_as<T, Vector3>)
            return Format("({0:F2}, {1:F2}, {2:F2})", value.x, value.y, value.z);
        else
            return ToText(value);
    }

protected:
    void PlayModeStarted() override { ApplyInitialValue(); }
    void OnDisable() override {
        AVariable<T>::OnDisable();
        Reset();
    }

    using AVariable<T>::DispatchChangeEvent;
    virtual void DispatchChangeEvent(T oldValue) {
        DispatchChangeEvent();
        onValueChangedEvent_.Invoke(*this, oldValue);
    }

private:
    void Reset() {
        onValueChangedEvent_.Clear();
        ApplyInitialValue();
    }

    T InitialValue_{};
    Event<AVariable<T>&, T> onValueChangedEvent_;
};

} // namespace Qorv
