#pragma once
// The identity of a module across seasons. Features find the module by it, and it names the module's timer and its
// saved data.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

class SeasonModuleID : public SavedDefinition {};

class SeasonModuleIDTranslator : public ADefinitionsTranslator<SeasonModuleID, SeasonModuleIDTranslator> {};

} // namespace Qorv
