#pragma once
// The layer of a window on which items fly into slots and out of them. Each flight has a clone of an item display,
// which lives as long as the flight's tween. Flights run on real time, since the game's may stand still under a window.

#include "engine/tween/Tween.h"
#include "framework/inventory/slots/display/IItemSlotDisplay.h"

namespace Qorv {

class AItemMasterDisplay;
class IItemMasterDisplay;

class ItemTransitionOverlayController : public Component {
public:
    using CloneAction = Action<const Ref<IItemMasterDisplay>&>;

    static void Describe(TypeBuilder<ItemTransitionOverlayController>& type);

    float TransitionDuration() const { return TransitionDuration_; }
    Transform& Root() const { return GetTransform(); }

    // Both first complete the owner's tweens. If no template fits the item, they call back at once and give no tween.

    // The clone gets its item from `initializeTweenClone`. `onCompleted` runs when it arrives, before it pops, and
    // never if the flight is killed. `targetScale` is the local scale at which it covers the slot's own display.
    Tween AnimateEquip(const Ref<IItemInstance>& item, Vector3 itemPos, const Ref<IItemSlotDisplay>& targetSlot,
                       const CloneAction& initializeTweenClone, const Action<>& onCompleted,
                       const Ref<Object>& tweenOwner, Vector3 targetScale);
    // `onCompleted` runs when the flight completes and when it is killed, so twice if it runs to its end. The owner's
    // next flight doesn't complete this one.
    Tween AnimateUnequip(const Ref<IItemInstance>& item, Vector3 slotPos, const Action<>& onCompleted,
                         const Ref<Object>& tweenOwner);

private:
    Ref<AItemMasterDisplay> MakeCloneFor(const Ref<IItemInstance>& item) const;

    float EquipAlpha_ = 0.7f;
    float UnequipAlpha_ = 0.4f;
    float TransitionDuration_ = 0.3f;
    float PopScaleHalfDuration_ = 0.15f;
    Ease EquipTweenEase_ = Ease::OutQuad;
    Ease UnequipTweenEase_ = Ease::InOutQuad;
    float PopTargetScale_ = 1.3f;
    Ease PopScaleUpTween_ = Ease::InOutQuad;
    Ease PopScaleDownTween_ = Ease::InOutQuad;
    std::vector<Ref<AItemMasterDisplay>> DisplayTembrels_; // The first that accepts the item is cloned.
    Ref<Transform> UnequipTweenTarget_;
};

} // namespace Qorv
