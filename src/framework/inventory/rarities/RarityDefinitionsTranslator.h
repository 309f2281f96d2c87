#pragma once
// The list of all rarities, through which saves find theirs.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Qorv {

class RarityDefinitionsTranslator : public ADefinitionsTranslator<BaseRarityDefinition, RarityDefinitionsTranslator> {};

} // namespace Qorv
