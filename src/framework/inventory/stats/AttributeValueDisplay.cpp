/*
 * Writes an item's value of one attribute and hands the attribute to the base class, which shows
 * what it is called and how it looks.
 */
#include "framework/inventory/stats/AttributeValueDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(AttributeValueDisplay);

void AttributeValueDisplay::Describe(TypeBuilder<AttributeValueDisplay>& type) {
    type.Base<AttributeDefinitionDisplay>();
    type.Field("ValueText", &AttributeValueDisplay::ValueText_);
    type.Field("ValueFormatterOverride", &AttributeValueDisplay::ValueFormatterOverride_);
}

void AttributeValueDisplay::SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item) {
    if (!preset) return;
    if (ValueText_) ValueText_->Content(preset->GetFormattedValue(item, ValueFormatterFor(*preset)));
    SetAttributeDefinition(preset->BaseAttributeDefinition());
}

Ref<INumberFormatter> AttributeValueDisplay::ValueFormatterFor(const IAttributePreset& preset) const {
    if (ValueFormatterOverride_) return ValueFormatterOverride_;
    const auto attribute = preset.BaseAttributeDefinition();
    return attribute ? attribute->ValueFormatter() : nullptr;
}

} // namespace Qorv
