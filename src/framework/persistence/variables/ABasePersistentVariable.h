#pragma once
// A variable whose value survives restarts, as one entry of a container file. The entry is read at the first use, and
// written when the variable is dirty; setting a value doesn't make it so.
//     {"$type": "PersistentIntVariable", "SaveID": "gamesPlayed", "DataContainerDefinition": "saves/game"}

#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"
#include "framework/persistence/variables/PersistentValue.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class T>
class ABasePersistentVariable : public AVariable<T>, public PersistentValue, public virtual IPersistentVariable<T> {
public:
    T GetValue() override {
        if (!IsValueValid()) LoadValue();
        return this->value_;
    }
    void SetValue(T value) override {
        if (TryLoadBeforeChange() && ValuesEqual(this->value_, value)) return;
        TakeValue(std::move(value));
        this->DispatchChangeEvent();
    }
    // Raises the flag even if the value is the same.
    void SetValue(T value, DirtyFlag flag) {
        SetValue(std::move(value));
        SetDirty(flag);
    }

    // Makes the callback a listener, once only, and calls it at once.
    void RegisterAutoUpdate(const Action<ChangedVariable>& callback) {
        UnregisterAutoUpdate(callback);
        this->OnChangedEvent().Add(callback);
        callback(*this);
    }
    void UnregisterAutoUpdate(const Action<ChangedVariable>& callback) { this->OnChangedEvent().Remove(callback); }

    void Clear() override {
        AVariable<T>::Clear();
        Unload();
    }

    using AVariable<T>::ToString;
    std::string ToString() const override {
        if (!IsValueValid()) return "##_INVALID_VALUE_##";
        if constexpr (std::is_scalar_v<T> || std::same_as<T, std::string> || IsRef<T> ||
                      requires(T t) { t.ToString(); })
            return ToText(this->value_);
        else
            return Engine::TypeName(typeid(T));
    }

    static void Describe(TypeBuilder<ABasePersistentVariable>& type) {
        type.template Base<AVariable<T>>();
        type.template Implements<IPersistentVariable<>, IPersistentVariable<T>, IPersistentDataContainer, IDirtyFlag>();
        type.Field("SaveID", &ABasePersistentVariable::SaveID_);
        type.Field("DataContainerDefinition", &ABasePersistentVariable::DataContainerDefinition_);
        type.Field("LoadMode", &ABasePersistentVariable::LoadMode_);
        type.Field("SerializeIndented", &ABasePersistentVariable::SerializeIndented_);
        type.Field("DontThrowSerializationExceptions", &ABasePersistentVariable::DontThrowSerializationExceptions_);
    }

protected:
    void OnEnable() override {
        AVariable<T>::OnEnable();
        if (LoadMode_ == PersistentVariableLoadMode::OnEnable) GetValue();
    }
    void OnDisable() override {
        AVariable<T>::OnDisable();
        Unload();
    }
    virtual void Unload() {
        LeaveStorage();
        this->value_ = T{};
    }

    virtual T GetDefaultValue() = 0;
    // Every value passes through here, whether it was read, set or is the default.
    virtual void TakeValue(T value) { this->value_ = std::move(value); }
    void TakeDefaultValue() final { TakeValue(GetDefaultValue()); }

    bool TryParseData(const std::string& data) override {
        T parsed{};
        bool isParsed = ReadJson(data, TypeOf<T>(), &parsed);
        if constexpr (IsRef<T>) isParsed = isParsed && parsed;
        if (isParsed)
            TakeValue(std::move(parsed));
        else
            Debug::LogWarning(LogInfo() + "Unable to populate data");
        return isParsed;
    }
    std::string SerializeValue() override { return WriteJson(TypeOf<T>(), &this->value_); }
};

// For an object of the class T. Whoever changes it marks the variable dirty.
template <class T> class APersistentVariable : public ABasePersistentVariable<Ref<T>> {
protected:
    Ref<T> GetDefaultValue() override { return New<T>(); }
};

namespace SavedVariablesExtensions {

// Does nothing if the value is the same. A variable without a flag is only set.
template <class T> void SetValueAndDirty(IVariable<T>& variable, std::type_identity_t<T> value, DirtyFlag flag) {
    if (ValuesEqual(variable.GetValue(), value)) return;
    variable.SetValue(std::move(value));
    if (auto* persistent = dynamic_cast<IDirtyFlag*>(&variable)) persistent->SetDirty(flag);
}

} // namespace SavedVariablesExtensions
} // namespace Qorv
