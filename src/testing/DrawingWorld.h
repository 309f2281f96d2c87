#pragma once
// A test world that really draws, without a display: for tests that look at pixels.

#include "engine/app/Window.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/rendering/Rendering.h"
#include "testing/TestWorld.h"

namespace Engine {

class DrawingWorld : public TestWorld {
public:
    explicit DrawingWorld(Vector2Int screenSize = {720, 1280})
        : window_(Window::Kind::Offscreen, screenSize, Notch::Without) {
        ShowPhoneOfSize(screenSize, Notch::Without);
    }

    Ref<Texture> Screenshot() { return Rendering::TakeScreenshot(); }

private:
    Window window_;
    GraphicsDevice device_;
};

} // namespace Engine
