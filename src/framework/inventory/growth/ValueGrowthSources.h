#pragma once
// A growth preset as an asset that several items share, and the fields that take such an asset or a preset in place.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/data/values/APresetSource.h"
#include "framework/inventory/growth/IValueGrowthPreset.h"

namespace Qorv {

template <class TPreset> class AValueGrowthSOPreset : public SavedDefinition, public virtual IPresetSourceSO<TPreset> {
public:
    static void Describe(TypeBuilder<AValueGrowthSOPreset>& type);

    Ref<TPreset> Preset() const override { return Preset_; }

private:
    Ref<TPreset> Preset_;
};

class IntValueGrowthSOPreset : public AValueGrowthSOPreset<IIntValueGrowthPreset> {};
class FloatValueGrowthSOPreset : public AValueGrowthSOPreset<IFloatValueGrowthPreset> {};

using IntValueGrowthSource = APresetSource<IIntValueGrowthPreset, IIntValueGrowthPreset, IntValueGrowthSOPreset>;
using FloatValueGrowthSource =
    APresetSource<IFloatValueGrowthPreset, IFloatValueGrowthPreset, FloatValueGrowthSOPreset>;

} // namespace Qorv
