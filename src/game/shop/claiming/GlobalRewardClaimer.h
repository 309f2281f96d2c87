#pragma once
// The game's IGlobalRewardClaimer: hands each piece of a reward to the first of its claimers that takes it, and then
// shows the claim as the caller asked. It is also found under its own class, for its signal.

#include "framework/core/services/AService.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Qorv {
class ARewardGenerator;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class GlobalRewardClaimer : public ALoadableServiceManager<IGlobalRewardClaimer>, public virtual IGlobalRewardClaimer {
public:
    static void Describe(TypeBuilder<GlobalRewardClaimer>& type);

    bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) override;

    bool TryClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData,
                  ClaimRule rule = ClaimRule::AllOrNothing) override;
    bool TryClaim(const Ref<IRewardInstance>& reward, const VisualSourcePosition& source,
                  ClaimRule rule = ClaimRule::AllOrNothing);
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimRule rule = ClaimRule::AllOrNothing);
    bool TryClaimWithWindow(const Ref<IRewardInstance>& reward, const Ref<OpenWindowClaimMetaData>& metaData,
                            ClaimRule rule = ClaimRule::AllOrNothing);
    bool TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                          Ref<ClaimResultContext>& context) override;

    void PerformVisualClaim(ClaimResultContext& context, const VisualSourcePosition& source) override;
    void OpenClaimWindow(const Ref<IClaimWindowContext>& context) override;
    void OpenSimpleOverlayClaimWindow(const Ref<IClaimWindowContext>& context);

    // These claim a copy, so that a debugging tool can give the same reward again.
    void DebugClaim(ARewardGenerator& generator, const Ref<IClaimMetaData>& metaData);
    void DebugClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData);

    // After granting and before the visuals, with whether all of the reward was granted.
    Signal<const Ref<IRewardInstance>&, bool, const Ref<ClaimResultContext>&>& RewardClaimedSignal() {
        return rewardClaimed_;
    }
    const Ref<MultiRewardClaimer>& MultiRewardSilentClaimer() const { return multiClaimer_; }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void RegisterService() override;
    void UnregisterService() override;

private:
    void QueueWindow(const Ref<WindowDefinition>& window, const Ref<IClaimWindowContext>& context);

    Ref<WindowDefinition> ClaimWindow_;
    Ref<WindowDefinition> SimpleOverlayClaimWindow_;
    MultiRewardClaimer::Claimers Claimers_ = MultiRewardClaimer::Claimers::Of({});
    Ref<MultiRewardClaimer> multiClaimer_;
    Signal<const Ref<IRewardInstance>&, bool, const Ref<ClaimResultContext>&> rewardClaimed_;
};

} // namespace Entities
