/*
 * Lets a generator that is a list of records be described, searched and checked. A record hands
 * each call on to its preset, and a preset that refers to another generator passes the search on
 * to that one's records, so ContainsReference walks the references depth first. Check runs three
 * validators over one copy of the list; the first two end in a warning in the log, while a cyclic
 * reference is reported against the asset's location.
 */
#include "framework/rewards/generators/ARecordRewardGenerator.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/generators/RewardGeneratorUtils.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>

namespace Qorv {

REGISTER_ENUM(DisplayStrategyType, Expanded, Compact);
REGISTER_TYPE(GeneratorRecord);
REGISTER_TYPE(ARecordRewardGenerator<>);

void GeneratorRecord::Describe(TypeBuilder<GeneratorRecord>& type) {
    type.Field("Preset", &GeneratorRecord::Preset_).Saved().Replace();
}

GeneratorRecord::GeneratorRecord(const Ref<ARewardPreset>& preset)
    : Preset_(preset ? preset : Ref<ARewardPreset>(New<EmptyRewardPreset>())) {}

bool GeneratorRecord::ContainsReference(const ARewardGenerator& reference) const {
    return Preset_ && Preset_->ContainsReference(reference);
}

bool GeneratorRecord::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                        Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    // A preset that claims success but leaves the reward null counts as failed, so callers can use
    // the reward without a test of their own.
    return Preset_ && Preset_->TryGenerateReward(simplify, context, reward) && reward;
}

void GeneratorDisplayStrategy::Describe(TypeBuilder<GeneratorDisplayStrategy>& type) {
    type.Field("DefaultDisplayStrategy", &GeneratorDisplayStrategy::DefaultDisplayStrategy);
}

void ARecordRewardGenerator<>::Describe(TypeBuilder<ARecordRewardGenerator>& type) {
    type.Base<ARewardGenerator>();
    type.Field("RewardDisplayStrategy", &ARecordRewardGenerator::RewardDisplayStrategy_).Saved("dispStrat");
}

bool ARecordRewardGenerator<>::ContainsReference(const ARewardGenerator& reference) const {
    // The search is there to find circles, so it must survive one that doesn't pass through the reference.
    if (std::exchange(isBeingSearched_, true)) return false;
    // Set up only once the flag was found clear. The nested call that returns early must not clear
    // the mark of the search still running above it.
    const Finally endSearch([&] { isBeingSearched_ = false; });
    return std::ranges::any_of(BaseRecords(),
                               [&](const auto& record) { return record && record->ContainsReference(reference); });
}

void ARecordRewardGenerator<>::Check(const Location& file) {
    using namespace RewardGeneratorUtils;
    const GeneratorRecords records = BaseRecords();
    std::string message;
    MessageType type;
    if (!ValidateNullEntries(records, message, type)) Debug::LogWarning(Log::I(Name()) + message, this);
    if (!ValidateEmptyRecords(records, message, type)) Debug::LogWarning(Log::I(Name()) + message, this);
    if (!ValidateCyclicReferences(*this, records, message, type)) file.Report(message);
}

} // namespace Qorv
