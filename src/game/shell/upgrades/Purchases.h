#pragma once
// What all purchases between battles share.

#include "game/common/currency/CurrencyManager.h"

namespace Entities {

struct EventUpgradeBought;

// Throws the complaint unless the currency service is the game's own.
CurrencyManager& RequireCurrencyManager(const char* complaint = "CurrencyManager service not found!");
// False also where there is nothing to evolve to.
bool CanPayForEvolution();
// Tells the event bus, and lets the player hear and feel it.
void AnnouncePurchase(const EventUpgradeBought& purchase);

} // namespace Entities
