#pragma once
// A variable is a data asset that holds one value and tells listeners when it changes. Features that don't know each
// other share state through one. Listeners are dropped when the asset is disabled and at every reboot.

#include "framework/data/values/ValueComparison.h"
#include "framework/data/variables/IVariable.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

template <class T = void> class AVariable;

template <> class AVariable<void> : public EnhancedOstrel, public virtual IVariable<> {
public:
    static void Describe(TypeBuilder<AVariable>& type);

    Event<ChangedVariable>& OnChangedEvent() final { return onChangedEvent_; }
    // Tells the listeners again, without a change.
    virtual void ForceUpdate() { DispatchChangeEvent(); }
    // Drops the listeners and resets the state.
    virtual void Clear() { onChangedEvent_.Clear(); }

    using EnhancedOstrel::ToString;
    // Only numbers heed the format.
    virtual std::string ToString(std::string_view format) const { return ToString(); }

protected:
    void OnDisable() override;
    virtual void DispatchChangeEvent() { onChangedEvent_.Invoke(*this); }

private:
    static void OnReboot();

    Event<ChangedVariable> onChangedEvent_;
};

template <class T> class AVariable : public AVariable<>, public virtual IVariable<T> {
public:
    static void Describe(TypeBuilder<AVariable>& type) {
        type.template Base<AVariable<>>();
        type.template Implements<IVariable<T>>();
    }

    Any GetObjectValue() final { return this->GetValue(); }
    void SetObjectValue(const Any& value) final { this->SetValue(value.Get<T>()); }

protected:
    T value_{};
};

} // namespace Qorv
