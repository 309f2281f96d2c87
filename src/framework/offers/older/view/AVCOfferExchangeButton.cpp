/*
 * Sells the offer held by its base through two buttons that share one click handler. A click
 * compares wallet and price, makes an instance if there is just a definition, and has TryExchange
 * check it and pay. A successful exchange is announced through the consumed event. After that, an
 * offer with a definition loses its instance, so that the next one is rolled afresh.
 */
#include "framework/offers/older/view/AVCOfferExchangeButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(AVCOfferExchangeButton);

void AVCOfferExchangeButton::Describe(TypeBuilder<AVCOfferExchangeButton>& type) {
    type.Base<VCOfferExchangeDisplay>();
    type.Implements<IOfferConsumer>();
    type.Field("Button", &AVCOfferExchangeButton::Button_);
    type.Field("Free", &AVCOfferExchangeButton::Free_);
}

void AVCOfferExchangeButton::OnShow() {
    for (const Ref<Button>& button : {Button_, Free_})
        if (button) button->OnClick().AddUnique(Bind<&AVCOfferExchangeButton::OnClick>(this));
    VCOfferExchangeDisplay::OnShow();
}

void AVCOfferExchangeButton::OnHide() {
    for (const Ref<Button>& button : {Button_, Free_})
        if (button) button->OnClick().Remove(Bind<&AVCOfferExchangeButton::OnClick>(this));
    VCOfferExchangeDisplay::OnHide();
}

void AVCOfferExchangeButton::UpdateOffer() {
    VCOfferExchangeDisplay::UpdateOffer();
    // A definition alone is enough to enable the buttons, since the click makes the instance from
    // it.
    for (const Ref<Button>& button : {Button_, Free_})
        if (button) button->Interactable(OfferDefinition() || OfferInstance());
}

void AVCOfferExchangeButton::OnClick() {
    const auto wallet = AGame::Service<ICurrencyManager>();
    if (!wallet) return Debug::LogError(Log::I(this) + "OnClick - ICurrencyManager is null");
    if (wallet->HasEnoughCurrency(Price()))
        HandleHasEnoughCurrency();
    else
        HandleNotEnoughCurrency();
}

void AVCOfferExchangeButton::HandleHasEnoughCurrency() {
    if (!OfferInstance() && OfferDefinition()) CreateOfferInstance();
    if (!OfferInstance()) return Debug::LogWarning(Log::I(this) + "RewardInstance is null!");
    if (TryExchange()) OnOfferConsumed();
    // An offer that came as an instance has nothing to be rolled from, so it stays, and another
    // click on it ends in the claimed warning. With a definition, the instance is dropped even if
    // the exchange was refused.
    if (!OfferDefinition()) return;
    OfferInstance(nullptr);
    if (ShowsInstance()) UpdateOffer();
}

bool AVCOfferExchangeButton::TryExchange() {
    // Its own reference, since whoever follows the wallet may set another offer as soon as this one is paid.
    const Ref<IVirtualCurrencyOfferInstance> instance = OfferInstance();
    // Both checks have to come before HandleExchange, which pays before it grants. A reward
    // refused here costs nothing.
    if (instance->IsClaimed()) {
        Debug::LogWarning(Log::I(this) + "RewardInstance is already claimed!");
        return false;
    }
    if (!CanBeFullyClaimed(instance)) {
        Debug::LogWarning(Log::I(this) + "RewardInstance cannot be fully claimed!");
        return false;
    }
    HandleExchange(OfferDefinition(), instance);
    return true;
}

void AVCOfferExchangeButton::OnOfferConsumed() {
    onOfferConsumed_.Dispatch(*this, {.OfferID = ExchangeOfferID().value_or("")});
}

} // namespace Qorv::OlderOffers
