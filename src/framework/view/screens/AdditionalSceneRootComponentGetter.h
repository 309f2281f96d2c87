#pragma once
// Hands code a component from a root object of a screen's scene once the screen is prepared, when the additional scenes
// have arrived too. It removes itself afterwards.
//
//   AdditionalSceneRootComponentGetter::Create<Arena>(*scene, Bind<&Duel::OnArenaFound>(this));

#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/view/screens/BaseScreenController.h"

namespace Qorv {

// Without an argument: the look-up of any class.
template <class T = void> class ComponentTypeGetter;

template <> class ComponentTypeGetter<> : public Object {
public:
    virtual void Invoke(const Scene& scene) = 0;
    virtual void Dispose() = 0;
};

template <class T> class ComponentTypeGetter : public ComponentTypeGetter<> {
public:
    ComponentTypeGetter(const Action<Ref<T>>& onAvailableCallback, const Action<>& onNotFoundCallback) {
        onAvailableEvent_.Add(onAvailableCallback);
        if (onNotFoundCallback) onNotFoundEvent_.Add(onNotFoundCallback);
    }

    Event<Ref<T>>& OnAvailableEvent() { return onAvailableEvent_; }
    Event<>& OnNotFoundEvent() { return onNotFoundEvent_; }

    void Invoke(const Scene& scene) override {
        if (Ref<T> found; SceneExtensionMethods::TryGetComponentOnRootGO(scene, found))
            onAvailableEvent_.Invoke(found);
        else
            onNotFoundEvent_.Invoke();
    }
    void Dispose() override {
        onAvailableEvent_.Clear();
        onNotFoundEvent_.Clear();
    }

private:
    Event<Ref<T>> onAvailableEvent_;
    Event<> onNotFoundEvent_;
};

class AdditionalSceneRootComponentGetter : public Component, public virtual IOnScreenPrepareListener {
public:
    static constexpr int DefaultPriority = -10;

    template <class T>
    static Ref<AdditionalSceneRootComponentGetter> Create(Scene& parentScene, const Action<Ref<T>>& onAvailableCallback,
                                                          const Action<>& onNotFoundCallback = {}) {
        return Create<T>(parentScene, false, onAvailableCallback, onNotFoundCallback, DefaultPriority);
    }
    // With `invokeOnStart` it looks in the listeners' second pass, and so sees what the others did in their first.
    template <class T>
    static Ref<AdditionalSceneRootComponentGetter> Create(Scene& parentScene, bool invokeOnStart,
                                                          const Action<Ref<T>>& onAvailableCallback,
                                                          const Action<>& onNotFoundCallback, int priority) {
        return Place(parentScene, New<ComponentTypeGetter<T>>(onAvailableCallback, onNotFoundCallback), invokeOnStart,
                     priority);
    }

    int GetScreenPreparePriority() const override { return priority_; }
    void OnScreenAwake(BaseScreenController& screenController) override;
    void OnScreenStart(BaseScreenController& screenController) override;

protected:
    void OnDestroy() override;

private:
    static Ref<AdditionalSceneRootComponentGetter> Place(Scene& scene, Ref<ComponentTypeGetter<>> getter,
                                                         bool invokeOnStart, int priority);
    void LookUp();

    Ref<ComponentTypeGetter<>> componentTypeGetter_;
    bool invokeOnStart_ = false;
    int priority_ = DefaultPriority;
};

} // namespace Qorv
