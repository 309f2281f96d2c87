/*
 * Merging gathers the updates of several claims into one part, and either visual claim then plays
 * them in list order. One starts from a transform and the other from a screen position. Nothing is
 * removed after playing, so a second visual claim would offer the same updates again.
 */
#include "framework/rewards/currency/DisplayValueContextPart.h"

#include "engine/canvas/RectTransform.h"
#include "engine/rendering/Camera.h"
#include "framework/currency/pockets/CurrencyChange.h"
#include "framework/currency/view/CurrencyPocketExtensionMethods.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Qorv {

bool DisplayValueContextPart::TryMerge(const Ref<AClaimResultContextPart>& other) {
    // False means that the other part is of a different kind and that nothing was taken from it.
    const auto alike = other.As<DisplayValueContextPart>();
    if (!alike) return false;
    // A part that meets itself again has its updates already, and each may be shown only once.
    if (alike != this)
        DisplayValues.insert(DisplayValues.end(), alike->DisplayValues.begin(), alike->DisplayValues.end());
    return true;
}

void DisplayValueContextPart::PerformVisualClaim(const Ref<Transform>& sourceRoot) {
    Ref<Camera> camera;
    const auto rect = sourceRoot.As<RectTransform>();
    // The camera is dereferenced below only when this holds, so a plain transform, or a canvas
    // that yields no camera, takes the other branch.
    const bool isOnCanvas = rect && TransformExtensions::TryGetCanvasCamera(rect, camera);
    for (const auto& update : DisplayValues) {
        if (isOnCanvas)
            CurrencyPocketExtensionMethods::AnimateFromWorldPos(*update, sourceRoot, *camera);
        else
            update->Animate(Ref<Component>(sourceRoot));
    }
}

void DisplayValueContextPart::PerformVisualClaim(Vector3 sourceScreenPosition) {
    for (const auto& update : DisplayValues)
        CurrencyPocketExtensionMethods::AnimateFromScreenPos(*update, sourceScreenPosition);
}

} // namespace Qorv
