/*
 * Ties the short keys of a preset object to the preset classes, and registers those classes under
 * the same names, so that data can name a kind by key or by type. The keys map to strings and not
 * to classes, so a name changed in one list must change in the other.
 */
#include "framework/ui/visuals/VisualPresets.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void IVisualPreset::Describe(TypeBuilder<IVisualPreset>& type) {
    type.KeyedForm({{"strings", "StringVisualPreset"},
                    {"terms", "LocalizedStringVisualPreset"},
                    {"colors", "ColorVisualPreset"},
                    {"gradients", "GradientVisualPreset"},
                    {"sprites", "SpriteVisualPreset"},
                    {"materials", "MaterialVisualPreset"},
                    {"templates", "TembrelVisualPreset"}},
                   "Elements");
}

REGISTER_TYPE_AS("StringVisualPreset", StringVisualPreset);
REGISTER_TYPE_AS("LocalizedStringVisualPreset", LocalizedStringVisualPreset);
REGISTER_TYPE_AS("ColorVisualPreset", ColorVisualPreset);
REGISTER_TYPE_AS("GradientVisualPreset", GradientVisualPreset);
REGISTER_TYPE_AS("SpriteVisualPreset", SpriteVisualPreset);
REGISTER_TYPE_AS("MaterialVisualPreset", MaterialVisualPreset);
REGISTER_TYPE_AS("TembrelVisualPreset", TembrelVisualPreset);

} // namespace Qorv
