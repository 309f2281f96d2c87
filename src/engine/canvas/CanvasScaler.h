#pragma once
// Says how a root canvas turns reference pixels into those of the screen. A canvas without one scales as a new one
// does.

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class ScreenMatch {
    Expand, // The reference size always fits; the canvas grows along one axis.
    Shrink, // The reference size always covers the screen.
    Width,
    Height,
};

struct CanvasScaling {
    Vector2 referenceResolution{720, 1280};
    ScreenMatch match = ScreenMatch::Expand;

    float FactorFor(Vector2 pixels) const;
};

class CanvasScaler : public Component {
public:
    static void Describe(TypeBuilder<CanvasScaler>& type);

    Vector2 ReferenceResolution() const { return referenceResolution_; }
    void ReferenceResolution(Vector2 resolution) { referenceResolution_ = resolution; }
    ScreenMatch Match() const { return match_; }
    void Match(ScreenMatch match) { match_ = match; }

    CanvasScaling Scaling() const { return {referenceResolution_, match_}; }
    float ScaleFactor() const;

private:
    Vector2 referenceResolution_ = CanvasScaling().referenceResolution;
    ScreenMatch match_ = CanvasScaling().match;
};

} // namespace Engine
