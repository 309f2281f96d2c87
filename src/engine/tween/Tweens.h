#pragma once
// Makes tweens of any property, finds the running ones, and moves them all on. Shortcuts.h has the everyday ones
// (Move, Scale, Fade) in one word. Durations are in seconds.

#include <functional>
#include <string>

#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/tween/Property.h"
#include "engine/tween/Storyboard.h"

namespace Engine {

class Gradient;

enum class RotateMode {
    Fast,          // To the given angles, the short way.
    FastBeyond360, // To the given angles, with all the full turns that they hold.
    WorldAxisAdd,  // By the given angles, around the parent's axes.
    LocalAxisAdd,  // By the given angles, around its own.
};

// What stands in for the letters that a typing tween has not reached yet.
enum class ScrambleMode { None, All, Uppercase, Lowercase, Numerals, Custom };

struct PunchStyle {
    int vibrato = 10;     // Swings a second.
    float elasticity = 1; // How far it swings back past the start, from 0 to 1.
};

struct ShakeStyle {
    int vibrato = 10;      // Jerks a second.
    float randomness = 90; // Degrees by which a jerk may miss the side opposite to the last.
    bool fadeOut = true;
};

struct TypingStyle {
    bool richText = true; // Tags appear whole and take no time.
    ScrambleMode scramble = ScrambleMode::None;
    std::string scrambleCharacters; // For ScrambleMode::Custom.
};

namespace Tweens {

// From the value that the property has when the tween starts.
Tween To(Property<float> property, float end, float duration);
Tween To(Property<double> property, double end, float duration);
Tween To(Property<int> property, int end, float duration);
Tween To(Property<Vector2> property, Vector2 end, float duration);
Tween To(Property<Vector3> property, Vector3 end, float duration);
Tween To(Property<Color> property, Color end, float duration);
Tween To(Property<Rect> property, Rect end, float duration);
Tween To(Property<Quaternion> property, Quaternion end, float duration);
Tween Turn(Property<Quaternion> property, Vector3 degrees, float duration, RotateMode mode = RotateMode::Fast);
Tween Through(Property<Color> property, const Gradient& gradient, float duration);
Tween Type(Property<std::string> property, std::string end, float duration, TypingStyle style = {});

// Hops along y on its way.
Tween Jump(Property<Vector3> property, Vector3 end, float height, int jumps, float duration);

// These end where they began. An axis with no strength stays still.
Tween Punch(Property<Vector3> property, Vector3 punch, float duration, PunchStyle style = {});
Tween Shake(Property<Vector3> property, Vector3 strength, float duration, ShakeStyle style = {});

// Shows the eased progress: 0 at the start, 1 at the end, and beyond them with an ease that overshoots.
using Painter = std::function<void(float progress)>;
Tween Progress(Ref<Object> owner, float duration, Painter paint);
// All of the above are made of this: `begin` runs when the tween starts, and can read start values for its painter.
Tween Custom(Ref<Object> owner, float duration, std::function<Painter()> begin);

// Every tween with this target or ID, except those inside storyboards.
bool IsTweening(const Ref<Object>& targetOrId);
void Complete(const Ref<Object>& targetOrId, TweenCallbacks callbacks = TweenCallbacks::Run);
void Kill(const Ref<Object>& targetOrId, TweenEnding ending = TweenEnding::Stay);
void KillAll();

// The frame calls this for every phase but Manual.
void Advance(TweenPhase phase, float seconds, float unscaledSeconds);
void Reserve(int tweens);

} // namespace Tweens

// A rotation as angles in degrees, and a place on the plane as one in space, for tweens that need three numbers.
Property<Vector3> AnglesOf(const Property<Quaternion>& rotation);
Property<Vector3> InSpace(const Property<Vector2>& place);

} // namespace Engine
