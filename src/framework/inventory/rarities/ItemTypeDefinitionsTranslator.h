#pragma once
// The list of all item types, through which saves find theirs.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

class ItemTypeDefinitionsTranslator
    : public ADefinitionsTranslator<BaseItemTypeDefinition, ItemTypeDefinitionsTranslator> {};

} // namespace Qorv
