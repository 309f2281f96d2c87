/*
 * Provides a sprite that is read from data and one that a promise delivers. Success and failure of
 * the promise both end in Receive, which stores the outcome and then announces it.
 */
#include "framework/ui/sprites/DynamicSprites.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ClassicDynamicSpriteAssetController);
void ClassicDynamicSpriteAssetController::Describe(TypeBuilder<ClassicDynamicSpriteAssetController>& type) {
    type.Implements<IDynamicSpriteAssetController>();
    type.Field("Sprite", &ClassicDynamicSpriteAssetController::Sprite_);
    type.ShortForm("Sprite");
}

PromiseDynamicSpriteAsset::PromiseDynamicSpriteAsset(const Ref<IPromise<Ref<Sprite>>>& promise) {
    promise->Then(Bind<&PromiseDynamicSpriteAsset::Receive>(this)).Fail(Bind<&PromiseDynamicSpriteAsset::GiveUp>(this));
}

void PromiseDynamicSpriteAsset::Receive(Ref<Sprite> sprite) {
    // Sprite and state are set before the signal, so that a listener that asks back finds the new
    // result. GiveUp passes null, which counts as failed.
    sprite_ = std::move(sprite);
    state_ = sprite_ ? DynamicSpriteState::LoadedSuccesfully : DynamicSpriteState::FailedToLoad;
    onSpriteUpdated_.Dispatch();
}

} // namespace Qorv
