#pragma once
// Keeps a red dot on while the player can pay for more items. It checks whenever the shown balance of one currency
// changes, so the dot doesn't come before the gems that are still flying in.

#include "game/heroequip/dots/AffordabilityStrategies.h"

namespace Qorv {
class GlobalNotificationHolder;
}

namespace Entities {

class CanAffordNewItemsNotificationUpdater : public Component {
public:
    static void Describe(TypeBuilder<CanAffordNewItemsNotificationUpdater>& type);

protected:
    void OnStart() override;

private:
    void Initialize(const Ref<ICurrencyManager>& manager);
    void OnDisplayValueChanged(ACurrencyPocket<>& pocket, const ICurrencyChange&);
    void Check();

    Ref<GlobalNotificationHolder> NotificationHolder_;
    CurrencyRef TargetCurrencyDefinition_;
    Ref<AAffordabilityStrategy> AffordabilityStrategy_;

    Ref<CurrencyManager> currencyManager_;
};

} // namespace Entities
