/*
 * Keeps a timetable of input and screenshots in two maps ordered by frame. The Add methods store
 * closures, Act runs those of one frame by feeding Input or notifying Application, and
 * ScreenshotsOf lists that frame's files. Acting removes nothing, so a Script can stay constant
 * while it plays.
 */
#include "engine/app/Script.h"

#include "engine/app/Application.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"

#include <algorithm>

namespace Engine {
namespace {

void TouchAt(TouchPhase phase, Vector2 fromTopLeft) {
    // Input counts y from the bottom. The height is read when the touch happens, so a point also
    // fits a screen that has turned since the start.
    Input::FeedTouch(phase, {fromTopLeft.x, Screen::Size().y - fromTopLeft.y});
}

} // namespace

void Script::AddDrag(int firstFrame, int lastFrame, Vector2 from, Vector2 to) {
    actions_.emplace(firstFrame, [from] { TouchAt(TouchPhase::Began, from); });
    // Fills only the frames in between: from x 100 in frame 2 to 200 in frame 4, frame 3 gets 150.
    // Equal ends need no moves, which makes a tap or a long press.
    for (int frame = firstFrame + 1; frame < lastFrame && from != to; ++frame) {
        const Vector2 point = Lerp(from, to, float(frame - firstFrame) / float(lastFrame - firstFrame));
        actions_.emplace(frame, [point] { TouchAt(TouchPhase::Moved, point); });
    }
    actions_.emplace(lastFrame, [to] { TouchAt(TouchPhase::Ended, to); });
}

void Script::AddWheel(int frame, Vector2 point, float notches) {
    actions_.emplace(frame, [point, notches] {
        // The pointer has to be over the point before the wheel turns.
        TouchAt(TouchPhase::Moved, point);
        Input::FeedWheel({0, notches});
    });
}

void Script::AddText(int frame, std::string text) {
    actions_.emplace(frame, [text = std::move(text)] { Input::FeedText(text); });
}

void Script::AddEnter(int frame) {
    actions_.emplace(frame, [] { Input::FeedKey(EditKey::Enter); });
}

void Script::AddBack(int frame) {
    actions_.emplace(frame, Input::FeedBackPress);
    // The release has a frame of its own, so LastFrame counts one more than the given frame.
    actions_.emplace(frame + 1, Input::FeedBackRelease);
}

void Script::AddPause(int frame) {
    actions_.emplace(frame, [] {
        Application::NotifyFocus(false);
        Application::NotifyPause(true);
        Application::NotifyPause(false);
        Application::NotifyFocus(true);
    });
}

void Script::AddAction(int frame, std::function<void()> action) {
    actions_.emplace(frame, std::move(action));
}

void Script::AddScreenshot(int frame, std::string file) {
    screenshots_.emplace(frame, std::move(file));
}

void Script::Act(int frame) const {
    // Entries of the same frame run in the order in which they were added.
    for (auto [action, end] = actions_.equal_range(frame); action != end; ++action)
        action->second();
}

std::vector<std::string> Script::ScreenshotsOf(int frame) const {
    std::vector<std::string> files;
    for (auto [shot, end] = screenshots_.equal_range(frame); shot != end; ++shot)
        files.push_back(shot->second);
    return files;
}

std::optional<int> Script::LastFrame() const {
    std::optional<int> last;
    if (!actions_.empty()) last = actions_.rbegin()->first;
    // Frames from the command line start at 1, so the 0 for a script without actions never wins.
    if (HasScreenshots()) last = std::max(last.value_or(0), screenshots_.rbegin()->first);
    return last;
}

} // namespace Engine
