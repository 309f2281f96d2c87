#pragma once
// The everyday tweens in one word. This header brings along everything else that is needed for tweening.

#include "engine/tween/Properties.h"
#include "engine/tween/Tweens.h"

namespace Engine::Tweens {

Tween Move(Transform& transform, Vector3 worldPosition, float duration);
Tween MoveLocal(Transform& transform, Vector3 localPosition, float duration);
Tween MoveAnchored(RectTransform& rect, Vector2 anchoredPosition, float duration);
Tween Resize(RectTransform& rect, Vector2 sizeDelta, float duration);
Tween Scale(Transform& transform, Vector3 localScale, float duration);
Tween Scale(Transform& transform, float localScale, float duration);
Tween Rotate(Transform& transform, Vector3 worldDegrees, float duration, RotateMode mode = RotateMode::Fast);
Tween RotateLocal(Transform& transform, Vector3 localDegrees, float duration, RotateMode mode = RotateMode::Fast);

// Of a canvas group, a graphic or a sprite renderer.
Tween Fade(auto& target, float alpha, float duration) {
    return To(Properties::Alpha(target), alpha, duration);
}
// Of a graphic or a sprite renderer.
Tween Recolor(auto& target, Color color, float duration) {
    return To(Properties::ColorOf(target), color, duration);
}

} // namespace Engine::Tweens
