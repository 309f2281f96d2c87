/*
 * Counts finished battles and asks for an upload, a few seconds after one ends, once the count or
 * the time since it began is large enough. Register and a completed sync both begin a new count,
 * while a mere request leaves it as it is.
 */
#include "game/online/cloudsave/triggers/MatchPlayedSyncTrigger.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "game/battle/world/BattleEvents.h"

namespace Entities {

REGISTER_TYPE(MatchPlayedSyncTrigger);

void MatchPlayedSyncTrigger::Describe(TypeBuilder<MatchPlayedSyncTrigger>& type) {
    using Self = MatchPlayedSyncTrigger;
    type.Base<ASyncTrigger>();
    type.StoredName("MatchPlayedSyncTrigger");
    type.Field("MatchPlayedBeforeSaving", &Self::MatchPlayedBeforeSaving_).Saved("matchPlayed");
    type.Field("MaxTimeBetweenSaves", &Self::MaxTimeBetweenSaves_).Saved("maxTimeBetweenSaves");
}

void MatchPlayedSyncTrigger::Register() {
    CancelWaits();
    StartCounting();
    AGame::GlobalEventAggregator()->Register<EventBattleEnded>(
        Bind<&MatchPlayedSyncTrigger::OnBattleEndedHandler>(this));
}

void MatchPlayedSyncTrigger::StartCounting() {
    playedMatchesWithoutSaving_ = 0;
    lastSaveStamp_ = Clock::UtcNow();
}

void MatchPlayedSyncTrigger::OnBattleEndedHandler(EventBattleEnded) {
    constexpr double DelaySeconds = 3;
    ++playedMatchesWithoutSaving_;
    const bool isOverdue = Clock::UtcNow() - lastSaveStamp_.Value() > MaxTimeBetweenSaves_.Value();
    // With a limit of 3, the first two battles only count and the third asks. The time is compared
    // only here, so however long it gets, nothing is asked before a battle ends.
    if (playedMatchesWithoutSaving_ >= MatchPlayedBeforeSaving_ || isOverdue)
        TriggerSyncAfter(Wait::RealSeconds(DelaySeconds));
}

void MatchPlayedSyncTrigger::Unregister() {
    AGame::GlobalEventAggregator()->Unregister<EventBattleEnded>(
        Bind<&MatchPlayedSyncTrigger::OnBattleEndedHandler>(this));
}

} // namespace Entities
