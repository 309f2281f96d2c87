#pragma once
// Keeps the current modifiers of every registered provider applied to every registered receiver. The ModifierManager
// does this for the whole game; a ModifierResolver does it for one feature, to work out what an item would give.
// Receivers aren't kept alive, so the owner of a resolver may be one.

#include "framework/modifiers/ModifierExtensions.h"

namespace Qorv {

class IModifierResolver {
public:
    virtual ~IModifierResolver() = default;

    // Adding one twice is adding it once.
    virtual void AddReceiver(const Ref<IModifierReceiver>& receiver) = 0;
    virtual void RemoveReceiver(const Ref<IModifierReceiver>& receiver) = 0;
    virtual void ClearReceivers() = 0;
    virtual void AddProvider(const Ref<IModifierProvider>& provider) = 0;
    virtual void RemoveProvider(const Ref<IModifierProvider>& provider) = 0;
    virtual void ClearProviders() = 0;
};

class AModifierResolver : public virtual IModifierResolver {
public:
    void AddReceiver(const Ref<IModifierReceiver>& receiver) override;
    void RemoveReceiver(const Ref<IModifierReceiver>& receiver) override;
    void ClearReceivers() override;
    void AddProvider(const Ref<IModifierProvider>& provider) override;
    void RemoveProvider(const Ref<IModifierProvider>& provider) override;
    void ClearProviders() override;

    // For a provider that was never added, but whose modifiers came through one that was: a card of a module.
    void WithdrawModifiersOf(const Ref<IModifierProvider>& provider);
    // Asks the providers again, for receivers that come or go later. It doesn't touch the present ones.
    void RefreshCurrentModifiers();
    Signal<>& ModifiersUpdated() { return modifiersUpdated_; }

protected:
    virtual void OnProviderAdded(IModifierProvider& provider) { RefreshCurrentModifiers(); }
    void AppendModifiersOf(IModifierProvider& provider);
    void ClearProvidersInternal();

private:
    void OnProviderUpdated(IModifierProvider& provider);
    void StopListeningTo(const Ref<IModifierProvider>& provider);
    // A copy, since listeners of the variables may add and remove receivers.
    ModifierExtensions::Receivers LiveReceivers();

    ModifierExtensions::Providers providers_;
    std::vector<WeakRef<IModifierReceiver>> receivers_;
    ModifierList currentModifiers_;
    Signal<> modifiersUpdated_;
};

class ModifierResolver : public Object, public AModifierResolver {
public:
    // Withdraws all providers and receivers.
    void Dispose();

private:
    void OnProviderAdded(IModifierProvider& provider) override { AppendModifiersOf(provider); }
};

} // namespace Qorv
