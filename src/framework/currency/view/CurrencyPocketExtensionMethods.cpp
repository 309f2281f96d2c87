/*
 * Takes the starting point of an animation from the world to the screen and on to the top window's
 * canvas, then starts the update's animation there.
 */
#include "framework/currency/view/CurrencyPocketExtensionMethods.h"

#include "engine/rendering/Camera.h"
#include "framework/currency/pockets/CurrencyChange.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv::CurrencyPocketExtensionMethods {

void AnimateFromScreenPos(const IUpdateCurrencyDisplayValue& update, Vector3 screenPosition, bool clampToZPlane,
                          float delay) {
    // Stays empty without the window manager. Animate is called all the same, so the update isn't
    // lost.
    std::optional<Vector3> start;
    if (const auto windows = AGame::Service<WindowManager>())
        start = windows->TransformScreenPositionToTopUI(screenPosition, clampToZPlane);
    update.Animate(start, delay);
}

void AnimateFromWorldPos(const IUpdateCurrencyDisplayValue& update, Vector3 worldPosition, const Camera& camera,
                         bool clampToZPlane, float delay) {
    AnimateFromScreenPos(update, camera.WorldToScreenPoint(worldPosition), clampToZPlane, delay);
}

} // namespace Qorv::CurrencyPocketExtensionMethods
