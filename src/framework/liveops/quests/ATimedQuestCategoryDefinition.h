#pragma once
// A category that resets whenever its timer expires, also if that happened while the game was closed. However many
// periods have passed, it resets once.

#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

namespace Qorv {

class ATimedQuestCategoryDefinition : public AQuestCategoryDefinition {
public:
    static void Describe(TypeBuilder<ATimedQuestCategoryDefinition>& type);

    TimeSpan Duration() const { return Duration_; }
    TimerHandler& ExpirationTimer() { return ExpirationTimer_; }

    // It also starts a new period.
    void ResetQuests() override;

protected:
    void PlayModeStarted() override;
    void PlayModeEnded() override;
    void InitializeInternal() override;

    // It is called only once the category has the timer service.
    virtual void RestartTimer() = 0;
    bool HasTimerEverStarted() const { return timerManager_->IsTimerDefined(ExpirationTimer_.TimerID()); }
    void StartPeriod(TimeSpan length);

private:
    void OnExpirationTimerState(TimerState state);

    UTimeSpan Duration_ = TimeSpan::FromDays(1);
    TimerHandler ExpirationTimer_;
    // Otherwise a start that finds no current quests resets at once.
    bool AllowNoQuests_ = false;

    Ref<ITimerManager> timerManager_;
    bool isResetting_ = false;
};

} // namespace Qorv
