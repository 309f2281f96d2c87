#include "framework/online/functions/CloudCodeManager.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/core/OrmunGameServicesManager.h"

namespace Qorv {

REGISTER_TYPE(CloudCodeManager);

void CloudCodeManager::Describe(TypeBuilder<CloudCodeManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IDependencyOwner>();
}

TypeSet CloudCodeManager::GetDependencies() const {
    return TypeSet::Of<OrmunGameServicesManager, AuthenticationManager>();
}

} // namespace Qorv
