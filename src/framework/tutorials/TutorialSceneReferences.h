#pragma once
// How steps, which are data, point at things in scenes: both sides refer to the same asset, and a component in the
// scene writes the real object into it, or the asset finds the object by its class.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class ATutorialSceneObjectReference : public DataAsset {
public:
    static void Describe(TypeBuilder<ATutorialSceneObjectReference>& type);

    // None if there is no such object at the moment.
    virtual Ref<SceneObject> GetValue() = 0;
};

class TutorialStagelReference : public ATutorialSceneObjectReference {
public:
    Ref<SceneObject> GetValue() override { return value_; }
    virtual void SetValue(const Ref<SceneObject>& value) { value_ = value; }

private:
    Ref<SceneObject> value_;
};

// The first active object with a TComponent. It is kept until it is destroyed.
template <class TComponent> class ATutorialSceneObjectReferenceByType : public ATutorialSceneObjectReference {
public:
    Ref<SceneObject> GetValue() override {
        if (value_) return value_;
        if (const Ref<TComponent> found = Scene::FindComponent<TComponent>()) value_ = &found->GetObject();
        return value_;
    }

private:
    Ref<SceneObject> value_;
};

struct TutorialReferencedObject {
    static void Describe(TypeBuilder<TutorialReferencedObject>& type);

    Ref<TutorialStagelReference> ReferenceID;
    Ref<SceneObject> Value;
};

class ATutorialReferencesAssigner : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ATutorialReferencesAssigner>& type);

    const std::vector<TutorialReferencedObject>& ReferencedObjects() const { return ReferencedObjects_; }
    void AssignReferences() const;

protected:
    ATutorialReferencesAssigner() = default;

private:
    std::vector<TutorialReferencedObject> ReferencedObjects_;
};

// Assigns them as soon as it exists.
class TutorialAwakeReferencesAssigner : public ATutorialReferencesAssigner {
protected:
    void OnCreate() override;
};

} // namespace Qorv
