/*
 * Runs a button whose toggle tells whether one of its records has an available offer.
 * CurrentRecord walks the list in order, and both Refresh and Open ask it anew, so no choice is
 * kept between them. Refresh runs when the button is shown and after a purchase.
 */
#include "game/shop/upsell/view/UpsellButton.h"

#include "engine/widgets/Button.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/shop/upsell/UpsellingManager.h"

namespace Entities {

REGISTER_TYPE(UpsellButton);

void UpsellButton::Describe(TypeBuilder<UpsellButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &UpsellButton::Button_).Required();
    type.Field("AvailableToggle", &UpsellButton::AvailableToggle_).Required();
    type.Field("Records", &UpsellButton::Records_);
}

void UpsellButton::OnCreate() {
    Button_->OnClick().Add(Bind<&UpsellButton::Open>(this));
    // Without an offer manager the toggle is brought up to date only when the button is shown.
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().AddListener(Bind<&UpsellButton::OnOfferPurchased>(this));
    AViewBehaviour::OnCreate();
}

void UpsellButton::OnShow() {
    AViewBehaviour::OnShow();
    Refresh();
}

void UpsellButton::Refresh() {
    AvailableToggle_->State(bool(CurrentRecord()));
}

void UpsellButton::Open() {
    const Ref<WindowDefinition> window = AGame::Service<UpsellingManager>()->PopupWindowDefinition();
    // The toggle may lag behind if an offer has run out since the last refresh. Then no record is
    // found here, and no window opens.
    if (const Ref<UpsellRecord> record = CurrentRecord())
        AGame::Service<WindowManager>()->OpenWindowOnRoot(window, record);
}

Ref<UpsellRecord> UpsellButton::CurrentRecord() const {
    for (const Ref<UpsellRecord>& record : Records_)
        if (record->Definition()->IsAnyOfferAvailable()) return record;
    return nullptr;
}

} // namespace Entities
