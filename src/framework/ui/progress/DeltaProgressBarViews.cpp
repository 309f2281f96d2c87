/*
 * Gives a bar with two fills three ways to draw them: by image fill amounts, by anchored fills and
 * by sprite widths. Setup puts the smaller of two values in the main fill and the larger in the
 * delta fill, and remembers the direction. SetDeltaProgress relies on that direction to choose the
 * fill it moves, so Setup has to come first for each change. References left empty in a template
 * are skipped, so a view may be wired in part.
 */
#include "framework/ui/progress/DeltaProgressBarViews.h"

#include "engine/canvas/SlicedFillImage.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/ui/progress/AnchoredProgressBarFill.h"

namespace Qorv {
namespace {

using ScaledImage = Ref<SlicedFillImage>;

// When both kinds of image are set, the plain Image is the one that is read; with neither, the
// fill counts as 0.
float FillOf(const Ref<Image>& image, const ScaledImage& scaled) {
    return image ? image->FillAmount() : scaled ? scaled->FillAmount() : 0;
}

// Writes to both kinds, so that FillOf reports the right value whichever of them it reads.
void SetFillOf(const Ref<Image>& image, const ScaledImage& scaled, float fill) {
    if (image) image->FillAmount(fill);
    if (scaled) scaled->FillAmount(fill);
}

void SetColorOf(const Ref<Image>& image, const ScaledImage& scaled, Color color) {
    if (image) image->SetColor(color);
    if (scaled) scaled->SetColor(color);
}

} // namespace

REGISTER_TYPE(ABaseDeltaProgressBarView);
void ABaseDeltaProgressBarView::Describe(TypeBuilder<ABaseDeltaProgressBarView>& type) {
    type.Base<Component>();
}

// A loss from 0.8 to 0.4 gives main 0.4 and delta 0.8, and the delta fill then shrinks. A gain
// from 0.2 to 0.7 gives main 0.2 and delta 0.7, and the main fill then grows. Equal values count
// as a gain.
void ABaseDeltaProgressBarView::Setup(float targetFill, float currentFill) {
    isDecreasing_ = targetFill < currentFill;
    SetMainFill(std::min(targetFill, currentFill));
    SetDeltaFill(std::max(targetFill, currentFill));
}

REGISTER_TYPE(DeltaProgressBarView);
void DeltaProgressBarView::Describe(TypeBuilder<DeltaProgressBarView>& type) {
    type.Base<ABaseDeltaProgressBarView>();
    type.Field("MainFillImage", &DeltaProgressBarView::MainFillImage_);
    type.Field("DeltaFillImage", &DeltaProgressBarView::DeltaFillImage_);
    type.Field("MainScaledFilledImage", &DeltaProgressBarView::MainScaledFilledImage_);
    type.Field("DeltaScaledFilledImage", &DeltaProgressBarView::DeltaScaledFilledImage_);
}

float DeltaProgressBarView::GetMainFill() const {
    return FillOf(MainFillImage_, MainScaledFilledImage_);
}

void DeltaProgressBarView::SetMainFill(float fill) {
    SetFillOf(MainFillImage_, MainScaledFilledImage_, fill);
}

void DeltaProgressBarView::SetMainFillColor(Color color) {
    SetColorOf(MainFillImage_, MainScaledFilledImage_, color);
}

float DeltaProgressBarView::GetDeltaFill() const {
    return FillOf(DeltaFillImage_, DeltaScaledFilledImage_);
}

void DeltaProgressBarView::SetDeltaFill(float fill) {
    SetFillOf(DeltaFillImage_, DeltaScaledFilledImage_, fill);
}

void DeltaProgressBarView::SetDeltaFillColor(Color color) {
    SetColorOf(DeltaFillImage_, DeltaScaledFilledImage_, color);
}

// Replaces only the reading and writing of fills. Colours still go through the base class to its
// images, so those must be wired as well if the bar is to be coloured.
REGISTER_TYPE(DeltaProgressBarViewSliced);
void DeltaProgressBarViewSliced::Describe(TypeBuilder<DeltaProgressBarViewSliced>& type) {
    type.Base<DeltaProgressBarView>();
    type.Field("MainFill", &DeltaProgressBarViewSliced::MainFill_);
    type.Field("DeltaFill", &DeltaProgressBarViewSliced::DeltaFill_);
}

float DeltaProgressBarViewSliced::GetMainFill() const {
    return MainFill_ ? MainFill_->FillAmount() : 0;
}

void DeltaProgressBarViewSliced::SetMainFill(float fill) {
    if (MainFill_) MainFill_->FillAmount(fill);
}

float DeltaProgressBarViewSliced::GetDeltaFill() const {
    return DeltaFill_ ? DeltaFill_->FillAmount() : 0;
}

void DeltaProgressBarViewSliced::SetDeltaFill(float fill) {
    if (DeltaFill_) DeltaFill_->FillAmount(fill);
}

REGISTER_TYPE(SpriteDeltaProgressBarView);
void SpriteDeltaProgressBarView::Describe(TypeBuilder<SpriteDeltaProgressBarView>& type) {
    type.Base<ABaseDeltaProgressBarView>();
    type.Field("MainFillRenderer", &SpriteDeltaProgressBarView::MainFillRenderer_);
    type.Field("DeltaFillRenderer", &SpriteDeltaProgressBarView::DeltaFillRenderer_);
    type.Field("MaxWidth", &SpriteDeltaProgressBarView::MaxWidth_);
}

void SpriteDeltaProgressBarView::SetMainFillColor(Color color) {
    if (MainFillRenderer_) MainFillRenderer_->SetColor(color);
}

void SpriteDeltaProgressBarView::SetDeltaFillColor(Color color) {
    if (DeltaFillRenderer_) DeltaFillRenderer_->SetColor(color);
}

// Only the width follows the fill: with MaxWidth_ 4, a fill of 0.25 gives width 1, while the
// height is read back and kept. The callers store the fill before this runs, so their getters
// answer even without a renderer.
void SpriteDeltaProgressBarView::Stretch(const Ref<SpriteRenderer>& renderer, float fill) const {
    if (renderer) renderer->Size({MaxWidth_ * fill, renderer->Size().y});
}

} // namespace Qorv
