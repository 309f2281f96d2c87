#pragma once
// Holds while a daily reward waits to be claimed.

#include "framework/data/logic/ACondition.h"

namespace Entities {

class DailyRewardClaimableCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<DailyRewardClaimableCondition>& type);

protected:
    bool GetValue() const override;
};

} // namespace Entities
