#pragma once
// One bonus of a piece of equipment: what it gives, the rarity that unlocks it, and whether the piece has got there.

#include "engine/Engine.h"
#include "engine/math/Color.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {
class AToggleableBehaviour;
class ItemRarityDisplay;
class RarityUnlockPreset;
} // namespace Qorv

namespace Entities {

class ModifierPresetDisplay : public Component {
public:
    static void Describe(TypeBuilder<ModifierPresetDisplay>& type);

    void SetVisible(bool visible);
    // Without a preset, only the toggle is set.
    void SetModifierPreset(const Ref<RarityUnlockPreset>& preset, bool unlocked);

private:
    Ref<AToggleableBehaviour> VisibilityToggle_, UnlockedToggle_;
    Ref<ItemRarityDisplay> RarityDisplay_;
    Ref<TextBinder> ModifierDescriptionText_;
    bool UseUnlockColoredText_ = false;
    Color UnlockedTextColor_; // Of the number alone.
};

} // namespace Entities
