#pragma once
// The slot of a skill, which may be locked until the player has come far enough.

#include "framework/inventory/cards/display/BaseEquippedCardSlotDisplay.h"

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

private:
    // Both are optional.
    Ref<ARequirement> UnlockRequirement_;
    Ref<AToggleableBehaviour> SlotLockedToggle_;
};

} // namespace Entities
