#pragma once
// Holds for a while after the player has opened any news, so that one pop-up doesn't follow the other.

#include "framework/data/logic/ACondition.h"
#include "framework/data/values/UTimeSpan.h"

namespace Entities {

class RecentNewsCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<RecentNewsCondition>& type);

protected:
    bool GetValue() const override;

private:
    UTimeSpan Pause_ = TimeSpan::FromDays(1);
};

} // namespace Entities
