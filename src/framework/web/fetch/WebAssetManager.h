#pragma once
// The service that keeps one picture for each address until the game ends, however many displays show it:
//
//   Picture_->SetDynamicSprite(AGame::Service<WebAssetManager>()->GetWebSprite(url, /*loadInstantly=*/false));

#include "framework/core/services/AService.h"
#include "framework/web/fetch/WebSpriteAssetController.h"

namespace Qorv {

class WebAssetManager : public AServiceManager<WebAssetManager>, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<WebAssetManager>& type);

    Task<> Load(Action<float>) override { return {}; }
    Ref<WebSpriteAssetController> GetWebSprite(const std::string& url, bool loadInstantly);

private:
    std::unordered_map<std::string, Ref<WebSpriteAssetController>> webSpriteControllers_;
};

} // namespace Qorv
