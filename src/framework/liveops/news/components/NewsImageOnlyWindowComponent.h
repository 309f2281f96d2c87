#pragma once
// Makes a news item open as a picture alone.

#include "framework/liveops/news/components/ANewsComponent.h"
#include "framework/web/fetch/WebSpriteAssetController.h"

namespace Qorv {

class NewsImageOnlyWindowComponent : public ANewsComponent {
public:
    static void Describe(TypeBuilder<NewsImageOnlyWindowComponent>& type);

    // The picture is loaded when somebody shows it.
    Ref<IDynamicSpriteAssetController> MainImage() const { return mainImage_; }
    void Initialize() override;

private:
    std::string ImageURL_;
    Ref<WebSpriteAssetController> mainImage_;
};

} // namespace Qorv
