#pragma once
// The three kinds of stat. Besides modifiers, a feature may set a record of its own, under an ID that it chooses.

#include "framework/modifiers/AModifiableVariable.h"

namespace Qorv {

struct FloatModifierRecord : ModifierRecord<float> {
    FloatModifierType ModifierType = FloatModifierType::Flat;
};

// Neither rounded nor kept above zero.
class FloatModifiableVariable : public ARecordingVariable<float, FloatModifierRecord> {
public:
    FloatModifiableVariable(float baseValue = 0) : ARecordingVariable(baseValue) {}

    using ARecordingVariable::SetModifier;
    void SetModifier(std::string id, float value, FloatModifierType type,
                     const Ref<IModifierProvider>& provider = nullptr);
    std::string ValueToString() const override { return ToText(CurrentValue(), "0.0##"); }

    // The parts of the value, for displays. The flat value includes the base.
    float GetMultiplier() const;
    float GetAddedFractionMultiplier() const;
    float GetAddedPercentage() const { return GetAddedFractionMultiplier() * 100; }
    float GetFlatValue() const;

protected:
    float GetValue(const std::vector<FloatModifierRecord>& records) const override;
    std::optional<FloatModifierRecord> TryCreateModifierRecord(const IModifier<>& modifier) const override;
};

// The base plus all records.
class IntModifiableVariable : public ARecordingVariable<int> {
public:
    IntModifiableVariable(int baseValue = 0) : ARecordingVariable(baseValue) {}

    using ARecordingVariable::SetModifier;
    void SetModifier(std::string id, int value, const Ref<IModifierProvider>& provider = nullptr);

protected:
    int GetValue(const std::vector<ModifierRecord<int>>& records) const override;
    std::optional<ModifierRecord<int>> TryCreateModifierRecord(const IModifier<>& modifier) const override;
};

enum class BoolEvaluationType { All, Any };

// True if all, or any, of the base and the records are.
class BoolModifiableVariable : public ARecordingVariable<bool> {
public:
    static void Describe(TypeBuilder<BoolModifiableVariable>& type);

    BoolModifiableVariable(bool baseValue = false) : ARecordingVariable(baseValue) {}

    using ARecordingVariable::SetModifier;
    void SetModifier(std::string id, bool value, const Ref<IModifierProvider>& provider = nullptr);

protected:
    bool GetValue(const std::vector<ModifierRecord<bool>>& records) const override;
    std::optional<ModifierRecord<bool>> TryCreateModifierRecord(const IModifier<>& modifier) const override;

private:
    BoolEvaluationType Evaluation_ = BoolEvaluationType::Any;
};

} // namespace Qorv
