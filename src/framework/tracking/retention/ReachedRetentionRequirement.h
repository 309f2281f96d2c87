#pragma once
// The player has had the account for a number of days.

#include "framework/data/logic/ARequirement.h"

namespace Qorv {

class RetentionManager;

class ReachedRetentionRequirement : public AIntRequirement {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool TryGetValue(int& day) const override;

private:
    void Listen(Ref<RetentionManager> manager);
};

} // namespace Qorv
