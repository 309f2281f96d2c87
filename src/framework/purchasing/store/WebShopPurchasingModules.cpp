/*
 * Registers the web shop sub-modules and gives the portal's one its window for players without an
 * account.
 */
#include "framework/purchasing/store/WebShopPurchasingModules.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {

// Registered by type, so that an authored PurchasingSubModules list can name them.
REGISTER_TYPE(WebShopPurchasingModule);
REGISTER_TYPE(DesktopStoreWebShopPurchasingModule);
REGISTER_TYPE(WebPortalWebShopPurchasingModule);

void WebPortalWebShopPurchasingModule::Describe(TypeBuilder<WebPortalWebShopPurchasingModule>& type) {
    type.Base<ACustomPurchasingSubModule>();
    // The only one of the three with a field of its own.
    type.Field("AccountUnavailableWindow", &WebPortalWebShopPurchasingModule::AccountUnavailableWindow_);
}

void WebPortalWebShopPurchasingModule::OnAccountUnavailable() const {
    TryOpenWindow(AccountUnavailableWindow_);
}

} // namespace Qorv
