/*
 * Registers the two components under the names by which animation clips and saved data reach them.
 */
#include "game/heroequip/merging/MergeAnimationEvents.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(MergeAllAnimationSignals);
REGISTER_TYPE(ItemMergeAnimationMethods);

void MergeAllAnimationSignals::Describe(TypeBuilder<MergeAllAnimationSignals>& type) {
    type.Base<Component>();
    // Clips call the method by this string, so renaming it breaks them without a compile error.
    type.Method<&MergeAllAnimationSignals::OnAnimationCompleted>("OnAnimationCompleted");
}

void ItemMergeAnimationMethods::Describe(TypeBuilder<ItemMergeAnimationMethods>& type) {
    type.Base<Component>();
    // Required because EnableTween uses it without a check.
    type.Field("MergeTweenToggle", &ItemMergeAnimationMethods::MergeTweenToggle_).Required();
    type.Method<&ItemMergeAnimationMethods::EnableTween>("EnableTween");
}

} // namespace Entities
