/*
 * Goes straight to the currency manager, the campaign and the battle world, without a tap or a
 * frame. The game's services must therefore be up before a test calls in here.
 */
#include "testing/GameState.h"

#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/IAttackTarget.h"
#include "game/battle/world/LevelWorld.h"
#include "game/shell/upgrades/Purchases.h"

namespace Entities {

ACurrencyPocket<int>& CoinPocket() {
    return *RequireCurrencyManager().GetCurrencyPocket<int>(RequireCurrencyManager().CoinCurrency());
}

ACurrencyPocket<int>& GemPocket() {
    return *RequireCurrencyManager().GetCurrencyPocket<int>(RequireCurrencyManager().HardCurrency());
}

int Coins() {
    return CoinPocket().Value();
}

int Gems() {
    return GemPocket().Value();
}

void SetCoins(int coins) {
    RequireCurrencyManager().SetCurrency(RequireCurrencyManager().CoinCurrency(), coins);
}

void UnlockUpgrades() {
    CurrentCampaign().GamesPlayedCount(1);
}

void Defeat(LevelWorld& world, int team) {
    // Loops over a copy, because a target that falls may drop out of the world's own list
    // meanwhile.
    for (const Ref<IAttackTarget>& target : std::vector(world.AttackTargets()))
        if (target->Team() == team) target->DealDamage(target->HitPoints());
}

} // namespace Entities
