#pragma once
// Trees of rewards as short texts, so that a test shows at a glance what goes in and what comes out:
//
//   5c 2g    coins, gems          [5c item]    a multi reward          -       an empty reward
//   item     what nobody grants   (5c)         a holder                5c*     claimed

#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

Ref<IRewardInstance> ParseReward(std::string_view text);
// "none" for none.
std::string PrintReward(const Ref<IRewardInstance>& reward);
std::string PrintRewards(const RewardList& rewards);

} // namespace Qorv
