#pragma once
// Asks whether a running season has that module, and the module is active.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class SeasonModuleID;

class IsUniqueSeasonModuleActiveCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<IsUniqueSeasonModuleActiveCondition>& type);

protected:
    bool GetValue() const override;

private:
    Ref<SeasonModuleID> ModuleID_;
};

} // namespace Qorv
