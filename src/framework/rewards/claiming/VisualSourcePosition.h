#pragma once
// Where the visuals of a claim start: at an object, at a point of the screen, or, with neither, nowhere in particular.

#include "engine/Engine.h"

namespace Qorv {

class VisualSourcePosition {
public:
    static void Describe(TypeBuilder<VisualSourcePosition>& type);

    VisualSourcePosition() = default;
    template <std::derived_from<Transform> T> VisualSourcePosition(const Ref<T>& source) : SourceTransform_(source) {}
    VisualSourcePosition(Vector3 screenPosition) : SourceScreenPosition_(screenPosition) {}
    // Where an element of a canvas with a camera is right now, so that it may be gone when the visuals play. Not valid
    // for any other transform.
    static VisualSourcePosition FromTransformScreenPosition(const Ref<Transform>& transform);

    const Ref<Transform>& SourceTransform() const { return SourceTransform_; }
    const std::optional<Vector3>& SourceScreenPosition() const { return SourceScreenPosition_; }
    bool IsValid() const { return SourceScreenPosition_ || SourceTransform_; }

private:
    Ref<Transform> SourceTransform_;
    std::optional<Vector3> SourceScreenPosition_;
};

} // namespace Qorv
