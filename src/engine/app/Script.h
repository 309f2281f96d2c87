#pragma once
// A player's hand and a camera, set by frame number: the way to see any screen of the game without a display. Points
// are pixels from the top left, as an image viewer shows them in a screenshot.

#include "engine/math/Vector.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Script {
public:
    // A tap is a drag that stays in place for one frame.
    void AddDrag(int firstFrame, int lastFrame, Vector2 from, Vector2 to);
    void AddWheel(int frame, Vector2 point, float notches);
    void AddText(int frame, std::string text);
    void AddEnter(int frame);
    void AddBack(int frame);
    void AddPause(int frame);
    void AddAction(int frame, std::function<void()> action);
    void AddScreenshot(int frame, std::string file);

    // Before the frame runs, and after it.
    void Act(int frame) const;
    std::vector<std::string> ScreenshotsOf(int frame) const;

    bool HasScreenshots() const { return !screenshots_.empty(); }
    std::optional<int> LastFrame() const;

private:
    std::multimap<int, std::function<void()>> actions_;
    std::multimap<int, std::string> screenshots_;
};

} // namespace Engine
