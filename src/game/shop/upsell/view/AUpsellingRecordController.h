#pragma once
// The content of a pop-up offer. The window makes one for each opening, and has it filled before it is shown.

#include "framework/viewtree/AViewBehaviour.h"

namespace Entities {

class AUpsellingRecordController : public AViewBehaviour {
public:
    // Dispatched when it has nothing left to show.
    Signal<>& AllOffersPurchasedSignal() { return allOffersPurchased_; }
    // The IDs of its offers that are no longer available. One that can be bought again is not among them.
    virtual std::vector<std::string> GetPurchasedOffers() const = 0;

private:
    Signal<> allOffersPurchased_;
};

} // namespace Entities
