#pragma once
// What the claim window makes of a reward before it shows it. The reward itself is never changed.

#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {
class IPassiveCardItemInstance;
}

namespace Entities {
class OpenWindowClaimMetaData;
}

namespace Entities::ShownRewards {

// The visible leaves, with each currency and each stack of items once. They are not marked as claimed, so no display
// ticks them off.
RewardList ListOf(const Ref<IRewardInstance>& reward, const OpenWindowClaimMetaData& metaData);
// None for any other reward.
Ref<IPassiveCardItemInstance> PassiveCardIn(const Ref<IRewardInstance>& reward);
// For a passive card the player's own, at its level. Anything else, and a card that isn't owned, stays as it is.
Ref<IRewardInstance> AsOwned(const Ref<IRewardInstance>& reward);
// The game's first passive card at level 5, or an empty reward if it has none.
Ref<IRewardInstance> SampleCard();

} // namespace Entities::ShownRewards
