#pragma once
// The list of all generators, in assets/global/reward-generators.json. It turns the IDs in saves back into generators;
// an unknown one becomes an empty roll table, which gives nothing.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/rewards/generators/RollTableDefinition.h"

namespace Qorv {

class RewardGeneratorDefinitionsTranslator
    : public ADefinitionsTranslator<ARewardGenerator, RollTableDefinition, RewardGeneratorDefinitionsTranslator> {};

} // namespace Qorv
