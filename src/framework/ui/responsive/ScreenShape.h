#pragma once
// The size and orientation of the device's screen as somebody last saw them. A new one equals no real screen, so that
// the first look always counts as a change.

#include "engine/Engine.h"
#include "engine/device/Screen.h"

namespace Qorv {

struct ScreenShape {
    static ScreenShape Now() { return {{Screen::Width(), Screen::Height()}, Screen::Orientation()}; }

    Vector2Int size;
    ScreenOrientation orientation{};

    bool operator==(const ScreenShape&) const = default;
};

} // namespace Qorv
