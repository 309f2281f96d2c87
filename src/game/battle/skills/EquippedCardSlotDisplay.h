#pragma once
// The slot of a skill, which may be locked until the player has come far enough.

#include "framework/inventory/cards/display/BaseEquippedCardSlotDisplay.h"

namespace Engine {
class Locale;
}

namespace Qorv {
class ARequirement;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class EquippedCardSlotDisplay : public BaseEquippedCardSlotDisplay {
public:
    static void Describe(TypeBuilder<EquippedCardSlotDisplay>& type);

    bool IsUnlocked() const;
    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;

protected:
    void OnCreate() override;

private:
    // The name of the skill is a plain text, which doesn't follow the language by itself.
    void OnLocaleChanged(Ref<Locale>) { Refresh(); }

    // Both are optional.
    Ref<ARequirement> UnlockRequirement_;
    Ref<AToggleableBehaviour> SlotLockedToggle_;
};

} // namespace Entities
