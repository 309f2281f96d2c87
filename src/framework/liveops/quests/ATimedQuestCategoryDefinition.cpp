/*
 * Ties a quest category to an expiration timer, so that the end of a period triggers a reset and a
 * reset begins the next period. The start checks the timer's ID and the duration, catches up on a
 * period that has ended, and only then listens for expiry. How the next period is started is left
 * to the derived class, through RestartTimer.
 */
#include "framework/liveops/quests/ATimedQuestCategoryDefinition.h"

#include "engine/base/Finally.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ATimedQuestCategoryDefinition);

void ATimedQuestCategoryDefinition::Describe(TypeBuilder<ATimedQuestCategoryDefinition>& type) {
    using Self = ATimedQuestCategoryDefinition;
    type.Base<AQuestCategoryDefinition>();
    type.Field("Duration", &Self::Duration_).Saved("duration");
    type.Field("ExpirationTimer", &Self::ExpirationTimer_);
    type.Field("AllowNoQuests", &Self::AllowNoQuests_);
}

void ATimedQuestCategoryDefinition::PlayModeStarted() {
    AQuestCategoryDefinition::PlayModeStarted();
    ExpirationTimer_.Dispose();
}

void ATimedQuestCategoryDefinition::PlayModeEnded() {
    AQuestCategoryDefinition::PlayModeEnded();
    timerManager_ = nullptr;
}

void ATimedQuestCategoryDefinition::InitializeInternal() {
    AQuestCategoryDefinition::InitializeInternal();
    if (Strings::IsBlank(ExpirationTimer_.TimerID())) return Debug::LogError("Invalid Timer ID!");
    // Remote data may set it, and a period without length would reset for ever.
    if (Duration() <= TimeSpan::Zero)
        return Debug::LogErrorFormat("{0}Category {1} needs a positive duration.", Log::I(this), UniqueID());

    // The service has to be there before the reset below, since ResetQuests restarts the timer
    // only if it has one.
    timerManager_ = AGame::Service<ITimerManager>();
    ExpirationTimer_.Enable();
    // A timer that ran out three periods ago leads to a single reset here, as only its present
    // state is asked.
    if (!ExpirationTimer_.IsRunning() || (!AllowNoQuests_ && GetCurrentQuests().empty())) ResetQuests();
    ExpirationTimer_.SignalOnTimerStateChange().AddListener(
        Bind<&ATimedQuestCategoryDefinition::OnExpirationTimerState>(this).Weak());
}

void ATimedQuestCategoryDefinition::OnExpirationTimerState(TimerState state) {
    // A reset expires the timer itself, and that is not the end of another period.
    if (state == TimerState::Expired && !isResetting_) ResetQuests();
}

void ATimedQuestCategoryDefinition::ResetQuests() {
    // The earlier value is restored rather than false, so a reset nested in another doesn't lift
    // the guard too soon.
    const Finally restore([this, wasResetting = std::exchange(isResetting_, true)] { isResetting_ = wasResetting; });
    AQuestCategoryDefinition::ResetQuests();
    if (timerManager_) RestartTimer();
}

void ATimedQuestCategoryDefinition::StartPeriod(TimeSpan length) {
    // The old timer is ended before one with the same ID is created. During a reset, the guard
    // keeps its expiry from causing another reset.
    timerManager_->ExpireActiveTimer(ExpirationTimer_.TimerID(), IfPaused::Unpause, Expiry::Immediately);
    timerManager_->CreateTimer(ExpirationTimer_.TimerID(), length);
}

} // namespace Qorv
