#pragma once
// A special offer that sells its reward as a SpecialOfferRewardPack.

#include "framework/offers/special/SpecialOfferDefinition.h"

namespace Qorv {

class PackedSpecialOfferDefinition : public SpecialOfferDefinition {
public:
    Ref<ISpecialOfferRewardPack> CreateSpecialOfferPack() override;
};

} // namespace Qorv
