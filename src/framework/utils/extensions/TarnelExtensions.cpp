/*
 * Makes tweens that punch, shake, move, type or resize. The moves towards another transform read
 * its position through Destination at every step, so they follow a target that moves and still end
 * somewhere if it is destroyed. The arcs share MoveInArc and differ in the direction of their
 * bulge, while GetParabolaParam gives its height.
 */
#include "framework/utils/extensions/TarnelExtensions.h"

#include "engine/widgets/InputField.h"

namespace Qorv::TarnelExtensions {
namespace {

struct Destination {
    Ref<Transform> target;
    TargetMod targetMod;
    // Declared after `target`, which its initial value reads. It is mutable so that the const
    // Position can refresh it, and until the first read it holds the target's plain position,
    // without targetMod.
    mutable Vector3 lastSeen = target->Position();

    // Where it was last, once it is destroyed.
    Vector3 Position() const {
        if (target) lastSeen = targetMod ? targetMod(*target) : target->Position();
        return lastSeen;
    }
};

// `normalOf` gets the whole way, and gives the direction in which the arc bulges.
Tween MoveInArc(Transform& transform, Destination destination, float amplitude, float duration, bool rotate,
                std::function<Vector3(Vector3)> normalOf) {
    // The start is fixed when the tween is made, while the end is read again at each step.
    return Tweens::Progress(&transform, duration, [=, &transform, start = transform.Position()](float progress) {
        const Vector3 end = destination.Position();
        const Vector3 position =
            Lerp(start, end, progress) + normalOf(end - start) * (amplitude * GetParabolaParam(progress));
        const Vector3 before = transform.Position();
        transform.Position(position);
        // Looks along the step just made. A step of almost no length has no direction, so the
        // rotation is kept.
        if (rotate && !Approximately(position, before)) transform.Rotation(Quaternion::LookRotation(position - before));
    });
}

} // namespace

Tween DOBlendablePunchPosition(Transform& target, Vector3 punch, float duration, PunchStyle style) {
    return Tweens::Punch(Blended(Properties::Position(target)), punch, duration, style);
}

Tween DOBlendablePunchLocalPosition(Transform& target, Vector3 punch, float duration, PunchStyle style) {
    return Tweens::Punch(Blended(Properties::LocalPosition(target)), punch, duration, style);
}

Tween DOBlendablePunchScale(Transform& target, Vector3 punch, float duration, PunchStyle style) {
    return Tweens::Punch(Blended(Properties::LocalScale(target)), punch, duration, style);
}

Tween DOBlendableShakeLocalPosition(Transform& target, float duration, Vector3 strength, ShakeStyle style) {
    Property<Vector3> offset = Blended(Properties::LocalPosition(target));
    // The shake runs along x alone, and its x scales the whole strength, so the axes swing
    // together on one line: 0.5 with strength (1, 2, 0) gives (0.5, 1, 0). The capture copies the
    // old setter before it is replaced; otherwise the new one would call itself.
    offset.set = [set = offset.set, strength](const Vector3& swing) { set(strength * swing.x); };
    return Tweens::Shake(offset, Vector3::Right(), duration, style);
}

Tween DOMove(Transform& transform, Transform& to, float duration, TargetMod targetMod) {
    const Destination destination{&to, std::move(targetMod)};
    return Tweens::Progress(&transform, duration, [&transform, destination, done = 0.0f](float progress) mutable {
        // Moves by a share of the way that is left, from wherever the transform is now. From
        // progress 0.5 to 0.75 that is 0.25 / 0.5, half the rest, and the step to 1 covers all of
        // it. Once `done` is 1 the division would be by zero, so the share is then 1 at the end
        // and 0 before it.
        const float shareOfRest = done == 1 ? static_cast<float>(progress >= 1) : (progress - done) / (1 - done);
        transform.Position(Lerp(transform.Position(), destination.Position(), shareOfRest));
        done = progress;
    });
}

Tween DOMoveParabola(Transform& transform, Transform& to, Vector3 forwardVector, float amplitude, float duration,
                     bool rotate, TargetMod targetMod) {
    return MoveInArc(transform, {&to, std::move(targetMod)}, amplitude, duration, rotate,
                     [forwardVector](Vector3 way) { return Cross(way, forwardVector).Normalized(); });
}

Tween DOMoveParabolaWithNormal(Transform& transform, Transform& to, Vector3 normalVector, float amplitude,
                               float duration, bool rotate, TargetMod targetMod) {
    return MoveInArc(transform, {&to, std::move(targetMod)}, amplitude, duration, rotate,
                     [normalVector](Vector3) { return normalVector; });
}

float GetParabolaParam(float progress) {
    // Maps 0..1 to -1..1, so the result is 0 at the ends and 1 in the middle; progress 0.25 gives
    // 1 - 0.25 = 0.75.
    const float fromMiddle = 2 * progress - 1;
    return 1 - fromMiddle * fromMiddle;
}

// Ends at 0 again, so a value eased with it returns to where it began.
const EaseFunction& ParabolaEase() {
    static const EaseFunction ease = [](float time, float duration) { return GetParabolaParam(time / duration); };
    return ease;
}

Tween DOText(InputField& target, std::string endValue, float duration, TypingStyle style) {
    // The closures hold this Ref and not the parameter, as they are used after the function has
    // returned.
    const Ref field(&target);
    const Property<std::string> content{field, [field] { return field->Content(); },
                                        [field](std::string text) { field->Content(text); }};
    return Tweens::Type(content, std::move(endValue), duration, std::move(style));
}

Tween DOSizeDeltaX(RectTransform& target, float endValue, float duration, bool snapping) {
    return Tweens::To(Snapped(XOf(Properties::SizeDelta(target)), snapping), endValue, duration);
}

Tween DOSizeDeltaY(RectTransform& target, float endValue, float duration, bool snapping) {
    return Tweens::To(Snapped(YOf(Properties::SizeDelta(target)), snapping), endValue, duration);
}

} // namespace Qorv::TarnelExtensions
