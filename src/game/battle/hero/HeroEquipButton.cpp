/*
 * Sets the toggle and the required age from the InventoryManager's current state. OnShow leads to
 * SetUnlocked, which leads to ShowRequirement. Since nothing is subscribed to, an unlock while the
 * button is visible needs a call of SetUnlocked from outside.
 */
#include "game/battle/hero/HeroEquipButton.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/campaign/TimelineRequirementView.h"
#include "game/inventory/InventoryManager.h"

namespace Entities {

REGISTER_TYPE(HeroEquipButton);

void HeroEquipButton::Describe(TypeBuilder<HeroEquipButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("UnlockedToggle", &HeroEquipButton::UnlockedToggle_);
    type.Field("TimelineRequirementView", &HeroEquipButton::TimelineRequirementView_);
}

void HeroEquipButton::OnShow() {
    AViewBehaviour::OnShow();
    if (const auto inventory = AGame::Service<InventoryManager>()) SetUnlocked(inventory->HeroEquipUnlocked());
}

void HeroEquipButton::SetUnlocked(bool unlocked) {
    if (UnlockedToggle_) UnlockedToggle_->State(unlocked);
    ShowRequirement();
}

void HeroEquipButton::ShowRequirement() {
    const auto inventory = AGame::Service<InventoryManager>();
    if (!inventory || !TimelineRequirementView_) return;
    // A requirement of another kind leaves the view with what it showed before. The age is set
    // even when the way is already open.
    if (const auto progress = inventory->HeroEquipUnlockRequirement().As<ProgressRequirement>())
        TimelineRequirementView_->SetTimelineRequired(progress->TimelineIndex(), progress->AgeIndex());
}

} // namespace Entities
