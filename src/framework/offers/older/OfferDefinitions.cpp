/*
 * Turns offer definitions into offer instances and searches their rewards for a currency. The
 * reward interface and the offer interface share one path: CreateReward and TryCreateReward
 * forward to their offer counterparts, which create the inner reward and pass it to InstanceWith.
 * That method is virtual, so an offer with a price gets an instance with a price without repeating
 * the creation logic. The concrete definitions own the reward definition, and the base class
 * reaches it through the virtual getter.
 */
#include "framework/offers/older/OfferDefinitions.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"
#include "framework/rewards/definitions/RewardDefinitionUtils.h"

namespace Qorv::OlderOffers {
namespace {

// Returns the first match in order, or null. The depth of 1 covers the reward itself and its
// direct entries; an amount in a list within a list is not found.
template <class TDefinition>
Ref<TDefinition> FindCurrencyReward(const Ref<IRewardDefinition>& reward, const CurrencyRef& currency) {
    for (const Ref<TDefinition>& entry : RewardUtils::RewardDefinitionType<TDefinition>(reward, /*maxDepth=*/1))
        if (entry->CurrencyDefinition() == currency) return entry;
    return nullptr;
}

} // namespace

REGISTER_TYPE(AOfferDefinition);
REGISTER_TYPE(IAPOfferDefinition);
REGISTER_TYPE(AVirtualCurrencyOfferDefinition);
REGISTER_TYPE(VirtualCurrencyOfferDefinition);

void AOfferDefinition::Describe(TypeBuilder<AOfferDefinition>& type) {
    type.Implements<IOfferDefinition, IRewardDefinition>();
    type.Field("OfferID", &AOfferDefinition::OfferID_).Saved("ID");
    type.AfterDeserialize<&AOfferDefinition::RequireID>();
}

// Only a missing ID is refused. An ID that is present but empty passes, which is why the field is
// optional and not a plain string.
void AOfferDefinition::RequireID() {
    if (!OfferID_) throw JsonException("An offer needs an \"ID\".");
}

Ref<IRewardInstance> AOfferDefinition::CreateReward(ChanceCheck check) {
    return CreateOfferInstance(check);
}

// The local is needed because the two reference types differ. The out parameter is overwritten on
// failure too, and is then null.
bool AOfferDefinition::TryCreateReward(Ref<IRewardInstance>& reward) {
    Ref<OfferInstance> instance;
    const bool isCreated = TryCreateOfferInstance(instance);
    reward = instance;
    return isCreated;
}

// Without a reward definition this still gives an instance, one that holds no reward.
// TryCreateOfferInstance gives null in that case.
Ref<OfferInstance> AOfferDefinition::CreateOfferInstance(ChanceCheck check) {
    return InstanceWith(RewardDefinition() ? RewardDefinition()->CreateReward(check) : nullptr);
}

bool AOfferDefinition::TryCreateOfferInstance(Ref<OfferInstance>& instance) {
    Ref<IRewardInstance> reward;
    instance = RewardDefinition() && RewardDefinition()->TryCreateReward(reward) ? InstanceWith(reward) : nullptr;
    return bool(instance);
}

Ref<OfferInstance> AOfferDefinition::InstanceWith(Ref<IRewardInstance> reward) const {
    return New<OfferInstance>(OfferID(), std::move(reward));
}

bool AOfferDefinition::TryGetRewardWithDefinition(const CurrencyRef& currency, Ref<ICurrencyAmount>& amount) const {
    const auto entry = FindCurrencyReward<ACurrencyRewardDefinition>(RewardDefinition(), currency);
    amount = entry ? entry->CompareCurrencyAmount() : nullptr;
    return bool(amount);
}

template <class T>
bool AOfferDefinition::TryGetRewardWithDefinition(const CurrencyRef& currency, Ref<CurrencyAmount<T>>& amount) const {
    const auto entry = FindCurrencyReward<CurrencyRewardDefinition<T>>(RewardDefinition(), currency);
    amount = entry ? entry->CurrencyAmount() : nullptr;
    return bool(amount);
}

// The template's body is in this source file, so other files can link only against the number
// types instantiated here.
template bool AOfferDefinition::TryGetRewardWithDefinition(const CurrencyRef&, Ref<CurrencyAmount<int>>&) const;
template bool AOfferDefinition::TryGetRewardWithDefinition(const CurrencyRef&, Ref<CurrencyAmount<double>>&) const;

void IAPOfferDefinition::Describe(TypeBuilder<IAPOfferDefinition>& type) {
    type.Base<AOfferDefinition>();
    type.Field("RewardDefinition", &IAPOfferDefinition::RewardDefinition_).Saved("RewDef");
}

void AVirtualCurrencyOfferDefinition::Describe(TypeBuilder<AVirtualCurrencyOfferDefinition>& type) {
    type.Base<AOfferDefinition>();
    type.Implements<IVirtualCurrencyOfferDefinition>();
}

void VirtualCurrencyOfferDefinition::Describe(TypeBuilder<VirtualCurrencyOfferDefinition>& type) {
    type.Base<AVirtualCurrencyOfferDefinition>();
    type.Field("Price", &VirtualCurrencyOfferDefinition::Price).Saved();
    type.Field("RewardDefinition", &VirtualCurrencyOfferDefinition::RewardDefinition_).Saved("RewDef");
}

// The empty amount is stored, so later calls return the same object.
Ref<ICurrencyAmount> VirtualCurrencyOfferDefinition::GetPrice() {
    if (!Price) Price = New<CurrencyAmount<int>>();
    return Price;
}

// Passes the Price field as it is, possibly null; the instance has its own fallback in GetPrice.
Ref<OfferInstance> VirtualCurrencyOfferDefinition::InstanceWith(Ref<IRewardInstance> reward) const {
    return New<VirtualCurrencyOfferInstance>(OfferID(), Price, std::move(reward));
}

} // namespace Qorv::OlderOffers
