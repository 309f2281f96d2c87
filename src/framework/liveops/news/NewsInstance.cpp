/*
 * Turns a written entry into a live item that counts down to its start and then to its end, and
 * answers whether it is to be listed and whether the player has opened it. The constructor joins
 * the actions of the components into one signal and, for an entry with a limited duration, sets up
 * a timer. Each expiry works out the remaining time afresh from the clock and the entry, so no
 * phase is stored. The time of the last opening is asked of the manager.
 */
#include "framework/liveops/news/NewsInstance.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/liveops/news/components/NewsReminderComponent.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_ENUM(NewsTimeInfoType, None, StartsIn, EndsIn, Ended);

// priority_ reads entry_ and not the parameter, which is already moved from; this works because
// entry_ is declared before priority_.
NewsInstance::NewsInstance(Ref<NewsEntry> entry, Ref<IDynamicSpriteAssetController> mainGraphic,
                           ComponentList components)
    : entry_(std::move(entry)), mainGraphic_(std::move(mainGraphic)), components_(std::move(components)),
      priority_(entry_->Priority) {
    InitializeComponents();
    if (HasTimerInfo()) StartCountdown();
}

void NewsInstance::InitializeComponents() {
    for (const Ref<ANewsComponent>& component : components_) {
        component->Initialize();
        if (const auto acting = component.As<INewsComponentWithAction>())
            acting->OnActionInvoked().AddListener(
                Bind(this, [](NewsInstance& self) { self.actionInvoked_.Dispatch(); }).Weak());
    }
}

// The timer outlives the game. What is left of the last run may be from other dates.
void NewsInstance::StartCountdown() {
    timerHandler_ = New<TimerHandler>("News_" + ID());
    timerHandler_->Enable();
    // This and the first start run before OnTimerState is bound, so neither reaches the listeners
    // of onTimerChanged_.
    timerHandler_->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
    UpdateTimer();
    timerHandler_->SignalOnTimerStateChange().AddListener(Bind<&NewsInstance::OnTimerState>(this).Weak());
}

void NewsInstance::UpdateTimer() {
    const TimeSpan left = GetTimeToShow();
    // Zero, as after the end, starts nothing, so the timer then stays expired.
    if (left > TimeSpan()) timerHandler_->StartTimer(left);
}

void NewsInstance::OnTimerState(TimerState state) {
    // The start of the next countdown is reported too, and must not start it again.
    if (state == TimerState::Expired) UpdateTimer();
    onTimerChanged_.Dispatch();
}

// An instant on a border belongs to what follows: with a start at 10:00 and an end at 12:00, 10:00
// gives EndsIn and 12:00 gives Ended.
NewsTimeInfoType NewsInstance::GetTimerInfoType() const {
    if (!HasTimerInfo()) return NewsTimeInfoType::None;
    const DateTime now = TimerUtils::UtcNow();
    if (now < Times().StartTime()) return NewsTimeInfoType::StartsIn;
    return now < Times().EndTime() ? NewsTimeInfoType::EndsIn : NewsTimeInfoType::Ended;
}

UTimeSpan NewsInstance::GetTimeToShow() const {
    switch (GetTimerInfoType()) {
    case NewsTimeInfoType::StartsIn: return Times().StartTime() - TimerUtils::UtcNow();
    case NewsTimeInfoType::EndsIn: return Times().EndTime() - TimerUtils::UtcNow();
    default: return {};
    }
}

bool NewsInstance::ShouldBeDisplayed() const {
    if (IsOnlyForDevelopers()) return false;
    DateTime start, end;
    // Without an interval the call gives false, and the clock is not compared at all.
    if (TryGetDisplayInterval(start, end) && !DateTimeExtensions::IsInInterval(TimerUtils::UtcNow(), start, end))
        return false;
    return ConditionExtensions::TryEvaluate(entry_->DisplayCondition);
}

bool NewsInstance::HasBeenOpened() const {
    const auto news = AGame::Service<NewsManager>();
    DateTime lastOpened;
    if (!news || !news->HasNewsInstanceBeenOpened(ID(), lastOpened)) return false;
    Ref<NewsReminderComponent> reminder;
    // Only the first reminder component is asked, with the time of the last opening.
    return !TryGetComponentOfType(reminder) || !reminder->ShouldRemind(lastOpened);
}

bool NewsInstance::TryGetDisplayInterval(DateTime& start, DateTime& end) const {
    const bool isLimited = Times().HasDisplayInterval();
    start = isLimited ? Times().DisplayIntervalStart() : DateTime::MinValue;
    end = isLimited ? Times().DisplayIntervalEnd() : DateTime::MaxValue;
    return isLimited;
}

bool NewsInstance::TryGetIntervalOfLimitedDuration(DateTime& start, DateTime& end) const {
    start = HasTimerInfo() ? Times().StartTime() : DateTime::MinValue;
    end = HasTimerInfo() ? Times().EndTime() : DateTime::MaxValue;
    return HasTimerInfo();
}

} // namespace Qorv
