#pragma once
// What a manager of special offers can be tuned by, also from remote data: how often they come, and which there are.

#include "framework/offers/special/ISpecialOfferDefinition.h"

namespace Qorv {

class SpecialOffersConfig : public Object {
public:
    struct SharedParams {
        static void Describe(TypeBuilder<SharedParams>& type);

        // From the last show of one offer until another may start.
        double MinDelayHours = 0.08;
        // From one show of the running offer until the next.
        double MinShowDelayHours = 6;
    };

    static void Describe(TypeBuilder<SpecialOffersConfig>& type);

    SharedParams SharedParameters;
    // Each is unlocked by a purchase of the one before it.
    std::vector<Ref<ISpecialOfferDefinition>> SpecialOffersGenerators;
};

} // namespace Qorv
