#pragma once
// The dots service with the rules for what coins can buy: the two units, the two upgrades, and the next age or
// timeline. It looks again whenever the coins on the screen change, so the dots change together with the counter.

#include "framework/currency/pockets/CurrencyPocket.h"
#include "game/common/badges/NotificationDots.h"

namespace Entities {

class CurrencyManager;

class KvoNotificationDotsManager : public NotificationDotsManager, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<KvoNotificationDotsManager>& type);

    TypeSet GetDependencies() const override;
    void HandleCoinsUpdated();

protected:
    void OnStart() override;

private:
    void OnShownCoinsChanged(ACurrencyPocket<int>&, const CurrencyChange<int>&) { HandleCoinsUpdated(); }

    Ref<GlobalNotificationHolder> Unit2UnlockNotif_, Unit3UnlockNotif_;
    Ref<GlobalNotificationHolder> ProductionUpgradeNotif_, BaseUpgradeNotif_;
    Ref<GlobalNotificationHolder> EvolutionUpgrades_;

    Ref<CurrencyManager> currencyManager_;
};

} // namespace Entities
