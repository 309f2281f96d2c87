/*
 * Turns the entries of an offer wall's report into reward objects. TryGetReward looks up the
 * manager service and hands TryCollectRewards a maker that translates one update at a time.
 * TryCollectRewards takes the maker as a parameter, so a caller can value updates in another way
 * and keep the same joining.
 */
#include "framework/ads/offerwall/OfferWallCurrencyExtensions.h"

#include "framework/core/game/AGame.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/model/RewardUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OfferWallCurrencyExtensions {

bool TryGetCurrencyRewardInstance(const OfferWallCurrencyUpdate& update, const IOfferWallManager& manager,
                                  Ref<IRewardInstance>& reward) {
    reward = nullptr;
    const CurrencyRef currency = manager.TranslateId(update.CurrencyID);
    if (!currency) {
        Debug::LogError("[OfferWallCurrencyExtensions].ToReward - IOfferWallManager was unable to translate '" +
                        update.CurrencyID + "' to CurrencyDefinition");
        return false;
    }
    reward = CurrencyRewardsExtensionMethods::CreateCurrencyRewardInstance(currency, update.Change);
    return true;
}

bool TryGetReward(const OfferWallCurrencyUpdates& updates, Ref<IRewardInstance>& reward) {
    reward = nullptr;
    const auto manager = AGame::Service<IOfferWallManager>();
    if (!manager) {
        Debug::LogError("[OfferWallCurrencyExtensions].ToReward - IOfferWallManager service not found");
        return false;
    }
    // The maker drops the bool result: a failed translation leaves part null, and
    // TryCollectRewards counts that as missing.
    const auto rewardOf = [&](const OfferWallCurrencyUpdate& update) {
        Ref<IRewardInstance> part;
        TryGetCurrencyRewardInstance(update, *manager, part);
        return part;
    };
    return TryCollectRewards(updates, rewardOf, reward);
}

// A false result can still come with a reward. Of three updates with one null part, two are joined
// and 2 == 3 gives false. An empty report gives true and a null reward, so callers must check
// both.
bool TryCollectRewards(const OfferWallCurrencyUpdates& updates,
                       const std::function<Ref<IRewardInstance>(const OfferWallCurrencyUpdate&)>& rewardOf,
                       Ref<IRewardInstance>& reward) {
    RewardList parts;
    for (const OfferWallCurrencyUpdate& update : updates)
        if (const auto part = rewardOf(update)) parts.push_back(part);

    // Counted before the move below empties parts.
    const bool areAllNew = parts.size() == updates.size();
    reward = parts.empty() ? nullptr : RewardUtils::SingleOrMulti(std::move(parts));
    return areAllNew;
}

} // namespace Qorv::OfferWallCurrencyExtensions
