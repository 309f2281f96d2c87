/*
 * Turns changes of the player's balances into requests for an upload. Register waits for the
 * currency manager, Watch then listens to it, and a change in a watched currency restarts the
 * quiet time of the base class. Unregister takes back both the request for the manager and the
 * listener.
 */
#include "game/online/cloudsave/triggers/CurrencySyncTrigger.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Entities {

REGISTER_TYPE(CurrencySyncTrigger);

void CurrencySyncTrigger::Describe(TypeBuilder<CurrencySyncTrigger>& type) {
    type.Base<AQuietTimeSyncTrigger>();
    type.StoredName("CurrencySyncTrigger");
    type.Field("CurrencyDefinitions", &CurrencySyncTrigger::CurrencyDefinitions_).Saved("currDefs").Replace();
}

void CurrencySyncTrigger::Register() {
    // A wait left from an earlier registration must not end in a sync of its own.
    TryCancelWaitingRoutine();
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&CurrencySyncTrigger::Watch>(this));
}

void CurrencySyncTrigger::Watch(Ref<ICurrencyManager> currencies) {
    currencies->SignalOnCurrencyChange().AddListener(Bind<&CurrencySyncTrigger::OnCurrencyChanged>(this));
}

void CurrencySyncTrigger::OnCurrencyChanged(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // No list lets every currency through, whereas an empty list matches none.
    if (!CurrencyDefinitions_ || std::ranges::count(*CurrencyDefinitions_, pocket.Definition()) > 0) RestartQuietTime();
}

void CurrencySyncTrigger::Unregister() {
    AGame::CancelOnServiceWeak<ICurrencyManager>(Bind<&CurrencySyncTrigger::Watch>(this));
    if (const auto currencies = AGame::Service<ICurrencyManager>())
        currencies->SignalOnCurrencyChange().RemoveListener(Bind<&CurrencySyncTrigger::OnCurrencyChanged>(this));
}

} // namespace Entities
