/*
 * Carries a pass ID and a track from preset to reward to claimer. Making the reward checks nothing
 * about the season; the claimer looks up the pass when it is asked, so the outcome depends on the
 * season active at that time. A claim marks the reward only after the track has opened.
 */
#include "framework/liveops/pass/unlock/BattlePassReward.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Returns false so that a failed claim can log and leave in one statement.
bool RefuseTrack(const std::string& reason) {
    Debug::LogError("[BattlePassRewardClaimer] " + reason);
    return false;
}

} // namespace

REGISTER_TYPE(BattlePassRewardDefinition);
REGISTER_TYPE(BattlePassRewardInstance);
REGISTER_TYPE(BattlePassRewardClaimer);

void BattlePassRewardDefinition::Describe(TypeBuilder<BattlePassRewardDefinition>& type) {
    type.Base<ARewardPreset>();
    type.Field("BattlePassID", &BattlePassRewardDefinition::BattlePassID_);
    type.Field("Track", &BattlePassRewardDefinition::Track_);
}

bool BattlePassRewardDefinition::TryGenerateReward(Simplify, const GeneratorContext&,
                                                   Ref<IRewardInstance>& reward) const {
    // This succeeds even if no such pass is active, as that is for the claimer to find out.
    reward = New<BattlePassRewardInstance>(BattlePassID_, Track_);
    return true;
}

void BattlePassRewardInstance::Describe(TypeBuilder<BattlePassRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Field("BattlePassID", &BattlePassRewardInstance::battlePassID_).Saved();
    type.Field("Track", &BattlePassRewardInstance::track_).Saved();
}

Ref<IRewardInstance> BattlePassRewardInstance::GetCopy(CopyDepth) const {
    return New<BattlePassRewardInstance>(battlePassID_, track_);
}

bool BattlePassRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext&) {
    Ref<BattlePassRewardInstance> unlock;
    // A reward of another type is turned down without an error in the log, unlike the failures
    // below.
    if (!TryCastToTargetInstance(reward, unlock)) return false;
    const auto seasons = AGame::Service<SeasonalityManager>();
    if (!seasons) return RefuseTrack("Seasonality Manager not found");
    Ref<BattlePassSeasonModule> pass;
    if (!seasons->TryGetActiveUniqueModule(unlock->BattlePassID(), pass))
        return RefuseTrack("Battle Pass Module not found");
    // The claimed mark must come after this. Set earlier, it would make CanGrant answer true for a
    // reward that opened nothing.
    if (!pass->TryUnlockTrack(unlock->Track())) return RefuseTrack("Track couldn't be unlocked");
    unlock->IsClaimed(true);
    return true;
}

bool BattlePassRewardClaimer::CanGrant(const BattlePassRewardInstance& reward) const {
    // This must come first: once claimed, the reward's own track is open, and the last test below
    // would refuse it.
    if (reward.IsClaimed()) return true;
    const auto seasons = AGame::Service<SeasonalityManager>();
    Ref<BattlePassSeasonModule> pass;
    // The order matters, as the lookup fills the pass that the last test uses. A reward without a
    // track is refused before any lookup.
    return reward.Track() && seasons && seasons->TryGetActiveUniqueModule(reward.BattlePassID(), pass) &&
           !pass->IsTrackUnlocked(reward.Track());
}

} // namespace Qorv
