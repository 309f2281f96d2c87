#pragma once
// Uploads once the player's balances have come to rest.

#include "framework/currency/global/ICurrencyManager.h"
#include "game/online/cloudsave/triggers/AQuietTimeSyncTrigger.h"

namespace Entities {

class CurrencySyncTrigger : public AQuietTimeSyncTrigger {
public:
    static void Describe(TypeBuilder<CurrencySyncTrigger>& type);

    void Register() override;
    void Unregister() override;

private:
    void Watch(Ref<ICurrencyManager> currencies);
    void OnCurrencyChanged(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    std::optional<std::vector<CurrencyRef>> CurrencyDefinitions_; // Without a list, all are watched.
};

} // namespace Entities
