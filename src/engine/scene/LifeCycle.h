#pragma once
// Calls the hooks of components at the right moments and in the right order. Scene objects, transforms and the frame
// loop tell it what has happened; game code has no business here.
//
// Hooks may do anything to any object, so every pass first gathers references and looks again before each call.

#include "engine/scene/Component.h"

namespace Engine {

class LifeCycle {
public:
    // A tree, or a component, has just come into a scene.
    static void Place(SceneObject& root);
    static void Place(Component& component);
    // Brings the components of these trees in line with their objects' active states.
    static void Refresh(std::span<const Ref<SceneObject>> roots);
    static void Refresh(SceneObject& root);
    static void Refresh(Component& component);
    static void TellParentChange(SceneObject& root);
    static void TellChildrenChange(SceneObject& parent);

    static void RunStartHooks();
    static void RunPhysicsStepHooks();
    static void RunFrameHooks();
    static void RunLateFrameHooks();

    static void TellAppPause(bool isPaused);
    static void TellAppFocus(bool hasFocus);
    static void TellAppQuit();

    static void Condemn(Ref<Object> objectOrComponent);
    static void DestroyCondemned();
    static void DestroyNow(std::span<const Ref<SceneObject>> roots);
    static void DestroyNow(Component& component);

private:
    using Components = std::vector<Ref<Component>>;
    struct HookList;

    static void UpdateActiveStates(SceneObject& object, bool isParentActive, Components& changed);
    static void SortByExecutionOrder(Components& components);
    static void Create(Component& component);
    static void EnableOrDisable(Component& component);
    static void List(Component& component);
    static void Run(HookList& list);
    static void MarkDying(SceneObject& object, std::vector<Ref<SceneObject>>& objects, Components& components);
    static void RunLastHooks(const Components& components);
    static void Bury(SceneObject& object);
    template <class Hook> static void TellCreated(const Components& components, Hook hook);

    static HookList physicsStepList_;
    static HookList frameList_;
    static HookList lateFrameList_;
};

} // namespace Engine
