/*
 * Turns the price of the campaign's next evolution into a currency reward at the moment of
 * generation, so one preset gives different amounts as the campaign moves on. The simplify flag
 * and the generator context play no part.
 */
#include "game/shop/offers/rewards/TimelinePriceMultipliedRewardPreset.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_TYPE_AS("RewPres_TmlnPriceMult", TimelinePriceMultipliedRewardPreset);

void TimelinePriceMultipliedRewardPreset::Describe(TypeBuilder<TimelinePriceMultipliedRewardPreset>& type) {
    type.Base<AModifiedRewardPreset>();
    type.Field("Currency", &TimelinePriceMultipliedRewardPreset::Currency_).Saved("Crc");
    type.Field("Multiplier", &TimelinePriceMultipliedRewardPreset::Multiplier_).Saved("Mlt");
}

// The result is cleared first, so after a false the caller holds null and not an older reward. It
// fails without a currency, a progress service or an evolution price. Fractions are dropped: a
// multiplier of 0.5 on a price of 8001, at a cost multiplier of 1, gives 4000.
bool TimelinePriceMultipliedRewardPreset::TryGenerateReward(Simplify, const GeneratorContext&,
                                                            Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    const auto progress = AGame::Service<ProgressManager>();
    if (!Currency_ || !progress) return false;
    const GameplayPreset& campaign = *progress->CampaignGameplayPreset();
    int price = 0;
    if (!campaign.TryGetEvolutionPriceForReward(price)) return false;

    // In doubles, 8000 × 1.03f would fall just short of 8240 and be rounded down.
    const float amount = Multiplier_ * static_cast<float>(price) * campaign.CoinTimelineCostMultiplier();
    reward = New<CurrencyIntRewardInstance>(Currency_, Numbers::FloorToInt(amount));
    return true;
}

} // namespace Entities
