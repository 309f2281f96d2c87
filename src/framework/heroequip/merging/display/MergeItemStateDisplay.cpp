/*
 * Passes a merge state on to the multi-state display from the template; that field is optional,
 * and without it SetState returns false, just as when ApplyState does.
 */
#include "framework/heroequip/merging/display/MergeItemStateDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_ENUM(MergeItemState, Default, InUse, Disabled);
REGISTER_TYPE(MergeItemStateDisplay);

void MergeItemStateDisplay::Describe(TypeBuilder<MergeItemStateDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("StateDisplay", &MergeItemStateDisplay::StateDisplay_);
}

bool MergeItemStateDisplay::SetState(MergeItemState state) {
    return StateDisplay_ && StateDisplay_->ApplyState(state);
}

} // namespace Qorv
