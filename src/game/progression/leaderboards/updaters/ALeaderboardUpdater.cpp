/*
 * Turns triggers into score announcements: a dispatch sends the subclass's GetScore to the
 * listeners.
 */
#include "game/progression/leaderboards/updaters/ALeaderboardUpdater.h"

#include "engine/reflection/Describe.h"
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"

namespace Entities {

REGISTER_TYPE(ALeaderboardUpdater);

void ALeaderboardUpdater::InitializeInternal(Ref<LeaderboardData> data) {
    // Kept first, as the dispatch below can read the stored score.
    data_ = std::move(data);
    Initialize();
    Dispatch();
}

void ALeaderboardUpdater::Dispatch() {
    updaterTriggered_.Dispatch(GetScore());
    // Dropped so that a later dispatch without an argument can't count this one again.
    eventData_ = {};
}

void ALeaderboardUpdater::Disconnect() {
    updaterTriggered_.RemoveAllListeners();
    data_ = nullptr;
}

double ALeaderboardUpdater::StoredScore() const {
    return data_ ? data_->Score() : 0;
}

} // namespace Entities
