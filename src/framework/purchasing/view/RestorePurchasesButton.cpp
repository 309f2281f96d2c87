/*
 * Turns presses of the button on its own object into restore requests, and keeps that button
 * enabled only while the store is initialized and neither buying nor restoring. The state is set
 * on enabling and again each frame.
 */
#include "framework/purchasing/view/RestorePurchasesButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

REGISTER_TYPE(RestorePurchasesButton);

void RestorePurchasesButton::Describe(TypeBuilder<RestorePurchasesButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
}

void RestorePurchasesButton::OnCreate() {
    button_ = GetComponent<Button>();
}

// Without a service it returns before attaching the handler or refreshing.
void RestorePurchasesButton::OnEnable() {
    if (!AGame::Service<IPurchasingManager>()) return GetObject().SetActive(false);
    button_->OnClick().AddUnique(Bind<&RestorePurchasesButton::OnClick>(this));
    Refresh();
}

void RestorePurchasesButton::OnDisable() {
    if (button_) button_->OnClick().Remove(Bind<&RestorePurchasesButton::OnClick>(this));
}

// A service that has gone away since OnEnable disables the button instead of being dereferenced.
void RestorePurchasesButton::Refresh() {
    const auto store = AGame::Service<IPurchasingManager>();
    button_->Interactable(store && store->Initialized() && !store->PurchaseInProgress() &&
                          !store->RestoringTransactions());
}

void RestorePurchasesButton::OnClick() {
    if (const auto store = AGame::Service<IPurchasingManager>()) store->RestoreTransactions();
}

} // namespace Qorv
