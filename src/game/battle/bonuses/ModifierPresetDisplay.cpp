/*
 * Passes one preset on to the widgets that show it: a toggle for the unlocked state, the rarity,
 * and the description text. Visibility is separate, so SetModifierPreset neither shows nor hides
 * anything as a whole.
 */
#include "game/battle/bonuses/ModifierPresetDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(ModifierPresetDisplay);

void ModifierPresetDisplay::Describe(TypeBuilder<ModifierPresetDisplay>& type) {
    using Self = ModifierPresetDisplay;
    type.Base<Component>();
    type.Field("VisibilityToggle", &Self::VisibilityToggle_);
    type.Field("UnlockedToggle", &Self::UnlockedToggle_);
    type.Field("RarityDisplay", &Self::RarityDisplay_);
    type.Field("ModifierDescriptionText", &Self::ModifierDescriptionText_);
    type.Field("UseUnlockColoredText", &Self::UseUnlockColoredText_);
    type.Field("UnlockedTextColor", &Self::UnlockedTextColor_);
}

void ModifierPresetDisplay::SetVisible(bool visible) {
    VisibilityToggle_->State(visible);
}

void ModifierPresetDisplay::SetModifierPreset(const Ref<RarityUnlockPreset>& preset, bool unlocked) {
    UnlockedToggle_->State(unlocked);
    // The rarity and the text of an earlier preset stay as they were.
    if (!preset) return;
    RarityDisplay_->SetDefinition(preset->UnlockRarity());
    // The colour goes along only if the option is on and the bonus is unlocked; in the other three
    // cases the description is asked for without one.
    const auto color = UseUnlockColoredText_ && unlocked ? std::optional(UnlockedTextColor_) : std::nullopt;
    ModifierDescriptionText_->StringReference(preset->GetDescriptionLocalized(color));
}

} // namespace Entities
