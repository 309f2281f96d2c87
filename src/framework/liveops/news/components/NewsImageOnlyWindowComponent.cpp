/*
 * Keeps the address of a picture and makes the controller that loads it; displays fetch that
 * controller through MainImage, which is null until Initialize has run.
 */
#include "framework/liveops/news/components/NewsImageOnlyWindowComponent.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("NewsImageOnlyWindowComp", NewsImageOnlyWindowComponent);
void NewsImageOnlyWindowComponent::Describe(TypeBuilder<NewsImageOnlyWindowComponent>& type) {
    type.Base<ANewsComponent>();
    type.Field("ImageURL", &NewsImageOnlyWindowComponent::ImageURL_).Saved("img");
}

void NewsImageOnlyWindowComponent::Initialize() {
    // A repeated Initialize replaces the controller, so the former one is disposed of first.
    if (mainImage_) mainImage_->Dispose();
    mainImage_ = New<WebSpriteAssetController>(ImageURL_, /*loadInstantly=*/false);
}

} // namespace Qorv
