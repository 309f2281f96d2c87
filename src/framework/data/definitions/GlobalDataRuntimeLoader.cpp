/*
 * Ties the registry to start-up: Load fetches the registry if need be and waits for the registry's
 * own Load, and GetRepresentedTypes gives GlobalData as the represented type.
 */
#include "framework/data/definitions/GlobalDataRuntimeLoader.h"

#include "engine/reflection/Describe.h"
#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

REGISTER_TYPE(GlobalDataRuntimeLoader);

void GlobalDataRuntimeLoader::Describe(TypeBuilder<GlobalDataRuntimeLoader>& type) {
    type.Implements<ILoadable, IDependencyRepresentative>();
}

Task<> GlobalDataRuntimeLoader::Load(Action<float> progress) {
    co_await GlobalData::Instance()->Load(progress);
}

TypeSet GlobalDataRuntimeLoader::GetRepresentedTypes() const {
    return TypeSet::Of<GlobalData>();
}

} // namespace Qorv
