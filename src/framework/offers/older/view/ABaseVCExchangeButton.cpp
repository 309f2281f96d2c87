/*
 * Turns clicks on a button into an exchange of currency for the plain reward that the base holds.
 * The handler is attached while the view is shown. A click goes through its checks in order:
 * reward and price set, wallet service found, enough currency, not yet claimed, fully claimable. A
 * check that fails ends the click before the subclass gets to pay and grant in HandleExchange.
 */
#include "framework/offers/older/view/ABaseVCExchangeButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(ABaseVCExchangeButton);

void ABaseVCExchangeButton::Describe(TypeBuilder<ABaseVCExchangeButton>& type) {
    type.Base<BaseVCExchangeDisplay>();
    type.Field("Button", &ABaseVCExchangeButton::Button_);
}

void ABaseVCExchangeButton::OnCreate() {
    // First, since the base may show the view.
    if (!Button_) Button_ = GetComponent<Button>();
    BaseVCExchangeDisplay::OnCreate();
}

void ABaseVCExchangeButton::OnShow() {
    if (Button_) Button_->OnClick().AddUnique(Bind<&ABaseVCExchangeButton::OnClick>(this));
    BaseVCExchangeDisplay::OnShow();
}

void ABaseVCExchangeButton::OnHide() {
    if (Button_) Button_->OnClick().Remove(Bind<&ABaseVCExchangeButton::OnClick>(this));
    BaseVCExchangeDisplay::OnHide();
}

void ABaseVCExchangeButton::OnClick() {
    // Its own reference, since paying may have the next reward set.
    const Ref<IRewardInstance> reward = RewardInstance();
    if (!reward || !Price()) return;
    const auto wallet = AGame::Service<ICurrencyManager>();
    if (!wallet) return Debug::LogError(Log::I(this) + "OnClick - ICurrencyManager is null");
    // Comes before the claimed check, so a claimed reward that the player can't afford leads to
    // the offer of missing currency, not to the warning.
    if (!wallet->HasEnoughCurrency(Price())) return HandleNotEnoughCurrency();
    if (reward->IsClaimed()) return Debug::LogWarning(Log::I(this) + "RewardInstance is already claimed!");
    if (!CanBeFullyClaimed(reward)) return Debug::LogWarning(Log::I(this) + "RewardInstance cannot be fully claimed!");
    HandleExchange(reward, Price());
    // Asks for the reward again, since the exchange may have set another: the button stays usable
    // for an unclaimed one, and is disabled for a claimed or missing one.
    Button_->Interactable(RewardInstance() && !RewardInstance()->IsClaimed());
}

} // namespace Qorv::OlderOffers
