/*
 * Registers the module that carries a season's visual presets, and describes them as saved data on
 * top of the base's ID.
 */
#include "framework/liveops/seasons/modules/VisualPresetSeasonModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("VisualPresetSeasonModule", VisualPresetSeasonModule);

void VisualPresetSeasonModule::Describe(TypeBuilder<VisualPresetSeasonModule>& type) {
    type.Base<UniqueSeasonModule>();
    type.Field("Presets", &VisualPresetSeasonModule::Presets_).Saved("presets");
}

} // namespace Qorv
