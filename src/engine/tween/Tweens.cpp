/*
 * Turns properties, durations and end values into scheduled tweens. Each factory ends in Custom,
 * which wraps a begin function in a ValueTimeline and schedules it. When the tween starts, begin
 * reads what it needs from the property and returns a painter; from then on Show turns the time
 * into eased progress and hands it to that painter. Start values are thus read late, and progress
 * may lie outside 0 to 1, so each painter has to cope with that.
 */
#include "engine/tween/Tweens.h"

#include <algorithm>
#include <cmath>

#include "engine/math/Math.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Gradient.h"
#include "engine/tween/Timeline.h"
#include "engine/tween/Typewriter.h"

namespace Engine {

REGISTER_ENUM(RotateMode, Fast, FastBeyond360, WorldAxisAdd, LocalAxisAdd);
REGISTER_ENUM(ScrambleMode, None, All, Uppercase, Lowercase, Numerals, Custom);

namespace {

using Tweens::Painter;

// The timeline that shows a value. Begin must come before the first Show that is to paint, and
// Release drops all that the callbacks captured.
class ValueTimeline final : public Timeline {
public:
    ValueTimeline(Ref<Object> owner, float duration, std::function<Painter()> begin)
        : Timeline(duration), hasOwner_(owner != Ref<Object>()), owner_(std::move(owner)), begin_(std::move(begin)) {
        // Reads the member, because the parameter has been moved from by now.
        settings.target = owner_;
    }

    // Tells a lost owner from none at all: a tween made without one is never orphaned.
    bool IsOrphaned() const override { return hasOwner_ && !owner_; }

private:
    // Begin's function is taken out before it runs, so its captures are freed afterwards. It can
    // run once: a second call would throw std::bad_function_call.
    void Begin() override { paint_ = std::make_shared<Painter>(std::exchange(begin_, nullptr)()); }

    // Whole laps are added to the progress within the lap. With 1001 laps and a quarter the
    // painter gets 1001.25, which Mix takes from 0 and 10 to 10012.5.
    void Show(Moment, Moment to, TweenCallbacks, int laps) override {
        // Held here, because what it sets may kill this tween.
        if (const auto paint = paint_) (*paint)(ProgressAt(to.time) + static_cast<float>(laps + LapsAt(to)));
    }

    float ProgressAt(double time) const {
        // Has to come before the check for no duration, which would show the end even before the
        // start.
        if (time == BeforeStart) return 0;
        if (duration_ == 0) return 1;
        const auto seconds = static_cast<float>(time);
        // An ease set on the tween itself goes before the default one.
        return settings.ease ? settings.ease(seconds, duration_) : EvaluateEase(DefaultEase, seconds, duration_);
    }

    void Release() override {
        // Cleared along with the owner, or a released tween would count as orphaned.
        hasOwner_ = false;
        owner_ = nullptr;
        begin_ = nullptr;
        paint_ = nullptr;
    }

    // Stays above owner_: members are initialised in this order, and the argument must be compared
    // before it is moved away.
    bool hasOwner_;
    Ref<Object> owner_;
    std::function<Painter()> begin_;
    // Shared, so that Show can keep the painter alive while Release clears this field.
    std::shared_ptr<Painter> paint_;
};

// `valueAt(start, progress)` gives the value to show.
template <class T> Tween FromStartValue(Property<T> property, float duration, auto valueAt) {
    // The getter runs in here, when the tween starts, so a change made during the delay counts as
    // the start.
    return Tweens::Custom(property.owner, duration, [property, valueAt]() -> Painter {
        return [set = property.set, start = property.get(), valueAt](float progress) { set(valueAt(start, progress)); };
    });
}

template <class T> T Mix(const T& start, const T& end, float progress) {
    // The end is returned as given, because the sum can miss it by rounding: from 1e8 to 1 in
    // floats it would give 0. Other progress, also below 0 or above 1, follows the straight line.
    return progress == 1 ? end : start + (end - start) * progress;
}

template <class T> Tween Straight(Property<T> property, T end, float duration) {
    return FromStartValue(std::move(property), duration,
                          [end](const T& start, float progress) { return Mix(start, end, progress); });
}

Quaternion Turned(Quaternion start, Vector3 degrees, RotateMode mode, float progress) {
    // The degrees are scaled before they become a quaternion, so 720 makes two full turns instead
    // of none. The added turn stands in front for the parent's axes and behind for its own.
    if (mode == RotateMode::WorldAxisAdd) return Quaternion::Euler(degrees * progress) * start;
    if (mode == RotateMode::LocalAxisAdd) return start * Quaternion::Euler(degrees * progress);
    const Vector3 from = start.EulerAngles();
    const Vector3 shortWay(Math::DeltaAngle(from.x, degrees.x), Math::DeltaAngle(from.y, degrees.y),
                           Math::DeltaAngle(from.z, degrees.z));
    // From 10 to 730 degrees, Fast turns by 0 and FastBeyond360 by 720.
    return Quaternion::Euler(from + (mode == RotateMode::Fast ? shortWay : degrees - from) * progress);
}

// Punch and Shake make one offset fewer than this count, so at least 2 leaves them one. Ten a
// second for 0.1 seconds would otherwise give 1 and no motion.
int SwingCount(int vibrato, float duration) {
    return std::max(2, static_cast<int>(vibrato * duration));
}

// Visits the offsets one after the other and comes home. The default ease hurries the first and widest swings.
Tween Swing(Property<Vector3> property, std::vector<Vector3> offsets, float duration) {
    // A zero offset at both ends makes the motion start and finish at the start value.
    offsets.insert(offsets.begin(), Vector3());
    offsets.emplace_back();
    return FromStartValue(std::move(property), duration, [offsets](Vector3 start, float progress) {
        // Clamped, because an ease that overshoots would lead outside the list. Five entries make
        // four legs, so progress 0.6 gives 2.4: leg 2, and 0.4 along it.
        const float along = std::clamp(progress, 0.0f, 1.0f) * static_cast<float>(offsets.size() - 1);
        // At progress 1 the cast alone would give the last entry, which has none after it. The
        // limit picks the last leg, at its end.
        const size_t leg = std::min(static_cast<size_t>(along), offsets.size() - 2);
        return start + Mix(offsets[leg], offsets[leg + 1], EvaluateEase(Ease::InOutSine, along - leg));
    });
}

// Scaled so that its strongest axis has the full strength, whichever axes have any.
Vector3 Jerk(Vector3 strength, float degrees) {
    const float angle = degrees * Math::Deg2Rad;
    const Vector3 direction(std::cos(angle), std::sin(angle), std::cos(angle));
    // Axes without strength are left out. With strength (3, 0, 0) at 60 degrees the direction and
    // the reach are both 0.5, so x gets the full 3.
    const float reach = std::max(strength.y != 0 ? std::abs(direction.y) : 0,
                                 strength.x != 0 || strength.z != 0 ? std::abs(direction.x) : 0);
    // Near 90 degrees the cosine is close to 0; the lower limit then gives a small jerk instead of
    // a division by nearly nothing.
    return Scale(strength, direction) / std::max(reach, 0.01f);
}

} // namespace

namespace Tweens {

Tween To(Property<float> property, float end, float duration) {
    return Straight(std::move(property), end, duration);
}
Tween To(Property<double> property, double end, float duration) {
    return Straight(std::move(property), end, duration);
}
Tween To(Property<Color> property, Color end, float duration) {
    return Straight(std::move(property), end, duration);
}

Tween To(Property<Vector2> property, Vector2 end, float duration) {
    return Straight(std::move(property), end, duration);
}

Tween To(Property<Vector3> property, Vector3 end, float duration) {
    return Straight(std::move(property), end, duration);
}

Tween To(Property<int> property, int end, float duration) {
    return FromStartValue(std::move(property), duration, [end](int start, float progress) {
        // Mixed in doubles, since a float can't hold each int above 16777216, and rounded to the
        // nearest: 1.5 becomes 2.
        return static_cast<int>(std::llround(Mix<double>(start, end, progress)));
    });
}

Tween To(Property<Rect> property, Rect end, float duration) {
    return FromStartValue(std::move(property), duration, [end](Rect start, float progress) {
        return Rect(Mix(start.Min(), end.Min(), progress), Mix(start.Size(), end.Size(), progress));
    });
}

Tween To(Property<Quaternion> property, Quaternion end, float duration) {
    // Unclamped, so that an ease that overshoots turns past the end.
    return FromStartValue(std::move(property), duration,
                          [end](Quaternion start, float progress) { return SlerpUnclamped(start, end, progress); });
}

Tween Turn(Property<Quaternion> property, Vector3 degrees, float duration, RotateMode mode) {
    return FromStartValue(std::move(property), duration,
                          [=](Quaternion start, float progress) { return Turned(start, degrees, mode, progress); });
}

// The start colour is not read: the gradient alone decides what is shown. The painter keeps a copy
// of it, so the caller's may go.
Tween Through(Property<Color> property, const Gradient& gradient, float duration) {
    return Progress(property.owner, duration,
                    [set = property.set, gradient](float progress) { set(gradient.Evaluate(progress)); });
}

Tween Type(Property<std::string> property, std::string end, float duration, TypingStyle style) {
    return Custom(property.owner, duration, [=]() -> Painter {
        // Splitting the texts into letters happens once, at the start, and the painter keeps the
        // result.
        const Typewriter typewriter(property.get(), end, style);
        return [set = property.set, typewriter](float progress) { set(typewriter.TextAt(progress)); };
    });
}

Tween Jump(Property<Vector3> property, Vector3 end, float height, int jumps, float duration) {
    const auto placeAt = [=](Vector3 start, float progress) {
        // At least one hop. With two, progress 0.25 gives 0.5, the middle of the first.
        const float hops = progress * static_cast<float>(std::max(jumps, 1));
        const float hop = hops - std::floor(hops);
        // The parabola is 0 at both ends of a hop and reaches the full height at 0.5. Whole
        // numbers give 0, so it lands on the end.
        return Mix(start, end, progress) + Vector3(0, 4 * height * hop * (1 - hop), 0);
    };
    // With equal progress in equal time, each hop lasts as long as the others.
    return FromStartValue(std::move(property), duration, placeAt).Eased(Ease::Linear);
}

Tween Punch(Property<Vector3> property, Vector3 punch, float duration, PunchStyle style) {
    const int swings = SwingCount(style.vibrato, duration);
    std::vector<Vector3> offsets;
    for (int swing = 0; swing < swings - 1; ++swing) {
        // Even swings go the punch's way and odd ones back. With elasticity 0 the odd ones stop at
        // the start value.
        const float side = swing % 2 == 0 ? 1 : -std::clamp(style.elasticity, 0.0f, 1.0f);
        // Ten swings give nine offsets, which shrink from 1 through 0.9 to 0.2 of the punch.
        offsets.push_back(punch * (side * (1 - static_cast<float>(swing) / swings)));
    }
    return Swing(std::move(property), std::move(offsets), duration);
}

Tween Shake(Property<Vector3> property, Vector3 strength, float duration, ShakeStyle style) {
    const int jerks = SwingCount(style.vibrato, duration);
    std::vector<Vector3> offsets;
    float degrees = Random::Range(0.0f, 360.0f);
    for (int jerk = 0; jerk < jerks - 1; ++jerk) {
        offsets.push_back(Jerk(strength, degrees) * (style.fadeOut ? 1 - static_cast<float>(jerk) / jerks : 1));
        // Half a turn puts the next jerk on the opposite side, give or take the randomness. With 0
        // it goes back and forth along one line.
        degrees += 180 + Random::Range(-style.randomness, style.randomness);
    }
    return Swing(std::move(property), std::move(offsets), duration).Eased(Ease::Linear);
}

Tween Progress(Ref<Object> owner, float duration, Painter paint) {
    return Custom(std::move(owner), duration, [paint = std::move(paint)] { return paint; });
}

Tween Custom(Ref<Object> owner, float duration, std::function<Painter()> begin) {
    auto timeline = std::make_shared<ValueTimeline>(std::move(owner), duration, std::move(begin));
    // The schedule gets the timeline before the handle takes the pointer over, so the tween runs
    // even if the caller drops the handle.
    Schedule(timeline);
    return Tween(std::move(timeline));
}

} // namespace Tweens

// Angles are worked out anew from the rotation at each read, so full turns are not kept: 370
// degrees written may be read as 10.
Property<Vector3> AnglesOf(const Property<Quaternion>& rotation) {
    return {rotation.owner, [get = rotation.get] { return get().EulerAngles(); },
            [set = rotation.set](Vector3 degrees) { set(Quaternion::Euler(degrees)); }};
}

// Reads the place as a Vector3 and writes back x and y alone, so motion along z is lost.
Property<Vector3> InSpace(const Property<Vector2>& place) {
    return {place.owner, [get = place.get] { return Vector3(get()); },
            [set = place.set](Vector3 value) { set(value.XY()); }};
}

} // namespace Engine
