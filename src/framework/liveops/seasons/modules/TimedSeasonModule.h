#pragma once
// A module that is active inside a window of time, which is anchored to its season and may reach beyond it. It looks at
// the clock each second. Its timer runs while it is active, and is there for views.

#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"

namespace Qorv {

// The season's start or end, and an offset from there that may be negative.
class AnchoredTimeSpan {
public:
    static void Describe(TypeBuilder<AnchoredTimeSpan>& type);

    TimeAnchor Anchor() const { return Anchor_; }
    void Anchor(TimeAnchor anchor) { Anchor_ = anchor; }
    Engine::TimeSpan TimeSpan() const { return TimeSpan_; }
    void TimeSpan(Engine::TimeSpan span) { TimeSpan_ = span; }

    DateTime DateIn(const SeasonInstance& season) const { return season.GetAnchorDate(Anchor_) + TimeSpan_; }

private:
    TimeAnchor Anchor_ = TimeAnchor::Start;
    UTimeSpan TimeSpan_;
};

// A season lasts from the earliest start of these modules to their latest end.
class ITimedSeasonModule {
public:
    virtual ~ITimedSeasonModule() = default;
    virtual void ResolveTimeFrame(const SeasonInstance& season, DateTime& start, DateTime& end) const = 0;
};

class TimedSeasonModule : public UniqueSeasonModule, public virtual ITimedSeasonModule {
public:
    static void Describe(TypeBuilder<TimedSeasonModule>& type);

    bool IsActive() const override { return isActive_; }
    void ResolveTimeFrame(const SeasonInstance& season, DateTime& start, DateTime& end) const override;

    void Initialize() override;
    void Terminate() override;
    void OnSeasonStateChanged(SeasonState state) override { RefreshState(); }

protected:
    virtual void OnStateChanged(bool isActive) { DispatchStateChanged(); }

private:
    void WatchTheClock();
    void RefreshState();

    AnchoredTimeSpan Start_;
    AnchoredTimeSpan End_;

    bool isActive_ = false;
    Ref<TimerHandler> timer_; // Only from Initialize to Terminate.
};

} // namespace Qorv
