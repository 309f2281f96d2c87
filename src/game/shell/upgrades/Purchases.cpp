/*
 * Gives the purchase code one way to get at the wallet, to test the price of an evolution and to
 * announce what was bought.
 */
#include "game/shell/upgrades/Purchases.h"

#include "framework/core/game/AGame.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/common/feedback/Vibrator.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

CurrencyManager& RequireCurrencyManager(const char* complaint) {
    Ref<CurrencyManager> manager;
    if (!AGame::TryGetServiceAndCast<ICurrencyManager>(manager)) throw Exception(complaint);
    return *manager;
}

bool CanPayForEvolution() {
    Ref<CurrencyManager> wallet;
    int price = 0;
    // The price is compared only after TryGetEvolutionPrice has succeeded, so the initial 0 never
    // passes for a free evolution. A missing wallet gives false here, not an exception.
    return CurrentCampaign().TryGetEvolutionPrice(price) && AGame::TryGetServiceAndCast<ICurrencyManager>(wallet) &&
           wallet->HasEnoughCoinCurrency(price);
}

void AnnouncePurchase(const EventUpgradeBought& purchase) {
    AGame::GlobalEventAggregator()->Trigger(purchase);
    SoundManager::Play("Upgrade");
    Vibrator::Vibrate(VibrationIntensity::Light);
}

} // namespace Entities
