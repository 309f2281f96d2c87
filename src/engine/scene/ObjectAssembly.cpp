/*
 * Makes objects and components straight from their types, hangs them below each other and fills in
 * missing companions. BringToLife is the step that hands the result to LifeCycle, so the trees
 * have to be complete, settled and in their scene by then.
 */
#include "engine/scene/ObjectAssembly.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/reflection/Type.h"
#include "engine/scene/LifeCycle.h"

#include <algorithm>

namespace Engine {
namespace {

// Gives the first companion type the object lacks, or null if it has them all. A missing transform
// can't be added, because an object gets its only one when it is made, so that throws, as does a
// type that can't be created.
const Type* FirstMissingCompanion(const SceneObject& object, const Component& component) {
    for (const TypeGetter companion : Type::Of(component).Companions()) {
        if (object.GetComponent(companion())) continue;
        if (companion().IsA(typeid(Transform)) || !companion().CanCreate())
            throw InvalidOperationException(Format("{0} needs a {1}.", component.ToString(), companion().Name()));
        return &companion();
    }
    return nullptr;
}

} // namespace

SceneObject& ObjectAssembly::NewObject(std::string name, const Type& kindOfTransform, SceneObject* parent) {
    auto& object = *new SceneObject(std::move(name), *static_cast<Transform*>(kindOfTransform.Create()));
    if (parent) object.transform_->AttachTo(*parent->transform_);
    return object;
}

Component& ObjectAssembly::NewComponent(SceneObject& object, const Type& type) {
    auto& component = *static_cast<Component*>(type.Create());
    object.Attach(component, &type);
    return component;
}

void ObjectAssembly::AddMissingCompanions(SceneObject& object) {
    std::vector<Component*>& components = object.components_;
    for (std::size_t index = 0; index < components.size();) {
        const Type* missing = FirstMissingCompanion(object, *components[index]);
        if (!missing) {
            ++index;
            continue;
        }
        NewComponent(object, *missing);
        // Moves the new component from the end to just before the one that needs it. If A needs B
        // and B needs C, [T, A] becomes [T, B, A]; index stays at 1, so B is checked next and the
        // list ends as [T, C, B, A].
        std::rotate(components.begin() + index, components.end() - 1, components.end());
    }
}

void ObjectAssembly::Settle(SceneObject& object) {
    object.transform_->MarkMoved();
    object.transform_->OnAttached();
}

void ObjectAssembly::PutUnder(SceneObject& root, Transform& parent) {
    root.transform_->AttachTo(parent);
}

void ObjectAssembly::BringToLife(std::span<const Ref<SceneObject>> roots) {
    // Hooks may destroy any of the roots, so the reference is checked again in each pass.
    for (const Ref<SceneObject>& root : roots)
        if (root && !root->IsTemplate()) LifeCycle::Place(*root);
    LifeCycle::Refresh(roots);
    for (const Ref<SceneObject>& root : roots)
        if (root && root->transform_->parent_) LifeCycle::TellChildrenChange(root->transform_->parent_->GetObject());
}

} // namespace Engine
