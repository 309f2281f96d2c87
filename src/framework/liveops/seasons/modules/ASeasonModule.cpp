/*
 * Registers the base of the season modules and sends a module's change signal with its season and
 * itself.
 */
#include "framework/liveops/seasons/modules/ASeasonModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASeasonModule);

void ASeasonModule::Describe(TypeBuilder<ASeasonModule>& type) {}

void ASeasonModule::DispatchStateChanged() {
    stateChanged_.Dispatch(ParentSeason(), this);
}

} // namespace Qorv
