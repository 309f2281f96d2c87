#pragma once
// Keeps its object where another one is.

#include "engine/Engine.h"

namespace Qorv {

class SyncObjectPosition : public Component {
public:
    static void Describe(TypeBuilder<SyncObjectPosition>& type);

    void SyncNow();

    Ref<Transform> TargetTransform;

private:
    void OnLateFrame() override;
};

} // namespace Qorv
