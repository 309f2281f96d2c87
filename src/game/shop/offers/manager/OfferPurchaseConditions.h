#pragma once
// Conditions and requirements on what the player has bought. They ask about a provider's own offer, not its sales, and
// take no notice of resets.

#include "framework/data/logic/ACondition.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/offers/OfferTypes.h"

namespace Entities {

class OfferDefinitionProvider;

class IsOfferPurchasedCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<IsOfferPurchasedCondition>& type);

protected:
    bool GetValue() const override;

private:
    OfferProviderRef OfferProvider_;
};

class OfferPurchasedRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<OfferPurchasedRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void OnManagerReady(const Ref<OfferManager>& manager);
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);

    Ref<OfferDefinitionProvider> Offer_;
};

// Asks whether this is an edition without store purchases, which it never is.
class IAPRemovedRequirement : public ABoolRequirement {
public:
    void RegisterListeners() override {}
    void UnregisterListeners() override {}

protected:
    bool GetValue() const override { return false; }
};

} // namespace Entities
