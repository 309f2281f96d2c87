#pragma once
// Conditions on how long the player has played. Without the engagement service both are false.

#include "framework/data/logic/ACondition.h"
#include "framework/data/values/UTimeSpan.h"

namespace Qorv {

class RetentionDaysCondition : public AIntCondition {
protected:
    bool TryGetValue(int& days) const override;
};

class TotalEngagementTimeCondition : public AComparingCondition<TimeSpan> {
public:
    static void Describe(TypeBuilder<TotalEngagementTimeCondition>& type);

protected:
    TimeSpan ActivationValue() const override { return TimeSpan_; }
    bool TryGetValue(TimeSpan& total) const override;

private:
    UTimeSpan TimeSpan_;
};

} // namespace Qorv
