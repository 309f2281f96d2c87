/*
 * Moves the content, background and foreground of a window with the matching asset lists of a
 * preset. Jumps and plays both work on Track pairs of an asset and its part, and the flip flags
 * choose which end of the assets counts as opened. A play leaves its storyboard in
 * currentSequence_ and its direction in direction_, and FinishAnimation needs the two together.
 */
#pragma once
// Plays a preset of animation assets on three parts of a window. Without a preset for closing, the opening is played
// the other way round. It is the older way: new windows use WindowTweenAnimationController.

#include "framework/view/windows/animation/AWindowAnimationController.h"
#include "framework/view/windows/animation/TarnelAnimations.h"

namespace Qorv {

class TarnelWindowAnimationPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<TarnelWindowAnimationPreset>& type);

    TarnelAnimations Content, Background, Foreground;
};

class WindowAnimationPresetsController : public AWindowAnimationController {
public:
    static void Describe(TypeBuilder<WindowAnimationPresetsController>& type);

    bool IsOpened() const { return state_ == WindowAnimationState::Opened; }
    // Counts the pairs that can play, so an asset that is null or whose part isn't set is left
    // out.
    int GetOpenAnimationCount() const { return int(TracksOf(OpenAnimationPreset_).size()); }

    bool IsAnimating() const override { return IsUnderWay(state_); }
    void SetToOpenedState() override;
    void SetToClosedState() override;
    Task<bool> AnimateOpen() override;
    Task<bool> AnimateClose() override;
    void FinishAnimation() override;

protected:
    // Brings a running storyboard to its end, so that it doesn't go on moving parts of a destroyed
    // window.
    void OnDestroy() override { FinishAnimation(); }

private:
    // The ends as the asset itself has them, before a flip.
    enum class End { Start, Finish };
    struct Track {
        Ref<ATarnelAnimation> animation;
        Ref<SceneObject> target;
    };

    bool CheckPreset(const Ref<TarnelWindowAnimationPreset>& preset) const;
    std::vector<Track> TracksOf(const Ref<TarnelWindowAnimationPreset>& preset) const;
    void JumpTo(End end, const Ref<TarnelWindowAnimationPreset>& preset) const;
    Wait Play(const Ref<TarnelWindowAnimationPreset>& preset, bool isFlipped);

    int OpenAnimationFramesDelay_ = 0;
    Ref<SceneObject> Content_, Background_, Foreground_;
    Ref<TarnelWindowAnimationPreset> OpenAnimationPreset_;
    bool FlipOpenAnimation_ = false;
    Ref<TarnelWindowAnimationPreset> CloseAnimationPreset_;
    bool FlipCloseAnimation_ = false;
    float TimeScale_ = 1;

    WindowAnimationState state_ = WindowAnimationState::Opened;
    Storyboard currentSequence_;
    PlayDirection direction_ = PlayDirection::Forwards;
};

} // namespace Qorv
