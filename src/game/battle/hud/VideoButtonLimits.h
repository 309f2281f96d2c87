#pragma once
// Two ways to keep the player from watching the same rewarded video over and over.

#include "engine/base/DateTime.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
template <class T> class AVariable;
class VideoButton;
} // namespace Qorv

namespace Entities {

// Allows one video for each value of a counter, such as that of the battles, or a few within a cool-down, or both. It
// decides when it is shown and after each video.
class VideoButtonLimiter : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<VideoButtonLimiter>& type);

    bool LimitWithCounter() const { return LimitWithCounter_; }
    void LimitWithCounter(bool limits) { LimitWithCounter_ = limits; }
    bool LimitWithCooldown() const { return LimitWithCooldown_; }
    void LimitWithCooldown(bool limits) { LimitWithCooldown_ = limits; }
    bool IsCooldownActive() const;

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    void VideoWatchedHandler();
    void RegisterVideoWatched();
    bool ShouldBeAvailable() const;

    Ref<VideoButton> VideoButton_;

    bool LimitWithCounter_ = false;
    Ref<AVariable<int>> LimiterVariable_;
    Ref<AVariable<int>> LastUsedLimiterVariable_;

    bool LimitWithCooldown_ = false;
    UTimeSpan Cooldown_;
    int MaxAmountPerCooldown_ = 0;
    Ref<AVariable<int>> RemainingViewsVariable_;
    Ref<AVariable<DateTime>> CooldownStartVariable_;
};

// Switches off its object, that of a video button, once the video has been watched.
class DeactivateVideoButtonAfterWatch : public Component {
public:
    static void Describe(TypeBuilder<DeactivateVideoButtonAfterWatch>& type);

protected:
    void OnCreate() override;

private:
    void Deactivate() { GetObject().SetActive(false); }
};

} // namespace Entities
