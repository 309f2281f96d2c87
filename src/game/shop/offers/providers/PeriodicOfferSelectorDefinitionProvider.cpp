/*
 * Runs a ladder of offers with purchases counted per period, and keeps a dot in step with the
 * current rung. Initialize subscribes to the requirement, the ladder's own changes, the balances
 * and the purchases. They all lead to UpdateNotification, which works the dot out afresh instead
 * of tracking what changed. The counts lie in LocalOfferManager, which is held weakly and reads as
 * zero purchases when it is gone.
 */
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/model/OfferDefinition.h"

namespace Entities {

REGISTER_TYPE_AS("PeriodicOfferSelectorDefinitionProvider", PeriodicOfferSelectorDefinitionProvider);

void PeriodicOfferSelectorDefinitionProvider::Describe(TypeBuilder<Self>& type) {
    type.Base<Ladder>();
    type.Field("VisualBundle", &Self::VisualBundle_);
    type.Field("ClaimMetaData", &Self::ClaimMetaData_).Saved("ClaimMeta");
    type.Field("NotificationHolder", &Self::NotificationHolder_);
    type.Field("NotificationRequirement", &Self::NotificationRequirement_);
    type.Field("NotifyWhenPricingType", &Self::NotifyWhenPricingType_).Saved("NotifyFilter").Replace();
}

void PeriodicOfferSelectorDefinitionProvider::Initialize(const Ref<OfferManager>& manager) {
    // Set before the base class starts, because CurrentPurchaseCount reads it and would answer 0
    // without it.
    localManager_ = manager.As<LocalOfferManager>();
    Ladder::Initialize(manager);
    // The rest serves the dot and needs the game's services.
    if (!AGame::HasInstance()) return;

    Watch(NotificationRequirement_, Bind<&Self::UpdateNotification>(this));
    // The subscriptions report later changes; the state at the start has to be set here.
    UpdateNotification();
    OnStateChangedSignal().AddListener(Bind<&Self::UpdateNotification>(this));
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&Self::WatchBalances>(this));
    if (manager) manager->OfferPurchased().AddListener(Bind<&Self::OnAnyPurchase>(this));
}

void PeriodicOfferSelectorDefinitionProvider::Disable() {
    Ladder::Disable();
    Unwatch(NotificationRequirement_, Bind<&Self::UpdateNotification>(this));
    OnStateChangedSignal().RemoveListener(Bind<&Self::UpdateNotification>(this));
    // Cancelled before the listener is removed, so that a currency service that comes later can't
    // subscribe a disabled ladder.
    AGame::CancelOnServiceWeak<ICurrencyManager>(Bind<&Self::WatchBalances>(this));
    if (const auto currencies = AGame::Service<ICurrencyManager>())
        currencies->SignalOnCurrencyChange().RemoveListener(Bind<&Self::OnVirtualCurrencyChange>(this));
    if (const auto manager = localManager_.Lock())
        manager->OfferPurchased().RemoveListener(Bind<&Self::OnAnyPurchase>(this));
}

Ref<IOfferDefinition> PeriodicOfferSelectorDefinitionProvider::GetOfferTemplate() {
    return CreateTemplate(Bind<&Self::IsAvailable>(this));
}

Ref<IOfferDefinition> PeriodicOfferSelectorDefinitionProvider::GetUnavailableOfferTemplate() {
    // Looks the same as the other template, but its answer is fixed, whatever the ladder's own
    // availability.
    return CreateTemplate([] { return false; });
}

Ref<IOfferDefinition>
PeriodicOfferSelectorDefinitionProvider::CreateTemplate(const OfferAvailability& availability) const {
    // Price and reward belong to the rungs, so the template has neither. It carries the ladder's
    // expiration timer, which lets a used-up ladder still count down to its next period.
    return New<OfferDefinition>(OfferID(), /*pricingData=*/nullptr, /*generator=*/nullptr, ClaimMetaData_,
                                VisualBundle_, OfferDynamicData{.DurationTimerID = ExpirationTimerID()}, availability);
}

int PeriodicOfferSelectorDefinitionProvider::CurrentPurchaseCount() const {
    const auto manager = localManager_.Lock();
    return manager ? manager->GetCurrentPeriodicOfferPurchaseCount(OfferID()) : 0;
}

void PeriodicOfferSelectorDefinitionProvider::CurrentPurchaseCount(int count) {
    const auto manager = localManager_.Lock();
    // The new count is dropped with an error, and no change is signalled.
    if (!manager) return Debug::LogError("Cannot change periodic offer purchase count");
    manager->SetCurrentPeriodicOfferPurchaseCount(OfferID(), count);
    // Comes after the count is stored, since UpdateNotification and other listeners read it again.
    OnStateChangedSignal().Dispatch();
}

int PeriodicOfferSelectorDefinitionProvider::GetVariantPurchaseCount(const std::string& variantID) const {
    // In the ladder "daily", "free" is looked up as "daily_free". A full offer ID passed in here
    // would get the prefix twice.
    return Ladder::GetVariantPurchaseCount(OfferID() + "_" + variantID);
}

int PeriodicOfferSelectorDefinitionProvider::UsageCountLimitForCurrentVariant() const {
    Ref<IPeriodicOfferVariant> variant;
    return TryGetCurrentVariant(variant) ? variant->UsageCountLimit() : 0;
}

int PeriodicOfferSelectorDefinitionProvider::RemainingUsagesForCurrentVariant() const {
    Ref<IPeriodicOfferVariant> variant;
    if (!TryGetCurrentVariant(variant)) return 0;
    // The variant itself works out what is left. A plain rung with a limit of 2 and one purchase
    // has 1, while a rung for keys goes by the balance. The short variant ID is right here, as the
    // method called adds the prefix.
    return variant->GetRemainingUsagesCount(GetVariantPurchaseCount(variant->VariantID()));
}

void PeriodicOfferSelectorDefinitionProvider::WatchBalances(const Ref<ICurrencyManager>& currencies) {
    currencies->SignalOnCurrencyChange().AddListener(Bind<&Self::OnVirtualCurrencyChange>(this));
    // Until now IsPurchasable took any price as affordable, so the dot may have been lit too
    // early.
    UpdateNotification();
}

void PeriodicOfferSelectorDefinitionProvider::UpdateNotification() {
    // The current offer is dereferenced unchecked, so the ladder must have one even when its rungs
    // are used up. The templates serve for that.
    if (NotificationHolder_) NotificationHolder_->OwnNotificationEnabled(DeservesNotification(*GetCurrentOffer()));
}

bool PeriodicOfferSelectorDefinitionProvider::DeservesNotification(const IOffer& offer) const {
    // All three must hold. An empty filter keeps the dot off for good, while a requirement that
    // isn't set doesn't hold it back.
    return std::ranges::count(NotifyWhenPricingType_, offer.PricingType()) > 0 && IsPurchasable(offer) &&
           ConditionExtensions::TryEvaluate(NotificationRequirement_);
}

bool PeriodicOfferSelectorDefinitionProvider::IsPurchasable(const IOffer& offer) {
    const auto currencies = AGame::Service<ICurrencyManager>();
    // Only virtual currency is compared with a balance. At a price of 5, a balance of 4 is too
    // little and 5 is enough. Other kinds of price, or a missing currency service, leave the
    // decision to IsAvailable.
    const bool isTooDear = offer.PricingType() == PricingType::VirtualCurrency && currencies &&
                           !currencies->HasEnoughCurrency(offer.Price());
    return !isTooDear && offer.IsAvailable();
}

} // namespace Entities
