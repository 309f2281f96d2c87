#pragma once
// A piece of behaviour on a scene object, which owns it.
//
// The engine calls the hooks below and logs whatever they throw. A constructor touches only its own object, since
// templates and checked assets are constructed too; no hook of a template ever runs.

#include "engine/async/Routine.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class Component : public Object {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    // These throw once the object is destroyed.
    SceneObject& GetObject() const { return *object_; }
    Transform& GetTransform() const { return object_->GetTransform(); }
    const std::string& Name() const { return object_->Name(); }
    std::string ToString() const override;

    bool Enabled() const { return isEnabled_; }
    void Enabled(bool enabled);
    bool IsActiveAndEnabled() const { return isEnabled_ && object_ && object_->ActiveInHierarchy(); }

    template <class T> Ref<T> GetComponent() const { return object_->GetComponent<T>(); }
    template <class T> Ref<T> GetComponentInParent(Search search = Search::ActiveOnly) const {
        return object_->GetComponentInParent<T>(search);
    }
    template <class T> Ref<T> GetComponentInChildren(Search search = Search::ActiveOnly) const {
        return object_->GetComponentInChildren<T>(search);
    }
    template <class T> std::vector<Ref<T>> GetComponents() const { return object_->GetComponents<T>(); }
    template <class T> std::vector<Ref<T>> GetComponentsInChildren(Search search = Search::ActiveOnly) const {
        return object_->GetComponentsInChildren<T>(search);
    }

    // Runs the routine's first stretch. It ends when the object is deactivated or this component destroyed, but goes on
    // while the component is merely disabled. On an inactive object it doesn't run at all.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    static void Describe(TypeBuilder<Component>& type);

protected:
    // For what a live object must do before any creation hook of its scene or template runs.
    virtual void OnPlaced() {}
    // Once, with the stored fields filled, as soon as the object is active in the hierarchy; enabled or not.
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    // Once, before the first frame hook and the first physics step.
    virtual void OnStart() {}
    virtual void OnDisable() {}
    // Only if OnCreate ran. References still read the object.
    virtual void OnDestroy() {}
    // The object or one of its ancestors got another parent.
    virtual void OnParentChange() {}
    // The object's own children came, went or changed their order.
    virtual void OnChildrenChange() {}
    virtual void OnAppPause(bool isPaused) {}
    virtual void OnAppFocus(bool hasFocus) {}
    virtual void OnAppQuit() {}

private:
    friend class LifeCycle;
    friend class SceneObject;

    enum RegularHook : std::uint8_t { PhysicsStepHook = 1, FrameHook = 2, LateFrameHook = 4 };

    // Override these like the others. They are private because, left as they are, they take the component off the list
    // of those that are called, which an override must not do by calling them.
    virtual void OnPhysicsStep() { wantedHooks_ &= ~PhysicsStepHook; }
    virtual void OnFrame() { wantedHooks_ &= ~FrameHook; }
    virtual void OnLateFrame() { wantedHooks_ &= ~LateFrameHook; }

    Ref<SceneObject> object_;
    std::vector<RoutineHandle> routines_;
    int executionOrder_ = 0;
    std::uint8_t wantedHooks_ = PhysicsStepHook | FrameHook | LateFrameHook;
    std::uint8_t listedHooks_ = 0;
    bool isEnabled_ = true;
    bool isCreated_ = false;
    bool isRunning_ = false; // Between OnEnable and OnDisable.
    bool isStarted_ = false;
    bool isDying_ = false;
};

// Marks the component alone for the frame's destruction point.
void Destroy(const Ref<Component>& component);
void DestroyNow(const Ref<Component>& component);

} // namespace Engine
