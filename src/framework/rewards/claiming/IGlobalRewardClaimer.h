#pragma once
// The one service through which features give the player a reward:
//
//   AGame::Service<IGlobalRewardClaimer>()->TryClaim(reward, New<FlyInClaimMetaData>(buttonTransform));
//
// The reward is granted inside the call. The metadata only chooses how that is shown.

#include "framework/core/services/IService.h"
#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/claiming/VisualSourcePosition.h"

namespace Qorv {

class IClaimMetaData {
public:
    virtual ~IClaimMetaData() = default;
    virtual const Action<>& CallbackOnClaimWindowOpened() const = 0;
};

class IClaimWindowContext {
public:
    virtual ~IClaimWindowContext() = default;
    virtual Ref<IClaimMetaData> MetaData() const = 0;
};

class IGlobalRewardClaimer : public virtual IService {
public:
    virtual bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) = 0;
    // True if all of it was granted. Without metadata the visuals start at the centre of the screen.
    virtual bool TryClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData,
                          ClaimRule rule = ClaimRule::AllOrNothing) = 0;
    // The shown balances stay behind until the caller plays the context, which is none if the rule refused the claim.
    virtual bool TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                                  Ref<ClaimResultContext>& context) = 0;
    virtual void PerformVisualClaim(ClaimResultContext& context, const VisualSourcePosition& source) = 0;
    // Behind whatever the global sequencer is showing.
    virtual void OpenClaimWindow(const Ref<IClaimWindowContext>& context) = 0;
};

} // namespace Qorv
