/*
 * Looks up a component on the scene's root objects during one of the two listener passes, reports
 * the result through the getter's events and then destroys itself.
 */
#include "framework/view/screens/AdditionalSceneRootComponentGetter.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AdditionalSceneRootComponentGetter);

Ref<AdditionalSceneRootComponentGetter> AdditionalSceneRootComponentGetter::Place(Scene& scene,
                                                                                  Ref<ComponentTypeGetter<>> getter,
                                                                                  bool invokeOnStart, int priority) {
    const Ref<SceneObject> object = SceneObject::Create("RootComponentGetter");
    const auto component = object->AddComponent<AdditionalSceneRootComponentGetter>();
    component->componentTypeGetter_ = std::move(getter);
    component->invokeOnStart_ = invokeOnStart;
    component->priority_ = priority;
    // Adopted last, so the component is fully configured when it enters the scene.
    scene.Adopt(*object);
    return component;
}

void AdditionalSceneRootComponentGetter::OnScreenAwake(BaseScreenController&) {
    if (!invokeOnStart_) LookUp();
}

void AdditionalSceneRootComponentGetter::OnScreenStart(BaseScreenController&) {
    if (invokeOnStart_) LookUp();
}

// Runs in just one of the two passes, as invokeOnStart_ decides. Only the component is destroyed,
// and its object stays in the scene.
void AdditionalSceneRootComponentGetter::LookUp() {
    componentTypeGetter_->Invoke(*GetObject().GetScene());
    Destroy(Ref<Component>(this));
}

// Also reached when the scene goes before any look-up, and drops the callbacks then too.
void AdditionalSceneRootComponentGetter::OnDestroy() {
    if (componentTypeGetter_) std::exchange(componentTypeGetter_, nullptr)->Dispose();
}

} // namespace Qorv
