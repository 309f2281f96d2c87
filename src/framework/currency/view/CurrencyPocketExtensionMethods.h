#pragma once
// Animates a pending display update from a place that is not on the windows' canvas, where the coins fly. Without the
// window manager, it is animated from nowhere.

#include "framework/currency/CurrencyTypes.h"

namespace Engine {
class Camera;
}

namespace Qorv::CurrencyPocketExtensionMethods {

void AnimateFromScreenPos(const IUpdateCurrencyDisplayValue& update, Vector3 screenPosition, bool clampToZPlane = true,
                          float delay = 0);
void AnimateFromWorldPos(const IUpdateCurrencyDisplayValue& update, Vector3 worldPosition, const Camera& camera,
                         bool clampToZPlane = true, float delay = 0);

// From a component or a scene object.
template <class Source>
void AnimateFromWorldPos(const IUpdateCurrencyDisplayValue& update, const Ref<Source>& source, const Camera& camera,
                         bool clampToZPlane = true, float delay = 0) {
    AnimateFromWorldPos(update, source->GetTransform().Position(), camera, clampToZPlane, delay);
}

} // namespace Qorv::CurrencyPocketExtensionMethods
