#include "framework/ui/progress/DeltaProgressBarViews.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/ui/progress/AnchoredProgressBarFill.h"

namespace Qorv {

REGISTER_TYPE(ABaseDeltaProgressBarView);
void ABaseDeltaProgressBarView::Describe(TypeBuilder<ABaseDeltaProgressBarView>& type) {
    type.Base<Component>();
}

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
}

float DeltaProgressBarView::GetMainFill() const {
    return MainFillImage_ ? MainFillImage_->FillAmount() : 0;
}

void DeltaProgressBarView::SetMainFill(float fill) {
    if (MainFillImage_) MainFillImage_->FillAmount(fill);
}

void DeltaProgressBarView::SetMainFillColor(Color color) {
    if (MainFillImage_) MainFillImage_->SetColor(color);
}

float DeltaProgressBarView::GetDeltaFill() const {
    return DeltaFillImage_ ? DeltaFillImage_->FillAmount() : 0;
}

void DeltaProgressBarView::SetDeltaFill(float fill) {
    if (DeltaFillImage_) DeltaFillImage_->FillAmount(fill);
}

void DeltaProgressBarView::SetDeltaFillColor(Color color) {
    if (DeltaFillImage_) DeltaFillImage_->SetColor(color);
}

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

void SpriteDeltaProgressBarView::Stretch(const Ref<SpriteRenderer>& renderer, float fill) const {
    if (renderer) renderer->Size({MaxWidth_ * fill, renderer->Size().y});
}

} // namespace Qorv
