/*
 * Works on the children, the canvas and the pose of a transform. The loops over children run on a
 * copy of the list, because destroying or reparenting a child changes the list itself. Change
 * listeners hang on a monitor component, which registering adds when it is lacking and
 * unregistering only looks up.
 */
#include "framework/utils/extensions/TransformExtensions.h"

#include "engine/canvas/Canvas.h"
#include "framework/utils/runtime/TransformChangeMonitor.h"

#include <algorithm>

namespace Qorv::TransformExtensions {
namespace {

void DestroyChildrenWith(void (*destroy)(const Ref<SceneObject>&), Transform& transform,
                         std::span<const Ref<Transform>> excluded) {
    // The entries are checked again on their turn, since destroying one child can take another one
    // of the copy with it.
    for (const Ref<Transform>& child : transform.ChildrenCopy())
        if (child && std::ranges::find(excluded, child) == excluded.end()) destroy(&child->GetObject());
}

} // namespace

void DestroyChildren(Transform& transform, std::span<const Ref<Transform>> excludedObjects) {
    DestroyChildrenWith(&Destroy, transform, excludedObjects);
}

void DestroyChildrenImmediate(Transform& transform, std::span<const Ref<Transform>> excludedObjects) {
    DestroyChildrenWith(&DestroyNow, transform, excludedObjects);
}

void ReParentChildren(Transform& transform, const Ref<Transform>& newTransform, Keep keep) {
    for (const Ref<Transform>& child : transform.ChildrenCopy())
        if (child) child->SetParent(newTransform, keep);
}

std::vector<Ref<Transform>> GetChildren(const Transform& transform) {
    return transform.ChildrenCopy();
}

std::string GetFullPath(const Component& component) {
    return GetPath(component) + " C:" + component.TypeName();
}

Vector3 GetCanvasPosition(const Transform& transform) {
    const Ref<Canvas> canvas = transform.GetComponentInParent<Canvas>();
    return canvas ? canvas->GetTransform().InverseTransformPoint(transform.Position()) : Vector3();
}

bool TryGetCanvasCamera(const Ref<RectTransform>& rect, Ref<Camera>& camera) {
    const Ref<Canvas> canvas = rect ? rect->GetComponentInParent<Canvas>() : nullptr;
    // Overwritten in every case, so after a false result the caller holds null and not an older
    // camera.
    camera = canvas ? canvas->WorldCamera() : nullptr;
    return camera != nullptr;
}

void Reset(Transform& transform) {
    // Position and rotation are set in the world but the scale is local, so a scaled parent still
    // affects the size.
    transform.Position(Vector3::Zero());
    transform.Rotation(Quaternion::Identity());
    transform.LocalScale(Vector3::One());
}

void ResetLocal(Transform& transform) {
    transform.LocalPosition(Vector3::Zero());
    transform.LocalRotation(Quaternion::Identity());
    transform.LocalScale(Vector3::One());
}

void MirrorX(Transform& transform) {
    // Flips the sign of x, so a second call undoes the first: (2, 1, 1) becomes (-2, 1, 1) and
    // then (2, 1, 1) again.
    transform.LocalScale(Scale(transform.LocalScale(), Vector3(-1, 1, 1)));
}

void RegisterChangeSignalListener(Transform& transform, const Action<Transform&>& listenerMethod) {
    StagelExtensions::GetOrAddComponent<TransformChangeMonitor>(transform)->TransformChanged().AddListener(
        listenerMethod);
}

void UnregisterChangeSignalListener(Transform& transform, const Action<Transform&>& listenerMethod) {
    // Without a monitor there is nothing to remove, so none is added here. An existing one stays,
    // even after its last listener has gone.
    if (const Ref<TransformChangeMonitor> monitor = transform.GetComponent<TransformChangeMonitor>())
        monitor->TransformChanged().RemoveListener(listenerMethod);
}

} // namespace Qorv::TransformExtensions
