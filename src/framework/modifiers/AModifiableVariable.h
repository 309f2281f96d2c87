#pragma once
// One stat of one owner, which holds it as a member: a base value, the records that modifiers have written, and the
// current value that follows from both. Every recomputation raises ValueChanged, even if the value stays the same.

#include "engine/base/FunctionRef.h"
#include "framework/core/signals/SignalWithEOF.h"
#include "framework/modifiers/IModifier.h"

namespace Qorv {

struct BaseModifierRecord {
    std::string ID;
    WeakRef<IModifierProvider> Provider;
};

template <class T> struct ModifierRecord : BaseModifierRecord {
    T Value{};
};

template <> class AModifiableVariable<void> : public Object {
public:
    SignalWithEOF<>& ValueChanged() { return valueChanged_; }
    virtual std::string ValueToString() const = 0;

    virtual void Refresh() = 0;
    // A modifier of another type of value is passed over.
    virtual void SetModifier(const IModifier<>& modifier) = 0;
    virtual void Clear() = 0;

    // These refresh only if they remove something.
    virtual void RemoveModifiers(FunctionRef<bool(const BaseModifierRecord&)> filter) = 0;
    void RemoveModifier(std::string_view id) {
        RemoveModifiers([&](const BaseModifierRecord& record) { return record.ID == id; });
    }
    void RemoveModifiersFrom(const WeakRef<IModifierProvider>& provider) {
        RemoveModifiers([&](const BaseModifierRecord& record) { return record.Provider == provider; });
    }

private:
    SignalWithEOF<> valueChanged_;
};

template <class T> class AModifiableVariable : public AModifiableVariable<> {
public:
    static void Describe(TypeBuilder<AModifiableVariable>& type) {
        type.Field("BaseValue", &AModifiableVariable::BaseValue_).Saved();
    }

    AModifiableVariable(T baseValue = {}) : BaseValue_(baseValue) {}

    T BaseValue() const { return BaseValue_; }
    void BaseValue(T value) {
        BaseValue_ = value;
        Refresh();
    }

    // The first read refreshes, since a base value that came from a file has not been through the setter.
    T CurrentValue() const {
        if (!std::exchange(isInitialized_, true)) const_cast<AModifiableVariable*>(this)->Refresh();
        return currentValue_;
    }
    operator T() const { return CurrentValue(); }
    std::string ValueToString() const override { return ToText(CurrentValue()); }

    // What the value would be with these on top of its records, even of those with the same IDs.
    virtual T GetValueWith(const ModifierList& modifiers) const = 0;

    void Refresh() final {
        currentValue_ = Compute();
        ValueChanged().Dispatch();
    }

protected:
    virtual T Compute() const = 0;

    T BaseValue_;

private:
    T currentValue_{};
    mutable bool isInitialized_ = false;
};

// Keeps the records, one for each ID, in the order in which their IDs first came.
template <class T, class Record = ModifierRecord<T>> class ARecordingVariable : public AModifiableVariable<T> {
public:
    using AModifiableVariable<T>::AModifiableVariable;

    void SetModifier(const IModifier<>& modifier) final {
        if (std::optional<Record> record = TryCreateModifierRecord(modifier)) SetModifier(*std::move(record));
    }
    void SetModifier(Record record) {
        if (!record.Provider) record.Provider = IModifierProvider::UNDEFINED();
        const auto replaced = std::ranges::find(records_.rbegin(), records_.rend(), record.ID, &Record::ID);
        if (replaced == records_.rend())
            records_.push_back(std::move(record));
        else
            *replaced = std::move(record);
        this->Refresh();
    }

    void RemoveModifiers(FunctionRef<bool(const BaseModifierRecord&)> filter) final {
        if (std::erase_if(records_, filter) > 0) this->Refresh();
    }
    void Clear() final {
        records_.clear();
        this->Refresh();
    }

    bool TryGetModifierRecord(std::string_view id, Record& record) const {
        const auto found = std::ranges::find(records_, id, &Record::ID);
        record = found == records_.end() ? Record() : *found;
        return found != records_.end();
    }

    // Takes over the base value and appends the records, without a refresh.
    void CopyValues(const ARecordingVariable& other) {
        this->BaseValue_ = other.BaseValue_;
        records_.insert(records_.end(), other.records_.begin(), other.records_.end());
    }

    T GetValueWith(const ModifierList& modifiers) const final {
        std::vector<Record> records;
        for (const Ref<IModifier<>>& modifier : modifiers)
            if (const auto record = modifier ? TryCreateModifierRecord(*modifier) : std::nullopt)
                records.push_back(*record);
        records.insert(records.end(), records_.begin(), records_.end());
        return GetValue(records);
    }

protected:
    const std::vector<Record>& Records() const { return records_; }
    virtual T GetValue(const std::vector<Record>& records) const = 0;
    virtual std::optional<Record> TryCreateModifierRecord(const IModifier<>& modifier) const = 0;

private:
    T Compute() const final { return GetValue(records_); }

    std::vector<Record> records_;
};

} // namespace Qorv
