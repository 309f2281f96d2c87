/*
 * Works out what an item gives of one attribute by handing the item to the growth preset, and
 * describes the fields for assets and saved data.
 */
#include "framework/inventory/stats/AttributePresets.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(FloatAttributePreset);
REGISTER_TYPE(IntAttributePreset);

void FloatAttributePreset::Describe(TypeBuilder<FloatAttributePreset>& type) {
    type.Base<ABaseAttributePreset<float>>();
    type.Field("ValueGrowthPreset", &FloatAttributePreset::ValueGrowthPreset_);
    // Filling the growth in place would change it for every item that shares it.
    type.Saved("BVGrow", &FloatAttributePreset::Growth, &FloatAttributePreset::Growth).Replace();
}

float FloatAttributePreset::GetValue(const Ref<IItemInstance>& item) const {
    const auto growth = Growth();
    return growth ? growth->GetValue(item) : 0;
}

void IntAttributePreset::Describe(TypeBuilder<IntAttributePreset>& type) {
    type.Base<ABaseAttributePreset<int>>();
    type.Field("CustomBaseValue", &IntAttributePreset::CustomBaseValue_).Saved("CBV");
    type.Field("ValueGrowthPreset", &IntAttributePreset::ValueGrowthPreset_);
    type.Saved("Growth", &IntAttributePreset::Growth, &IntAttributePreset::Growth).Replace();
}

int IntAttributePreset::GetValue(const Ref<IItemInstance>& item) const {
    const auto growth = Growth();
    // The base value counts even without growth. With base 5 and a growth of 1 plus 2 for each
    // level after the first, an item at level 3 gives 5 + 5 = 10.
    return CustomBaseValue_ + (growth ? growth->GetValue(item) : 0);
}

} // namespace Qorv
