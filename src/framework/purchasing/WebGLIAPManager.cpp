/*
 * Registers the manager as an IPurchasingManager and keeps in one place the exception with which
 * its operations refuse.
 */
#include "framework/purchasing/WebGLIAPManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(WebGLIAPManager);

void WebGLIAPManager::Describe(TypeBuilder<WebGLIAPManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IPurchasingManager>();
}

void WebGLIAPManager::Refuse() {
    throw NotImplementedException("The browser build has no store.");
}

} // namespace Qorv
