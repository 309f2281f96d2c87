#pragma once
// The holders of effects. They drop an effect when it expires or is disposed, and report its changes as their own.

#include "framework/data/effects/IEffectContainer.h"

namespace Qorv {

class AEffectContainer : public Object, public virtual IEffectContainer {
public:
    Event<IReadonlyEffectContainer&>& OnEffectsUpdatedEvent() override { return onEffectsUpdatedEvent_; }
    void ForEachEffect(FunctionRef<void(const Ref<IEffect>&)> visit) const override;
    // An effect that is added twice is listed twice.
    void AddEffect(const Ref<IEffect>& effect, bool dispatch = true) override;
    bool RemoveEffect(const Ref<IEffect>& effect, bool dispatch = true) override;

protected:
    virtual EffectList& List() const = 0;
    // For effects that didn't come through AddEffect.
    void SubscribeToAll();
    void UnsubscribeFromAll();

private:
    void Subscribe(IEffect& effect);
    void Unsubscribe(IEffect& effect);
    void OnEffectEnded(IEffect& effect) { RemoveEffect(&effect); }
    void OnEffectChanged(IEffect&) { onEffectsUpdatedEvent_.Invoke(*this); }

    Event<IReadonlyEffectContainer&> onEffectsUpdatedEvent_;
};

class EffectContainer : public AEffectContainer {
public:
    static void Describe(TypeBuilder<EffectContainer>& type);

    const EffectList& Effects() const { return effects_; }

private:
    EffectList& List() const override { return effects_; }

    mutable EffectList effects_;
};

// Works on somebody else's list, and doesn't keep that holder alive. Without the holder there are no effects.
class EffectContainerProxy : public AEffectContainer {
public:
    explicit EffectContainerProxy(const Ref<IEffectDataContainer>& holder) : holder_(holder) { SubscribeToAll(); }

private:
    EffectList& List() const override { return holder_ ? holder_->EffectsData() : noEffects_; }

    WeakRef<IEffectDataContainer> holder_;
    mutable EffectList noEffects_;
};

// Several containers that are asked as one.
class EffectContainerGroup : public Object, public virtual IEffectContainerGroup {
public:
    Event<IReadonlyEffectContainer&>& OnEffectsUpdatedEvent() override { return onEffectsUpdatedEvent_; }
    void ForEachEffect(FunctionRef<void(const Ref<IEffect>&)> visit) const override;
    void AddEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch = true) override;
    void RemoveEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch = true) override;

    // Tells the effects of that class that react to the trigger, the highest priority first.
    template <class T>
    void ActivateTriggerEffects(const Ref<EffectTriggerDefinition>& trigger, const Any& target = {},
                                std::span<const Any> arguments = {}) const {
        TempPriorityList<Ref<T>> effects;
        for (const Ref<T>& effect : GetFilteredTriggerEffects(trigger, effects))
            effect->OnTriggerActivated(trigger, target, arguments);
    }

private:
    void OnContainerUpdated(IReadonlyEffectContainer&) { onEffectsUpdatedEvent_.Invoke(*this); }

    std::vector<Ref<IReadonlyEffectContainer>> effectContainers_;
    Event<IReadonlyEffectContainer&> onEffectsUpdatedEvent_;
};

namespace TriggerEffectExtensions {

// Tells every effect, so that those that only end on the trigger hear of it too.
void TriggerEffects(const Ref<EffectTriggerDefinition>& trigger, const IReadonlyEffectContainer& group,
                    const Any& target = {}, std::span<const Any> arguments = {});

} // namespace TriggerEffectExtensions
} // namespace Qorv
