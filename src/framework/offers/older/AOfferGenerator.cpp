/*
 * Refreshes a generator's offers when play mode starts, and decides which of two offers suits a
 * needed amount better. Searching a whole list repeats that decision, with the winner so far as
 * the first offer.
 */
#include "framework/offers/older/AOfferGenerator.h"

#include "engine/reflection/Describe.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(ABaseOfferGenerator);
REGISTER_SUBTYPE(AOfferGenerator, ABaseOfferGenerator);

void ABaseOfferGenerator::PlayModeStarted() {
    EnhancedOstrel::PlayModeStarted();
    UpdateOffers();
}

Ref<AOfferDefinition> AOfferGenerator::GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed,
                                                                  const Ref<AOfferDefinition>& first,
                                                                  const Ref<AOfferDefinition>& second) {
    const Ref<ICurrencyAmount> held = RewardToward(needed, first), rival = RewardToward(needed, second);
    // An offer without a reward in the needed currency never wins, so a null first offer is a
    // valid start for a search.
    if (!rival) return held ? first : nullptr;
    if (!held) return second;

    // With 50 needed, 80 beats 40 because it covers the need, and 80 beats 100 because it is
    // smaller; 40 beats 30 because neither covers.
    const bool rivalCovers = rival->CompareTo(needed) >= 0;
    const bool isCloser =
        rivalCovers ? rival->CompareTo(held) < 0 || held->CompareTo(needed) < 0 : rival->CompareTo(held) > 0;
    return isCloser ? second : first;
}

Ref<ICurrencyAmount> AOfferGenerator::RewardToward(const Ref<ICurrencyAmount>& needed,
                                                   const Ref<AOfferDefinition>& offer) {
    Ref<ICurrencyAmount> reward;
    if (needed && offer) offer->TryGetRewardWithDefinition(needed->CurrencyDefinition(), reward);
    return reward;
}

} // namespace Qorv::OlderOffers
