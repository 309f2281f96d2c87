/*
 * Hands out one shared picture controller for each address and makes it on the first request.
 */
#include "framework/web/fetch/WebAssetManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(WebAssetManager);

void WebAssetManager::Describe(TypeBuilder<WebAssetManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<ILoadable>();
}

Ref<WebSpriteAssetController> WebAssetManager::GetWebSprite(const std::string& url, bool loadInstantly) {
    // For a new address this adds an empty entry, which the next line fills through the reference.
    Ref<WebSpriteAssetController>& controller = webSpriteControllers_[url];
    if (!controller) controller = New<WebSpriteAssetController>(url, /*loadInstantly=*/false);
    if (loadInstantly) controller->TryStartLoading();
    return controller;
}

} // namespace Qorv
