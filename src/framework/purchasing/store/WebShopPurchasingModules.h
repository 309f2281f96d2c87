#pragma once
// The sub-modules of the web payment platform: on its own, inside a desktop game store, and inside a web-games portal.
// The phone's build has nothing to configure for them.

#include "framework/purchasing/store/CustomPurchasingModule.h"

namespace Qorv {

class WindowDefinition;

class WebShopPurchasingModule : public ACustomPurchasingSubModule {
protected:
    void OnConfigure() override {}
};

class DesktopStoreWebShopPurchasingModule : public ACustomPurchasingSubModule {
protected:
    void OnConfigure() override {}
};

class WebPortalWebShopPurchasingModule : public ACustomPurchasingSubModule {
public:
    static void Describe(TypeBuilder<WebPortalWebShopPurchasingModule>& type);

    // Tells a player who isn't signed in to the portal why nothing can be bought.
    void OnAccountUnavailable() const;

protected:
    void OnConfigure() override {}

private:
    Ref<WindowDefinition> AccountUnavailableWindow_;
};

} // namespace Qorv
