/*
 * Holds the state that effects have in common, which is a priority, expiration rules, an origin
 * and three events, and leaves the effect itself to derived classes. A container listens to the
 * events and answers expiry and disposal by removing the effect. A trigger comes in through
 * OnTriggerActivated and, if the effect reacts to it, goes on to OnEffectTriggered. A derived
 * GetCopy creates a new object and has CopyValuesTo fill it.
 */
#pragma once
// The bases from which features derive their effects: those that change a stat, and those that react to triggers.

#include "framework/data/effects/IEffect.h"

namespace Qorv {

class AEffect : public Object, public virtual IEffect {
public:
    static void Describe(TypeBuilder<AEffect>& type);

    int ItemPriority() const override { return Priority_; }
    std::vector<Ref<AEffectExpiration>>& ExpirationMods() override { return ExpirationMods_; }
    const Ref<AEffectOrigin>& EffectOrigin() const override { return EffectOrigin_; }
    void SetEffectOrigin(Ref<AEffectOrigin> origin) override;

    bool OnEffectApplied() override;
    bool OnTurnIncrement() override;
    void OnTriggerActivated(const Ref<EffectTriggerDefinition>& trigger, const Any& target,
                            std::span<const Any> arguments) override;

    Event<IEffect&>& OnExpiredEvent() override { return onExpiredEvent_; }
    Event<IEffect&>& OnEffectChanged() override { return onEffectChanged_; }
    Event<IEffect&>& OnDisposeEvent() override { return onDisposeEvent_; }
    void Expire() override;
    void InvokeEventChanged() override { onEffectChanged_.Invoke(*this); }
    // IEffect doesn't declare this, so a caller needs the effect as an AEffect.
    virtual void Dispose();

protected:
    // For GetCopy. The origin goes along only with expiration rules.
    virtual void CopyValuesTo(AEffect& target) const;

    int Priority_ = 0;

private:
    bool CountDown(std::int16_t& remaining);

    // Each effect needs rules of its own, because the rules carry the counters: one rule shared by
    // two effects would be used up by both.
    std::vector<Ref<AEffectExpiration>> ExpirationMods_;
    Ref<AEffectOrigin> EffectOrigin_;
    Event<IEffect&> onExpiredEvent_;
    Event<IEffect&> onEffectChanged_;
    Event<IEffect&> onDisposeEvent_;
};

template <class T> class ABaseStatEffect : public AEffect {
public:
    virtual T ApplyToValue(T value) const = 0;
    virtual T ApplyToBaseValue(T value, T baseValue) const = 0;
    virtual T GetEffectDiff(T value) const = 0;
    virtual T GetEffectDiffWithBaseValue(T value, T baseValue) const = 0;
};

using AFloatStatEffect = ABaseStatEffect<float>;
using AIntStatEffect = ABaseStatEffect<int>;

// Both bases inherit IEffect virtually, so there is a single IEffect here, and what AEffect
// implements also serves ITriggerEffect.
class ATriggerEffect : public AEffect, public virtual ITriggerEffect {
public:
    static void Describe(TypeBuilder<ATriggerEffect>& type);

    const EffectTriggers& Triggers() const override { return Triggers_; }
    // It still reacts to the trigger that ends it.
    void OnTriggerActivated(const Ref<EffectTriggerDefinition>& trigger, const Any& target,
                            std::span<const Any> arguments) override;

protected:
    virtual void OnEffectTriggered(const Ref<EffectTriggerDefinition>& trigger, const Any& target,
                                   std::span<const Any> arguments) = 0;
    void CopyValuesTo(AEffect& target) const override;

    // With an empty list the effect reacts to no trigger.
    EffectTriggers Triggers_;
};

} // namespace Qorv
