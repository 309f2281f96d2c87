/*
 * Each shortcut takes one property of a transform or rect from Properties and hands it, with the
 * value to reach and the duration, to To, or to Turn for rotations. Nothing is kept here; the
 * caller gets the tween handle and may set it up further.
 */
#include "engine/tween/Shortcuts.h"

namespace Engine::Tweens {

Tween Move(Transform& transform, Vector3 worldPosition, float duration) {
    return To(Properties::Position(transform), worldPosition, duration);
}

Tween MoveLocal(Transform& transform, Vector3 localPosition, float duration) {
    return To(Properties::LocalPosition(transform), localPosition, duration);
}

Tween MoveAnchored(RectTransform& rect, Vector2 anchoredPosition, float duration) {
    return To(Properties::AnchoredPosition(rect), anchoredPosition, duration);
}

Tween Resize(RectTransform& rect, Vector2 sizeDelta, float duration) {
    return To(Properties::SizeDelta(rect), sizeDelta, duration);
}

Tween Scale(Transform& transform, Vector3 localScale, float duration) {
    return To(Properties::LocalScale(transform), localScale, duration);
}

// A scale of 0.5 becomes (0.5, 0.5, 0.5) for the overload above, so all axes end equal.
Tween Scale(Transform& transform, float localScale, float duration) {
    return Scale(transform, Vector3::One() * localScale, duration);
}

Tween Rotate(Transform& transform, Vector3 worldDegrees, float duration, RotateMode mode) {
    return Turn(Properties::Rotation(transform), worldDegrees, duration, mode);
}

Tween RotateLocal(Transform& transform, Vector3 localDegrees, float duration, RotateMode mode) {
    return Turn(Properties::LocalRotation(transform), localDegrees, duration, mode);
}

} // namespace Engine::Tweens
