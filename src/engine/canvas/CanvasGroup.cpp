/*
 * Keeps the settings of a group and tells the UI components below it when a change to the group
 * may alter whether they can be used.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/canvas/UiComponent.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(CanvasGroup);

void CanvasGroup::Describe(TypeBuilder<CanvasGroup>& type) {
    type.Base<Component>();
    type.Field("alpha", &CanvasGroup::alpha_);
    type.Field("interactable", &CanvasGroup::interactable_);
    type.Field("blocksRaycasts", &CanvasGroup::blocksRaycasts_);
}

// Climbs to the root and stops at the first enabled group that forbids interaction; a disabled
// group is passed over.
bool CanvasGroup::AllowsInteraction(const SceneObject& object) {
    const Ref<CanvasGroup> group = object.GetComponent<CanvasGroup>();
    if (group && group->Enabled() && !group->interactable_) return false;
    const Ref<Transform> parent = object.GetTransform().Parent();
    return !parent || AllowsInteraction(parent->GetObject());
}

void CanvasGroup::Alpha(float alpha) {
    alpha_ = Math::Clamp01(alpha);
}

void CanvasGroup::Interactable(bool interactable) {
    // The exchange yields the old value, so setting the same one again tells nobody.
    if (std::exchange(interactable_, interactable) != interactable) TellTree(GetTransform());
}

void CanvasGroup::OnEnable() {
    // A group that allows interaction changes nothing by coming or going, so only the other kind
    // is announced.
    if (!interactable_) TellTree(GetTransform());
}

void CanvasGroup::OnDisable() {
    if (!interactable_) TellTree(GetTransform());
}

void CanvasGroup::TellTree(Transform& transform) {
    // An inactive object ends the walk for its whole branch.
    if (!transform.GetObject().ActiveInHierarchy()) return;
    UiComponent::Tell(transform.GetObject(), &UiComponent::OnCanvasGroupChange);
    for (int index = 0; index < transform.ChildCount(); ++index)
        TellTree(transform.GetChild(index));
}

} // namespace Engine
