#pragma once
// The asset of one slot for power cards, which a requirement may keep locked.

#include "framework/inventory/cards/ACardSlotDefinition.h"
#include "framework/inventory/cards/power/PowerCardItemInstance.h"

namespace Qorv {

class SharedRequirement;

class PowerCardSlotDefinition : public ACardSlotDefinition<IPowerCardItemInstance> {
public:
    static void Describe(TypeBuilder<PowerCardSlotDefinition>& type);

    // May be none.
    const Ref<SharedRequirement>& UnlockRequirement() const { return UnlockRequirement_; }
    bool IsUnlocked() const;

private:
    Ref<SharedRequirement> UnlockRequirement_;
};

} // namespace Qorv
