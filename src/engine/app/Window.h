#pragma once
// The desktop window that stands in for a phone, with its OpenGL ES 3 context. It keeps the Screen's size up to date
// and passes on what happens to it: touches, mouse and keys to Input, the rest to the Application.

#include "engine/math/Vector.h"

#include <memory>
#include <optional>
#include <vector>

struct SDL_Window;
struct SDL_WindowEvent;
struct SDL_KeyboardEvent;
struct SDL_TouchFingerEvent;
union SDL_Event;

namespace Engine {

enum class TouchPhase;
enum class Notch { Without, With };

// Makes the Screen a phone of that many pixels.
void ShowPhoneOfSize(Vector2Int size, Notch notch);
Notch NotchOfScreen();

class Window {
public:
    // An offscreen window needs no display: it only lends its context, for screenshots.
    enum class Kind { OnDesktop, Offscreen };

    // Throws if there is no display or no context. Without a size, the window is as tall as the desktop suits.
    Window(Kind kind, std::optional<Vector2Int> size, Notch notch);

    void TakeEvents();
    void WaitForEvent();
    void Swap();

    // Frames a second.
    int RefreshRate() const;

private:
    struct VideoSystem {
        explicit VideoSystem(Kind kind);
        ~VideoSystem();
    };

    void FollowRequests();
    void TurnWithScreen();
    void Take(const SDL_Event& event);
    void TakeWindowEvent(const SDL_WindowEvent& event);
    void TakeMouse(TouchPhase phase, int x, int y);
    void TakeFinger(TouchPhase phase, const SDL_TouchFingerEvent& event);
    void TakeKey(const SDL_KeyboardEvent& event);
    void FeedShaking();
    void MeasureScreen(Notch notch);

    VideoSystem video_;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window_;
    std::unique_ptr<void, void (*)(void*)> context_;
    Vector2Int measuredSize_;
    float swing_ = 1;
    // The system's name for each finger that is down; its place here is its finger ID.
    std::vector<std::optional<std::int64_t>> fingers_;
};

} // namespace Engine
