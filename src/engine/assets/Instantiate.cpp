/*
 * Copies an object's tree while it is inert, gives it a name and a place in a scene, and only then
 * brings it to life. That order lets creation and enable hooks see the final name, parent and
 * placement.
 */
#include "engine/assets/Instantiate.h"

#include "engine/assets/Cloner.h"
#include "engine/base/Exceptions.h"
#include "engine/scene/ObjectAssembly.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

// For a component this is the object it stands on, not the top of the hierarchy, so parents and
// siblings aren't copied.
const SceneObject& RootOf(const Object& original) {
    if (const auto* component = dynamic_cast<const Component*>(&original)) return component->GetObject();
    if (const auto* object = dynamic_cast<const SceneObject*>(&original)) return *object;
    throw ArgumentException("Only scene objects and components can be instantiated, not a " + original.TypeName() +
                            ".");
}

} // namespace

Ref<Object> InstantiateObject(const Object& original, const Ref<Transform>& parent,
                              const std::optional<Placement>& worldPlacement) {
    Cloner cloner;
    const Ref<SceneObject> root = &cloner.CopyTree(RootOf(original));
    // Finds the counterpart of what the caller passed in, which may be a component instead of the
    // root.
    const Ref<Object> copy = cloner.CopyOf(original);
    root->Name(root->Name() + "(Clone)");
    if (parent)
        ObjectAssembly::PutUnder(*root, *parent);
    else
        Scene::Active()->Adopt(*root);
    // Follows the parenting, because a world placement can only be turned into a local one once
    // the parent is known.
    if (worldPlacement) {
        root->GetTransform().Position(worldPlacement->position);
        root->GetTransform().Rotation(worldPlacement->rotation);
    }
    ObjectAssembly::BringToLife({&root, 1});
    return copy;
}

} // namespace Engine
