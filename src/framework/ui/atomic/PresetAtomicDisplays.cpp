/*
 * Connects presets to the switchers that apply them to the view. For a single kind, the base class
 * finds the preset with PresetOf and calls DisplayTargetPreset only if there is one. The display
 * for bundles takes the other path, through DisplayTargetType, and applies the whole bundle at
 * once.
 */
#include "framework/ui/atomic/PresetAtomicDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualSwitchers.h"

namespace Qorv {

REGISTER_TYPE(SpritePresetAtomicUI);
REGISTER_TYPE(ColorPresetAtomicUI);
REGISTER_TYPE(LocalizationPresetAtomicUI);
REGISTER_TYPE(VisualPresetBundleAtomicUI);

void SpritePresetAtomicUI::Describe(TypeBuilder<SpritePresetAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    type.Field("ImageSwitcher", &SpritePresetAtomicUI::ImageSwitcher_);
}

void SpritePresetAtomicUI::DisplayTargetPreset(const SpriteVisualPreset& preset) {
    // Without a switcher the preset is dropped silently, so the field may be left empty. The
    // colour and text displays do the same.
    if (ImageSwitcher_) ImageSwitcher_->ApplyPreset(preset);
}

void ColorPresetAtomicUI::Describe(TypeBuilder<ColorPresetAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    type.Field("GraphicTargets", &ColorPresetAtomicUI::GraphicTargets_);
}

void ColorPresetAtomicUI::DisplayTargetPreset(const ColorVisualPreset& preset) {
    if (GraphicTargets_) GraphicTargets_->ApplyPreset(preset);
}

void LocalizationPresetAtomicUI::Describe(TypeBuilder<LocalizationPresetAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    type.Field("LocalizedStringSwitcher", &LocalizationPresetAtomicUI::LocalizedStringSwitcher_);
}

void LocalizationPresetAtomicUI::DisplayTargetPreset(const LocalizedStringVisualPreset& preset) {
    if (LocalizedStringSwitcher_) LocalizedStringSwitcher_->ApplyPreset(preset);
}

void VisualPresetBundleAtomicUI::Describe(TypeBuilder<VisualPresetBundleAtomicUI>& type) {
    type.Base<AChildAtomicDisplay<>>();
    // The bundle of switchers is held by value, so it needs no null check, unlike the single
    // switchers.
    type.Field("VisualSwitcherBundle", &VisualPresetBundleAtomicUI::VisualSwitcherBundle_);
}

void VisualPresetBundleAtomicUI::DisplayTargetType(IVisualPresetBundleSource& target) {
    // Presets that the object offers by itself play no part here, even where they win in the
    // displays for a single kind.
    VisualSwitcherBundle_.ApplyPresets(target.GetVisualPresetBundle());
}

} // namespace Qorv
