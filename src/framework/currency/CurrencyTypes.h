#pragma once
// The names of the currency model, for headers that only refer to it. See docs/framework/currencies.md.

#include "engine/Engine.h"

namespace Qorv {

// What a currency is counted in.
template <class T>
concept CurrencyNumber = std::same_as<T, int> || std::same_as<T, double>;

class ABaseCurrencyDefinition;
class ICurrencyAmount;
template <class T> class CurrencyAmount;
// Without a number type, any pocket.
template <class T = void> class ACurrencyPocket;
class ACurrencyPocketSO;
class ICurrencyChange;
class IUpdateCurrencyDisplayValue;
class Wallet;

using CurrencyRef = Ref<ABaseCurrencyDefinition>;

} // namespace Qorv
