#pragma once
// What a claim window is opened with, and the part of a claim result that opens one later.

#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

// The reward is granted already. The window plays the claim's visuals when it closes.
class ClaimWindowContext : public Object, public virtual IClaimWindowContext {
public:
    ClaimWindowContext(Ref<IRewardInstance> reward, Ref<ClaimResultContext> claimContext,
                       Ref<OpenWindowClaimMetaData> metaData)
        : Reward(std::move(reward)), ClaimContext(std::move(claimContext)), WindowMetaData(std::move(metaData)) {}

    Ref<IClaimMetaData> MetaData() const override { return WindowMetaData; }

    const Ref<IRewardInstance> Reward;
    const Ref<ClaimResultContext> ClaimContext;
    const Ref<OpenWindowClaimMetaData> WindowMetaData;
};

// Gives a reward that was opened inside another claim, a chest for one, its own window once the outer claim is shown.
class DelayedWindowClaimResultContextPart : public AClaimResultContextPart {
public:
    explicit DelayedWindowClaimResultContextPart(Ref<ClaimWindowContext> context) : context_(std::move(context)) {}

    bool TryMerge(const Ref<AClaimResultContextPart>&) override { return false; }
    void PerformVisualClaim(const Ref<Transform>&) override { OpenWindow(); }
    void PerformVisualClaim(Vector3) override { OpenWindow(); }

private:
    void OpenWindow() const;

    Ref<ClaimWindowContext> context_;
};

struct ClaimResultBundle {
    Ref<ClaimResultContext> ClaimContext;
};

} // namespace Entities
