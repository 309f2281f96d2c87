#pragma once
// Stands beside a button that sells older offers, and logs "OfferConsumed" whenever it has used one up.

#include "framework/offers/older/view/IOfferConsumer.h"

namespace Qorv {

class OfferUsedTracking : public Component {
public:
    static constexpr const char* OfferConsumedID = "OfferConsumed";

    static void Describe(TypeBuilder<OfferUsedTracking>& type);

protected:
    void OnCreate() override;

private:
    void OnOfferConsumed(OlderOffers::IOfferConsumer& sender, const OlderOffers::OfferConsumedArgs& arguments);
};

} // namespace Qorv
