#pragma once
// A skill's button in battle. A tap runs the effect of the card in its slot, once in each battle.

#include "game/battle/skills/EquippedCardSlotDisplay.h"

namespace Qorv {
class AProgressBarController;
class EquippedCardItemInstance;
} // namespace Qorv

namespace Entities {

class IUnitWorld;

class TriggerEquippedCardSlotDisplay : public EquippedCardSlotDisplay {
public:
    using SlotClickedEvent = Event<TriggerEquippedCardSlotDisplay&, const Ref<EquippedCardItemInstance>&>;

    static void Describe(TypeBuilder<TriggerEquippedCardSlotDisplay>& type);

    // For a new battle. An effect that still runs from the last one is dropped.
    void ResetSkill(IUnitWorld& levelWorld);

    bool SkillAvailable() const { return skillAvailable_; }
    void SkillAvailable(bool isAvailable);
    // Also for a card that has no effect.
    SlotClickedEvent& OnSlotClickedEvent() { return onSlotClicked_; }

private:
    void HandleCardClicked(const Ref<IItemButtonDisplay>& sender, const Ref<IItemInstance>& item);
    void RunSkill(const Ref<EquippedCardItemInstance>& card);
    Ref<IItemButtonDisplay> ButtonDisplay() const;

    // Both are optional.
    Ref<AToggleableBehaviour> DisabledToggle_;
    Ref<AProgressBarController> ProgressBarController_;

    Ref<IUnitWorld> levelWorld_;
    RoutineHandle runningEffect_;
    bool skillAvailable_ = false;
    SlotClickedEvent onSlotClicked_;
};

} // namespace Entities
