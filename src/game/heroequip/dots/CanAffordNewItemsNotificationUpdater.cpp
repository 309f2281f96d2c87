/*
 * Switches a badge by asking the affordability strategy about the player's balances. OnStart
 * clears the badge and asks for the currency manager. When that arrives, Initialize subscribes to
 * the shown balances and makes the first check; later checks follow changes of the target
 * currency.
 */
#include "game/heroequip/dots/CanAffordNewItemsNotificationUpdater.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/common/currency/CurrencyManager.h"

namespace Entities {

REGISTER_TYPE(CanAffordNewItemsNotificationUpdater);

void CanAffordNewItemsNotificationUpdater::Describe(TypeBuilder<CanAffordNewItemsNotificationUpdater>& type) {
    using Self = CanAffordNewItemsNotificationUpdater;
    type.Base<Component>();
    type.Field("NotificationHolder", &Self::NotificationHolder_);
    type.Field("TargetCurrencyDefinition", &Self::TargetCurrencyDefinition_);
    type.Field("AffordabilityStrategy", &Self::AffordabilityStrategy_);
}

void CanAffordNewItemsNotificationUpdater::OnStart() {
    NotificationHolder_->OwnNotificationsCount(0);
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&CanAffordNewItemsNotificationUpdater::Initialize>(this));
}

void CanAffordNewItemsNotificationUpdater::Initialize(const Ref<ICurrencyManager>& manager) {
    // The signal belongs to CurrencyManager, so with another kind of manager the badge stays at 0.
    currencyManager_ = manager.As<CurrencyManager>();
    if (!currencyManager_) return;
    currencyManager_->SignalOnCurrencyDisplayValueChange().AddListener(
        Bind<&CanAffordNewItemsNotificationUpdater::OnDisplayValueChanged>(this));
    // The listener hears later changes only, so the balance already there is checked now.
    Check();
}

void CanAffordNewItemsNotificationUpdater::OnDisplayValueChanged(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // The target currency should be the one the strategy's offer is priced in, as changes of other
    // balances cause no check.
    if (pocket.Definition() == TargetCurrencyDefinition_) Check();
}

void CanAffordNewItemsNotificationUpdater::Check() {
    NotificationHolder_->OwnNotificationEnabled(
        AffordabilityStrategy_->CanAfford(*currencyManager_, TargetCurrencyDefinition_));
}

} // namespace Entities
