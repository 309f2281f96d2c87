#pragma once
// Names what is not to be in the picture when its object is prerendered, such as a shadow or a health bar.

#include "engine/Engine.h"

namespace Qorv {

class ObjectPrerenderDisabler : public Component {
public:
    static void Describe(TypeBuilder<ObjectPrerenderDisabler>& type);

    void DisableObjects() { SetObjectsActive(false); }
    // Also those that were inactive before.
    void ReEnableObjects() { SetObjectsActive(true); }

private:
    void SetObjectsActive(bool active);

    std::vector<Ref<SceneObject>> ObjectsToDisablePrerendering_;
};

} // namespace Qorv
