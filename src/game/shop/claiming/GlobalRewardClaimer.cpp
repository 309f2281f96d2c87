/*
 * Grants rewards at once and shows them afterwards. The claiming calls all end in
 * TryClaimSilently, which lets the multi claimer grant, collects what there is to show in a
 * ClaimResultContext and dispatches the signal. The context then either plays its visuals directly
 * or travels with a window that is queued on the global sequencer. LoadRoutine has to run before
 * the first claim, because it creates the multi claimer.
 */
#include "game/shop/claiming/GlobalRewardClaimer.h"

#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowDefinition.h"
#include "game/common/windows/WindowSequenceAction.h"
#include "game/shop/claiming/ClaimWindowContext.h"

namespace Entities {

REGISTER_TYPE(GlobalRewardClaimer);

void GlobalRewardClaimer::Describe(TypeBuilder<GlobalRewardClaimer>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IGlobalRewardClaimer>();
    // Neither window is marked as required, so both may be null; QueueWindow then plays the
    // visuals without one.
    type.Field("ClaimWindow", &GlobalRewardClaimer::ClaimWindow_);
    type.Field("SimpleOverlayClaimWindow", &GlobalRewardClaimer::SimpleOverlayClaimWindow_);
    type.Field("Claimers", &GlobalRewardClaimer::Claimers_);
}

void GlobalRewardClaimer::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ICurrencyManager>();
}

Task<> GlobalRewardClaimer::LoadRoutine(Action<float>) {
    // Each claimer is initialized before the multi claimer that will call it is built.
    for (const auto& claimer : *Claimers_)
        claimer->Initialize();
    multiClaimer_ = New<MultiRewardClaimer>(Claimers_);
    co_return;
}

void GlobalRewardClaimer::RegisterService() {
    RegisterServiceAs<IGlobalRewardClaimer>();
    RegisterServiceAs<GlobalRewardClaimer>();
}

void GlobalRewardClaimer::UnregisterService() {
    UnregisterServiceAs<IGlobalRewardClaimer>();
    UnregisterServiceAs<GlobalRewardClaimer>();
}

bool GlobalRewardClaimer::CanBeFullyClaimed(const Ref<IRewardInstance>& reward) {
    return multiClaimer_->IsFullyClaimable(reward);
}

bool GlobalRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData,
                                   ClaimRule rule) {
    // Null metadata matches neither kind and ends in the plain claim, whose visuals start at the
    // centre of the screen.
    if (const auto window = metaData.As<OpenWindowClaimMetaData>()) return TryClaimWithWindow(reward, window, rule);
    if (const auto flyIn = metaData.As<FlyInClaimMetaData>()) return TryClaim(reward, flyIn->SourcePosition(), rule);
    return TryClaim(reward, rule);
}

bool GlobalRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, const VisualSourcePosition& source,
                                   ClaimRule rule) {
    Ref<ClaimResultContext> context;
    const bool isGranted = TryClaimSilently(reward, rule, context);
    // A context exists even if only a part was granted, and that part is shown too. The guard
    // keeps a failure in the visuals from hiding the result of the claim from the caller.
    if (context) Logger::Guard([&] { PerformVisualClaim(*context, source); }, this);
    return isGranted;
}

bool GlobalRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimRule rule) {
    return TryClaim(reward, VisualSourcePosition(), rule);
}

bool GlobalRewardClaimer::TryClaimWithWindow(const Ref<IRewardInstance>& reward,
                                             const Ref<OpenWindowClaimMetaData>& metaData, ClaimRule rule) {
    Ref<ClaimResultContext> context;
    const bool isGranted = TryClaimSilently(reward, rule, context);
    // Only a refused claim leaves the context null. After a partial grant the window still opens,
    // while the result is false.
    if (!context) return false;

    const auto windowContext = New<ClaimWindowContext>(reward, context, metaData);
    if (metaData->ClaimWindowBehavior() == ClaimWindowBehavior::ShowSimpleClaimSummary)
        OpenSimpleOverlayClaimWindow(windowContext);
    else
        OpenClaimWindow(windowContext);
    return isGranted;
}

// The result tells whether all was granted, the context whether the claim was attempted. If "[1g
// item]" has an item that no claimer takes, WhateverFits grants the gem and returns false with a
// context, whereas AllOrNothing grants nothing and returns false with null.
bool GlobalRewardClaimer::TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                                           Ref<ClaimResultContext>& context) {
    context = nullptr;
    // This must come before the multi claimer is called, since nothing here takes a grant back.
    if (rule == ClaimRule::AllOrNothing && !CanBeFullyClaimed(reward)) {
        Debug::LogError("[GlobalClaimer] Unable to claim entire reward!");
        return false;
    }
    context = New<ClaimResultContext>();
    const bool isGranted = multiClaimer_->TryClaim(reward, *context);
    // The reward is the player's by now. If counting or showing it could throw, the caller would never take the price.
    Logger::Guard([&] { rewardClaimed_.Dispatch(reward, isGranted, context); }, this);
    return isGranted;
}

void GlobalRewardClaimer::PerformVisualClaim(ClaimResultContext& context, const VisualSourcePosition& source) {
    // Validity is asked first, because a source whose transform has been destroyed must fall back
    // to the centre. A valid source without a screen position has a transform.
    if (!source.IsValid())
        context.PerformVisualClaim(Vector3(Screen::Width() * 0.5f, Screen::Height() * 0.5f, 0));
    else if (source.SourceScreenPosition())
        context.PerformVisualClaim(*source.SourceScreenPosition());
    else
        context.PerformVisualClaim(source.SourceTransform());
}

void GlobalRewardClaimer::OpenClaimWindow(const Ref<IClaimWindowContext>& context) {
    QueueWindow(ClaimWindow_, context);
}

void GlobalRewardClaimer::OpenSimpleOverlayClaimWindow(const Ref<IClaimWindowContext>& context) {
    QueueWindow(SimpleOverlayClaimWindow_, context);
}

void GlobalRewardClaimer::QueueWindow(const Ref<WindowDefinition>& window, const Ref<IClaimWindowContext>& context) {
    if (window) {
        // The sequencer opens windows one after the other, so this returns before the window is
        // shown.
        AGame::Service<IGlobalSequencer>()->Append(New<WindowSequenceAction>(window, context));
        return;
    }
    // Without a window nobody else would play the visuals, and the shown balances would stay behind for good.
    if (const auto claim = context.As<ClaimWindowContext>(); claim && claim->ClaimContext)
        PerformVisualClaim(*claim->ClaimContext, {});
}

void GlobalRewardClaimer::DebugClaim(ARewardGenerator& generator, const Ref<IClaimMetaData>& metaData) {
    DebugClaim(generator.GenerateReward(), metaData);
}

void GlobalRewardClaimer::DebugClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData) {
    // The default rule applies, so a debug claim that can't be granted in full grants nothing.
    TryClaim(reward->GetCopy(CopyDepth::Shallow), metaData);
}

} // namespace Entities
