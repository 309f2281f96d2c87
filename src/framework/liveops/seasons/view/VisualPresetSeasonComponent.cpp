/*
 * Applies the presets of the season's module to the bundle of switchers on each refresh, and
 * leaves the bundle's last look when there is no module.
 */
#include "framework/liveops/seasons/view/VisualPresetSeasonComponent.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(VisualPresetSeasonComponent);

void VisualPresetSeasonComponent::Describe(TypeBuilder<VisualPresetSeasonComponent>& type) {
    type.Base<ASeasonModuleComponent>();
    type.Field("SwitcherBundle", &VisualPresetSeasonComponent::SwitcherBundle_);
}

void VisualPresetSeasonComponent::Refresh() {
    if (Module()) SwitcherBundle_.ApplyPresets(Module()->Presets());
}

} // namespace Qorv
