/*
 * Keeps an unordered list of the enabled drawables, in which each knows its own slot, so that
 * removing one takes no search. It also finds the sorting group a drawable belongs to and
 * remembers the answer until the drawable is enabled again, its parents change or the answer is
 * reset from outside.
 */
#include "engine/rendering/Drawable.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/SortingGroup.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

std::vector<Drawable*> enabledDrawables;
std::uint64_t enablings = 0;

} // namespace

REGISTER_TYPE(Drawable);
void Drawable::Describe(TypeBuilder<Drawable>& type) {
    type.Base<Component>();
    type.Field("sortingLayer", &Drawable::sortingLayer_);
    type.Field("order", &Drawable::sortingOrder_);
}

std::span<Drawable* const> Drawable::All() {
    // A view of the list itself: enabling or disabling a drawable while walking it would upset the
    // walk.
    return enabledDrawables;
}

bool Drawable::IsSeenBy(const Camera& camera) const {
    return camera.CullingMask().Contains(GetObject().Layer());
}

void Drawable::OnEnable() {
    slot_ = int(enabledDrawables.size());
    enabledDrawables.push_back(this);
    // Enabling again gives a higher number and so puts the drawable over its equals.
    enabledAt_ = ++enablings;
    group_.reset();
}

void Drawable::OnDisable() {
    // A slot of -1 means not enabled, so a second call does nothing.
    if (slot_ < 0) return;
    Drawable* last = enabledDrawables.back();
    // The last one fills the gap: of A, B, C, disabling A leaves C, B. If this is the last one
    // itself, it is written onto its own place, which is why its slot is reset only at the end.
    enabledDrawables[slot_] = last;
    last->slot_ = slot_;
    enabledDrawables.pop_back();
    slot_ = -1;
}

void Drawable::OnParentChange() {
    group_.reset();
}

SortingGroup* Drawable::Group() {
    // A null pointer in here is an answer too: there is no group.
    if (group_) return *group_;
    for (Transform* above = &GetTransform(); above; above = above->Parent().Get()) {
        SortingGroup* group = above->GetComponent<SortingGroup>().Get();
        // The search starts at the drawable's own object, so a group there counts, but a group is
        // not its own member. Disabled groups are passed over.
        if (group && group != this && group->slot_ >= 0) return group_.emplace(group);
    }
    return group_.emplace(nullptr);
}

} // namespace Engine
