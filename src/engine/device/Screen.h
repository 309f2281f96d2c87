#pragma once
// The surface that the game is shown on, in pixels with the origin at the lower left. The window keeps it up to date;
// without a window it is whatever was set last, at first a phone of 720 × 1280 without a notch.

#include "engine/math/Rect.h"
#include "engine/math/Vector.h"
#include "engine/objects/Event.h"

namespace Engine {

enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

struct ScreenMetrics {
    int width = 720;
    int height = 1280;
    Edges insets; // What a notch, rounded corners or the system's bars take from each edge.
    float dpi = 320;

    bool operator==(const ScreenMetrics&) const = default;
};

namespace Screen {

inline constexpr float DpiAtDensityOne = 160;

const ScreenMetrics& Metrics();
void Metrics(const ScreenMetrics& metrics);

int Width();
int Height();
Vector2 Size();
Rect SafeArea();
ScreenOrientation Orientation();
float Dpi();

// Pixels for each density-independent point: 1 at 160 dpi.
float Density();

// Raised after any of the above has changed.
Event<>& OnChanged();

// Whether the display is kept from dimming while nobody touches it.
bool StaysAwake();
void StaysAwake(bool awake);

} // namespace Screen
} // namespace Engine
