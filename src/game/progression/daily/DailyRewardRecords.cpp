/*
 * Registers the day records of a track, names the fields that their data fills, and turns a record
 * into a reward by way of its generator.
 */
#include "game/progression/daily/DailyRewardRecords.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ADailyRewardRecord);
REGISTER_TYPE(DailyRewardRecord);
REGISTER_TYPE(NamedDailyRewardRecord);

void ADailyRewardRecord::Describe(TypeBuilder<ADailyRewardRecord>& type) {
    type.Field("Day", &ADailyRewardRecord::Day_).Saved();
    type.Field("RewardGenerator", &ADailyRewardRecord::RewardGenerator_).Required().Saved();
    type.Field("OverrideRewardGeneratorContextProvider", &ADailyRewardRecord::OverrideRewardGeneratorContextProvider_);
}

Ref<IRewardInstance> ADailyRewardRecord::GetRewardInstance(const GeneratorContext& context) const {
    const auto& provider = OverrideRewardGeneratorContextProvider_;
    // The generator is used without a test because Describe marks it Required. The provider is
    // optional, so it is tested first.
    return RewardGenerator_->GenerateReward(Simplify::Yes, provider ? provider->GetContext() : context);
}

void NamedDailyRewardRecord::Describe(TypeBuilder<NamedDailyRewardRecord>& type) {
    type.Base<ADailyRewardRecord>();
    type.Field("Name", &NamedDailyRewardRecord::Name_);
}

} // namespace Entities
