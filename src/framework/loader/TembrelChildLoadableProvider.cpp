/*
 * Collects scene objects in a list without duplicates and describes that list for reflection.
 */
#include "framework/loader/TembrelChildLoadableProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TembrelChildLoadableProvider);

void TembrelChildLoadableProvider::Describe(TypeBuilder<TembrelChildLoadableProvider>& type) {
    type.Base<Component>();
    type.AtMostOne();
    type.Field("LoadableObjects", &TembrelChildLoadableProvider::LoadableObjects_);
}

// A null object is also stored, at most once; GetLoadableComponents skips it.
void TembrelChildLoadableProvider::Add(const Ref<SceneObject>& object) {
    if (!Contains(object)) LoadableObjects_.push_back(object);
}

} // namespace Qorv
