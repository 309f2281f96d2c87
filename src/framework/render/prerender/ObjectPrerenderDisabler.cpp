/*
 * Switches all listed objects off or on in one loop and skips empty entries; no earlier state is
 * stored, so switching on can't restore one.
 */
#include "framework/render/prerender/ObjectPrerenderDisabler.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ObjectPrerenderDisabler);
void ObjectPrerenderDisabler::Describe(TypeBuilder<ObjectPrerenderDisabler>& type) {
    type.Base<Component>();
    type.Field("ObjectsToDisablePrerendering", &ObjectPrerenderDisabler::ObjectsToDisablePrerendering_);
}

void ObjectPrerenderDisabler::SetObjectsActive(bool active) {
    for (const Ref<SceneObject>& object : ObjectsToDisablePrerendering_)
        if (object) object->SetActive(active);
}

} // namespace Qorv
