/*
 * Picks a frame by index and gives it to whichever of the image and the sprite renderer is set.
 * Without a sheet, or with an empty one, it changes nothing and keeps the former index.
 */
#include "framework/ui/tweens/SpriteSheetTweener.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/data/values/SpriteSheetDefinition.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

REGISTER_TYPE(SpriteSheetTweener);

void SpriteSheetTweener::Describe(TypeBuilder<SpriteSheetTweener>& type) {
    type.Base<Component>();
    type.Field("Image", &SpriteSheetTweener::Image_);
    type.Field("SpriteRenderer", &SpriteSheetTweener::SpriteRenderer_);
    type.Field("SpriteSheetDefinition", &SpriteSheetTweener::SpriteSheetDefinition_);
}

void SpriteSheetTweener::SetSpriteIndex(int index) {
    if (!SpriteSheetDefinition_ || SpriteSheetDefinition_->Sprites().empty()) return;
    const std::vector<Ref<Sprite>>& frames = SpriteSheetDefinition_->Sprites();
    // With 4 frames, 5 becomes 1 and -1 becomes 3, where a plain % would leave -1. The check above
    // keeps the divisor from being zero.
    spriteIndex_ = MathHelper::PositiveModulo(index, static_cast<int>(frames.size()));
    if (Image_) Image_->SetSprite(frames[spriteIndex_]);
    if (SpriteRenderer_) SpriteRenderer_->SetSprite(frames[spriteIndex_]);
}

} // namespace Qorv
