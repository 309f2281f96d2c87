#pragma once
// Sells advert offers for a ticket if the player has one and hasn't chosen the video, and otherwise for the video.
//
// The caller's callback reports success when the video starts. It isn't called when a ticket is spent, since the
// purchase is over by then: OfferPurchased and the state-changed signal tell of it.

#include "game/shop/offers/handlers/OfferHandlers.h"

namespace Qorv {
class SkipitsManager;
}

namespace Entities {

class AdvertWithSkipOfferHandler : public AGrantingOfferHandler<AAdvertOfferHandler<IOffer>> {
public:
    void PopulateDependencies(TypeSet& dependencies) const override;
    void Initialize() override;
    void Disable() override;

    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override;
    void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                          const PurchaseCallback& onResult) override;

protected:
    bool TryToShowAd(const Ref<PurchaseContext>& context) override;

private:
    bool ShouldSkip() const;
    bool TryToSkip(const Ref<PurchaseContext>& context);
    void OnSkipitsChanged() { InvokeStateChanged(); }

    Ref<SkipitsManager> skipitsManager_;
};

} // namespace Entities
