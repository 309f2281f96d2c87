#pragma once
// Uploads after a battle if so many have been played, or so much time has passed, since the last upload. Until one
// succeeds, every further battle asks again.

#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

namespace Entities {

struct EventBattleEnded;

class MatchPlayedSyncTrigger : public ASyncTrigger {
public:
    static void Describe(TypeBuilder<MatchPlayedSyncTrigger>& type);

    void Register() override;
    void Unregister() override;
    void OnDataSynced(DateTime) override { StartCounting(); }

private:
    void StartCounting();
    void OnBattleEndedHandler(EventBattleEnded event);

    int MatchPlayedBeforeSaving_ = 0;
    UTimeSpan MaxTimeBetweenSaves_;

    int playedMatchesWithoutSaving_ = 0;
    UDateTime lastSaveStamp_;
};

} // namespace Entities
