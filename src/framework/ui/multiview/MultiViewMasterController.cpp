/*
 * Brings a panel to its default state at the start, and afterwards records each requested state
 * and announces it, to the components first and to other listeners second.
 */
#include "framework/ui/multiview/MultiViewMasterController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MultiViewStateID);
REGISTER_TYPE(MultiViewDefinition);
REGISTER_TYPE(MultiViewMasterController);

void MultiViewMasterController::Describe(TypeBuilder<MultiViewMasterController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("IterateAllStatesOnInit", &MultiViewMasterController::IterateAllStatesOnInit_);
    type.Field("DefaultState", &MultiViewMasterController::DefaultState_);
    type.Field("Definition", &MultiViewMasterController::Definition_);
}

void MultiViewMasterController::OnStart() {
    // The default is set last, so it wins. With second and first in the collection and second as
    // default, the order is second, first, second, which leaves first as the previous state.
    if (IterateAllStatesOnInit_ && Definition_)
        for (const Ref<MultiViewStateID>& state : Definition_->Collection())
            SetState(state, /*immediately=*/true);
    SetState(DefaultState_, /*immediately=*/true);
}

void MultiViewMasterController::SetState(const Ref<MultiViewStateID>& state, bool immediately) {
    // A repeated state leaves previousState_ alone, so the way back is not lost. The exchange
    // writes to both members: a reference to previousState_ passed in as the state would change
    // its meaning here, which is why SetPreviousState passes a copy.
    if (state != currentState_) previousState_ = std::exchange(currentState_, state);
    setViewStateSignal_.Dispatch(state, immediately);
    viewStateChangedSignal_.Dispatch(state);
}

} // namespace Qorv
