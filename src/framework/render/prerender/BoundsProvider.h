#pragma once
// Says how much room an object takes up, as a box in the object's own space, where its renderers can't tell.

#include "engine/Engine.h"
#include "engine/math/Rect.h"
#include "framework/core/signals/SignalWithEOF.h"

namespace Qorv {

class BoundsProvider : public Component {
public:
    static void Describe(TypeBuilder<BoundsProvider>& type);

    // The upright box in the world around the own one. It stays when the object moves, until either box is set again.
    Bounds GetBounds();
    void SetBounds(const Bounds& bounds);
    Bounds LocalBounds() const { return {Center_, Size_}; }
    void LocalBounds(const Bounds& bounds);
    SignalWithEOF<>& BoundsChangedSignal() { return boundsChangedSignal_; }

    // Fits the box to all that is drawn on and below the object.
    void AutoDetectBounds();

private:
    Bounds RecalculateGlobalBounds() const;
    Bounds GlobalToLocalBounds(const Bounds& bounds) const;

    Vector3 Center_;
    Vector3 Size_ = Vector3::One();
    std::optional<Bounds> globalBounds_;
    SignalWithEOF<> boundsChangedSignal_;
};

} // namespace Qorv
