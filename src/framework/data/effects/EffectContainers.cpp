/*
 * Keeps lists of effects in step with what the effects report. Adding an effect subscribes to its
 * three events, so that its end leads back to RemoveEffect and its change becomes an update of the
 * container. A group listens to its containers in the same way and passes their updates on, so the
 * expiry of one effect reaches the group's listeners too.
 */
#include "framework/data/effects/EffectContainers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EffectContainer);

void AEffectContainer::ForEachEffect(FunctionRef<void(const Ref<IEffect>&)> visit) const {
    for (const Ref<IEffect>& effect : List())
        visit(effect);
}

void AEffectContainer::AddEffect(const Ref<IEffect>& effect, bool dispatch) {
    // The effect must not be null, as it is dereferenced here.
    Subscribe(*effect);
    List().push_back(effect);
    if (dispatch) onEffectsUpdatedEvent_.Invoke(*this);
}

bool AEffectContainer::RemoveEffect(const Ref<IEffect>& effect, bool dispatch) {
    const auto found = std::ranges::find(List(), effect);
    if (!effect || found == List().end()) return false;
    // This comes before the erase, since `effect` may refer to the very entry that is erased.
    Unsubscribe(*effect);
    List().erase(found);
    if (dispatch) onEffectsUpdatedEvent_.Invoke(*this);
    return true;
}

// Subscribe takes a reference, so null entries in a list that was filled from outside have to be
// skipped.
void AEffectContainer::SubscribeToAll() {
    for (const Ref<IEffect>& effect : List())
        if (effect) Subscribe(*effect);
}

void AEffectContainer::UnsubscribeFromAll() {
    for (const Ref<IEffect>& effect : List())
        if (effect) Unsubscribe(*effect);
}

void AEffectContainer::Subscribe(IEffect& effect) {
    effect.OnDisposeEvent().Add(Bind<&AEffectContainer::OnEffectEnded>(this).Weak());
    effect.OnExpiredEvent().Add(Bind<&AEffectContainer::OnEffectEnded>(this).Weak());
    effect.OnEffectChanged().Add(Bind<&AEffectContainer::OnEffectChanged>(this).Weak());
}

void AEffectContainer::Unsubscribe(IEffect& effect) {
    effect.OnDisposeEvent().Remove(Bind<&AEffectContainer::OnEffectEnded>(this));
    effect.OnExpiredEvent().Remove(Bind<&AEffectContainer::OnEffectEnded>(this));
    effect.OnEffectChanged().Remove(Bind<&AEffectContainer::OnEffectChanged>(this));
}

void EffectContainer::Describe(TypeBuilder<EffectContainer>& type) {
    type.Implements<IEffectContainer, IReadonlyEffectContainer>();
    type.Saved("Effects", &EffectContainer::effects_).AlwaysTyped();
    // Loading fills effects_ without AddEffect, so the old effects are let go before it and the
    // new ones subscribed after it. Without the second step a loaded effect could expire and still
    // stay in the list.
    type.BeforeDeserialize<&EffectContainer::UnsubscribeFromAll>();
    type.AfterDeserialize<&EffectContainer::SubscribeToAll>();
}

void EffectContainerGroup::ForEachEffect(FunctionRef<void(const Ref<IEffect>&)> visit) const {
    for (const Ref<IReadonlyEffectContainer>& container : effectContainers_)
        if (container) container->ForEachEffect(visit);
}

void EffectContainerGroup::AddEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch) {
    container->OnEffectsUpdatedEvent().Add(Bind<&EffectContainerGroup::OnContainerUpdated>(this).Weak());
    effectContainers_.push_back(container);
    if (dispatch) onEffectsUpdatedEvent_.Invoke(*this);
}

void EffectContainerGroup::RemoveEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch) {
    // An unknown container changes nothing and raises no event. Of a container that was added
    // twice, the first entry goes.
    const auto found = std::ranges::find(effectContainers_, container);
    if (found == effectContainers_.end()) return;
    if (container) container->OnEffectsUpdatedEvent().Remove(Bind<&EffectContainerGroup::OnContainerUpdated>(this));
    effectContainers_.erase(found);
    if (dispatch) onEffectsUpdatedEvent_.Invoke(*this);
}

void TriggerEffectExtensions::TriggerEffects(const Ref<EffectTriggerDefinition>& trigger,
                                             const IReadonlyEffectContainer& group, const Any& target,
                                             std::span<const Any> arguments) {
    // Collects first and triggers afterwards, because an effect that ends on the trigger is erased
    // from its container's list during the loop. The collected references keep it alive until the
    // loop is done.
    TempPriorityList<Ref<IEffect>> effects;
    for (const Ref<IEffect>& effect : group.GetEffects(effects))
        effect->OnTriggerActivated(trigger, target, arguments);
}

} // namespace Qorv
