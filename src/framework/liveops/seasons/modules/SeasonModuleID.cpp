/*
 * Registers the module identity and its translator with the reflection system.
 */
#include "framework/liveops/seasons/modules/SeasonModuleID.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SeasonModuleID);
REGISTER_TYPE(SeasonModuleIDTranslator);

} // namespace Qorv
