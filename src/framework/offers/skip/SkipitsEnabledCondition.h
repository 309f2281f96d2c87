#pragma once
// Holds while there is a skip-token service and its settings switch the tokens on.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class SkipitsEnabledCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<SkipitsEnabledCondition>& type);

protected:
    bool GetValue() const override;
};

} // namespace Qorv
