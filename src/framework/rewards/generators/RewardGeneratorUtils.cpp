/*
 * Looks through a list of records for null entries, repeated empty ones and circles. True means
 * that nothing was found, and an empty list passes each test.
 */
#include "framework/rewards/generators/RewardGeneratorUtils.h"

#include <algorithm>

namespace Qorv::RewardGeneratorUtils {

bool ValidateNullEntries(const GeneratorRecords& records, std::string& errorMessage, MessageType& messageType) {
    if (std::ranges::all_of(records, [](auto& record) { return record && record->RewardPreset(); })) return true;
    errorMessage = "Contains null entries!";
    messageType = MessageType::Warning;
    return false;
}

bool ValidateEmptyRecords(const GeneratorRecords& records, std::string& errorMessage, MessageType& messageType) {
    // Null records are left out here, as ValidateNullEntries already reports them.
    const auto isEmpty = [](const Ref<GeneratorRecord>& record) {
        return record && record->RewardPreset().Is<EmptyRewardPreset>();
    };
    // A single empty record is fine; the second one makes the test fail.
    if (std::ranges::count_if(records, isEmpty) <= 1) return true;
    errorMessage = "Should not contain more than one empty record!";
    messageType = MessageType::Warning;
    return false;
}

bool ValidateCyclicReferences(const ARewardGenerator& root, const GeneratorRecords& records, std::string& errorMessage,
                              MessageType& messageType) {
    // Starts from the records and not from the root, so the root is met only if some chain of
    // presets leads back to it.
    if (std::ranges::none_of(records, [&](auto& record) { return record && record->ContainsReference(root); }))
        return true;
    errorMessage = "Contains cyclic reference!";
    messageType = MessageType::Error;
    return false;
}

} // namespace Qorv::RewardGeneratorUtils
