/*
 * Makes an offer's reward and grants it, for the purchase handlers and for store deliveries alike.
 * Both go through Grant, which checks, doubles and pays in that order and returns a result that
 * the caller logs in its own words. CanGrant makes the same check beforehand, so that a price
 * which can't be given back isn't taken in vain.
 */
#include "game/shop/offers/handlers/OfferUtility.h"

#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"
#include "game/shop/offers/manager/LocalOfferManager.h"

namespace Entities::OfferUtility {
namespace {

bool IsDoubled(const IOffer& offer) {
    if (!offer.DynamicData().DoubleFirstPurchase) return false;
    // Ever ignores resets, so an offer that is reset for another round isn't doubled again.
    // Without a manager nothing is doubled, as the history is unknown.
    const auto offers = LocalOfferManager::Find();
    return offers && !offers->IsOfferPurchased(offer.OfferID(), Purchased::Ever);
}

bool TryClaimRewardInternal(const IOffer& offer, const Ref<IRewardInstance>& reward) {
    switch (Grant(offer, reward)) {
    case GrantResult::Granted: return true;
    case GrantResult::NoClaimer: Debug::LogError("[OfferController] GlobalRewardClaimer is null"); break;
    case GrantResult::NotFullyClaimable: Debug::LogError("[OfferController] Unable to claim all rewards"); break;
    case GrantResult::Refused:
        Debug::LogErrorFormat("[OfferController] Unable to Apply reward for '{0}'", offer.OfferID());
    }
    return false;
}

} // namespace

Ref<IRewardInstance> RewardOf(IOffer& offer) {
    // Only a definition can lack a generator and so have an empty reward. Null is kept for a
    // reward that should exist but couldn't be made.
    const auto* definition = dynamic_cast<const IOfferDefinition*>(&offer);
    if (definition && !definition->RewardGenerator()) return New<EmptyRewardInstance>();
    Ref<IRewardInstance> reward;
    return offer.TryGenerateReward(Simplify::Yes, nullptr, reward) ? reward : nullptr;
}

bool CanGrant(const Ref<IBaseOffer>& offer) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    const auto gameOffer = offer.As<IOffer>();
    return claimer && gameOffer && claimer->CanBeFullyClaimed(RewardOf(*gameOffer));
}

bool TryClaimReward(IOffer& offer, const Ref<PurchaseContext>& context, const PurchaseCallback& onClaimed) {
    const Ref<IRewardInstance> reward = RewardOf(offer);
    // The context gets the reward before the claim, so it holds the reward even when the claim
    // fails.
    context->RewardInstance(reward);
    const bool isClaimed = TryClaimRewardInternal(offer, reward);
    if (onClaimed) onClaimed(isClaimed ? context : nullptr);
    return isClaimed;
}

// The doubling looks at the recorded purchases, so a purchase must be recorded only after this
// call. Recorded earlier, a first purchase of 100 coins would give 100 and not 200.
GrantResult Grant(const IOffer& offer, const Ref<IRewardInstance>& reward) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer) return GrantResult::NoClaimer;
    if (!claimer->CanBeFullyClaimed(reward)) return GrantResult::NotFullyClaimable;
    // An instance keeps its reward, which would double again with each attempt if this came before the checks.
    if (IsDoubled(offer)) CurrencyRewardsExtensionMethods::MultiplyCurrencies(reward, 2);
    return TryPay(reward, offer.ClaimMetaData()) ? GrantResult::Granted : GrantResult::Refused;
}

Ref<ICurrencyAmount> FirstCurrencyTotal(const Ref<IRewardInstance>& reward) {
    if (!reward) return nullptr;
    // The summing works on a copy and marks nothing as claimed. For 5 coins, 3 gems and 7 coins,
    // the first total is 12 coins.
    const CurrencyRewardList totals = CurrencyRewardsExtensionMethods::ExtractAndSumUpCurrencyInstances(
        reward->GetCopy(CopyDepth::Shallow), MarkAsClaimed::No);
    return totals.empty() ? nullptr : totals.front()->CurrencyAmount();
}

OrderedMap<std::string, std::string> ToStringDictionary(const LocalizationParamPresets& presets) {
    OrderedMap<std::string, std::string> values;
    for (const LocalizationParamPreset& preset : presets)
        if (!values.try_emplace(preset.Key(), preset.Value()).second)
            throw ArgumentException(Format("An offer has two values for the parameter '{0}'.", preset.Key()));
    return values;
}

} // namespace Entities::OfferUtility
