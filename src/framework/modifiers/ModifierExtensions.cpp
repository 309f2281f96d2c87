/*
 * Runs every pairing of receivers with modifiers or providers. Applying and removing modifiers
 * leaves it to each modifier to decide whether the receiver suits it, while removal by provider
 * goes straight to the variables.
 */
#include "framework/modifiers/ModifierExtensions.h"

#include "framework/modifiers/AModifiableVariable.h"

namespace Qorv::ModifierExtensions {

void ApplyModifiers(const Receivers& receivers, const ModifierList& modifiers) {
    for (const Ref<IModifierReceiver>& receiver : receivers)
        for (const Ref<IModifier<>>& modifier : modifiers)
            if (receiver && modifier) modifier->TryApplyTo(*receiver);
}

void RemoveModifiers(const Receivers& receivers, const ModifierList& modifiers) {
    for (const Ref<IModifierReceiver>& receiver : receivers)
        for (const Ref<IModifier<>>& modifier : modifiers)
            if (receiver && modifier) modifier->TryRemoveFrom(*receiver);
}

void RemoveModifiersWithProvider(const Receivers& receivers, const Providers& providers) {
    for (const Ref<IModifierProvider>& provider : providers) {
        for (const Ref<IModifierReceiver>& receiver : receivers) {
            if (!receiver) continue;
            // No constraint is asked here, so records are found even if the receiver no longer
            // passes the constraint under which they were applied.
            for (const Ref<AModifiableVariable<>>& variable : receiver->GetAllModifiableVariables())
                if (variable) variable->RemoveModifiersFrom(provider);
        }
    }
}

} // namespace Qorv::ModifierExtensions
