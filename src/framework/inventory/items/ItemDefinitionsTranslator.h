#pragma once
// The list of all item definitions, through which saved items find theirs.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/inventory/items/BaseItemDefinition.h"

namespace Qorv {

class ItemDefinitionsTranslator : public ADefinitionsTranslator<BaseItemDefinition, ItemDefinitionsTranslator> {};

} // namespace Qorv
