/*
 * Adds the upgraded value and the difference to the base value that the parent class shows. With
 * two items it writes the texts and turns the toggle on only for a real difference; with one item,
 * or without a preset, the toggle goes off. Each text takes its formatter from an override first
 * and from the attribute second.
 */
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(AttributeUpgradeDisplay);

void AttributeUpgradeDisplay::Describe(TypeBuilder<AttributeUpgradeDisplay>& type) {
    using Self = AttributeUpgradeDisplay;
    type.Base<AttributeValueDisplay>();
    type.Field("UpgradedValueText", &Self::UpgradedValueText_);
    type.Field("DifferenceText", &Self::DifferenceText_);
    type.Field("ShowUpgradeToggle", &Self::ShowUpgradeToggle_);
    type.Field("DifferenceNumberFormatterOverride", &Self::DifferenceNumberFormatterOverride_);
}

void AttributeUpgradeDisplay::SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item) {
    AttributeValueDisplay::SetAttribute(preset, item);
    if (ShowUpgradeToggle_) ShowUpgradeToggle_->State(false);
}

void AttributeUpgradeDisplay::SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& baseItem,
                                           const Ref<IItemInstance>& upgradedItem) {
    if (!preset) return SetAttribute(preset, baseItem);

    // The parent's method is named outright, since the override in this class would also switch
    // the toggle off.
    AttributeValueDisplay::SetAttribute(preset, baseItem);
    if (UpgradedValueText_)
        UpgradedValueText_->Content(preset->GetFormattedValue(upgradedItem, ValueFormatterFor(*preset)));
    if (DifferenceText_)
        DifferenceText_->Content(
            preset->GetFormattedDifferenceValue(baseItem, upgradedItem, DifferenceFormatterFor(*preset)));
    // The upgraded item is tested first, so without one the toggle is off and no comparison runs.
    if (ShowUpgradeToggle_)
        ShowUpgradeToggle_->State(upgradedItem && preset->IsNonZeroDifference(baseItem, upgradedItem));
}

Ref<INumberFormatter> AttributeUpgradeDisplay::DifferenceFormatterFor(const IAttributePreset& preset) const {
    if (DifferenceNumberFormatterOverride_) return DifferenceNumberFormatterOverride_;
    const auto attribute = preset.BaseAttributeDefinition();
    return attribute ? attribute->IncrementFormatter() : nullptr;
}

} // namespace Qorv
