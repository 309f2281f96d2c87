/*
 * Draws a single fill, either with images on a canvas or with a sprite in the world. A progress
 * handed to SetProgress arrives unchanged in SetFill, so these displays also work in the list of a
 * BasicProgressController. Parts that are not wired are skipped.
 */
#include "framework/ui/progress/ProgressBarDisplays.h"

#include "engine/canvas/SlicedFillImage.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"

namespace Qorv {

REGISTER_TYPE(ABasicProgressBarDisplay);
void ABasicProgressBarDisplay::Describe(TypeBuilder<ABasicProgressBarDisplay>& type) {
    type.Base<AProgressDisplay>();
    type.Implements<IProgressBarDisplay>();
}

REGISTER_TYPE(BasicProgressBarDisplay);
void BasicProgressBarDisplay::Describe(TypeBuilder<BasicProgressBarDisplay>& type) {
    type.Base<ABasicProgressBarDisplay>();
    type.Field("FillImage", &BasicProgressBarDisplay::FillImage_);
    type.Field("ScaledFilledImage", &BasicProgressBarDisplay::ScaledFilledImage_);
}

// Both kinds of image get the same fill, so a template may wire one or layer the two.
void BasicProgressBarDisplay::SetFill(float fill) {
    if (FillImage_) FillImage_->FillAmount(fill);
    if (ScaledFilledImage_) ScaledFilledImage_->FillAmount(fill);
}

void BasicProgressBarDisplay::SetFillColor(Color color) {
    if (FillImage_) FillImage_->SetColor(color);
    if (ScaledFilledImage_) ScaledFilledImage_->SetColor(color);
}

REGISTER_TYPE(SpriteBasicProgressBarDisplay);
void SpriteBasicProgressBarDisplay::Describe(TypeBuilder<SpriteBasicProgressBarDisplay>& type) {
    type.Base<ABasicProgressBarDisplay>();
    type.Field("FillSpriteRenderer", &SpriteBasicProgressBarDisplay::FillSpriteRenderer_);
    type.Field("MaxWidth", &SpriteBasicProgressBarDisplay::MaxWidth_);
}

// The fill scales the width alone: MaxWidth_ 2 and fill 0.5 give width 1. The current height is
// read back, because Size sets both at once.
void SpriteBasicProgressBarDisplay::SetFill(float fill) {
    if (FillSpriteRenderer_) FillSpriteRenderer_->Size({MaxWidth_ * fill, FillSpriteRenderer_->Size().y});
}

void SpriteBasicProgressBarDisplay::SetFillColor(Color color) {
    if (FillSpriteRenderer_) FillSpriteRenderer_->SetColor(color);
}

} // namespace Qorv
