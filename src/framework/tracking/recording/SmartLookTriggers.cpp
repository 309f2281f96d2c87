/*
 * Registers the three kinds of trigger and describes the two settings that their base class holds
 * for them.
 */
#include "framework/tracking/recording/SmartLookTriggers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("FirstSessionSmartLookTrigger", FirstSessionSmartLookTrigger);
REGISTER_TYPE_AS("LaterSessionSmartLookTrigger", LaterSessionSmartLookTrigger);
REGISTER_TYPE_AS("PurchaseSmartLookTrigger", PurchaseSmartLookTrigger);

void ASmartLookTrigger::Describe(TypeBuilder<ASmartLookTrigger>& type) {
    type.Field("ChanceToTrigger", &ASmartLookTrigger::ChanceToTrigger_).Saved("Chnc");
    type.Field("SessionCooldown", &ASmartLookTrigger::SessionCooldown_).Saved("SsnCld");
}

bool ASmartLookTrigger::Equals(const Ref<ASmartLookTrigger>& other) const {
    const ASmartLookTrigger* trigger = other.Get();
    // The null check must come first, since typeid of a dereferenced null pointer throws. On
    // objects it gives the runtime class, not ASmartLookTrigger.
    return trigger && typeid(*trigger) == typeid(*this);
}

} // namespace Qorv
