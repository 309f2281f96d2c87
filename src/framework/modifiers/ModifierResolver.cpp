/*
 * Keeps the stats of registered receivers in step with the modifiers of registered providers.
 * Adding either side applies modifiers, removing either side withdraws them, and a provider's
 * update signal swaps its old records for new ones. Receivers are held weakly and dropped once
 * they are gone. currentModifiers_ is the combined list that a newly added receiver gets, and
 * RefreshCurrentModifiers rebuilds it from the providers.
 */
#include "framework/modifiers/ModifierResolver.h"

namespace Qorv {

using namespace ModifierExtensions;

void AModifierResolver::AddReceiver(const Ref<IModifierReceiver>& receiver) {
    if (!receiver || std::ranges::count(receivers_, WeakRef(receiver)) > 0) return;
    // Works on a copy of the list, so the loop stays valid even if applying a modifier leads to a
    // refresh of currentModifiers_.
    ApplyModifiers({receiver}, ModifierList(currentModifiers_));
    receivers_.push_back(receiver);
}

void AModifierResolver::RemoveReceiver(const Ref<IModifierReceiver>& receiver) {
    if (std::ranges::count(receivers_, WeakRef(receiver)) == 0) return;
    RemoveModifiers({receiver}, ModifierList(currentModifiers_));
    std::erase(receivers_, WeakRef(receiver));
}

void AModifierResolver::ClearReceivers() {
    RemoveModifiers(LiveReceivers(), ModifierList(currentModifiers_));
    receivers_.clear();
}

void AModifierResolver::AddProvider(const Ref<IModifierProvider>& provider) {
    if (!provider || std::ranges::count(providers_, provider) > 0) return;
    providers_.push_back(provider);
    provider->ModifiersUpdatedSignal().AddListener(Bind<&AModifierResolver::OnProviderUpdated>(this).Weak());
    ApplyModifiers(LiveReceivers(), provider->GetCurrentModifiers());
    OnProviderAdded(*provider);
}

void AModifierResolver::RemoveProvider(const Ref<IModifierProvider>& provider) {
    if (std::erase(providers_, provider) == 0) return;
    // Comes before the withdrawal, so that an update from the provider can no longer put its
    // modifiers back.
    StopListeningTo(provider);
    WithdrawModifiersOf(provider);
}

void AModifierResolver::ClearProviders() {
    ClearProvidersInternal();
    RefreshCurrentModifiers();
}

void AModifierResolver::WithdrawModifiersOf(const Ref<IModifierProvider>& provider) {
    // Goes by provider and not by the modifiers' IDs, so records are found even if the provider no
    // longer lists the modifiers that made them.
    RemoveModifiersWithProvider(LiveReceivers(), {provider});
    RefreshCurrentModifiers();
}

void AModifierResolver::RefreshCurrentModifiers() {
    currentModifiers_.clear();
    for (const Ref<IModifierProvider>& provider : Providers(providers_))
        if (provider) AppendModifiersOf(*provider);
    // Sent last, so that listeners find the complete new list.
    modifiersUpdated_.Dispatch();
}

void AModifierResolver::AppendModifiersOf(IModifierProvider& provider) {
    const ModifierList modifiers = provider.GetCurrentModifiers();
    currentModifiers_.insert(currentModifiers_.end(), modifiers.begin(), modifiers.end());
}

void AModifierResolver::ClearProvidersInternal() {
    // Empties the member before anything is withdrawn, so code called along the way already finds
    // no providers. The local list still names those whose records must go.
    const Providers providers = std::exchange(providers_, {});
    for (const Ref<IModifierProvider>& provider : providers)
        StopListeningTo(provider);
    RemoveModifiersWithProvider(LiveReceivers(), providers);
}

void AModifierResolver::OnProviderUpdated(IModifierProvider& provider) {
    // The old records have to go first: the provider may have dropped some modifiers, and applying
    // the new ones would not remove those.
    RemoveModifiersWithProvider(LiveReceivers(), {&provider});
    ApplyModifiers(LiveReceivers(), provider.GetCurrentModifiers());
    RefreshCurrentModifiers();
}

void AModifierResolver::StopListeningTo(const Ref<IModifierProvider>& provider) {
    if (provider) provider->ModifiersUpdatedSignal().RemoveListener(Bind<&AModifierResolver::OnProviderUpdated>(this));
}

Receivers AModifierResolver::LiveReceivers() {
    // Clears out receivers that no longer exist, so that locking the rest yields no null entries.
    std::erase_if(receivers_, [](const WeakRef<IModifierReceiver>& receiver) { return !receiver; });
    Receivers receivers;
    for (const WeakRef<IModifierReceiver>& receiver : receivers_)
        receivers.push_back(receiver.Lock());
    return receivers;
}

void ModifierResolver::Dispose() {
    // The internal version neither rebuilds the list nor sends the update signal, unlike
    // ClearProviders. The receivers are still registered at this point, which the removal of the
    // providers' records needs.
    ClearProvidersInternal();
    ClearReceivers();
}

} // namespace Qorv
