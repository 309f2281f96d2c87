/*
 * Makes closed chests, and opens them when they are claimed. The preset only puts chests into a
 * multi reward; the claimer draws the contents, checks them, grants them silently and leaves a
 * window for later in the caller's context. The claimed flag on each chest keeps it from being
 * opened twice.
 */
#include "game/shop/rewards/ChestReward.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "framework/utils/logging/Debug.h"
#include "game/shop/claiming/ClaimWindowContext.h"

namespace Entities {

REGISTER_TYPE(ChestRewardPreset);
REGISTER_TYPE(ChestRewardInstance);
REGISTER_TYPE(ChestRewardClaimer);

void ChestRewardPreset::Describe(TypeBuilder<ChestRewardPreset>& type) {
    type.Base<ARewardPreset>();
    type.Field("ChestDefinition", &ChestRewardPreset::ChestDefinition_).Saved("Def");
    type.Field("Amount", &ChestRewardPreset::Amount_).Saved("Amt");
}

bool ChestRewardPreset::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) const {
    const auto chests = New<MultiRewardInstance>();
    // Each chest is an object of its own, because each carries its own claimed flag. An amount of
    // 3 gives three chests, and 0 gives an empty multi reward that still counts as a success.
    for (int made = 0; made < Amount_; ++made)
        chests->AddReward(New<ChestRewardInstance>(ChestDefinition_));
    reward = chests;
    return true;
}

void ChestRewardInstance::Describe(TypeBuilder<ChestRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Field("ChestDefinition", &ChestRewardInstance::ChestDefinition_).Saved();
}

bool ChestRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) {
    Ref<ChestRewardInstance> chest;
    // The cast comes first, since it fills the chest that the other two conditions read.
    if (!TryCastToTargetInstance(reward, chest) || chest->IsClaimed() || !chest->ChestDefinition()) return false;

    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // Drawn once and kept. Another call would be a new draw, so the check, the grant and the
    // window must share this one.
    const Ref<IRewardInstance> contents = chest->ChestDefinition()->GenerateReward();
    // Leaving here, before the context or the claimed flag is touched, keeps the chest closed. A
    // later try draws new contents.
    if (!claimer->CanBeFullyClaimed(contents)) {
        Debug::LogError("[ChestClaimer] Unable to claim all rewards");
        return false;
    }
    Ref<ClaimResultContext> innerContext;
    const bool isGranted = claimer->TryClaimSilently(contents, ClaimRule::AllOrNothing, innerContext);

    const auto metaData =
        New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowBoth, chest->ChestDefinition()->VisualPreset());
    context.AddContextPart(
        New<DelayedWindowClaimResultContextPart>(New<ClaimWindowContext>(contents, innerContext, metaData)));
    chest->IsClaimed(true);
    return isGranted;
}

} // namespace Entities
