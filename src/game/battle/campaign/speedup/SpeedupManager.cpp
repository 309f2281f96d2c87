/*
 * Combines a saved pair of levels, owned and chosen, with a timer for the level that a video
 * lends. What is available is derived from the owned level and the timer each time, never stored.
 * Changes of battle, pause, choice or timer lead to UpdateTempTimerState, which decides whether
 * the time runs. When it is spent, the choice falls back to what is owned.
 */
#include "game/battle/campaign/speedup/SpeedupManager.h"

#include "framework/persistence/timers/TimerHandler.h"
#include "game/battle/campaign/speedup/SpeedupConfig.h"
#include "game/battle/campaign/speedup/SpeedupVariable.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(SpeedupManager);

void SpeedupManager::Describe(TypeBuilder<SpeedupManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("SpeedupVariable", &SpeedupManager::SpeedupVariable_).Required();
    type.Field("TempSpeedupDuration", &SpeedupManager::TempSpeedupDuration_);
    type.Field("GamesPlayedVariable", &SpeedupManager::GamesPlayedVariable_);
    type.Field("Config", &SpeedupManager::Config_);
}

TypeSet SpeedupManager::GetDependencies() const {
    TypeSet dependencies;
    // OnCreate makes and enables a timer handler, so the timers must be there first.
    dependencies.Add<ITimerManager>();
    return dependencies;
}

void SpeedupManager::OnCreate() {
    // Made first: whoever waits for this service asks it during the registration.
    tempTimer_ = New<TimerHandler>(TEMP_SPEEDUP_TIMER_ID);
    tempTimer_->Enable();
    AServiceManager::OnCreate();
    tempTimer_->SignalOnTimerStateChange().AddListener(Bind<&SpeedupManager::OnTimerStateChanged>(this));
    LevelWorld::IsGameInProgress().OnChange().Add(Bind<&SpeedupManager::OnGameInProgressChanged>(this));
    TimeScale::SignalPauseStateChanged().AddListener(Bind<&SpeedupManager::OnPauseStateChanged>(this));
    // The saved choice is corrected before the timer is looked at, because the timer's state
    // depends on it. Owned 1 and chosen 2 without a timer becomes 1; with time left, 2 stays.
    UpdateValues();
    UpdateTempTimerState();
}

void SpeedupManager::OnDestroy() {
    AServiceManager::OnDestroy();
    // Both events live outside this object and would otherwise go on calling it after its end.
    LevelWorld::IsGameInProgress().OnChange().Remove(Bind<&SpeedupManager::OnGameInProgressChanged>(this));
    TimeScale::SignalPauseStateChanged().RemoveListener(Bind<&SpeedupManager::OnPauseStateChanged>(this));
    tempTimer_->Dispose();
}

float SpeedupManager::BaseSpeedupValue() const {
    return Config_->BaseSpeed();
}

float SpeedupManager::CurrentSpeedupValue() const {
    // The level scales the base: with a base of 2, Times1Point5 gives 3.
    return SpeedupVariable::GetSpeedupValue(CurrentSpeedupType(), BaseSpeedupValue());
}

SpeedupType SpeedupManager::PurchasedSpeedupType() const {
    return SpeedupVariable_->GetValue().PurchasedType;
}

// A later version, on the player's other device, may have sold a level that this one lacks.
SpeedupType SpeedupManager::MaxAvailableSpeedupType() const {
    const SpeedupType owned = std::min(PurchasedSpeedupType(), SpeedupVariable::GetMaxSpeedup());
    // A video lends one level above the owned one: Times1Point5 to a player who owns none. At the
    // top, the next level is the top itself.
    return IsTempSpeedupAvailable() ? SpeedupVariable::GetNextSpeedup(owned) : owned;
}

SpeedupType SpeedupManager::CurrentSpeedupType() const {
    return SpeedupVariable_->GetValue().CurrentType;
}

void SpeedupManager::CurrentSpeedupType(SpeedupType type) {
    // The owned level is written back as it was read, not capped, so a higher one from a later
    // version survives a change of choice.
    Store(PurchasedSpeedupType(), std::min(type, MaxAvailableSpeedupType()));
    onSpeedupChanged_.Invoke(CurrentSpeedupValue());
    // Choosing None stops the countdown, and choosing a higher level during a battle resumes it.
    UpdateTempTimerState();
}

SpeedupType SpeedupManager::NextAvailableSpeedup() const {
    // Also true if nothing is available, when both are None.
    if (CurrentSpeedupType() >= MaxAvailableSpeedupType()) return SpeedupType::None;
    return SpeedupVariable::GetNextSpeedup(CurrentSpeedupType());
}

bool SpeedupManager::IsPurchaseAvailable() const {
    // Without a counter or a config, no video is offered.
    return GamesPlayedVariable_ && Config_ && GamesPlayedVariable_->GetValue() >= Config_->PurchasableAfterGameCount();
}

bool SpeedupManager::IsTempSpeedupAvailable() const {
    // A paused timer still counts, so time earned outside a battle keeps its level available.
    return tempTimer_->IsActive();
}

void SpeedupManager::UnlockTempSpeedup() {
    // Removes what is left of an earlier video before the full duration starts.
    tempTimer_->RemoveTimer();
    tempTimer_->StartTimer(TempSpeedupDuration_.Value());
    ForcePauseTimer();
    UpdateTempTimerState();
    // Must follow the start of the timer, which raises the highest available level. This also
    // checks the timer again: until now the choice may have been None, which keeps it paused.
    CurrentSpeedupType(MaxAvailableSpeedupType());
}

void SpeedupManager::UnlockPermSpeedup(SpeedupType type) {
    // Only a lower level is refused. The same level passes, and its listeners are told again.
    if (type < PurchasedSpeedupType())
        return Debug::LogError(Log::I(this) + "Trying to unlock already unlocked speedup");
    Store(type, CurrentSpeedupType());
    onSpeedupUnlocked_.Invoke();
}

void SpeedupManager::UpdateValues() {
    if (MaxAvailableSpeedupType() < CurrentSpeedupType()) Store(PurchasedSpeedupType(), MaxAvailableSpeedupType());
}

void SpeedupManager::UpdateTempTimerState() {
    const bool isBattleRunning = LevelWorld::IsGameInProgress().Value() && !TimeScale::IsPaused();
    // None keeps the timer paused even in battle, since the player gains nothing from it then.
    if (!isBattleRunning || CurrentSpeedupType() == SpeedupType::None)
        ForcePauseTimer();
    else if (tempTimer_->IsPaused())
        tempTimer_->UnpauseTimer();
}

void SpeedupManager::ForcePauseTimer() {
    // An absent, paused or spent timer is left alone, so this may be called at any time.
    if (tempTimer_->IsRunning()) tempTimer_->PauseTimer();
}

void SpeedupManager::OnTimerStateChanged(TimerState state) {
    // Not for a pause, which this would take back at once if it was forced.
    if (state != TimerState::Paused) UpdateTempTimerState();
    if (state == TimerState::Running) onTempSpeedupChanged_.Invoke(true);
    if (state != TimerState::Expired) return;
    // The spent timer no longer lends a level. The choice is lowered before the listeners hear
    // false, so they already read the new level.
    if (MaxAvailableSpeedupType() < CurrentSpeedupType()) CurrentSpeedupType(MaxAvailableSpeedupType());
    onTempSpeedupChanged_.Invoke(false);
}

void SpeedupManager::Store(SpeedupType purchased, SpeedupType current) {
    // Both levels are stored as one value, so a change to one has to pass the other along. Saving
    // waits for the end of the frame.
    SpeedupVariable_->SetValue({purchased, current}, DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
