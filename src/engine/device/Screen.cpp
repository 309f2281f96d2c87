/*
 * Holds the current metrics, from which size, safe area, orientation and density are worked out at
 * each call. Metrics that differ are stored first and then announced by the event, so that
 * listeners already read the new values.
 */
#include "engine/device/Screen.h"

#include "engine/reflection/Enum.h"

namespace Engine::Screen {

REGISTER_ENUM(ScreenOrientation, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight);

namespace {

ScreenMetrics current;
bool staysAwake = false;

} // namespace

const ScreenMetrics& Metrics() {
    return current;
}

void Metrics(const ScreenMetrics& metrics) {
    if (metrics == current) return;
    current = metrics;
    OnChanged().Invoke();
}

int Width() {
    return current.width;
}

int Height() {
    return current.height;
}

Vector2 Size() {
    return {float(current.width), float(current.height)};
}

Rect SafeArea() {
    return Rect({}, Size()).Inset(current.insets);
}

ScreenOrientation Orientation() {
    // Only the shape counts: 720 × 1280 is Portrait, and so is a square.
    return current.width > current.height ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait;
}

float Dpi() {
    return current.dpi;
}

float Density() {
    // The default of 320 dpi gives 2.
    return current.dpi / DpiAtDensityOne;
}

Event<>& OnChanged() {
    static Event<> changed;
    return changed;
}

bool StaysAwake() {
    return staysAwake;
}

void StaysAwake(bool awake) {
    staysAwake = awake;
}

} // namespace Engine::Screen
