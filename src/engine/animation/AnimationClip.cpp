/*
 * Works out how a part of an animated figure stands at a given time. A track has one curve for
 * each property, PoseAt reads them all into a pose, and Lerp blends two poses. The Describe
 * methods name the fields under which clips are stored.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>

#include "engine/math/Math.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(AnimationClip);

namespace {

// Scale and alpha multiply, so a curve without keys must give 1. With 0 the part would vanish.
float FactorAt(const AnimationCurve& curve, float time) {
    return curve.Keys().empty() ? 1 : curve.Evaluate(time);
}

std::optional<bool> SwitchAt(const AnimationCurve& curve, float time) {
    // Finds the first key after the time; the one before it applies. With keys 1 at 0 and 0 at
    // 0.5, the part is shown at 0.4 and hidden from exactly 0.5. The keys must be in order of
    // time.
    const auto next = std::ranges::upper_bound(curve.Keys(), time, {}, &CurveKey::time);
    // No key has been reached yet, or there are none. Nothing is said about visibility then, which
    // differs from hidden.
    if (next == curve.Keys().begin()) return std::nullopt;
    return (next - 1)->value != 0;
}

} // namespace

PartPose Lerp(const PartPose& from, const PartPose& to, float t) {
    const auto mix = [&](float PartPose::*value) { return Math::Lerp(from.*value, to.*value, t); };
    // Visibility can't be blended, so it comes from the target pose at once, even when t is 0.
    return {
        mix(&PartPose::x),     mix(&PartPose::y), mix(&PartPose::turn), mix(&PartPose::scaleX), mix(&PartPose::scaleY),
        mix(&PartPose::alpha), to.isShown};
}

void ClipTrack::Describe(TypeBuilder<ClipTrack>& type) {
    type.Field("part", &ClipTrack::part);
    type.Field("x", &ClipTrack::x);
    type.Field("y", &ClipTrack::y);
    type.Field("turn", &ClipTrack::turn);
    type.Field("scale", &ClipTrack::scale);
    type.Field("scaleX", &ClipTrack::scaleX);
    type.Field("scaleY", &ClipTrack::scaleY);
    type.Field("alpha", &ClipTrack::alpha);
    type.Field("shown", &ClipTrack::shown);
}

PartPose ClipTrack::PoseAt(float time) const {
    // The common scale multiplies each axis: a scale of 2 with a scaleX of 0.5 gives 1 across and,
    // without a scaleY, 2 upwards.
    const float bothAxes = FactorAt(scale, time);
    return {.x = x.Evaluate(time),
            .y = y.Evaluate(time),
            .turn = turn.Evaluate(time),
            .scaleX = bothAxes * FactorAt(scaleX, time),
            .scaleY = bothAxes * FactorAt(scaleY, time),
            .alpha = FactorAt(alpha, time),
            .isShown = SwitchAt(shown, time)};
}

void ClipEvent::Describe(TypeBuilder<ClipEvent>& type) {
    type.Field("time", &ClipEvent::time);
    type.Field("call", &ClipEvent::call);
}

void AnimationClip::Describe(TypeBuilder<AnimationClip>& type) {
    type.Base<DataAsset>();
    type.Field("length", &AnimationClip::length);
    // Stored as "loop", unlike the member's name.
    type.Field("loop", &AnimationClip::loops);
    type.Field("tracks", &AnimationClip::tracks);
    type.Field("events", &AnimationClip::events);
}

} // namespace Engine
