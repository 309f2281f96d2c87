#pragma once
// Opens a pop-up offer at the player's wish: the first of its records that has something to sell. It heeds no
// cool-down, and starts none.

#include "framework/offers/OfferTypes.h"
#include "framework/viewtree/AViewBehaviour.h"
#include "game/shop/upsell/UpsellRecord.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class UpsellButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<UpsellButton>& type);

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    void OnOfferPurchased(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&) { Refresh(); }
    void Refresh();
    void Open();
    Ref<UpsellRecord> CurrentRecord() const;

    Ref<Button> Button_;
    // Off while there is nothing to sell.
    Ref<AToggleableBehaviour> AvailableToggle_;
    UpsellRecords Records_;
};

} // namespace Entities
