#pragma once
// Short ways for a test to read and change the state of the running game, past its screens.

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Entities {

class LevelWorld;

ACurrencyPocket<int>& CoinPocket();
ACurrencyPocket<int>& GemPocket();
int Coins();
int Gems();
void SetCoins(int coins);

// As if the first battle had been played, after which the bar leads to the upgrades.
void UnlockUpgrades();

// The value of the persistent variable with that asset ID.
template <class T> T Saved(const char* id) {
    return Assets::Load<APersistentStructVariable<T>>(id)->GetValue();
}

// Fells all that the team has, its gate too.
void Defeat(LevelWorld& world, int team);

} // namespace Entities
