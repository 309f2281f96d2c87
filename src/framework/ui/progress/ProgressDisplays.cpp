/*
 * Turns a progress into a colour or a pose. SetProgress sends the value through the list of
 * transforms and hands the result to ApplyProgress, where each display puts it on its targets.
 * Empty references are skipped throughout, so lists in templates may have gaps.
 */
#include "framework/ui/progress/ProgressDisplays.h"

#include "engine/canvas/Graphic.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/data/values/Gradients.h"

namespace Qorv {
namespace {

// Straight through the four numbers, the short way round.
Quaternion Blend(Quaternion from, Quaternion to, float share) {
    // A quaternion and its negative are the same rotation. A negative dot product means the two
    // lie on opposite sides, and flipping one weight keeps the blend from going the long way
    // round.
    const float toWeight = Dot(from, to) < 0 ? -share : share;
    const auto mix = [&](float Quaternion::*part) { return from.*part * (1 - share) + to.*part * toWeight; };
    // A weighted sum of two unit quaternions is shorter than 1 unless they coincide, so it is
    // scaled back to a valid rotation. Halfway from no turn to 90 degrees this gives 45.
    return Quaternion{mix(&Quaternion::x), mix(&Quaternion::y), mix(&Quaternion::z), mix(&Quaternion::w)}.Normalized();
}

} // namespace

REGISTER_TYPE(AProgressTransform);
void AProgressTransform::Describe(TypeBuilder<AProgressTransform>& type) {
    type.Implements<IProgressTransform>();
}

REGISTER_TYPE(HalvedMirroredProgressTransform);
// 0.25 and 0.75 both give 0.5, and 1 gives 0. Input is not clamped: because of the absolute value,
// 1.25 gives 0.5 again.
float HalvedMirroredProgressTransform::ApplyTransform(float progress) const {
    return 2 * (progress <= 0.5f ? progress : std::abs(1 - progress));
}

REGISTER_TYPE(AProgressTransformsDisplay);
void AProgressTransformsDisplay::Describe(TypeBuilder<AProgressTransformsDisplay>& type) {
    type.Base<AProgressDisplay>();
    type.Field("ProgressTransforms", &AProgressTransformsDisplay::ProgressTransforms_);
}

// Each transform works on the result of the one before, so their order in the list matters.
void AProgressTransformsDisplay::SetProgress(float progress) {
    for (const Ref<AProgressTransform>& transform : ProgressTransforms_)
        if (transform) progress = transform->ApplyTransform(progress);
    ApplyProgress(progress);
}

REGISTER_TYPE(GradientProgressDisplay);
void GradientProgressDisplay::Describe(TypeBuilder<GradientProgressDisplay>& type) {
    type.Base<AProgressTransformsDisplay>();
    type.Field("Preset", &GradientProgressDisplay::Preset_);
    type.Field("Graphics", &GradientProgressDisplay::Graphics_);
    type.Field("SpriteRenderers", &GradientProgressDisplay::SpriteRenderers_);
}

void GradientProgressDisplay::SetGradient(Ref<Gradient1DPreset> gradient) {
    Preset_ = std::move(gradient);
    SetProgress(currentProgress_);
}

void GradientProgressDisplay::ApplyProgress(float progress) {
    // Kept even while there is no preset, so that SetGradient has a value to show once one
    // arrives.
    currentProgress_ = progress;
    if (!Preset_) return;
    const Color color = Preset_->Gradient()->Evaluate(progress);
    for (const Ref<Graphic>& graphic : Graphics_)
        if (graphic) graphic->SetColor(color);
    for (const Ref<SpriteRenderer>& renderer : SpriteRenderers_)
        if (renderer) renderer->SetColor(color);
}

REGISTER_TYPE(IndicatorTransformProgressDisplay);
void IndicatorTransformProgressDisplay::Describe(TypeBuilder<IndicatorTransformProgressDisplay>& type) {
    type.Base<AProgressTransformsDisplay>();
    type.Field("TranslationPresets", &IndicatorTransformProgressDisplay::TranslationPresets_);
    type.Field("RotationPresets", &IndicatorTransformProgressDisplay::RotationPresets_);
    type.Field("ScalePresets", &IndicatorTransformProgressDisplay::ScalePresets_);
}

void IndicatorTransformProgressDisplay::TranslationPreset::Describe(TypeBuilder<TranslationPreset>& type) {
    type.Field("MinPosition", &TranslationPreset::min);
    type.Field("MaxPosition", &TranslationPreset::max);
    type.Field("Target", &TranslationPreset::target);
}

void IndicatorTransformProgressDisplay::RotationPreset::Describe(TypeBuilder<RotationPreset>& type) {
    type.Field("MinAngle", &RotationPreset::min);
    type.Field("MaxAngle", &RotationPreset::max);
    type.Field("Target", &RotationPreset::target);
}

void IndicatorTransformProgressDisplay::ScalePreset::Describe(TypeBuilder<ScalePreset>& type) {
    type.Field("MinScale", &ScalePreset::min);
    type.Field("MaxScale", &ScalePreset::max);
    type.Field("Target", &ScalePreset::target);
}

void IndicatorTransformProgressDisplay::ApplyProgress(float progress) {
    // Transforms may return values outside 0 to 1; the clamp keeps every target between its two
    // poses.
    const float share = Math::Clamp01(progress);
    // The names bind by position, so the presets must go on declaring min, max and target in this
    // order.
    for (const auto& [min, max, target] : TranslationPresets_)
        if (target) target->LocalPosition(Lerp(min, max, share));
    // Equal ends reset the target to no rotation, rather than holding it at the angle they share.
    for (const auto& [min, max, target] : RotationPresets_)
        if (target) target->LocalRotation(min == max ? Quaternion::Identity() : Blend(min, max, share));
    for (const auto& [min, max, target] : ScalePresets_)
        if (target) target->LocalScale(Lerp(min, max, share));
}

} // namespace Qorv
