/*
 * Sets the toggle from the unlocker at each showing and again at each change it signals until the
 * view hides, so whatever changed in between is caught up by the next OnShow.
 */
#include "game/progression/features/UnlockableToggle.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(UnlockableToggle);

void UnlockableToggle::Describe(TypeBuilder<UnlockableToggle>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Unlocker", &UnlockableToggle::Unlocker_);
    type.Field("UnlockedToggle", &UnlockableToggle::UnlockedToggle_);
}

void UnlockableToggle::OnShow() {
    AViewBehaviour::OnShow();
    Unlocker_->Initialize();
    Unlocker_->UnlockedStateChangedSignal().AddListener(Bind<&UnlockableToggle::UpdateToggle>(this));
    UpdateToggle();
}

void UnlockableToggle::OnHide() {
    // The listener goes before Terminate, so that ending the unlocker can't switch the toggle.
    Unlocker_->UnlockedStateChangedSignal().RemoveListener(Bind<&UnlockableToggle::UpdateToggle>(this));
    Unlocker_->Terminate();
    AViewBehaviour::OnHide();
}

void UnlockableToggle::UpdateToggle() {
    if (UnlockedToggle_) UnlockedToggle_->State(Unlocker_->IsUnlocked());
}

} // namespace Entities
