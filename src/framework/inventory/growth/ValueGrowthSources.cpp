/*
 * Registers the two shared preset assets and describes their one field, which the template base
 * holds for both.
 */
#include "framework/inventory/growth/ValueGrowthSources.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(IntValueGrowthSOPreset);
REGISTER_TYPE(FloatValueGrowthSOPreset);

template <class TPreset> void AValueGrowthSOPreset<TPreset>::Describe(TypeBuilder<AValueGrowthSOPreset>& type) {
    type.template Base<SavedDefinition>();
    type.Field("Preset", &AValueGrowthSOPreset::Preset_);
}

// The body of Describe stands in this file alone, so other files need these instantiations to
// link.
template class AValueGrowthSOPreset<IIntValueGrowthPreset>;
template class AValueGrowthSOPreset<IFloatValueGrowthPreset>;

} // namespace Qorv
