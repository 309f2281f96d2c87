#pragma once
// The parts of one object that clips move. It finds a part, and notes its rest pose, when a clip first names it, and
// from then on writes to it only what changes, so that other code keeps whatever no clip moves.

#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/math/Quaternion.h"
#include "engine/tween/Property.h"

namespace Engine {

class Transform;

class Puppet {
public:
    // Makes this the clip that Show() shows. None is the rest pose.
    void Perform(const Ref<AnimationClip>& clip, Transform& root);
    // With a weight below 1, the pose is mixed with the one that was seen when the clip began.
    void Show(float time, float weight);
    // Puts all parts to rest and forgets them.
    void Release();

private:
    struct Part {
        explicit Part(Transform& transform);
        void Take(const PartPose& next);
        void Shift(Vector2 offset) const;
        void Fade(float factor);

        Ref<Transform> transform;
        Vector2 restPlace;
        Quaternion restRotation;
        Vector3 restScale;
        bool isShownAtRest;
        Property<float> alpha; // Looked for at the first fade.
        float restAlpha = 1;

        const ClipTrack* track = nullptr;
        PartPose pose;
        PartPose poseAtClipStart;
    };

    Part* FindPart(const std::string& name, Transform& root);

    Ref<AnimationClip> clip_;
    std::vector<Part> parts_;
};

} // namespace Engine
