#include "framework/utils/runtime/TransformChangeMonitor.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TransformChangeMonitor);

void TransformChangeMonitor::OnLateFrame() {
    const Ref<Transform> transform = &GetTransform();
    if (!transform->HasChanged()) return;
    transformChanged_.Dispatch(*transform);
    if (transform) transform->HasChanged(false);
}

} // namespace Qorv
