/*
 * Holds a tutorial's start data and decides whether it may start: the list must be enabled and
 * each start condition must hold.
 */
#include "framework/tutorials/ATutorialStepList.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ATutorialStepList);

void ATutorialStepList::Describe(TypeBuilder<ATutorialStepList>& type) {
    type.Base<DataAsset>();
    type.Field("AnalyticsID", &ATutorialStepList::AnalyticsID_);
    type.Field("Enabled", &ATutorialStepList::Enabled_);
    type.Field("StartConditions", &ATutorialStepList::StartConditions_);
    type.Field("SkipActions", &ATutorialStepList::SkipActions_);
    type.Field("HasChainedStepList", &ATutorialStepList::HasChainedStepList_);
    type.Field("ChainedStepList", &ATutorialStepList::ChainedStepList_);
}

bool ATutorialStepList::IsReadyToStart() const {
    if (!Enabled_) return false;
    for (const Ref<ICondition>& condition : StartConditions_) {
        // An empty entry counts as unmet, so a condition lost from the data holds the tutorial
        // back instead of letting it start too early.
        if (!condition) {
            Debug::LogError("Tutorial step => " + AnalyticsID_ + " start condition null!", this);
            return false;
        }
        if (!condition->Evaluate()) return false;
    }
    // With no conditions the loop is passed over, so an enabled list is ready at once.
    return true;
}

} // namespace Qorv
