/*
 * Registers the expiration rules under the names that saves use, describes their saved fields, and
 * decides when a trigger ends an effect.
 */
#include "framework/data/effects/EffectExpirations.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EffectTriggerDefinition);
REGISTER_TYPE(AEffectExpiration);
REGISTER_TYPE_AS("EffExpirTurn", TurnsEffectExpiration);
REGISTER_TYPE_AS("EffExpirUse", UseCountEffectExpiration);
REGISTER_TYPE_AS("_TrgrEE", TriggerEffectExpiration);

void TurnsEffectExpiration::Describe(TypeBuilder<TurnsEffectExpiration>& type) {
    type.Base<AEffectExpiration>();
    type.Field("RemainingTurns", &TurnsEffectExpiration::RemainingTurns).Saved("RT");
}

void UseCountEffectExpiration::Describe(TypeBuilder<UseCountEffectExpiration>& type) {
    type.Base<AEffectExpiration>();
    // The turn rule saves its counter under the same key, so only the type name in the save tells
    // the two apart.
    type.Field("RemainingUses", &UseCountEffectExpiration::RemainingUses).Saved("RT");
}

void TriggerEffectExpiration::Describe(TypeBuilder<TriggerEffectExpiration>& type) {
    type.Base<AEffectExpiration>();
    type.Field("IsExpired", &TriggerEffectExpiration::IsExpired_).Saved("isExpired");
    type.Field("Triggers", &TriggerEffectExpiration::Triggers_).Saved("trigger");
}

bool TriggerEffectExpiration::TryExpire(const Ref<EffectTriggerDefinition>& trigger) {
    // The flag is set but not cleared here, so after one matching trigger the answer stays true
    // for other triggers too.
    if (std::ranges::count(Triggers_, trigger) > 0) IsExpired_ = true;
    return IsExpired_;
}

} // namespace Qorv
