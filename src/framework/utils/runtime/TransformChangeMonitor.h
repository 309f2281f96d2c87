#pragma once
// Tells its listeners, late in a frame, that its object or one above it has moved, turned or changed its scale.
// TransformExtensions::RegisterChangeSignalListener adds one where it is needed.

#include "engine/Engine.h"

namespace Qorv {

class TransformChangeMonitor : public Component {
public:
    Signal<Transform&>& TransformChanged() { return transformChanged_; }

private:
    void OnLateFrame() override;

    Signal<Transform&> transformChanged_;
};

} // namespace Qorv
