#pragma once
// One run of the game: opens the window, the graphics and the sound that the options call for, loads the first scene,
// runs frames until the end, and closes everything in order.

#include "engine/app/Options.h"
#include "engine/app/Rumble.h"
#include "engine/audio/AudioDevice.h"
#include "engine/graphics/GraphicsDevice.h"

#include <chrono>

namespace Engine {

class Player {
public:
    // The constructor and Play throw when the game cannot start.
    explicit Player(Options options);
    Player(const Player&) = delete;
    ~Player();

    void Play();

private:
    void OpenHeadless();
    void OpenOnDesktop();
    void OpenWindow(Window::Kind kind, std::optional<Vector2Int> size);
    bool IsOver() const;
    void PlayFrameOnDesktop();
    void PlayFrame(double elapsedSeconds);
    int FrameRate() const;
    double BeginFrame();

    const Options options_;
    std::optional<Window> window_;
    std::optional<GraphicsDevice> graphics_;
    std::optional<AudioDevice> audio_;
    Rumble rumble_;
    const Action<Vibration> playVibration_ = [this](Vibration vibration) { rumble_.Play(vibration); };
    int frame_ = 0;
    std::chrono::steady_clock::time_point frameStart_, lastPicture_;
};

} // namespace Engine
