/*
 * Runs the offer service from its load to its end. The load clears the sale triggers, initialises
 * the providers and then the handlers, and connects each handler's signal to the manager's own.
 * What has been initialised is recorded on the way, and OnDestroy works from those records.
 */
#include "framework/offers/manager/OfferManager.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/manager/OffersAnalyticsModule.h"
#include "framework/offers/variants/SaleTriggerDefinition.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

REGISTER_TYPE(OfferManager);

void OfferManager::Describe(TypeBuilder<OfferManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Requires<OffersAnalyticsModule>();
    type.Field("OfferHandlers", &OfferManager::OfferHandlers_).Was("PurchaseHandlers").Was("PurchaseControllers");
}

void OfferManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    dependencies.Add<IPurchasingManager, ITimerManager>();
    // The handlers are initialised inside this manager's load, so whatever they need has to be
    // ready before it starts. The list may hold nulls.
    for (const Ref<AOfferHandler<>>& handler : OfferHandlers_)
        if (handler) handler->PopulateDependencies(dependencies);
}

Task<> OfferManager::LoadRoutine(Action<float>) {
    // Comes first, so that a trigger switched on while the providers or handlers start isn't wiped
    // again.
    ClearSaleTriggers();
    InitializeProviders();
    InitializeHandlers();
    co_return;
}

// Triggers outlive a reboot, and the owners that have switched them on may not.
void OfferManager::ClearSaleTriggers() {
    const auto triggers = SaleTriggerDefinitionsTranslator::Instance();
    if (!triggers) return;
    for (const Ref<SaleTriggerDefinition>& trigger : triggers->Definitions())
        if (trigger) trigger->Clear();
}

void OfferManager::InitializeProviders() {
    for (const OfferProviderRef& provider : GetDefinitionProviders()) {
        provider->Initialize(this);
        initializedProviders_.push_back(provider);
    }
}

void OfferManager::InitializeHandlers() {
    for (const Ref<AOfferHandler<>>& handler : OfferHandlers_) {
        if (!handler) continue;
        handler->Initialize();
        // Connected after Initialize, so a purchase announced during it would not be passed on.
        handler->OfferPurchased().AddListener(Bind<&OfferManager::OnOfferPurchased>(this));
        initializedHandlers_.push_back(handler);
    }
}

void OfferManager::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
    offerPurchased_.Dispatch(offer, context);
}

void OfferManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<AOfferHandler<>>& handler : initializedHandlers_) {
        if (!handler) continue;
        // A handler that finishes a purchase as it is disabled must not reach a manager that is half gone.
        handler->OfferPurchased().RemoveListener(Bind<&OfferManager::OnOfferPurchased>(this));
        handler->Disable();
    }
    // Providers go last, so they are still enabled while the handlers are being disabled.
    for (const OfferProviderRef& provider : initializedProviders_)
        if (provider) provider->Disable();
}

} // namespace Qorv
