/*
 * Draws the tutorial spotlight by holding a RectTransform over the targets and writing its place,
 * size and focus into a material. FocusAt stores the targets and margins, measures them through
 * BoundsOfTargets and starts the tween of focus_. OnFrame then measures again, damps the transform
 * toward the result and calls UpdateShader, which turns it into shader values. OnCreate has to
 * come first, because UpdateShader does nothing without a material and parentCanvas_. Around a
 * capture of the blurred background, isBackgroundCaptured_ hides the spotlight while focus_ keeps
 * its value.
 */
#include "framework/tutorials/TutorialSpotlightController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/tutorials/TutorialUtils.h"
#include "framework/utils/extensions/VectorExtensionMethods.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"

namespace Qorv {
namespace {

// The strings have to match the property names in the shader, and the compiler can't check that.
// Feather_ goes to "_Thickness".
const PropertyId CENTER_X("_CenterX");
const PropertyId CENTER_Y("_CenterY");
const PropertyId ELONGATION_X("_ElongationX");
const PropertyId ELONGATION_Y("_ElongationY");
const PropertyId RADIUS("_Radius");
const PropertyId FOCUS_PROPERTY("_Focus");
const PropertyId FEATHER_PROPERTY("_Thickness");
const PropertyId COLOR("_Color");

// Damps each axis by itself. The caller has to keep velocity from one call to the next, since it
// holds the speed reached so far; a fresh zero on every frame would make the motion start from
// rest each time.
Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime) {
    constexpr float NoLimit = std::numeric_limits<float>::infinity();
    return {Math::SmoothDamp(current.x, target.x, velocity.x, smoothTime, NoLimit, deltaTime),
            Math::SmoothDamp(current.y, target.y, velocity.y, smoothTime, NoLimit, deltaTime)};
}

// A size in the world, on this canvas.
Vector3 OnCanvas(Vector3 worldSize, const Canvas& canvas) {
    // The inverse transform takes out the canvas's scale and the product puts its local scale
    // back: on an unrotated root canvas at scale 0.5, a width of 100 becomes 200 and then 100
    // again.
    return Scale(canvas.GetTransform().InverseTransformVector(worldSize), canvas.GetTransform().LocalScale());
}

Rect AroundPivot(Vector3 position, Vector3 size, Vector2 pivot) {
    // Steps back from the pivot to the lower corner: position (100, 50), size 40 by 20 and pivot
    // (0.5, 0) give a corner at (80, 50).
    return {position.x - size.x * pivot.x, position.y - size.y * pivot.y, size.x, size.y};
}

} // namespace

REGISTER_TYPE(TutorialSpotlightController);

void TutorialSpotlightController::Describe(TypeBuilder<TutorialSpotlightController>& type) {
    type.Base<Component>();
    type.Field("SpotlightMaterial", &TutorialSpotlightController::SpotlightMaterial_).Was("HoleMaterial");
    type.Field("UseSpotlightMaterialInstance", &TutorialSpotlightController::UseSpotlightMaterialInstance_);
    type.Field("SpotlightImage", &TutorialSpotlightController::SpotlightImage_);
    type.Field("SpotlightTransform", &TutorialSpotlightController::SpotlightTransform_).Was("HoleTransform");
    type.Field("Feather", &TutorialSpotlightController::Feather_);
    type.Field("FocusAnimDuration", &TutorialSpotlightController::FocusAnimDuration_);
    type.Field("UnfocusAnimDuration", &TutorialSpotlightController::UnfocusAnimDuration_);
    type.Field("MoveAnimDuration", &TutorialSpotlightController::MoveAnimDuration_);
    type.Field("DefaultNonCanvasObjectSize", &TutorialSpotlightController::DefaultNonCanvasObjectSize_);
    type.Field("IgnoreOrmunTimeScale", &TutorialSpotlightController::IgnoreOrmunTimeScale_);
    type.Field("ShadowColor", &TutorialSpotlightController::ShadowColor_);
}

void TutorialSpotlightController::OnCreate() {
    // Has to come before ApplySettings, which writes to the material that the image holds by then.
    SetUpMaterial();
    parentCanvas_ = TutorialUtils::RootCanvasOf(GetObject());
    // Starting from 0 makes the first FocusAt place the window at once instead of gliding in.
    focus_ = 0;
    ApplySettings();
}

void TutorialSpotlightController::SetUpMaterial() {
    // The copy takes this controller's values, so that the shared SpotlightMaterial_ stays
    // unchanged. If that is null there is no copy either, and UpdateShader returns early.
    if (UseSpotlightMaterialInstance_ && SpotlightMaterial_) {
        materialInstance_ = SpotlightMaterial_->Copy();
        materialInstance_->Name("SpotlightMaterialInstance");
    }
    if (SpotlightImage_) SpotlightImage_->SetMaterial(SpotlightMaterial());
}

const Ref<Material>& TutorialSpotlightController::SpotlightMaterial() const {
    return UseSpotlightMaterialInstance_ ? materialInstance_ : SpotlightMaterial_;
}

void TutorialSpotlightController::ApplySettings() {
    const Ref<Material> material = SpotlightImage_ ? SpotlightImage_->GetMaterial() : nullptr;
    if (!material) return;
    material->SetColor(COLOR, ShadowColor_);
    material->SetFloat(FEATHER_PROPERTY, Feather_);
}

void TutorialSpotlightController::OnStart() {
    CachedRenderTextures::SignalWillRenderBlurredBackground().AddListener(
        Bind<&TutorialSpotlightController::OnWillCaptureBackground>(this));
    CachedRenderTextures::SignalBlurredBackgroundRenderingFinished().AddListener(
        Bind<&TutorialSpotlightController::OnBackgroundCaptured>(this));
    UpdateShader();
}

void TutorialSpotlightController::OnDestroy() {
    // The tween's setter writes into this object, so it must not run on after it.
    Tweens::Kill(this, TweenEnding::Complete);
}

void TutorialSpotlightController::FocusAt(const Targets& targets, const URectOffset& margins) {
    if (targets.empty()) return;
    targets_ = targets;
    margins_ = margins;
    const std::optional<Rect> bounds = BoundsOfTargets();
    // The new targets are already stored here. Focus and window stay as they are, but a later
    // OnFrame looks for these targets and no longer for the old ones.
    if (!bounds) return;

    targetPosition_ = bounds->Center();
    targetSize_ = bounds->Size();
    // At focus 0 there is no visible window to move, so it jumps to its place. Otherwise only the
    // goal changes, and OnFrame glides there.
    if (Math::Approximately(focus_, 0)) {
        SpotlightTransform_->AnchoredPosition(targetPosition_);
        SpotlightTransform_->Size(targetSize_);
    }
    SetFocused(true);
    UpdateShader();
}

void TutorialSpotlightController::SetFocused(bool focused) {
    // Two changes must not write focus_ at once. The new one reads its start from focus_, so
    // turning back at 0.6 goes on from 0.6.
    Tweens::Kill(this);
    if (focused) GetObject().SetActive(true);
    const Property<float> focus{this, [this] { return focus_; }, [this](float value) { focus_ = value; }};
    const Tween change = Tweens::To(focus, focused ? 1.0f : 0.0f, focused ? FocusAnimDuration_ : UnfocusAnimDuration_)
                             .Eased(focused ? Ease::OutCubic : Ease::InCubic)
                             .Unscaled(IgnoreOrmunTimeScale_);
    // Switched off only when the change is complete, so that the fading window can still be drawn.
    if (!focused)
        change.OnComplete(Bind(this, [](TutorialSpotlightController& self) { self.GetObject().SetActive(false); }));
}

void TutorialSpotlightController::OnFrame() {
    if (!targets_.empty()) {
        // Measured again because targets can move. If nothing can be framed, the window and the
        // shader keep their last values.
        const std::optional<Rect> bounds = BoundsOfTargets();
        if (!bounds) return;
        targetPosition_ = bounds->Center();
        targetSize_ = bounds->Size();
    }
    // The same choice of clock as in SetFocused, so that moving and fading stay together when game
    // time is slowed or stopped.
    const float seconds = IgnoreOrmunTimeScale_ ? Time::UnscaledDeltaTime() : Time::DeltaTime();
    SpotlightTransform_->AnchoredPosition(SmoothDamp(SpotlightTransform_->AnchoredPosition(), targetPosition_,
                                                     positionVelocity_, MoveAnimDuration_, seconds));
    SpotlightTransform_->Size(
        SmoothDamp(SpotlightTransform_->Size(), targetSize_, sizeVelocity_, MoveAnimDuration_, seconds));
    UpdateShader();
}

void TutorialSpotlightController::UpdateShader() {
    const Ref<Material>& material = SpotlightMaterial();
    if (!material || !SpotlightTransform_ || !parentCanvas_) return;

    const float scale = parentCanvas_->ScaleFactor();
    const Vector2 center = SpotlightTransform_->AnchoredPosition() * scale;
    const Vector2 half = SpotlightTransform_->Size() * (scale / 2);
    // The circle through the corners of the rectangle: a half of 30 by 40 gives a radius of 50.
    float radius = half.Magnitude();
    Vector2 elongation;
    // With a limit of 10, a half of 30 by 40 gives radius 10 and elongation 20 by 30, which
    // together reach the edges again. A limit of 35 gives 0 by 5, since max stops the negative
    // width. The limit is compared with scaled sizes and isn't scaled itself.
    if (maxCornerRadius_ >= 1) {
        radius = std::min(radius, maxCornerRadius_);
        elongation = {std::max(half.x - radius, 0.0f), std::max(half.y - radius, 0.0f)};
    }
    material->SetFloat(CENTER_X, center.x);
    material->SetFloat(CENTER_Y, center.y);
    material->SetFloat(ELONGATION_X, elongation.x);
    material->SetFloat(ELONGATION_Y, elongation.y);
    material->SetFloat(RADIUS, radius);
    material->SetFloat(FOCUS_PROPERTY, isBackgroundCaptured_ ? 0 : focus_);
}

std::optional<Rect> TutorialSpotlightController::BoundsOfTargets() const {
    const Ref<Canvas> own = TutorialUtils::RootCanvasOf(SpotlightTransform_->GetObject());
    constexpr float Infinite = std::numeric_limits<float>::infinity();
    // The box starts inside out, so that the first target sets all four sides. Null targets are
    // passed over; if no other is left, the box stays inside out and the result is nullopt.
    // Targets from 0 to 100 and from 150 to 200 give 0 to 200.
    Vector2 min{Infinite, Infinite}, max{-Infinite, -Infinite};
    for (const Ref<Component>& target : targets_) {
        if (!target) continue;
        const RectTransform* rect = RectTransform::Of(target->GetTransform());
        const Rect bounds = rect ? BoundsOnCanvas(*rect, *own) : BoundsInWorld(target->GetTransform(), *own);
        min = {std::min(min.x, bounds.XMin()), std::min(min.y, bounds.YMin())};
        max = {std::max(max.x, bounds.XMax()), std::max(max.y, bounds.YMax())};
    }
    const Edges margins = margins_;
    const Rect framed = Rect::MinMax(min - margins.Min(), max + margins.Max());
    return framed.IsEmpty() ? std::nullopt : std::optional(framed);
}

Rect TutorialSpotlightController::BoundsOnCanvas(const RectTransform& target, const Canvas& own) const {
    const Ref<Canvas> canvas = TutorialUtils::RootCanvasOf(target.GetObject());
    // The target may be on another canvas than the spotlight, so its position is taken in the
    // space of its own root canvas.
    const Vector3 position = canvas->GetTransform().InverseTransformPoint(target.Position());
    return AroundPivot(position, OnCanvas(TutorialUtils::SizeOnCanvas(target, *canvas), own), target.Pivot());
}

Rect TutorialSpotlightController::BoundsInWorld(const Transform& target, const Canvas& own) const {
    // Without a RectTransform there is no size to read, so a component on the object may give one,
    // and otherwise the default holds. There is no pivot either, so the box lies evenly around the
    // position.
    const auto sized = target.GetComponent<INonCanvasSpotlightTarget>();
    const Vector3 size = sized ? sized->CanvasSize() : DefaultNonCanvasObjectSize_;
    const Vector3 worldSize = VectorExtensionMethods::DivideElementWise(
        target.TransformVector(Scale(size, target.LossyScale())), target.LocalScale());
    return AroundPivot(TutorialUtils::NonCanvasWorldToCanvasLocal(target.Position(), own), OnCanvas(worldSize, own),
                       {0.5f, 0.5f});
}

// The captured picture shows no spotlight. The next frame brings it back.
void TutorialSpotlightController::OnWillCaptureBackground() {
    isBackgroundCaptured_ = true;
    // Written at once, because the next OnFrame would come too late for the capture.
    UpdateShader();
}

} // namespace Qorv
