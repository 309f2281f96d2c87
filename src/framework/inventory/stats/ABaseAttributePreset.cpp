/*
 * Gives attribute presets their equality, their hash and their texts. The untyped base compares
 * class and attribute only. The typed layer takes its numbers from the concrete preset's GetValue
 * and sends single values and differences through the same formatting step.
 */
#include "framework/inventory/stats/ABaseAttributePreset.h"

#include "engine/math/Math.h"

namespace Qorv {

REGISTER_TYPE(ABaseAttributePreset<>);

void ABaseAttributePreset<>::Describe(TypeBuilder<ABaseAttributePreset>& type) {
    type.Base<Object>();
    type.Implements<IAttributePreset>();
}

bool ABaseAttributePreset<>::Equals(const Ref<ABaseAttributePreset>& other) const {
    const ABaseAttributePreset* preset = other.Get();
    // `typeid` on the objects compares their concrete classes, so two kinds of preset for one
    // attribute differ. A null `other` is never equal.
    return preset && typeid(*preset) == typeid(*this) && preset->BaseAttributeDefinition() == BaseAttributeDefinition();
}

// Equal presets share their attribute and so their hash. Different classes for one attribute
// collide, and Equals tells them apart.
std::size_t ABaseAttributePreset<>::Hash() const {
    const Ref<Object> attribute = BaseAttributeDefinition();
    return attribute ? std::hash<Ref<Object>>()(attribute) : 0;
}

template <class TValue> void ABaseAttributePreset<TValue>::Describe(TypeBuilder<ABaseAttributePreset>& type) {
    type.template Base<ABaseAttributePreset<>>();
    type.Field("AttributeDefinition", &ABaseAttributePreset::AttributeDefinition_).Saved("Attr");
}

template <class TValue>
std::string ABaseAttributePreset<TValue>::GetFormattedValue(const Ref<IItemInstance>& item,
                                                            const Ref<INumberFormatter>& formatter) const {
    return Formatted(this->GetValue(item), formatter);
}

template <class TValue>
std::string ABaseAttributePreset<TValue>::GetFormattedDifferenceValue(const Ref<IItemInstance>& baseItem,
                                                                      const Ref<IItemInstance>& upgradedItem,
                                                                      const Ref<INumberFormatter>& formatter) const {
    // The base is subtracted from the upgrade, so going from 10 to 12 gives 2 and a loss is
    // negative.
    return Formatted(this->GetValue(upgradedItem) - this->GetValue(baseItem), formatter);
}

template <class TValue>
bool ABaseAttributePreset<TValue>::IsNonZeroDifference(const Ref<IItemInstance>& baseItem,
                                                       const Ref<IItemInstance>& upgradedItem) const {
    // Floats that differ only by rounding count as the same.
    if constexpr (std::floating_point<TValue>)
        return !Math::Approximately(this->GetValue(baseItem), this->GetValue(upgradedItem));
    else
        return this->GetValue(baseItem) != this->GetValue(upgradedItem);
}

template <class TValue>
std::string ABaseAttributePreset<TValue>::Formatted(TValue value, const Ref<INumberFormatter>& formatter) {
    return formatter ? formatter->FormatValue(value) : ToText(value);
}

// The template bodies are in this file, so another TValue needs its own line here to link.
template class ABaseAttributePreset<float>;
template class ABaseAttributePreset<int>;

} // namespace Qorv
