/*
 * Shows one of two views at a time. Both buttons end in Select, which derives the toggles and the
 * views from the same tab, so that they cannot disagree.
 */
#include "game/shell/inventory/InventoryScreenController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {
namespace {
using Self = InventoryScreenController;
}

REGISTER_TYPE(InventoryScreenController);

void InventoryScreenController::Describe(TypeBuilder<InventoryScreenController>& type) {
    type.Base<ScreenController>();
    type.Field("ArtefactsView", &Self::ArtefactsView_);
    type.Field("SkillsView", &Self::SkillsView_);
    type.Field("ArtefactsToggle", &Self::ArtefactsToggle_);
    type.Field("SkillsToggle", &Self::SkillsToggle_);
    type.Field("HeroesToggle", &Self::HeroesToggle_);
    type.Field("SwitchToArtefactsButton", &Self::SwitchToArtefactsButton_);
    type.Field("SwitchToSkillsButton", &Self::SwitchToSkillsButton_);
}

void InventoryScreenController::OnCreate() {
    ScreenController::OnCreate();
    // Sets both views and the toggles at once, so the start does not depend on the states they
    // were created with.
    SelectArtefactsTab();
    SwitchToArtefactsButton_->OnClick().Add(Bind<&Self::SelectArtefactsTab>(this));
    SwitchToSkillsButton_->OnClick().Add(Bind<&Self::SelectSkillsTab>(this));
}

void InventoryScreenController::Select(Tab tab) {
    // The toggles may be missing, but both views and both buttons are used unchecked and have to
    // be assigned.
    if (ArtefactsToggle_) ArtefactsToggle_->State(tab == Tab::Artefacts);
    if (SkillsToggle_) SkillsToggle_->State(tab == Tab::Skills);
    // No tab stands for the heroes, so their toggle stays off.
    if (HeroesToggle_) HeroesToggle_->State(false);
    ArtefactsView_->SetActive(tab == Tab::Artefacts);
    SkillsView_->SetActive(tab == Tab::Skills);
}

} // namespace Entities
