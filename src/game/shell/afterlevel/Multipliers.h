#pragma once
// The three ways to multiply the coins of a battle. Each runs its controls in the after-level window from Prepare until
// it is destroyed, and reports the factor that the player has won; the window pays.

#include "game/progression/wheel/LuckyWheelController.h"

namespace Engine {
class Text;
}

namespace Qorv {
class VideoButton;
class VideoButtonWithSkip;
} // namespace Qorv

namespace Entities {

class AMultiplier : public Object {
public:
    virtual void Prepare() = 0;
    virtual void OnWindowOpening() {}
    virtual void OnWindowOpened() {}
    // Ends at once what the player has already paid for.
    virtual void Finish() {}

    // True once the player plays for a factor, and false if that has brought none.
    Signal<bool>& PlayingChanged() { return playingChanged_; }
    // What the player would win now.
    Signal<float>& FactorChanged() { return factorChanged_; }
    Signal<float>& Won() { return won_; }

private:
    Signal<bool> playingChanged_;
    Signal<float> factorChanged_, won_;
};

// A video pays a fixed factor.
class VideoMultiplier : public AMultiplier {
public:
    VideoMultiplier(Ref<VideoButton> button, Ref<Text> label, int factor);

    void Prepare() override;

private:
    void OnVideoWatched() { Won().Dispatch(float(factor_)); }

    // Both are optional.
    Ref<VideoButton> button_;
    Ref<Text> label_;
    int factor_;
};

// A video or a ticket spins the wheel.
class WheelMultiplier : public AMultiplier {
public:
    WheelMultiplier(Ref<LuckyWheelController> wheel, Ref<VideoButtonWithSkip> button);

    void Prepare() override;
    void OnWindowOpening() override;
    void Finish() override;

private:
    void Spin();
    void SlowDown();
    void Tick(const LuckyWheelController::Segment&);
    void OnWheelStopped(const LuckyWheelController::Segment& segment);

    Ref<LuckyWheelController> wheel_;
    Ref<VideoButtonWithSkip> button_;
};

// The tap stops a pointer that swings over a bar. A video that is watched to its end, or a ticket, then pays the factor
// under it.
class BarMultiplier : public AMultiplier {
public:
    // The wheel's definition says what the bar pays.
    BarMultiplier(Ref<LuckyWheelController> bar, Ref<LuckyWheelController> wheel, Ref<VideoButtonWithSkip> button);

    void Prepare() override;
    void OnWindowOpening() override;
    void OnWindowOpened() override;
    void Finish() override;

private:
    using Segment = LuckyWheelController::Segment;

    float FactorOf(const Segment& segment) const { return wheel_->GetReward<float>(segment); }
    void OnSelectionChanged(const Segment& segment) { FactorChanged().Dispatch(FactorOf(segment)); }
    void StopPointer();
    void OnTicketUsed();
    void OnPointerStopped(const Segment& segment);
    void OnVideoWatched();
    void Pay();
    void SwingOn();

    Ref<LuckyWheelController> bar_, wheel_;
    Ref<VideoButtonWithSkip> button_;
    Segment segment_;
    bool isTicketUsed_ = false;
};

} // namespace Entities
