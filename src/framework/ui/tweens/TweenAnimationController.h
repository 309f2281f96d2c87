#pragma once
// An animation that plays by itself. Unless told otherwise it starts whenever its object is switched on, loops for
// ever, and puts everything back when the object is switched off.

#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Qorv {

class TweenAnimationController : public Component, public TweenAnimationField {
public:
    enum class PlayAction { None, PlayOrResume, PlayOrRestart };
    enum class StopAction { None, Rewind, Pause, RewindAndPause, Kill };

    static void Describe(TypeBuilder<TweenAnimationController>& type);

    Tween Play() override;
    // Ends when the animation no longer plays. Cancelling ends only the wait.
    Task<> PlayAsync(CancellationToken cancellation = {});
    void Resume() override;
    Storyboard CreateSequence() override;
    bool IsLoopSequence() const { return Loops_ != 0; }

protected:
    void OnCreate() override { Perform(OnAwake_); }
    void OnEnable() override { Perform(OnEnable_); }
    void OnStart() override { Perform(OnStart_); }
    void OnDisable() override { Perform(OnDisable_); }
    void OnDestroy() override { Kill(); }

private:
    void Perform(PlayAction action);
    void Perform(StopAction action);
    void SyncWithGlobalTime() const;

    std::string Description_;
    int Loops_ = Tween::Endless;
    LoopType LoopType_ = LoopType::Restart;
    float Offset_ = 0;
    float StartDelay_ = 0;
    bool SyncWithGlobalTime_ = false; // Equal animations then move in step, whenever each was switched on.
    PlayAction OnAwake_ = PlayAction::None;
    PlayAction OnStart_ = PlayAction::None;
    PlayAction OnEnable_ = PlayAction::PlayOrRestart;
    StopAction OnDisable_ = StopAction::RewindAndPause;
};

} // namespace Qorv
