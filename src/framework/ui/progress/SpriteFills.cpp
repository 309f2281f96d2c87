/*
 * Turns a progress into float properties on the sprite renderer, for the material's shader to
 * read. The base class finds the renderer on creation, passes on the sprite's place in the atlas
 * and checks the shader's name; the subclasses translate the progress into a window or into two
 * arcs. ApplyProgress needs OnCreate to have run, while the property setters need only the
 * renderer. Destruction clears the properties and closes ApplyProgress again.
 */
#include "framework/ui/progress/SpriteFills.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

const PropertyId SpriteData("_SpriteData");

} // namespace

REGISTER_TYPE(ASpriteFillController);

void ASpriteFillController::Describe(TypeBuilder<ASpriteFillController>& type) {
    type.Base<AProgressTransformsDisplay>();
    type.Requires<SpriteRenderer>();
    type.Field("ResetOnAwake", &ASpriteFillController::ResetOnAwake_);
}

void ASpriteFillController::OnCreate() {
    AProgressTransformsDisplay::OnCreate();
    spriteRenderer_ = GetComponent<SpriteRenderer>();
    PopulateAtlasInfo();
    // ResetFill runs before isInitialized_ is set. This works because it writes through
    // SetMaterialProperty, which asks only for the renderer and not for CheckInitialized.
    if (ResetOnAwake_) ResetFill();
    const Ref<Material>& material = spriteRenderer_->SharedMaterial();
    // A wrong or absent material is only reported: the component still counts as initialized, and
    // later progress is still written to the renderer's properties.
    if (!material || material->GetShader().Name() != ShaderFullName())
        Debug::LogError(Engine::TypeName(typeid(*this)) + " shader is not set to " + ShaderFullName(), this);
    isInitialized_ = true;
}

// The shader sees places in the atlas, and finds the sprite's own there.
void ASpriteFillController::PopulateAtlasInfo() {
    const Ref<Sprite>& sprite = spriteRenderer_->GetSprite();
    if (!sprite) return;
    const Rect place = sprite->UvRect();
    spriteRenderer_->Properties().SetVector(SpriteData, {place.x, place.y, place.width, place.height});
}

void ASpriteFillController::OnDestroy() {
    AProgressTransformsDisplay::OnDestroy();
    if (spriteRenderer_) spriteRenderer_->Properties().Clear();
    spriteRenderer_ = nullptr;
    isInitialized_ = false;
}

bool ASpriteFillController::CheckInitialized() const {
    if (!isInitialized_) Debug::LogError(Engine::TypeName(typeid(*this)) + " is not initialized!", this);
    return isInitialized_;
}

void ASpriteFillController::SetMaterialProperty(PropertyId id, float value) {
    if (spriteRenderer_) spriteRenderer_->Properties().SetFloat(id, value);
}

float ASpriteFillController::GetMaterialProperty(PropertyId id) const {
    return spriteRenderer_ ? spriteRenderer_->Properties().GetFloat(id) : 0;
}

REGISTER_ENUM(SpriteLinearFillController::FillMode, VerticalFromBottom, VerticalFromTop, HorizontalFromLeft,
              HorizontalFromRight);
REGISTER_TYPE(SpriteLinearFillController);

const PropertyId SpriteLinearFillController::START_X("_StartX"), SpriteLinearFillController::END_X("_EndX"),
    SpriteLinearFillController::START_Y("_StartY"), SpriteLinearFillController::END_Y("_EndY");

void SpriteLinearFillController::Describe(TypeBuilder<SpriteLinearFillController>& type) {
    type.Base<ASpriteFillController>();
    type.Field("FillMode", &SpriteLinearFillController::FillMode_);
}

void SpriteLinearFillController::ResetFill() {
    SetWindow(0, 1, 0, 1);
}

void SpriteLinearFillController::ApplyProgress(float progress) {
    if (!CheckInitialized()) return;
    // With a progress of 0.25, VerticalFromTop shows y from 0.75 to 1 and HorizontalFromLeft shows
    // x from 0 to 0.25. The other axis is written as 0 to 1 each time, so nothing stays over from
    // an earlier window.
    switch (FillMode_) {
    case FillMode::VerticalFromBottom: return SetWindow(0, 1, 0, progress);
    case FillMode::VerticalFromTop: return SetWindow(0, 1, 1 - progress, 1);
    case FillMode::HorizontalFromLeft: return SetWindow(0, progress, 0, 1);
    case FillMode::HorizontalFromRight: return SetWindow(1 - progress, 1, 0, 1);
    }
    // Reached only when FillMode_ holds a value outside the enum.
    throw ArgumentOutOfRangeException("fillMode");
}

void SpriteLinearFillController::SetWindow(float startX, float endX, float startY, float endY) {
    StartX(startX);
    EndX(endX);
    StartY(startY);
    EndY(endY);
}

REGISTER_ENUM(SpriteRadialFillController::FillMode, IncreaseCW, IncreaseCCW, DecreaseCW, DecreaseCCW);
REGISTER_TYPE(SpriteRadialFillController);

const PropertyId SpriteRadialFillController::ANGLE("_Angle"), SpriteRadialFillController::ARC_1("_Arc1"),
    SpriteRadialFillController::ARC_2("_Arc2");

void SpriteRadialFillController::Describe(TypeBuilder<SpriteRadialFillController>& type) {
    type.Base<ASpriteFillController>();
    type.Field("ResetAngle", &SpriteRadialFillController::ResetAngle_);
    type.Field("FillMode", &SpriteRadialFillController::FillMode_);
}

// ApplyProgress doesn't write the angle, so the one set here holds until Angle or another reset
// changes it.
void SpriteRadialFillController::ResetFill(float angle) {
    Angle(angle);
    SetArcs(0, 0);
}

void SpriteRadialFillController::ApplyProgress(float progress) {
    if (!CheckInitialized()) return;
    // The arcs are what is cut away, so the increasing modes pass the rest and the decreasing ones
    // the progress itself. At 0.25 and a start angle of 90, IncreaseCW cuts 270 degrees
    // counterclockwise and leaves the upper right quarter; DecreaseCW cuts 90 clockwise and leaves
    // the other three.
    const float full = progress * 360, rest = (1 - progress) * 360;
    switch (FillMode_) {
    case FillMode::IncreaseCW: return SetArcs(0, rest);
    case FillMode::IncreaseCCW: return SetArcs(rest, 0);
    case FillMode::DecreaseCW: return SetArcs(full, 0);
    case FillMode::DecreaseCCW: return SetArcs(0, full);
    }
    throw ArgumentOutOfRangeException("fillMode");
}

void SpriteRadialFillController::SetArcs(float arc1, float arc2) {
    Arc1(arc1);
    Arc2(arc2);
}

} // namespace Qorv
