/*
 * Covers the old screen and fades the cover away once the new one is active. One transition first
 * raises an image from clear to opaque and makes the change wait for it; the other puts up a still
 * at once. Both clean up at the end of Animate, and a later Cleanup finds nothing left to do.
 */
#include "framework/view/screens/transitions/FadeTransitions.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

Action<float> FadingOut(const Ref<Graphic>& cover) {
    // A progress of 0.25 leaves an alpha of 0.75, and the final 1 leaves 0.
    return [cover](float progress) { cover->Alpha(1 - progress); };
}

} // namespace

REGISTER_TYPE(FadeOutTransition);
REGISTER_TYPE(ScreenshotFadeOut);

void FadeOutTransition::Describe(TypeBuilder<FadeOutTransition>& type) {
    type.Base<AScreenTransition>();
    type.Field("OptionalSprite", &FadeOutTransition::OptionalSprite_);
    type.Field("Color", &FadeOutTransition::Color_);
    type.Field("HideDuration", &FadeOutTransition::HideDuration_);
    type.Field("HidingEase", &FadeOutTransition::HidingEase_);
    type.Field("ShowDuration", &FadeOutTransition::ShowDuration_);
    type.Field("ShowingEase", &FadeOutTransition::ShowingEase_);
}

Task<> FadeOutTransition::OnOldScreenClosing(Ref<IScreenDetail>) {
    cover_ = ScreenTransitionUtils::GetOrCreateImage();
    cover_->SetSprite(OptionalSprite_);
    // Set before the image is enabled, as it is reused and may still have the colour of an earlier
    // change.
    cover_->SetColor(Color_.WithAlpha(0));
    cover_->Enabled(true);
    // The function holds its own reference, so it does not depend on cover_, which Cleanup
    // empties.
    return Play(HideDuration_, HidingEase_, [cover = cover_](float progress) { cover->Alpha(progress); });
}

Task<> FadeOutTransition::Animate(bool) {
    co_await Play(ShowDuration_, ShowingEase_, FadingOut(cover_));
    Cleanup();
}

void FadeOutTransition::Cleanup() {
    if (cover_) std::exchange(cover_, nullptr)->Enabled(false);
}

void ScreenshotFadeOut::Describe(TypeBuilder<ScreenshotFadeOut>& type) {
    type.Base<AScreenTransition>();
    type.Field("Color", &ScreenshotFadeOut::Color_);
    type.Field("DownSample", &ScreenshotFadeOut::DownSample_);
    type.Field("ScreenshotIgnoresLayers", &ScreenshotFadeOut::ScreenshotIgnoresLayers_);
    type.Field("ShowDuration", &ScreenshotFadeOut::ShowDuration_);
    type.Field("ShowingEase", &ScreenshotFadeOut::ShowingEase_);
}

Task<> ScreenshotFadeOut::OnOldScreenClosing(Ref<IScreenDetail>) {
    still_.Show(DownSample_, ScreenshotIgnoresLayers_, Color_.WithAlpha(1));
    return {};
}

Task<> ScreenshotFadeOut::Animate(bool) {
    co_await Play(ShowDuration_, ShowingEase_, FadingOut(still_.Picture()));
    Cleanup();
}

} // namespace Qorv
