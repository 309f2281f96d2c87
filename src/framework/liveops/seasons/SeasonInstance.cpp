/*
 * Runs one season by the clock. Initialize creates the modules, enables a timer and works out the
 * state; whenever the timer expires, RefreshCurrentState works it out again and sets the timer for
 * the next change. A change of phase goes through CurrentState, which tells the modules, then the
 * outside listeners, and marks the save dirty. Validate has to come before Initialize, which
 * leaves an Invalid season alone and needs the definition for its modules. Terminate stops the
 * timer and the modules.
 */
#include "framework/liveops/seasons/SeasonInstance.h"

#include "framework/liveops/seasons/SeasonDefinition.h"
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE(SeasonInstance);

void SeasonInstance::Describe(TypeBuilder<SeasonInstance>& type) {
    type.Base<APersistentSaveNode>();
    type.Saved("id", &SeasonInstance::id_);
    type.Saved("def", &SeasonInstance::definition_);
    type.Saved("state", &SeasonInstance::state_);
    type.Saved("start", &SeasonInstance::startDate_);
    type.Saved("dur", &SeasonInstance::duration_);
    type.Saved("modData", &SeasonInstance::moduleSaveData_);
}

SeasonInstance::SeasonInstance(const SeasonPrototype& prototype, Ref<SeasonDefinition> definition)
    : id_(prototype.ID), definition_(std::move(definition)), startDate_(prototype.StartDate),
      duration_(prototype.Duration) {}

DateTime SeasonInstance::GetAnchorDate(TimeAnchor anchor) const {
    switch (anchor) {
    case TimeAnchor::Start: return startDate_;
    case TimeAnchor::End: return EndDate();
    }
    throw ArgumentOutOfRangeException(Format("Unknown anchor {0}", anchor));
}

void SeasonInstance::ResolveTotalTimeFrame(DateTime& start, DateTime& end) const {
    start = startDate_;
    end = EndDate();
    // With a season from the 10th to the 20th, a module window from the 8th to the 10th and
    // another from the 20th to the 21st give a frame from the 8th to the 21st.
    for (const Ref<ASeasonModule>& module : modules_) {
        const auto timed = module.As<ITimedSeasonModule>();
        if (!timed) continue;
        DateTime moduleStart, moduleEnd;
        timed->ResolveTimeFrame(*this, moduleStart, moduleEnd);
        start = std::min(start, moduleStart);
        end = std::max(end, moduleEnd);
    }
}

std::string SeasonInstance::TimerID() const {
    return Format("SeasonEvent_{0}", id_);
}

Ref<ITimerListener> SeasonInstance::TimerListener() const {
    return timer_;
}

void SeasonInstance::TryRefreshFromPrototype(const SeasonPrototype& prototype) {
    if (!prototype.ID || !prototype.ID->Equals(id_)) return;
    startDate_ = prototype.StartDate;
    duration_ = prototype.Duration;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void SeasonInstance::TryUpdateDefinition(const Ref<SeasonDefinition>& definition) {
    if (state_ == SeasonState::Upcoming)
        definition_ = definition;
    else
        Debug::LogWarningFormat("{0}Cannot update definition of season {1} in state {2}. It needs to be in state {3}.",
                                Log::I(this), id_, state_, SeasonState::Upcoming);
}

bool SeasonInstance::IsValid() const {
    // A definition that has left the game is read as a placeholder.
    return id_ && id_->IsValid() && definition_ && definition_->IsValid();
}

bool SeasonInstance::Validate() {
    if (!IsValid()) {
        CurrentState(SeasonState::Invalid);
        return false;
    }
    // Start-up then finds the state by the clock.
    if (state_ == SeasonState::Invalid) state_ = SeasonState::Undefined;
    return true;
}

void SeasonInstance::Initialize() {
    if (state_ == SeasonState::Invalid) return;
    // At exactly 30 days after the end the season still starts in full, so its modules can hear of
    // the end; a moment later it is only marked.
    if (TimerUtils::UtcNow() - EndDate() > LATE_TIME_INITIALIZATION) return CurrentState(SeasonState::Ended);
    try {
        Start();
    } catch (...) {
        // Terminate goes first, as it still needs the modules that the next step drops.
        Terminate();
        modules_.clear();
        throw;
    }
}

void SeasonInstance::Start() {
    // The modules come first: a timer that ran out while the game was closed changes the state as it is enabled.
    CreateModules();
    EnableTimer();
    RefreshCurrentState();
    isInitialized_ = true;
    // Modules of a season that ended while the game was closed hear of the new state and are
    // terminated, without Initialize in between.
    if (state_ == SeasonState::Ended) return Terminate();
    for (const Ref<ASeasonModule>& module : modules_)
        module->Initialize();
}

void SeasonInstance::CreateModules() {
    modules_ = definition_->GetModuleInstances();
    // A stable sort keeps modules of equal priority in the definition's order; lower numbers go
    // first.
    std::ranges::stable_sort(modules_, {}, [](const Ref<ASeasonModule>& module) { return module->InitPriority(); });
    for (const Ref<ASeasonModule>& module : modules_)
        module->SetParentSeason(this);
}

void SeasonInstance::EnableTimer() {
    timer_ = New<TimerHandler>(TimerID());
    timer_->SignalOnTimerStateChange().AddListener(Bind<&SeasonInstance::OnTimerStateChanged>(this).Weak());
    timer_->Enable();
}

void SeasonInstance::OnTimerStateChanged(TimerState state) {
    if (state == TimerState::Expired) RefreshCurrentState();
}

void SeasonInstance::Terminate() {
    if (timer_) timer_->Dispose();
    isInitialized_ = false;
    stateChanged_.RemoveAllListeners();
    for (const Ref<ASeasonModule>& module : modules_)
        module->Terminate();
}

void SeasonInstance::CurrentState(SeasonState state) {
    // Repeating the state does nothing, which is why reopening the game in the same phase tells
    // the modules nothing.
    if (state == state_) return;
    state_ = state;
    // Whatever fails here, the season still has to be saved, and to start the timer for its next state.
    for (const Ref<ASeasonModule>& module : modules_)
        Logger::Guard([&] { module->OnSeasonStateChanged(state); });
    Logger::Guard([&] { stateChanged_.Dispatch(this, state_); });
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void SeasonInstance::RefreshCurrentState() {
    using enum SeasonState;
    DateTime frameStart, frameEnd;
    ResolveTotalTimeFrame(frameStart, frameEnd);
    // Each phase lasts until its date, in the order of the list. Without timed modules the frame
    // is the season itself, so Announced and Overtime have no length and are passed over.
    const std::pair<SeasonState, DateTime> phases[] = {
        {Upcoming, frameStart}, {Announced, startDate_}, {InProgress, EndDate()}, {Overtime, frameEnd}};

    const DateTime now = TimerUtils::UtcNow();
    for (const auto& [state, until] : phases) {
        // A date belongs to the phase that begins on it: at 00:00 on the 10th, a season that
        // starts then is InProgress.
        if (now >= until) continue;
        CurrentState(state);
        if (timer_) timer_->KeepRunningFor(until - now);
        return;
    }
    CurrentState(Ended);
}

void SeasonInstance::ReplaceModuleData(const std::string& moduleID, const Ref<ASeasonModuleSaveData>& data) {
    // The index creates an empty entry for a new ID, so the old value handed over here may be
    // null.
    UnregisterNode(std::exchange(moduleSaveData_[moduleID], data));
    RegisterNode(data);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

bool SeasonInstance::HasID(const Ref<Object>& module, const Ref<SeasonModuleID>& moduleID) {
    const auto unique = module.As<UniqueSeasonModule>();
    return unique && unique->ID() == moduleID;
}

} // namespace Qorv
