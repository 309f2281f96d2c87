/*
 * Works out the upgrade dots from the campaign's prices and the player's coins, and writes each
 * result into its holder. OnStart finds the currency manager, listens to the shown coins and
 * computes the first state, and each later change of the shown coins computes all of them again.
 * Progress that changes without the coins needs its own call to HandleCoinsUpdated.
 */
#include "game/shell/badges/KvoNotificationDotsManager.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shell/upgrades/Purchases.h"

namespace Entities {

REGISTER_TYPE(KvoNotificationDotsManager);

void KvoNotificationDotsManager::Describe(TypeBuilder<KvoNotificationDotsManager>& type) {
    using Self = KvoNotificationDotsManager;
    type.Base<NotificationDotsManager>();
    type.Field("Unit2UnlockNotif", &Self::Unit2UnlockNotif_);
    type.Field("Unit3UnlockNotif", &Self::Unit3UnlockNotif_);
    type.Field("ProductionUpgradeNotif", &Self::ProductionUpgradeNotif_);
    type.Field("BaseUpgradeNotif", &Self::BaseUpgradeNotif_);
    type.Field("EvolutionUpgrades", &Self::EvolutionUpgrades_);
}

TypeSet KvoNotificationDotsManager::GetDependencies() const {
    return TypeSet::Of<ICurrencyManager, ProgressManager>();
}

void KvoNotificationDotsManager::OnStart() {
    // If this fails, HandleCoinsUpdated returns early as well and leaves the dots as they are.
    if (!AGame::TryGetServiceAndCast<ICurrencyManager>(currencyManager_)) return;
    const auto coins = currencyManager_->GetCurrencyPocket<int>(currencyManager_->CoinCurrency());
    coins->SignalOnCurrencyDisplayValueChange().AddListener(
        Bind<&KvoNotificationDotsManager::OnShownCoinsChanged>(this));
    // The signal reports only changes, so the coins that the player starts with need this first
    // call.
    HandleCoinsUpdated();
}

void KvoNotificationDotsManager::HandleCoinsUpdated() {
    if (!currencyManager_) return;
    const GameplayPreset& campaign = CurrentCampaign();
    const UnitCosts unitCosts = campaign.CurrentUnitUnlockCosts();
    const auto canPay = [&](int price) { return currencyManager_->HasEnoughCoinCurrency(price); };

    // A unit is unlocked once, so its dot must stay off afterwards. The two upgrades below depend
    // on their price alone.
    Unit2UnlockNotif_->OwnNotificationEnabled(!campaign.IsUnit2Unlocked() && canPay(unitCosts.Unit2Cost));
    Unit3UnlockNotif_->OwnNotificationEnabled(!campaign.IsUnit3Unlocked() && canPay(unitCosts.Unit3Cost));
    ProductionUpgradeNotif_->OwnNotificationEnabled(canPay(campaign.CurrentProductionUpgradePrice()));
    BaseUpgradeNotif_->OwnNotificationEnabled(canPay(campaign.CurrentBaseUpgradePrice()));
    EvolutionUpgrades_->OwnNotificationEnabled(CanPayForEvolution() || campaign.CanTravel());
}

} // namespace Entities
