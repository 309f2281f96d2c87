#pragma once
// Holds while an update is being downloaded, or waits to be installed.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class UpdateInProgressCondition : public ABoolCondition {
private:
    bool GetValue() const override;
};

} // namespace Qorv
