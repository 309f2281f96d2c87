/*
 * DrawFrame and TakeScreenshot share one path: DrawScreen clears the screen texture, lets the
 * cameras render and lays the overlays on top. DrawFrame then presents that texture, while
 * TakeScreenshot copies it, so that the picture outlives the next drawing. Without a device or a
 * shown screen, DrawFrame leaves the work to Camera::RenderAll.
 */
#include "engine/rendering/Rendering.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Screen.h"
#include "engine/graphics/Blit.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/DrawQueue.h"
#include "engine/rendering/PicturesAhead.h"

namespace Engine::Rendering {
namespace {

bool showsScreen = false;

void DrawScreen(GraphicsDevice& device) {
    Clear(ScreenTexture(), Color::Black());
    Camera::RenderAll(true);

    static DrawList overlays;
    const RenderTexture& screen = ScreenTexture();
    // One overlay unit is one pixel of the screen texture.
    overlays.Begin({Matrix4::Orthographic(0, screen.Size().x, 0, screen.Size().y, -10000, 10000), screen.Area()});
    DrawQueue::DrawOverlays(overlays);
    device.Draw(overlays, screen);
}

} // namespace

bool ShowsScreen() {
    return showsScreen;
}

void ShowsScreen(bool value) {
    showsScreen = value;
}

void DrawFrame() {
    GraphicsDevice* device = GraphicsDevice::Current();
    if (!device || !showsScreen) return Camera::RenderAll(false);
    DrawScreen(*device);
    device->Present(ScreenTexture());
    PicturesAhead::Advance(*device);
}

Ref<Texture> TakeScreenshot() {
    GraphicsDevice* device = GraphicsDevice::Current();
    if (!device) throw InvalidOperationException("A screenshot needs a graphics device.");
    DrawScreen(*device);
    return ScreenTexture().Copy();
}

void SaveScreenshot(const std::string& path) {
    TakeScreenshot()->SavePng(path);
}

const RenderTexture& ScreenTexture() {
    static Ref<RenderTexture> screen;
    // A change of the screen's size replaces the texture, so take the reference anew instead of
    // keeping it.
    if (!screen || screen->Size() != Screen::Size()) screen = New<RenderTexture>(Screen::Width(), Screen::Height());
    return *screen;
}

} // namespace Engine::Rendering
