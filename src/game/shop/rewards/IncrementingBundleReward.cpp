/*
 * Turns the claim of a marker into one step of its bundle's counter. The claimer checks the
 * marker, the marker finds its bundle, and the bundle changes and saves the count.
 */
#include "game/shop/rewards/IncrementingBundleReward.h"

#include "engine/reflection/Describe.h"
#include "game/shop/rewards/IncrementingBundleDefinition.h"

namespace Entities {

REGISTER_TYPE_AS("IncrementingBundleRewardInstance", IncrementingBundleRewardInstance);
REGISTER_TYPE(IncrementingBundleRewardClaimer);

void IncrementingBundleRewardInstance::Describe(TypeBuilder<IncrementingBundleRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Implements<IHiddenRewardInstance>();
    type.Saved("_bundleDefinition", &IncrementingBundleRewardInstance::bundleDefinition_);
}

// The cast is empty for any other kind of generator, and then no counter moves.
bool IncrementingBundleRewardInstance::TryIncrement() const {
    const auto bundle = bundleDefinition_.As<IncrementingBundleDefinition>();
    if (bundle) bundle->Increment();
    return bool(bundle);
}

Ref<IRewardInstance> IncrementingBundleRewardInstance::GetCopy(CopyDepth) const {
    return New<IncrementingBundleRewardInstance>(bundleDefinition_);
}

bool IncrementingBundleRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext&) {
    Ref<IncrementingBundleRewardInstance> marker;
    // TryIncrement must stay last, because it changes the counter: a marker already claimed stops
    // before it. If the counter is 2, the first claim makes it 3 and a second leaves it there.
    if (!TryCastToTargetInstance(reward, marker) || marker->IsClaimed() || !marker->TryIncrement()) return false;
    marker->IsClaimed(true);
    return true;
}

} // namespace Entities
