/*
 * Brings presets to switchers by unpacking: a definition yields its bundle, a bundle its presets,
 * and each preset is then offered to the switchers in list order. A definition or bundle that is
 * missing applies nothing.
 */
#include "framework/ui/visuals/VisualSwitcherBundle.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void VisualSwitcherBundle::Describe(TypeBuilder<VisualSwitcherBundle>& type) {
    type.Wraps(&VisualSwitcherBundle::Switchers_);
}

void VisualSwitcherBundle::ApplyPresets(const Ref<IVisualPreset>& preset) const {
    // Empty entries are skipped. The outcome of an offer is not looked at, so a switcher that
    // declines does not hold up the next.
    for (const Ref<IVisualSwitcher>& switcher : Switchers_)
        if (switcher) switcher->TryApplyPreset(preset);
}

void VisualSwitcherBundle::ApplyPresets(const VisualPresetList& presets) const {
    for (const Ref<IVisualPreset>& preset : presets)
        ApplyPresets(preset);
}

void VisualSwitcherBundle::ApplyPresets(const Ref<VisualPresetBundle>& bundle) const {
    if (bundle) ApplyPresets(*bundle);
}

void VisualSwitcherBundle::ApplyPresets(const std::vector<Ref<VisualPresetBundle>>& bundles) const {
    for (const Ref<VisualPresetBundle>& bundle : bundles) {
        // For the list {A, none, B} only A is applied.
        if (!bundle) return;
        ApplyPresets(*bundle);
    }
}

void VisualSwitcherBundle::ApplyPresets(const Ref<VisualPresetDefinition>& definition) const {
    if (definition) ApplyPresets(definition->Bundle());
}

REGISTER_TYPE(VisualPresetDisplay);
void VisualPresetDisplay::Describe(TypeBuilder<VisualPresetDisplay>& type) {
    type.Base<Component>();
    type.Field("Switchers", &VisualPresetDisplay::Switchers_);
}

} // namespace Qorv
