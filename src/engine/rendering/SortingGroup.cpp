/*
 * Clears the group remembered by the drawables on and below the object whenever this component
 * goes on or off, inactive ones included, so that none keeps an outdated group.
 */
#include "engine/rendering/SortingGroup.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(SortingGroup);
void SortingGroup::Describe(TypeBuilder<SortingGroup>& type) {
    type.Base<Drawable>();
}

void SortingGroup::OnEnable() {
    Drawable::OnEnable();
    Regroup();
}

void SortingGroup::OnDisable() {
    Drawable::OnDisable();
    Regroup();
}

void SortingGroup::Regroup() {
    for (const Ref<Drawable>& drawable : GetComponentsInChildren<Drawable>(Search::IncludeInactive))
        drawable->group_.reset();
}

} // namespace Engine
