/*
 * Decides when an effect ends and tells its listeners. Applications, turns and triggers each look
 * for their own kind of expiration mod, and when that runs out Expire raises the expired event;
 * removing the effect is left to the listeners. ATriggerEffect adds a reaction to triggers on top
 * of the expiry check.
 */
#include "framework/data/effects/AEffect.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(StatusEffectType, Neutral, Positive, Negative);
REGISTER_TYPE(AEffectOrigin);
REGISTER_TYPE(AEffect);
REGISTER_TYPE(ATriggerEffect);

void AEffect::Describe(TypeBuilder<AEffect>& type) {
    type.Implements<IEffect>();
    type.Field("Priority", &AEffect::Priority_).Saved("Prt");
    type.Field("ExpirationMods", &AEffect::ExpirationMods_).Saved("ExpMods").AlwaysTyped();
    type.Field("EffectOrigin", &AEffect::EffectOrigin_).Saved("Src").AlwaysTyped();
}

void AEffect::SetEffectOrigin(Ref<AEffectOrigin> origin) {
    if (EffectOrigin_) Debug::LogWarning("Overwriting existing effect origin");
    EffectOrigin_ = std::move(origin);
}

// True if this application was the last one; without a use count it is false.
bool AEffect::OnEffectApplied() {
    Ref<UseCountEffectExpiration> uses;
    return TryGetExpirationMod(uses) && CountDown(uses->RemainingUses);
}

bool AEffect::OnTurnIncrement() {
    Ref<TurnsEffectExpiration> turns;
    return TryGetExpirationMod(turns) && CountDown(turns->RemainingTurns);
}

// With 2 remaining, the first call leaves 1 and returns false, the second leaves 0 and expires. A
// count that starts at 0 expires on the first call.
bool AEffect::CountDown(std::int16_t& remaining) {
    if (--remaining > 0) return false;
    Expire();
    return true;
}

void AEffect::OnTriggerActivated(const Ref<EffectTriggerDefinition>& trigger, const Any&, std::span<const Any>) {
    Ref<TriggerEffectExpiration> expiration;
    if (TryGetExpirationMod(expiration) && expiration->TryExpire(trigger)) Expire();
}

void AEffect::Expire() {
    // A listener may drop the last reference to this effect, which would destroy it while the
    // event is still running.
    const Ref<AEffect> outlivesItsContainers = this;
    onExpiredEvent_.Invoke(*this);
}

void AEffect::Dispose() {
    const Ref<AEffect> outlivesItsContainers = this;
    // Listeners are told first, while the expiration mods are still there.
    onDisposeEvent_.Invoke(*this);
    ExpirationMods_.clear();
    onExpiredEvent_.Clear();
    onEffectChanged_.Clear();
    onDisposeEvent_.Clear();
}

void AEffect::CopyValuesTo(AEffect& target) const {
    target.Priority_ = Priority_;
    if (ExpirationMods_.empty()) return;
    target.ExpirationMods_.clear();
    // The counters live in the mods, so sharing one would let two effects count it down together.
    for (const Ref<AEffectExpiration>& expiration : ExpirationMods_)
        target.ExpirationMods_.push_back(expiration->GetCopy());
    target.EffectOrigin_ = EffectOrigin_;
}

void ATriggerEffect::Describe(TypeBuilder<ATriggerEffect>& type) {
    type.Base<AEffect>();
    type.Implements<ITriggerEffect>();
    type.Field("Triggers", &ATriggerEffect::Triggers_).Saved("Trigs");
}

void ATriggerEffect::OnTriggerActivated(const Ref<EffectTriggerDefinition>& trigger, const Any& target,
                                        std::span<const Any> arguments) {
    // The guard inside Expire ends with that call, but this method still uses the effect
    // afterwards. The expiry check comes first, yet the activation that ends the effect still
    // triggers it.
    const Ref<AEffect> outlivesItsContainers = this;
    AEffect::OnTriggerActivated(trigger, target, arguments);
    if (ReactsTo(trigger)) OnEffectTriggered(trigger, target, arguments);
}

// A target of another kind gets the base values only, and one with triggers keeps them if this
// effect has none.
void ATriggerEffect::CopyValuesTo(AEffect& target) const {
    AEffect::CopyValuesTo(target);
    auto* triggerEffect = dynamic_cast<ATriggerEffect*>(&target);
    if (triggerEffect && HasTriggers()) triggerEffect->Triggers_ = Triggers_;
}

} // namespace Qorv
