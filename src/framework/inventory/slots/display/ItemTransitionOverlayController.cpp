/*
 * Animates items flying to and from slots with temporary clones, so the real displays needn't
 * move. Both animations first complete the owner's running tweens, then make a clone from the
 * first fitting tembrel and build a storyboard around it. Equipping follows a slot that may move
 * and ends in a short pop. Unequipping flies to a fixed target and fades out. If no tembrel fits,
 * the completion callback still runs, so the caller can go on.
 */
#include "framework/inventory/slots/display/ItemTransitionOverlayController.h"

#include "engine/assets/Instantiate.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv {
namespace {

// Reuses the clone's canvas group if it has one. The group is returned so that the caller can fade
// it.
CanvasGroup& PlaceClone(AItemMasterDisplay& clone, Vector3 position, float alpha) {
    const auto group = StagelExtensions::GetOrAddComponent<CanvasGroup>(clone);
    group->Alpha(alpha);
    clone.GetTransform().Position(position);
    return *group;
}

// The slot is asked at every step, since its list may be scrolling.
Tween Approach(const Ref<Transform>& clone, Vector3 start, const Ref<IItemSlotDisplay>& slot, float duration) {
    return Tweens::Progress(clone, duration, [=](float progress) {
        // Measures from the fixed start to where the slot is now. With the start at x = 0, the
        // slot at x = 10 and progress 0.5, the clone is at 5; if the slot has moved to 20, it is
        // at 10. The clamp keeps an ease that overshoots from carrying the clone past the slot.
        if (slot) clone->Position(start + (slot->WorldPosition() - start) * std::clamp(progress, 0.0f, 1.0f));
    });
}

// Ignores the progress and just holds the clone on the slot, so it doesn't drift off a scrolling
// list during the pop.
Tween StayOn(const Ref<Transform>& clone, const Ref<IItemSlotDisplay>& slot, float duration) {
    return Tweens::Progress(clone, duration, [=](float) {
        if (slot) clone->Position(slot->WorldPosition());
    });
}

} // namespace

REGISTER_TYPE(ItemTransitionOverlayController);

void ItemTransitionOverlayController::Describe(TypeBuilder<ItemTransitionOverlayController>& type) {
    using Self = ItemTransitionOverlayController;
    type.Base<Component>();
    type.Field("EquipAlpha", &Self::EquipAlpha_);
    type.Field("UnequipAlpha", &Self::UnequipAlpha_);
    type.Field("TransitionDuration", &Self::TransitionDuration_);
    type.Field("PopScaleHalfDuration", &Self::PopScaleHalfDuration_);
    type.Field("EquipTweenEase", &Self::EquipTweenEase_);
    type.Field("UnequipTweenEase", &Self::UnequipTweenEase_);
    type.Field("PopTargetScale", &Self::PopTargetScale_);
    type.Field("PopScaleUpTween", &Self::PopScaleUpTween_);
    type.Field("PopScaleDownTween", &Self::PopScaleDownTween_);
    type.Field("DisplayTembrels", &Self::DisplayTembrels_);
    type.Field("UnequipTweenTarget", &Self::UnequipTweenTarget_);
}

Tween ItemTransitionOverlayController::AnimateEquip(const Ref<IItemInstance>& item, Vector3 itemPos,
                                                    const Ref<IItemSlotDisplay>& targetSlot,
                                                    const CloneAction& initializeTweenClone,
                                                    const Action<>& onCompleted, const Ref<Object>& tweenOwner,
                                                    Vector3 targetScale) {
    // Runs before the new clone is made, so an earlier flight of this owner is finished off and
    // doesn't overlap the new one.
    Tweens::Complete(tweenOwner);
    const auto clone = MakeCloneFor(item);
    if (!clone) {
        // With nothing to animate, the item counts as arrived at once. The caller gets an empty
        // tween.
        onCompleted();
        return {};
    }
    // Filling the clone is left to the caller here, whereas AnimateUnequip displays the item
    // itself.
    initializeTweenClone(clone);
    CanvasGroup& group = PlaceClone(*clone, itemPos, EquipAlpha_);
    const Ref<Transform> place = &clone->GetTransform();

    // With a transition of 0.4 and a half pop of 0.1, the flight and the fade run from 0 to 0.4,
    // growing from 0.4 to 0.5 and shrinking from 0.5 to 0.6. StayOn covers both halves, hence
    // twice the half duration. The callback hangs on the flight, so it runs at 0.4, before the
    // pop. The clone must last through the pop, so its removal is tied to the end of the whole
    // storyboard. The owner is set as target so that a later Complete on it can find this
    // storyboard.
    return Storyboard::Create()
        .Append(
            Approach(place, itemPos, targetSlot, TransitionDuration_).Eased(EquipTweenEase_).OnComplete(onCompleted))
        .Join(Tweens::Fade(group, 1, TransitionDuration_).Eased(EquipTweenEase_))
        .Append(Tweens::Scale(*place, targetScale * PopTargetScale_, PopScaleHalfDuration_).Eased(PopScaleUpTween_))
        .Join(StayOn(place, targetSlot, 2 * PopScaleHalfDuration_))
        .Insert(TransitionDuration_ + PopScaleHalfDuration_,
                Tweens::Scale(*place, targetScale, PopScaleHalfDuration_).Eased(PopScaleDownTween_))
        .OnKill([object = Ref(&clone->GetObject())] { Destroy(object); })
        .Target(tweenOwner)
        .Unscaled();
}

Tween ItemTransitionOverlayController::AnimateUnequip(const Ref<IItemInstance>& item, Vector3 slotPos,
                                                      const Action<>& onCompleted, const Ref<Object>& tweenOwner) {
    Tweens::Complete(tweenOwner);
    const auto clone = MakeCloneFor(item);
    if (!clone) {
        onCompleted();
        return {};
    }
    clone->DisplayItemInstance(item);
    CanvasGroup& group = PlaceClone(*clone, slotPos, UnequipAlpha_);
    // Read once at the start, so the clone doesn't follow the target if it moves during the
    // flight.
    const Vector3 exit = UnequipTweenTarget_->Position();
    const Action<> finish = [onCompleted, object = Ref(&clone->GetObject())] {
        onCompleted();
        Destroy(object);
    };

    return Storyboard::Create()
        .Append(Tweens::Move(clone->GetTransform(), exit, TransitionDuration_).Eased(UnequipTweenEase_))
        .Join(Tweens::Fade(group, 0, TransitionDuration_).Eased(UnequipTweenEase_))
        .OnComplete(finish)
        .OnKill(finish)
        .Unscaled();
}

// The order of the list matters, because the first tembrel that can display the item is used.
// Empty entries are skipped, and null tells the callers that none fits.
Ref<AItemMasterDisplay> ItemTransitionOverlayController::MakeCloneFor(const Ref<IItemInstance>& item) const {
    for (const Ref<AItemMasterDisplay>& tembrel : DisplayTembrels_)
        if (tembrel && tembrel->CanDisplay(item)) return Instantiate(tembrel, &Root());
    return nullptr;
}

} // namespace Qorv
