/*
 * Computes float, int and bool stats from a base value and a list of records. For each kind,
 * TryCreateModifierRecord turns a matching modifier into a record and refuses others with an empty
 * result, while GetValue folds the records into the stat. The SetModifier overloads build a record
 * from plain arguments instead. For floats, Totals does the folding for the value as well as for
 * its separate parts.
 */
#include "framework/modifiers/ModifiableVariables.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// The running totals of a float stat. Single precision makes the result depend on where each one starts.
struct Totals {
    Totals With(const std::vector<FloatModifierRecord>& records) {
        for (const FloatModifierRecord& record : records) {
            switch (record.ModifierType) {
            case FloatModifierType::Flat: flat += record.Value; break;
            case FloatModifierType::AdditivePercentage: additive += record.Value / 100; break;
            case FloatModifierType::AdditiveFraction: additive += record.Value; break;
            case FloatModifierType::Multiplier: multiplier *= record.Value; break;
            // Only GetValue looks at this flag and throws; the getters for the separate parts pass
            // over such a record.
            default: hasUnknownType = true;
            }
        }
        return *this;
    }

    float flat = 0;
    float additive = 0;
    float multiplier = 1;
    bool hasUnknownType = false;
};

template <class T> ModifierRecord<T> RecordOf(const IModifier<T>& modifier) {
    return {{modifier.ID(), modifier.Provider()}, modifier.Value()};
}

} // namespace

REGISTER_ENUM(BoolEvaluationType, All, Any);
REGISTER_TYPE(FloatModifiableVariable);
REGISTER_TYPE(IntModifiableVariable);
REGISTER_TYPE(BoolModifiableVariable);

void FloatModifiableVariable::SetModifier(std::string id, float value, FloatModifierType type,
                                          const Ref<IModifierProvider>& provider) {
    SetModifier(FloatModifierRecord{{{std::move(id), provider}, value}, type});
}

float FloatModifiableVariable::GetMultiplier() const {
    return Totals().With(Records()).multiplier;
}

float FloatModifiableVariable::GetAddedFractionMultiplier() const {
    // Starts from 0, so 50 percent and a fraction of 0.25 give 0.75, without the 1 that GetValue
    // includes.
    return Totals().With(Records()).additive;
}

float FloatModifiableVariable::GetFlatValue() const {
    // The sum starts at the base here, while GetValue adds the base after the flats, so rounding
    // can make the two differ slightly.
    return Totals{.flat = BaseValue()}.With(Records()).flat;
}

float FloatModifiableVariable::GetValue(const std::vector<FloatModifierRecord>& records) const {
    // Starting at 1 makes the fractions and percentages an increase on the whole. With a base of
    // 10, a flat 5, 50 percent, a fraction of 0.25 and a multiplier of 2, the result is 2 × (1.75
    // × 15) = 52.5.
    const Totals totals = Totals{.additive = 1}.With(records);
    if (totals.hasUnknownType) throw ArgumentOutOfRangeException("A modifier has an unknown type.");
    return totals.multiplier * (totals.additive * (totals.flat + BaseValue()));
}

std::optional<FloatModifierRecord> FloatModifiableVariable::TryCreateModifierRecord(const IModifier<>& modifier) const {
    // A float value alone is not enough: the record also needs the type, which only this interface
    // offers.
    const auto* accepted = dynamic_cast<const IFloatModifier*>(&modifier);
    if (!accepted) return std::nullopt;
    return FloatModifierRecord{RecordOf<float>(*accepted), accepted->Type()};
}

void IntModifiableVariable::SetModifier(std::string id, int value, const Ref<IModifierProvider>& provider) {
    SetModifier(ModifierRecord<int>{{std::move(id), provider}, value});
}

int IntModifiableVariable::GetValue(const std::vector<ModifierRecord<int>>& records) const {
    int sum = 0;
    // Each record is added in 64 bits, so the addition itself cannot overflow before the sum is
    // narrowed back to int.
    for (const ModifierRecord<int>& record : records)
        sum = Numbers::NarrowChecked(std::int64_t{sum} + record.Value);
    return BaseValue() + sum;
}

std::optional<ModifierRecord<int>> IntModifiableVariable::TryCreateModifierRecord(const IModifier<>& modifier) const {
    const auto* accepted = dynamic_cast<const IIntModifier*>(&modifier);
    if (!accepted) return std::nullopt;
    return RecordOf<int>(*accepted);
}

void BoolModifiableVariable::Describe(TypeBuilder<BoolModifiableVariable>& type) {
    type.Base<AModifiableVariable<bool>>();
    type.Field("Evaluation", &BoolModifiableVariable::Evaluation_);
}

void BoolModifiableVariable::SetModifier(std::string id, bool value, const Ref<IModifierProvider>& provider) {
    SetModifier(ModifierRecord<bool>{{std::move(id), provider}, value});
}

bool BoolModifiableVariable::GetValue(const std::vector<ModifierRecord<bool>>& records) const {
    switch (Evaluation_) {
    // Without records, both cases come down to the base. A base of false settles All as false
    // whatever the records say, and a base of true settles Any as true.
    case BoolEvaluationType::All: return BaseValue() && std::ranges::all_of(records, &ModifierRecord<bool>::Value);
    case BoolEvaluationType::Any: return BaseValue() || std::ranges::any_of(records, &ModifierRecord<bool>::Value);
    }
    return BaseValue();
}

std::optional<ModifierRecord<bool>> BoolModifiableVariable::TryCreateModifierRecord(const IModifier<>& modifier) const {
    const auto* accepted = dynamic_cast<const IModifier<bool>*>(&modifier);
    if (!accepted) return std::nullopt;
    return RecordOf(*accepted);
}

} // namespace Qorv
