#pragma once
// The command line, read. Options::Usage says what there is.

#include "engine/app/Script.h"
#include "engine/app/Window.h"
#include "engine/base/TimeSpan.h"

#include <span>
#include <string>
#include <string_view>

namespace Engine {

struct Options {
    static const std::string_view Usage;

    // Throws an ArgumentException that names the option which it cannot read.
    static Options Parse(std::span<const std::string> arguments);

    // Without --frames, a headless run ends with its script, if it has one.
    std::optional<int> LastFrame() const;
    bool TakesScreenshots() const;

    bool showsHelp = false;
    bool checksAssets = false;
    bool isHeadless = false;
    bool hasFixedStep = false;
    std::optional<int> frames;
    std::optional<int> seed;
    TimeSpan clockOffset;
    std::string scene = "scenes/boot";
    std::optional<Vector2Int> size;
    Notch notch = Notch::Without;
    std::string finalScreenshot;
    Script script;
};

} // namespace Engine
