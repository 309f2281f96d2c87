#pragma once
// Shows an item's value of one attribute beside what it is after an upgrade. A toggle says whether the two differ.

#include "framework/inventory/stats/AttributeValueDisplay.h"

namespace Qorv {

class AToggleableBehaviour;

class AttributeUpgradeDisplay : public AttributeValueDisplay {
public:
    static void Describe(TypeBuilder<AttributeUpgradeDisplay>& type);

    void SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item) override;
    void SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& baseItem,
                      const Ref<IItemInstance>& upgradedItem);

private:
    Ref<INumberFormatter> DifferenceFormatterFor(const IAttributePreset& preset) const;

    Ref<TextBlock> UpgradedValueText_;
    Ref<TextBlock> DifferenceText_;
    Ref<AToggleableBehaviour> ShowUpgradeToggle_;
    Ref<ABaseNumberFormatterDefinition> DifferenceNumberFormatterOverride_;
};

} // namespace Qorv
