#pragma once
// Shows another offer in place of its own while the player lacks the currency for that. It chooses whenever it is
// refreshed, which a change of the balance alone doesn't cause.

#include "game/shop/view/OfferController.h"

namespace Entities {

struct PricingVariant {
    static void Describe(TypeBuilder<PricingVariant>& type);

    Ref<ABaseOfferDefinitionProvider<IOfferDefinition>> OfferDefinition;
    // The lowest is shown, and of equal ones the earliest.
    int Priority = 0;
};

class MultiOfferController : public OfferController {
public:
    static void Describe(TypeBuilder<MultiOfferController>& type);

    void SetAltOffers(std::vector<PricingVariant> altOffers);
    void RefreshOffer() override;

private:
    Ref<IBaseOffer> ChooseOffer() const;
    bool IsTooExpensive() const;
    Ref<IBaseOffer> BestAlternative() const;

    std::vector<PricingVariant> AltOffers_;
};

} // namespace Entities
