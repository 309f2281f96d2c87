/*
 * Connects a sprite source to an image for as long as the view is shown. Listen attaches to the
 * source's update event and refreshes at once, so changes missed while hidden are caught up, and
 * StopListening detaches again.
 */
#include "framework/ui/sprites/DynamicSpriteDisplay.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(DynamicSpriteDisplay);

void DynamicSpriteDisplay::Describe(TypeBuilder<DynamicSpriteDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Image", &DynamicSpriteDisplay::Image_);
    type.Field("LoadingToggle", &DynamicSpriteDisplay::LoadingToggle_);
    type.Field("FallbackSprite", &DynamicSpriteDisplay::FallbackSprite_);
}

void DynamicSpriteDisplay::SetDynamicSprite(Ref<IDynamicSpriteAssetController> dynamicSprite) {
    // Comes before the switch, since it detaches from whatever source_ holds at that moment.
    StopListening();
    source_ = std::move(dynamicSprite);
    if (IsVisible()) Listen();
}

void DynamicSpriteDisplay::Listen() {
    if (!source_) return;
    source_->OnSpriteUpdated().AddListener(Bind<&DynamicSpriteDisplay::Refresh>(this));
    Refresh();
}

void DynamicSpriteDisplay::StopListening() {
    if (source_) source_->OnSpriteUpdated().RemoveListener(Bind<&DynamicSpriteDisplay::Refresh>(this));
}

void DynamicSpriteDisplay::Refresh() {
    // Relies on the order of the states: those before LoadedSuccesfully count as loading. The
    // source must be set, which Listen checks before it attaches.
    if (LoadingToggle_) LoadingToggle_->State(source_->State() < DynamicSpriteState::LoadedSuccesfully);
    if (!Image_) return;
    Ref<Sprite> sprite;
    Image_->SetSprite(source_->TryGetCurrentSprite(sprite) ? sprite : FallbackSprite_);
}

} // namespace Qorv
