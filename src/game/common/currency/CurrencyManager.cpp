/*
 * Builds on the base currency service: initialization adds a component that claims currency
 * rewards, then starts a routine that sees to it that a save file exists.
 */
#include "game/common/currency/CurrencyManager.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"

namespace Entities {

REGISTER_TYPE(CurrencyManager);
void CurrencyManager::Describe(TypeBuilder<CurrencyManager>& type) {
    type.Base<BaseCurrencyManager>();
    type.Field("CoinCurrency", &CurrencyManager::CoinCurrency_);
    type.Field("HardCurrency", &CurrencyManager::HardCurrency_);
}

void CurrencyManager::Initialize() {
    BaseCurrencyManager::Initialize();
    const auto silentClaimer = New<GlobalWalletRewardClaimer>();
    silentClaimer->ClaimSilently = true;
    // The two wallet claimers differ in ClaimSilently alone, and the silent one goes second.
    GetObject().AddComponent<GlobalCurrencyClaimer>()->Initialize(New<GlobalWalletRewardClaimer>(), silentClaimer);
    StartRoutine(EnsureSaveFileExists());
}

Routine CurrencyManager::EnsureSaveFileExists() {
    // The wallet may not be there yet when Initialize runs, so this looks again every frame.
    while (!GlobalWallet())
        co_await Wait::NextFrame();
    // An existing file is left as it is.
    if (!GetCurrencyDataStorage()->SaveFileExists()) GetCurrencyDataStorage()->Save();
}

} // namespace Entities
