/*
 * Works out how many screen pixels one reference pixel takes, from the two ratios of screen to
 * reference size.
 */
#include "engine/canvas/CanvasScaler.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {

REGISTER_ENUM(ScreenMatch, Expand, Shrink, Width, Height);
REGISTER_TYPE(CanvasScaler);

// For 1280 by 640 pixels and a reference of 720 by 1280, the ratios are 1.78 and 0.5: Expand takes
// 0.5, Shrink 1.78.
float CanvasScaling::FactorFor(Vector2 pixels) const {
    // The lower bound of 1 keeps a reference size of zero from dividing by zero.
    const float byWidth = pixels.x / std::max(referenceResolution.x, 1.0f);
    const float byHeight = pixels.y / std::max(referenceResolution.y, 1.0f);
    switch (match) {
    case ScreenMatch::Shrink: return std::max(byWidth, byHeight);
    case ScreenMatch::Width: return byWidth;
    case ScreenMatch::Height: return byHeight;
    default: return std::min(byWidth, byHeight);
    }
}

void CanvasScaler::Describe(TypeBuilder<CanvasScaler>& type) {
    type.Base<Component>();
    type.Requires<Canvas>();
    type.Field("reference", &CanvasScaler::referenceResolution_);
    type.Field("match", &CanvasScaler::match_);
}

float CanvasScaler::ScaleFactor() const {
    // Describe requires a canvas beside the scaler, so the result is used unchecked.
    return GetComponent<Canvas>()->ScaleFactor();
}

} // namespace Engine
