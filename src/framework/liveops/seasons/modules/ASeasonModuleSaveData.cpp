/*
 * Registers the base of module save data, which describes no fields of its own beyond its base
 * node.
 */
#include "framework/liveops/seasons/modules/ASeasonModuleSaveData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASeasonModuleSaveData);

void ASeasonModuleSaveData::Describe(TypeBuilder<ASeasonModuleSaveData>& type) {
    type.Base<APersistentSaveNode>();
}

} // namespace Qorv
