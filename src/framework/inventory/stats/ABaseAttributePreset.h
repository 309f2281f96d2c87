#pragma once
// The bases of attribute presets. An item definition lists them as ABaseAttributePreset<>, whatever their numbers are.

#include "framework/inventory/items/SavedDefinitionRef.h"
#include "framework/inventory/stats/IAttributePreset.h"

namespace Qorv {

template <class TValue = void> class ABaseAttributePreset;

template <> class ABaseAttributePreset<void> : public Object, public virtual IAttributePreset {
public:
    static void Describe(TypeBuilder<ABaseAttributePreset>& type);

    // Presets of one class for one attribute are equal, whatever they give.
    bool Equals(const Ref<ABaseAttributePreset>& other) const;
    std::size_t Hash() const;
};

// TValue is float or int.
template <class TValue>
class ABaseAttributePreset : public ABaseAttributePreset<>, public virtual IAttributePresetOf<TValue> {
public:
    using Attribute = Qorv::BaseAttributeDefinition<TValue>;

    static void Describe(TypeBuilder<ABaseAttributePreset>& type);

    ABaseAttributePreset() = default;
    explicit ABaseAttributePreset(const Ref<Attribute>& attribute) : AttributeDefinition_(attribute) {}

    // Both are none if remote data has named an attribute that this version doesn't have.
    const Ref<Attribute>& AttributeDefinition() const { return AttributeDefinition_.Get(); }
    Ref<Qorv::BaseAttributeDefinition<>> BaseAttributeDefinition() const override { return AttributeDefinition(); }

    std::string GetFormattedValue(const Ref<IItemInstance>& item,
                                  const Ref<INumberFormatter>& formatter) const override;
    std::string GetFormattedDifferenceValue(const Ref<IItemInstance>& baseItem, const Ref<IItemInstance>& upgradedItem,
                                            const Ref<INumberFormatter>& formatter) const override;
    bool IsNonZeroDifference(const Ref<IItemInstance>& baseItem, const Ref<IItemInstance>& upgradedItem) const override;

private:
    static std::string Formatted(TValue value, const Ref<INumberFormatter>& formatter);

    SavedDefinitionRef<Attribute, Qorv::BaseAttributeDefinition<>> AttributeDefinition_;
};

} // namespace Qorv
