#pragma once
// The base of previews of what a special offer holds.

#include "framework/offers/special/ISpecialOfferRewardPack.h"

namespace Qorv {

class ASpecialOfferRewardsDisplay : public Component {
public:
    static void Describe(TypeBuilder<ASpecialOfferRewardsDisplay>& type);

    virtual void SetRewardPack(const Ref<ISpecialOfferRewardPack>& pack) = 0;
};

} // namespace Qorv
