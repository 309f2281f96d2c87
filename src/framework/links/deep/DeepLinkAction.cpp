/*
 * Runs an authored action: first its setup, if it has one, then its segments in order, each
 * awaited before the next. If the setup answers false the action ends quietly, with no step taken
 * and no error.
 */
#include "framework/links/deep/DeepLinkAction.h"

#include "engine/reflection/Describe.h"
#include "framework/links/deep/AppStatePrepareSetup.h"

namespace Qorv {

REGISTER_TYPE(ADeepLinkSubAction);
REGISTER_TYPE(DeepLinkAction);
REGISTER_TYPE(DeepLinkActionsProvider);

void DeepLinkAction::Describe(TypeBuilder<DeepLinkAction>& type) {
    type.Base<AUniqueDefinition>();
    type.Implements<IDeepLinkAction>();
    type.Field("PrepareSetup", &DeepLinkAction::PrepareSetup_);
    type.Field("Segments", &DeepLinkAction::Segments_);
}

// The data is taken by value because it has to last across the waits.
Task<> DeepLinkAction::Execute(DeepLinkData data) {
    if (PrepareSetup_) {
        const bool isPrepared = co_await PrepareSetup_->TryPrepareState();
        if (!isPrepared) co_return;
    }
    for (const Ref<ADeepLinkSubAction>& segment : Segments_)
        if (segment) co_await segment->Execute(data);
}

} // namespace Qorv
