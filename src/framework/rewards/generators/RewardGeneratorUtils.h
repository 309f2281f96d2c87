#pragma once
// What can be wrong with a generator's records. The asset check runs these; each leaves its out-values alone if all is
// well.

#include "framework/data/values/MessageType.h"
#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv::RewardGeneratorUtils {

bool ValidateNullEntries(const GeneratorRecords& records, std::string& errorMessage, MessageType& messageType);
bool ValidateEmptyRecords(const GeneratorRecords& records, std::string& errorMessage, MessageType& messageType);
bool ValidateCyclicReferences(const ARewardGenerator& root, const GeneratorRecords& records, std::string& errorMessage,
                              MessageType& messageType);

} // namespace Qorv::RewardGeneratorUtils
