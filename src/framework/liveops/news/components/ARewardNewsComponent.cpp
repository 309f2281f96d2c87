/*
 * Registers the base of reward components with its two action interfaces and turns an action into
 * a claim, whose granting is left to the subclass.
 */
#include "framework/liveops/news/components/ARewardNewsComponent.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARewardNewsComponent);
void ARewardNewsComponent::Describe(TypeBuilder<ARewardNewsComponent>& type) {
    type.Base<ANewsComponent>();
    type.Implements<INewsComponentWithDirectAction>();
    type.Implements<INewsComponentWithAction>();
}

bool ARewardNewsComponent::InvokeAction(const NewsInstance& ownerNewsInstance) {
    if (!ClaimReward(ownerNewsInstance)) return false;
    // Listeners hear of a claim after it has succeeded; a refused one has already returned false.
    onActionInvoked_.Dispatch();
    return true;
}

} // namespace Qorv
