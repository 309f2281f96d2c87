#pragma once
// Helpers on transforms: their children, their paths for log lines, their canvas, and listening for their moves.

#include "framework/utils/extensions/StagelExtensions.h"

namespace Engine {
class Camera;
class RectTransform;
} // namespace Engine

namespace Qorv::TransformExtensions {

// The children are still there until the frame's destruction point.
void DestroyChildren(Transform& transform, std::span<const Ref<Transform>> excludedObjects = {});
void DestroyChildrenImmediate(Transform& transform, std::span<const Ref<Transform>> excludedObjects = {});
void ReParentChildren(Transform& transform, const Ref<Transform>& newTransform, Keep keep);
std::vector<Ref<Transform>> GetChildren(const Transform& transform);

// "/Root/Panel"; empty for none.
template <class T> std::string GetPath(const Ref<T>& object) {
    return object ? Receiver(object)->Path() : std::string();
}
inline std::string GetPath(Receiver object) {
    return object->Path();
}
// "/Root/Panel C:Image"
std::string GetFullPath(const Component& component);

// In the space of the nearest canvas; zero without one.
Vector3 GetCanvasPosition(const Transform& transform);
bool TryGetCanvasCamera(const Ref<RectTransform>& rect, Ref<Camera>& camera);

void Reset(Transform& transform);
void ResetLocal(Transform& transform);
void MirrorX(Transform& transform);

void RegisterChangeSignalListener(Transform& transform, const Action<Transform&>& listenerMethod);
void UnregisterChangeSignalListener(Transform& transform, const Action<Transform&>& listenerMethod);

} // namespace Qorv::TransformExtensions
