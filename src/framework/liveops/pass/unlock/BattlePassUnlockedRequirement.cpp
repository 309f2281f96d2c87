/*
 * Turns two kinds of event into state changes of a requirement: a season changing state and a
 * track being unlocked. Registration waits for the season service, then Refresh finds the pass and
 * listens to it. Each season change runs Refresh again, which moves the listener to the pass that
 * is now active. The pass is held weakly, so this doesn't keep it alive.
 */
#include "framework/liveops/pass/unlock/BattlePassUnlockedRequirement.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"

namespace Qorv {

REGISTER_TYPE(BattlePassUnlockedRequirement);

void BattlePassUnlockedRequirement::Describe(TypeBuilder<BattlePassUnlockedRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("BattlePassID", &BattlePassUnlockedRequirement::BattlePassID_);
    type.Field("BattlePassTrack", &BattlePassUnlockedRequirement::BattlePassTrack_);
}

void BattlePassUnlockedRequirement::RegisterListeners() {
    AGame::OnServiceWeak<SeasonalityManager>(Bind<&BattlePassUnlockedRequirement::OnSeasonsReady>(this));
}

void BattlePassUnlockedRequirement::OnSeasonsReady(Ref<SeasonalityManager> seasons) {
    seasons_ = seasons;
    seasons_->SeasonStateChanged().AddListener(Bind<&BattlePassUnlockedRequirement::OnSeasonStateChanged>(this).Weak());
    Refresh();
}

void BattlePassUnlockedRequirement::OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState) {
    Refresh();
}

void BattlePassUnlockedRequirement::Refresh() {
    // The old pass must be left before pass_ is overwritten, as LeavePass finds it through that
    // field. It also keeps a second listener off a pass that is found again.
    LeavePass();
    Ref<BattlePassSeasonModule> pass;
    if (seasons_->TryGetActiveUniqueModule(BattlePassID_, pass))
        pass->TrackUnlocked().AddListener(Bind<&BattlePassUnlockedRequirement::OnTrackUnlocked>(this).Weak());
    // If the lookup found nothing this clears the reference, and GetValue turns false.
    pass_ = pass;
    DispatchStateChanged();
}

void BattlePassUnlockedRequirement::OnTrackUnlocked(PassTrackRef track) {
    if (track == BattlePassTrack_) DispatchStateChanged();
}

void BattlePassUnlockedRequirement::UnregisterListeners() {
    // The service may not have come yet. Cancelling keeps a late arrival from adding listeners
    // after this point, and in that case there is nothing more to undo.
    AGame::CancelOnServiceWeak<SeasonalityManager>(Bind<&BattlePassUnlockedRequirement::OnSeasonsReady>(this));
    if (!seasons_) return;
    LeavePass();
    seasons_->SeasonStateChanged().RemoveListener(Bind<&BattlePassUnlockedRequirement::OnSeasonStateChanged>(this));
}

void BattlePassUnlockedRequirement::LeavePass() {
    if (const auto pass = pass_.Lock())
        pass->TrackUnlocked().RemoveListener(Bind<&BattlePassUnlockedRequirement::OnTrackUnlocked>(this));
}

bool BattlePassUnlockedRequirement::GetValue() const {
    const auto pass = pass_.Lock();
    return seasons_ && pass && pass->IsTrackUnlocked(BattlePassTrack_);
}

} // namespace Qorv
