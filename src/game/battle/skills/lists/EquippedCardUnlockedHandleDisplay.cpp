/*
 * Turns the item of a list entry into one of three states and, for a card behind an unmet gate, a
 * number that tells when it opens. Each change of item runs the checks in order: kind of item,
 * gate, level. The first that applies decides, so an unmet gate wins even over a card that has a
 * level.
 */
#include "game/battle/skills/lists/EquippedCardUnlockedHandleDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "game/battle/campaign/ProgressGates.h"

namespace Entities {

REGISTER_ENUM(EquipCardState, Locked, Available, Unlocked);
REGISTER_TYPE(EquippedCardUnlockedHandleDisplay);

void EquippedCardUnlockedHandleDisplay::Describe(TypeBuilder<EquippedCardUnlockedHandleDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("MultiState", &EquippedCardUnlockedHandleDisplay::MultiState_).Required();
    type.Field("TimeLineText", &EquippedCardUnlockedHandleDisplay::TimeLineText_).Required();
}

void EquippedCardUnlockedHandleDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto card = item.As<EquippedCardItemInstance>();
    if (!card) return ShowWithoutTimeline(EquipCardState::Locked);

    const auto progress = card->Definition()->UnlockRequirement().As<ProgressRequirement>();
    if (progress && !progress->Evaluate()) return ShowLockedUntil(progress->TimelineIndex());
    // Level 0 already counts as owned; only a negative one, such as the -1 of the list's
    // placeholders, means that the player lacks the card.
    if (card->Level() < 0) return ShowWithoutTimeline(EquipCardState::Available);
    MultiState_->ApplyState(EquipCardState::Unlocked);
}

void EquippedCardUnlockedHandleDisplay::ShowLockedUntil(int timelineIndex) {
    MultiState_->ApplyState(EquipCardState::Locked);
    TimeLineText_->GetObject().SetActive(true);
    // Index 0 is shown as 1, and index 4 as 5.
    TimeLineText_->SetParameterValue("TimelineValue", timelineIndex + 1);
}

void EquippedCardUnlockedHandleDisplay::ShowWithoutTimeline(EquipCardState state) {
    MultiState_->ApplyState(state);
    TimeLineText_->GetObject().SetActive(false);
}

} // namespace Entities
