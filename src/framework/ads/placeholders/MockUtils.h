#pragma once
// Overlays that catch all touches on them, as an advert would. They outlast scene loads; the caller destroys them.

#include "framework/utils/extensions/RectTransformExtensions.h"

namespace Qorv::MockUtils {

Ref<SceneObject> ShowBlockingOverlay(Color color);
Ref<SceneObject> ShowBlockingOverlay(Color color, AnchorPresets anchor, PivotPresets pivot, float width, float height);

} // namespace Qorv::MockUtils
