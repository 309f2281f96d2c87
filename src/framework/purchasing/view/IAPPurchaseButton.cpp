/*
 * Adds a button to the product display, and passes its clicks to the purchasing service as
 * requests for the current product ID. Whether it can be pressed is worked out again at each state
 * change and, while the view is visible, each frame.
 */
#include "framework/purchasing/view/IAPPurchaseButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

REGISTER_TYPE(IAPPurchaseButton);

void IAPPurchaseButton::Describe(TypeBuilder<IAPPurchaseButton>& type) {
    type.Base<IAPPurchaseDisplay>();
    type.Field("Button", &IAPPurchaseButton::Button_);
    type.Field("UninteractiveWhenPurchasing", &IAPPurchaseButton::UninteractiveWhenPurchasing_);
}

void IAPPurchaseButton::OnCreate() {
    // First, since the base may show the view.
    if (!Button_) Button_ = GetComponent<Button>();
    IAPPurchaseDisplay::OnCreate();
}

// The base refreshes through the overridden OnStateChange, so the button's state is already set
// when the click handler is attached.
void IAPPurchaseButton::OnShow() {
    IAPPurchaseDisplay::OnShow();
    if (Button_) Button_->OnClick().AddUnique(Bind<&IAPPurchaseButton::OnClick>(this));
}

void IAPPurchaseButton::OnHide() {
    IAPPurchaseDisplay::OnHide();
    if (Button_) Button_->OnClick().Remove(Bind<&IAPPurchaseButton::OnClick>(this));
}

void IAPPurchaseButton::OnClick() {
    if (const auto store = AGame::Service<IPurchasingManager>()) store->InitiatePurchase(ProductID());
}

void IAPPurchaseButton::OnStateChange() {
    IAPPurchaseDisplay::OnStateChange();
    RefreshButton();
}

// No service, or one that isn't initialized, disables the button whatever the setting says. After
// that, a purchase or a restore in progress is enough to disable it.
void IAPPurchaseButton::RefreshButton() {
    if (!Button_) return;
    const auto store = AGame::Service<IPurchasingManager>();
    if (!store || !store->Initialized())
        Button_->Interactable(false);
    else if (UninteractiveWhenPurchasing_)
        Button_->Interactable(!store->PurchaseInProgress() && !store->RestoringTransactions());
}

} // namespace Qorv
