#pragma once
// Variables that are kept in the device's preferences, outside every save file. The stored value is read at the first
// access; where there is none, the initial value stands in. A value that can't be converted throws at every read.

#include "engine/app/Application.h"
#include "engine/device/Preferences.h"
#include "framework/data/values/SharedCollection.h"
#include "framework/data/variables/ASimpleVariable.h"

namespace Qorv {

template <class T> class APravelVariable : public ASimpleVariable<T>, public virtual IPersistentVariable<T> {
public:
    static void Describe(TypeBuilder<APravelVariable>& type) {
        type.template Base<ASimpleVariable<T>>();
        type.template Implements<IPersistentVariable<>, IPersistentVariable<T>>();
        type.Field("UniqueSaveID", &APravelVariable::UniqueSaveID_);
        type.Field("LoadMode", &APravelVariable::LoadMode_);
    }

    std::string SaveID() const override { return Application::ProductName() + "_" + UniqueSaveID_; }
    PersistentVariableLoadMode LoadMode() const { return LoadMode_; }
    void LoadMode(PersistentVariableLoadMode mode) { LoadMode_ = mode; }
    bool IsValueValid() const { return isValueValid_; }

    T GetValue() override {
        EnsureLoaded();
        return this->value_;
    }
    void SetValue(T value) override {
        EnsureLoaded();
        ASimpleVariable<T>::SetValue(std::move(value));
    }
    void Clear() override {
        ASimpleVariable<T>::Clear();
        isValueValid_ = false;
    }

    // Writes the value, and all preferences to the disk.
    virtual void SaveValue() = 0;

protected:
    void PlayModeStarted() override {
        if (LoadMode_ == PersistentVariableLoadMode::OnEnable) EnsureLoaded();
    }
    // Called only when there is an entry.
    virtual T LoadValue() = 0;

    bool isValueValid_ = false;

private:
    void EnsureLoaded() {
        if (isValueValid_) return;
        if (Preferences::HasKey(SaveID()))
            this->value_ = LoadValue();
        else
            this->ApplyInitialValue();
        isValueValid_ = true;
    }

    std::string UniqueSaveID_;
    PersistentVariableLoadMode LoadMode_ = PersistentVariableLoadMode::OnDemand;
};

// A single value, which is saved at every change, before any listener hears of it.
template <class T> class APravelStructVariable : public APravelVariable<T> {
public:
    static void Describe(TypeBuilder<APravelStructVariable>& type) {
        type.template Base<APravelVariable<T>>();
        type.Field("AutoSave", &APravelStructVariable::AutoSave_);
    }

    bool AutoSave() const { return AutoSave_; }

protected:
    void DispatchChangeEvent(T oldValue) override {
        if (AutoSave_) this->SaveValue();
        APravelVariable<T>::DispatchChangeEvent(std::move(oldValue));
    }

private:
    bool AutoSave_ = true;
};

// A list, which its owner changes in place and then saves. An empty one reads back as none.
template <class T> class APravelListVariable : public APravelVariable<SharedList<T>> {
public:
    static constexpr std::string_view SEPARATOR = ";";

    void SaveValue() override {
        Preferences::SetString(this->SaveID(), ConvertToString(this->Value()).value_or(""));
        Preferences::Save();
    }

    std::optional<std::string> ConvertToString(const SharedList<T>& list) const {
        if (!list) return std::nullopt;
        std::vector<std::string> texts;
        for (const T& element : *list)
            texts.push_back(ConvertToString(element));
        return Strings::Join(SEPARATOR, texts);
    }

    // Appends to the target, if there is one.
    SharedList<T> ConvertToList(std::string_view text, SharedList<T> target = {}) const {
        if (text.empty()) return target;
        if (!target) target = SharedList<T>::Of({});
        for (const std::string& part : Strings::Split(text, SEPARATOR))
            target->push_back(ConvertFromString(part));
        return target;
    }

protected:
    SharedList<T> LoadValue() override { return ConvertToList(Preferences::GetString(this->SaveID())); }

    virtual std::string ConvertToString(const T& element) const { return ToText(element); }
    virtual T ConvertFromString(const std::string& text) const = 0;
};

} // namespace Qorv
