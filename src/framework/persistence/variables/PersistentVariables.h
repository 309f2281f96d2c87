#pragma once
// Persistent variables for plain values, with an authored default. With "AutoSave" every change marks the variable
// dirty, before its listeners hear of it. Entries are plain JSON, so these work before GlobalData is loaded.

#include "engine/base/DateTime.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Qorv {

template <class T> class APersistentStructVariable : public ABasePersistentVariable<T> {
public:
    const T& DefaultValue() const { return DefaultValue_; }
    void DefaultValue(T value) { DefaultValue_ = std::move(value); }
    bool AutoSave() const { return AutoSave_; }
    void AutoSave(bool autoSave) { AutoSave_ = autoSave; }
    DirtyFlag AutoSaveFlag() const { return AutoSaveFlag_; }
    void AutoSaveFlag(DirtyFlag flag) { AutoSaveFlag_ = flag; }

    void Increment()
        requires std::integral<T>
    {
        this->SetValue(this->GetValue() + 1);
    }
    void Decrement()
        requires std::integral<T>
    {
        this->SetValue(this->GetValue() - 1);
    }

    static void Describe(TypeBuilder<APersistentStructVariable>& type) {
        type.template Base<ABasePersistentVariable<T>>();
        auto defaultValue = type.Field("DefaultValue", &APersistentStructVariable::DefaultValue_);
        // Remote data may change a default text.
        if (std::same_as<T, std::string>) defaultValue.Saved();
        type.Field("AutoSave", &APersistentStructVariable::AutoSave_);
        type.Field("AutoSaveFlag", &APersistentStructVariable::AutoSaveFlag_);
    }

protected:
    void DispatchChangeEvent() override {
        if (AutoSave_) this->SetDirty(AutoSaveFlag_);
        ABasePersistentVariable<T>::DispatchChangeEvent();
    }
    T GetDefaultValue() override { return DefaultValue_; }
    bool TryParseData(const std::string& data) override {
        this->TakeValue(SaveSerializer::PlainSerializer().Deserialize<T>(data));
        return true;
    }
    std::string SerializeValue() override { return SaveSerializer::PlainSerializer().Serialize(this->value_); }

private:
    T DefaultValue_{};
    bool AutoSave_ = false;
    DirtyFlag AutoSaveFlag_ = DirtyFlag::OnEndOfFrame;
};

class PersistentBoolVariable : public APersistentStructVariable<bool> {};
class PersistentIntVariable : public APersistentStructVariable<int> {};
class PersistentLongVariable : public APersistentStructVariable<std::int64_t> {};
class PersistentFloatVariable : public APersistentStructVariable<float> {};
class PersistentDoubleVariable : public APersistentStructVariable<double> {};
class PersistentStringVariable : public APersistentStructVariable<std::string> {};

// Its entry is "MM/dd/yyyy HH:mm:ss", which loses the kind and the fraction of a second. One that doesn't parse reads
// as the earliest date.
class PersistentDateTimeVariable : public APersistentStructVariable<DateTime> {
public:
    PersistentDateTimeVariable() { DefaultValue(DateTime::UnixEpoch); }

protected:
    bool TryParseData(const std::string& data) override;
    std::string SerializeValue() override { return value_.ToString(); }
    void TakeFallbackValue() override { TakeValue(DateTime::MinValue); }
};

} // namespace Qorv
