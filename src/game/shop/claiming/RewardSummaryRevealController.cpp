/*
 * Builds one storyboard for each reveal, in which every child of the effect root starts at zero
 * scale and grows at its own time. A callback at that same time starts a routine that waits, then
 * spawns a pooled sparkle. Starting, skipping and stopping all go through KillEffect and replace
 * sequence_, which also tells whether something plays. The end is reported from the storyboard's
 * kill callback, so stopping a reveal early takes the same path as letting it run out.
 */
#include "game/shop/claiming/RewardSummaryRevealController.h"

#include "engine/canvas/Graphic.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "game/common/pools/PoolManager.h"
#include "game/common/pools/PoolingRequirements.h"
#include "game/shop/claiming/RewardSummaryEffect.h"

namespace Entities {
namespace {

constexpr int PreloadedEffects = 10;

} // namespace

REGISTER_TYPE(RewardSummaryRevealController);

void RewardSummaryRevealController::Describe(TypeBuilder<RewardSummaryRevealController>& type) {
    using Self = RewardSummaryRevealController;
    type.Base<Component>();
    type.Field("EffectTembrel", &Self::EffectTembrel_);
    type.Field("SkipEffectWholeScreenButton", &Self::SkipEffectWholeScreenButton_);
    type.Field("EffectRoot", &Self::EffectRoot_);
    type.Field("StartDelay", &Self::StartDelay_);
    type.Field("ItemShowDelay", &Self::ItemShowDelay_);
    type.Field("ItemScaleTime", &Self::ItemScaleTime_);
    type.Field("EffectDelayAfterScaleUp", &Self::EffectDelayAfterScaleUp_);
    type.Field("ItemScaleEase", &Self::ItemScaleEase_);
}

void RewardSummaryRevealController::OnCreate() {
    if (EffectTembrel_) {
        PoolingRequirements requirements;
        requirements.GetOrAddRequirement(RewardSummaryEffect::POOL_NAME, EffectTembrel_).Count += PreloadedEffects;
        requirements.InitializePools();
    }
    if (SkipEffectWholeScreenButton_)
        SkipEffectWholeScreenButton_->OnClick().Add(Bind<&RewardSummaryRevealController::TrySkipRevealEffect>(this));
    // A reveal may have been started before this runs, so the button follows the storyboard
    // instead of simply being switched off.
    EnableSkipButton(sequence_.IsPlaying());
}

void RewardSummaryRevealController::PlayRevealEffect() {
    // Must come first: the old reveal's kill callback switches the button off, which would undo
    // the line that enables it for the new one.
    KillEffect();
    sequence_ = Storyboard::Create();
    sequence_.AppendInterval(StartDelay_).Unscaled().OnKill(Bind<&RewardSummaryRevealController::OnRevealEnded>(this));
    EnableSkipButton(true);

    // With the default values three children start at 0, 0.2 and 0.4 s. Each grows for 0.3 s, so
    // neighbours overlap and the last is done at 0.7 s.
    float start = StartDelay_;
    for (const Ref<Transform>& item : EffectRoot_->ChildrenCopy()) {
        item->LocalScale(Vector3());
        sequence_.Insert(start, Grow(*item)).InsertCallback(start, [self = Ref(this), item] {
            if (self) self->OnItemAppearing(item);
        });
        start += ItemShowDelay_;
    }
}

Tween RewardSummaryRevealController::Grow(Transform& item) const {
    return Tweens::Scale(item, 1, ItemScaleTime_).Eased(ItemScaleEase_);
}

void RewardSummaryRevealController::OnItemAppearing(const Ref<Transform>& item) {
    if (EffectTembrel_ && GetObject().ActiveInHierarchy()) AGame::Instance()->StartRoutine(Sparkle(this, item));
}

// Both references are taken by value, because the coroutine keeps them across its wait, when the
// caller's arguments may be gone.
Routine RewardSummaryRevealController::Sparkle(Ref<RewardSummaryRevealController> self, Ref<Transform> item) {
    // The wait counts from the start of the growth, so by default the sparkle comes 0.1 s into a
    // growth of 0.3 s.
    co_await Wait::RealSeconds(self->EffectDelayAfterScaleUp_);
    if (!self || !item) co_return;
    const Ref<SpawnPool> pool = AGame::Service<PoolManager>()->GetOrCreatePool(RewardSummaryEffect::POOL_NAME);
    const Ref<SceneObject> spawned =
        pool->Spawn(self->EffectTembrel_, item->Position(), Quaternion::Identity(), &self->GetTransform());
    if (const auto effect = spawned->GetComponent<RewardSummaryEffect>()) effect->PlayOn(item);
}

void RewardSummaryRevealController::OnRevealEnded() {
    EnableSkipButton(false);
    effectCompleted_.Dispatch();
}

void RewardSummaryRevealController::TrySkipRevealEffect() {
    if (sequence_.IsPlaying()) SkipRevealEffect();
}

// Killing the reveal sends the completed signal before the children have finished growing. The new
// storyboard has no kill callback, so the signal isn't sent twice, and no sparkle callbacks, so
// children still waiting appear without one.
void RewardSummaryRevealController::SkipRevealEffect() {
    KillEffect();
    sequence_ = Storyboard::Create();
    sequence_.Unscaled();
    for (Transform* item : EffectRoot_->Children())
        sequence_.Insert(0, Grow(*item));
}

void RewardSummaryRevealController::KillEffect() {
    EnableSkipButton(false);
    // The member is emptied before the kill, because the kill callback reaches outside listeners.
    // If one of them starts a new reveal, its storyboard isn't overwritten here.
    std::exchange(sequence_, {}).Kill();
}

void RewardSummaryRevealController::EnableSkipButton(bool isEnabled) const {
    if (!SkipEffectWholeScreenButton_) return;
    SkipEffectWholeScreenButton_->Interactable(isEnabled);
    // A graphic that still caught raycasts would keep swallowing taps meant for what lies beneath
    // it.
    if (const auto graphic = SkipEffectWholeScreenButton_->TargetGraphic()) graphic->RaycastTarget(isEnabled);
}

} // namespace Entities
