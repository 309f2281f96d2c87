#pragma once
// A motion of some parts of an object, as data. A clip says how far each part is from its rest pose, so one clip serves
// many objects, and whatever it doesn't mention rests. Animator and ClipPlayer play clips.

#include <string>
#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/tween/AnimationCurve.h"

namespace Engine {

struct PartPose {
    float x = 0, y = 0; // Added to the place.
    float turn = 0;     // Added to the angle, in degrees.
    float scaleX = 1, scaleY = 1;
    float alpha = 1;
    std::optional<bool> isShown; // None: as at rest.

    bool operator==(const PartPose&) const = default;
};

// What is shown does not blend: it is as in `to` from the start.
PartPose Lerp(const PartPose& from, const PartPose& to, float t);

struct ClipTrack {
    static void Describe(TypeBuilder<ClipTrack>& type);

    PartPose PoseAt(float time) const;

    std::string part; // The name of a descendant, or a path to it; empty for the object itself.
    AnimationCurve x, y, turn, scale, scaleX, scaleY, alpha;
    AnimationCurve shown; // From each key to the next: hidden if it is 0.
};

// Calls the method of that name on every component of the playing object that has one.
struct ClipEvent {
    static void Describe(TypeBuilder<ClipEvent>& type);

    float time = 0;
    std::string call;
};

class AnimationClip : public DataAsset {
public:
    static void Describe(TypeBuilder<AnimationClip>& type);

    float length = 1;
    bool loops = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;
};

} // namespace Engine
