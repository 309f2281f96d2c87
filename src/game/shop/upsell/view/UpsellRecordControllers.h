#pragma once
// The two ways in which a pop-up comes by its cards.

#include "game/shop/upsell/view/AUpsellingOfferRecordController.h"

namespace Entities {

class OfferController;
class OfferDisplay;

// Has templates that are each made for one provider, which their controller names. Other offers get no card.
class DefinedUpsellRecordController : public AUpsellingOfferRecordController {
public:
    static void Describe(TypeBuilder<DefinedUpsellRecordController>& type);

protected:
    void AddCardsFor(const OfferProviderRef& provider) override;

private:
    std::vector<Ref<OfferController>> OfferControllers_;
};

// Shows every offer on a copy of the same template.
class DynamicUpsellingRecordController : public AUpsellingOfferRecordController {
public:
    static void Describe(TypeBuilder<DynamicUpsellingRecordController>& type);

protected:
    void AddCardsFor(const OfferProviderRef& provider) override;

private:
    Ref<OfferDisplay> OfferDisplay_;
};

} // namespace Entities
