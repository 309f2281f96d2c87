#pragma once
// Puts trees of scene objects together outside any scene, where no hook runs, and then brings them to life in one go.
// The readers of scene files and the cloning of templates build with it.

#include "engine/scene/Transform.h"

namespace Engine {

class ObjectAssembly {
public:
    static SceneObject& NewObject(std::string name, const Type& kindOfTransform, SceneObject* parent);
    // Without its companions.
    static Component& NewComponent(SceneObject& object, const Type& type);
    // Each goes before the component that asks for it.
    static void AddMissingCompanions(SceneObject& object);
    // Call when the transform's stored fields are filled.
    static void Settle(SceneObject& object);

    static void PutUnder(SceneObject& root, Transform& parent);
    // Runs the first hooks of trees that have just been put into a scene.
    static void BringToLife(std::span<const Ref<SceneObject>> roots);
};

} // namespace Engine
