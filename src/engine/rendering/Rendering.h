#pragma once
// The drawing step of the frame. Cameras and overlays draw into a texture of the screen's size, from which the window
// is filled and screenshots are taken.

#include "engine/graphics/Texture.h"

#include <string>

namespace Engine::Rendering {

// Whether each frame is drawn and copied to the window. Otherwise only what somebody asks for is drawn.
bool ShowsScreen();
void ShowsScreen(bool value);

void DrawFrame();

// Both draw the screen as it would look now.
Ref<Texture> TakeScreenshot();
void SaveScreenshot(const std::string& path);

const RenderTexture& ScreenTexture();

} // namespace Engine::Rendering
