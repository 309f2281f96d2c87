#pragma once
// Measures the frame rate over a window of frames, and shows it as a text in the world.

#include "engine/Engine.h"

namespace Engine {
class Renderer;
class SpriteRenderer;
class WorldText;
} // namespace Engine

namespace Qorv {

// Until its window is full, the frames that are missing count as 0.
class FPSCounter : public Component {
public:
    static void Describe(TypeBuilder<FPSCounter>& type);

    int AverageFPS() const { return averageFPS_; }
    int HighestFPS() const { return highestFPS_; }
    int LowestFPS() const { return lowestFPS_; }

private:
    void OnFrame() override;

    int FrameRange_ = 60;
    int averageFPS_ = 0, highestFPS_ = 0, lowestFPS_ = 0;
    std::vector<int> fpsBuffer_;
    std::size_t fpsBufferIndex_ = 0;
};

// Stands beside a counter and a WorldText. With a collider, it dodges the pointer.
class FPSDisplay : public Component {
public:
    static void Describe(TypeBuilder<FPSDisplay>& type);

    void LayerRefresh();

protected:
    void OnCreate() override { LayerRefresh(); }

private:
    void OnFrame() override;
    bool IsUnderPointer() const;

    int SortingLayer_ = 0;
    int SortingOrder_ = 1000; // Of the background; the text lies before it.
    Ref<SpriteRenderer> SpriteRenderer_;
    Ref<Renderer> MeshRenderer_;
    double nextUpdate_ = 0; // In game time.
};

} // namespace Qorv
