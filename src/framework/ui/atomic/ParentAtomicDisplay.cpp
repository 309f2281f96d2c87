/*
 * Passes one object on to the listed components that are atomic displays, in the order of the
 * list.
 */
#include "framework/ui/atomic/ParentAtomicDisplay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ParentAtomicDisplay);

void ParentAtomicDisplay::Describe(TypeBuilder<ParentAtomicDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IAtomicDisplay<>>();
    type.Field("ChildDisplays", &ParentAtomicDisplay::ChildDisplays_);
}

void ParentAtomicDisplay::DisplayObject(const Any& object) {
    // CanDisplay isn't asked, so each display must cope with objects it can't show. A parent can
    // be listed in another, but never in itself, or the calls wouldn't end.
    for (const Ref<Component>& child : ChildDisplays_)
        if (const auto display = child.As<IAtomicDisplay<>>()) display->DisplayObject(object);
}

} // namespace Qorv
