/*
 * Fetches the season service on each call and asks it for an active module with the configured ID.
 * Without the service the answer is false, so the condition can be asked when no seasons are
 * available.
 */
#include "framework/liveops/seasons/IsUniqueSeasonModuleActiveCondition.h"

#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"

namespace Qorv {

REGISTER_TYPE_AS("IsUniqueSeasonActiveCond", IsUniqueSeasonModuleActiveCondition);

void IsUniqueSeasonModuleActiveCondition::Describe(TypeBuilder<IsUniqueSeasonModuleActiveCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("ModuleID", &IsUniqueSeasonModuleActiveCondition::ModuleID_).Saved("_ModuleID");
}

bool IsUniqueSeasonModuleActiveCondition::GetValue() const {
    const auto seasons = AGame::Service<SeasonalityManager>();
    // Only receives the result of the search. The condition needs no more than whether one was
    // found.
    Ref<UniqueSeasonModule> module;
    return seasons && seasons->TryGetActiveUniqueModule(ModuleID_, module);
}

} // namespace Qorv
