#pragma once
// One day of a track: its number and what it gives.

#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Entities {

class ADailyRewardRecord : public Object {
public:
    static void Describe(TypeBuilder<ADailyRewardRecord>& type);

    int Day() const { return Day_; }
    // Makes a new reward. The context counts only if the record has no provider of its own.
    Ref<IRewardInstance> GetRewardInstance(const GeneratorContext& context) const;

protected:
    ADailyRewardRecord() = default;

private:
    int Day_ = 1;
    Ref<ARewardGenerator> RewardGenerator_;
    Ref<IRewardGeneratorContextProvider> OverrideRewardGeneratorContextProvider_;
};

class DailyRewardRecord : public ADailyRewardRecord {};

class NamedDailyRewardRecord : public ADailyRewardRecord {
public:
    static void Describe(TypeBuilder<NamedDailyRewardRecord>& type);

    std::string Name() const { return Name_.ToString(); }

private:
    OrmunLocalizedString Name_;
};

} // namespace Entities
