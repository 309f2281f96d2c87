/*
 * Registers the translator's type; its behaviour comes from the base template.
 */
#include "framework/rewards/generators/RewardGeneratorDefinitionsTranslator.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RewardGeneratorDefinitionsTranslator);

} // namespace Qorv
