#pragma once
// For the services that show something in the top layer, next to an object of another canvas.

#include "engine/Engine.h"

namespace Engine {
class Camera;
}

namespace Qorv {

class IWindowManager;

namespace TopUIHelpers {

inline constexpr const char* UntranslatablePositionError = "Unable to translate position to window space";

// Moves the holder's children that are views into the top layer, and destroys the holder with the rest.
void HandOverViews(const Ref<Transform>& holder, IWindowManager& windows);

// None unless the nearest canvas fills the view of a camera.
Ref<Camera> ScreenSpaceCameraOf(const Transform& target);

} // namespace TopUIHelpers
} // namespace Qorv
