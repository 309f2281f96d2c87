#pragma once
// The list of all currencies, in assets/global/currencies.json. It turns the IDs in saves back into definitions.

#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

class CurrencyDefinitionsTranslator
    : public ADefinitionsTranslator<ABaseCurrencyDefinition, CurrencyDefinitionInt, CurrencyDefinitionsTranslator> {};

} // namespace Qorv
