#pragma once
// What every variable offers: IVariable<> to those who don't know the type of its value, IVariable<T> to those who do.

#include "engine/Engine.h"

namespace Qorv {

template <class T = void> class IVariable;
class ChangedVariable;

template <> class IVariable<void> {
public:
    virtual ~IVariable() = default;

    // A listener takes the variable as it knows it: `IVariable<>&`, `IVariable<int>&` or `IntVariable&`.
    virtual Event<ChangedVariable>& OnChangedEvent() = 0;
    virtual Any GetObjectValue() = 0;
    // Throws an InvalidCastException for a value of another type.
    virtual void SetObjectValue(const Any& value) = 0;
};

template <class T> class IVariable : public virtual IVariable<> {
public:
    virtual T GetValue() = 0;
    virtual void SetValue(T value) = 0;
};

// A variable on its way to a listener. It lets typed and untyped listeners stand in one list, and so in one order.
class ChangedVariable {
public:
    ChangedVariable(IVariable<>& variable) : variable_(variable) {}
    template <std::derived_from<IVariable<>> View> operator View&() const { return dynamic_cast<View&>(variable_); }

private:
    IVariable<>& variable_;
};

// When a stored variable reads its value: at the first access, or as soon as the asset starts.
enum class PersistentVariableLoadMode { OnDemand, OnEnable };

template <class T = void> class IPersistentVariable;

template <> class IPersistentVariable<void> : public virtual IVariable<> {
public:
    virtual std::string SaveID() const = 0;
};

template <class T> class IPersistentVariable : public virtual IPersistentVariable<>, public virtual IVariable<T> {};

} // namespace Qorv
