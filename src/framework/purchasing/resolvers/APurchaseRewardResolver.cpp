/*
 * Registers the two resolver bases for reflection and describes the first as a DataAsset; their
 * behaviour is in the header.
 */
#include "framework/purchasing/resolvers/APurchaseRewardResolver.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(APurchaseRewardResolver);
REGISTER_TYPE(RewardlessPurchaseResolver);

void APurchaseRewardResolver::Describe(TypeBuilder<APurchaseRewardResolver>& type) {
    type.Base<DataAsset>();
}

} // namespace Qorv
