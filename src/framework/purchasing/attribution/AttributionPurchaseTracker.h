#pragma once
// The place for an attribution service that wants to be told of each purchase begun on this device. It stands beside
// the tracker of those purchases. A subclass says what it reports; this one reports nothing.

#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class AttributionPurchaseTracker : public Component {
public:
    static void Describe(TypeBuilder<AttributionPurchaseTracker>& type);

protected:
    void OnCreate() override;
    virtual void OnPurchaseClaimed(Ref<StoreProduct> product) {}
};

} // namespace Qorv
