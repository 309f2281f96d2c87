/*
 * Runs one battle pass: points raise the tier, and reached tiers and the bonus bank are paid out
 * as rewards. Points come from the template's sources through OnAddProgressPoints, or from
 * TrySkipTier, into AddProgressPoints, which saves them, works out the tier anew, reports it and
 * claims if the mode is automatic. Claims run from TryClaimReward through a method for the mode
 * down to TryClaimCells, which marks and pays. Points and claimed tiers live in the save data,
 * while currentTier_ is derived from the points, so Initialize has to run before the tier is used.
 */
#include "framework/liveops/pass/BattlePassSeasonModule.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/liveops/pass/BattlePassAnalyticsModule.h"
#include "framework/liveops/pass/BattlePassGlobalData.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {
namespace {

using CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies;

// Several passes may share one manager, and without this check a claim would be logged once for
// each of them. It uses nothing of the module that asked, so it can also run late, when the
// manager is registered after the pass.
void AddPassAnalytics(Ref<SeasonalityManager> seasons) {
    if (!seasons->GetComponent<BattlePassAnalyticsModule>())
        seasons->GetObject().AddComponent<BattlePassAnalyticsModule>();
}

// The badge counts 1 however many rewards wait. Either badge may be missing, so null is accepted.
void SwitchBadge(const Ref<GlobalNotificationHolder>& badge, bool isOn) {
    if (badge) badge->OwnNotificationsCount(isOn ? 1 : 0);
}

// Without a registered claimer there is nobody to ask, and the reward counts as one that can be
// given.
bool CanVersionGive(const Ref<IRewardInstance>& reward) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    return !claimer || claimer->CanBeFullyClaimed(reward);
}

} // namespace

REGISTER_TYPE_AS("BattlePassSeasonModule", BattlePassSeasonModule);

void BattlePassSeasonModule::Describe(TypeBuilder<BattlePassSeasonModule>& type) {
    using Self = BattlePassSeasonModule;
    type.Base<UniqueSeasonModule>();
    type.Field("Template", &Self::Template_).Saved("template");
    type.Field("Tracks", &Self::Tracks_).Saved("tracks").Replace();
    type.Field("DefaultClaimMode", &Self::DefaultClaimMode_).Saved("defaultClaimMode");
    type.Field("VisualBundle", &Self::VisualBundle_).Saved("visualBundle");
    type.Field("PointsMultiplierVariable", &Self::PointsMultiplierVariable_);
    type.Field("UnlockRequirement", &Self::UnlockRequirement_).Saved("unlockRequirement");
}

void BattlePassSeasonModule::PopulateDependencies(TypeSet& dependencies) const {
    if (Template_) Template_->PopulateDependencies(dependencies);
}

// The tier is set straight from the saved points, so loading a save sends no level-up signal and
// starts no automatic claim here. isInitialized_ has to be true before UpdateBadges, which does
// nothing until then.
void BattlePassSeasonModule::Initialize() {
    PointsMultiplierVariable_.Refresh();
    ListenToPoints();
    for (const Ref<BattlePassTrackRecord>& record : Tracks_)
        record->Initialize(this);
    currentTier_ = Template_->CalculateTier(CumulativeProgressPoints());
    SaveData()->InitializeTrackData(TrackDefinitions(), *Template_);
    isInitialized_ = true;
    UpdateBadges();
    AGame::WhenService<SeasonalityManager>()->Then(&AddPassAnalytics);
}

void BattlePassSeasonModule::ListenToPoints() {
    pointController_ = BattlePassPointController(Template_->PointsListeners());
    pointController_.RegisterListeners(pointSignals_);
    for (const Ref<Signal<int>>& signal : pointSignals_)
        signal->AddListener(PointsListener());
}

// Adding and removing both get the binding here, so the two are made alike and RemoveListener can
// find what AddListener stored.
Action<int> BattlePassSeasonModule::PointsListener() {
    return Bind<&BattlePassSeasonModule::OnAddProgressPoints>(this).Weak();
}

void BattlePassSeasonModule::OnSeasonStateChanged(SeasonState) {
    UpdateBadges();
}

void BattlePassSeasonModule::Terminate() {
    // From here on UpdateBadges does nothing, so a terminated pass can't write over badges that
    // another one now uses.
    isInitialized_ = false;
    // The sources belong to the template, which outlives a reboot.
    for (const Ref<Signal<int>>& signal : std::exchange(pointSignals_, {}))
        signal->RemoveListener(PointsListener());
    std::exchange(pointController_, {}).UnregisterListeners();
}

Ref<BattlePassSeasonModuleSaveData> BattlePassSeasonModule::SaveData() const {
    return GetOrCreateSaveData<BattlePassSeasonModuleSaveData>();
}

void BattlePassSeasonModule::MarkAsSeen() {
    SaveData()->HasSeen(true);
    UpdateBadges();
    // A summary that stays shown under the window would go on calling the season new.
    DispatchStateChanged();
}

bool BattlePassSeasonModule::IsBattlePassUnlocked() const {
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

// Points that arrive while the season is inactive, the listeners are off or the pass is still
// locked are dropped, not kept for later. TrySkipTier passes by both these checks and the
// multiplier.
void BattlePassSeasonModule::OnAddProgressPoints(int points) {
    if (!IsSeasonActive() || !PointListenersActive() || !IsBattlePassUnlocked()) return;
    // In single precision 10 times 1.1 is 11, while a double would be rounded up to 12.
    const float multiplied = PointsMultiplierVariable_.CurrentValue() * float(points);
    AddProgressPoints(Numbers::CeilToInt(multiplied));
}

// currentTier_ changes before any signal goes out, because a listener or an automatic claim may
// add points and come back in here. Such an inner call reports its own gain first. Several tiers
// gained at once give a single signal: from 3 to 5 it carries 5 and 3.
void BattlePassSeasonModule::AddProgressPoints(int points) {
    const auto save = SaveData();
    // The sum is made in 64 bits and then held to the int range: 2147483000 plus 1000 ends at
    // 2147483647 instead of overflowing.
    save->ProgressPoints(Numbers::SaturateToInt(std::int64_t{save->ProgressPoints()} + points));
    const int previousTier = std::exchange(currentTier_, Template_->CalculateTier(save->ProgressPoints()));
    if (currentTier_ > previousTier) {
        tierLevelUp_.Dispatch(currentTier_, previousTier);
        ClaimIfAutomatic();
    }
    UpdateBadges();
    progressPointsChanged_.Dispatch(save->ProgressPoints(), points);
}

// Tier -1 and a null track name no particular reward. The automatic mode ignores both and claims
// what has been reached on all unlocked tracks.
void BattlePassSeasonModule::ClaimIfAutomatic() {
    if (DefaultClaimMode_ == BattlePassClaimMode::Auto) TryClaimReward(BattlePassClaimMode::Auto, -1, nullptr);
}

// The price of the next step. From the last tier with track rewards onwards, a step fills the
// bonus bank and has a price of its own.
int BattlePassSeasonModule::RequiredPoints() const {
    return currentTier_ < Template_->LastTrackTier() ? Template_->GetRequiredTierPoints(currentTier_)
                                                     : BonusBankRequiredPoints();
}

// The event goes out while currentTier_ is still the old tier, so from tier 4 it says 4 and 5. The
// full price of the tier is then added to the total, so points already collected towards it are
// not lost.
bool BattlePassSeasonModule::TrySkipTier() {
    if (currentTier_ >= Template_->TotalTiers() - 1) return false;
    AGame::GlobalEventAggregator()->Trigger(BattlePassTierSkippedEvent{
        .SeasonName = SeasonName(), .BpType = UniqueID(), .TierOld = currentTier_, .TierNew = currentTier_ + 1});
    AddProgressPoints(Template_->GetRequiredTierPoints(currentTier_));
    return true;
}

// Tracks that are open by default are left out, since being unlocked says nothing about a purchase
// there.
bool BattlePassSeasonModule::IsAnyTrackPurchased() const {
    return std::ranges::any_of(TrackDefinitions(), [&](const PassTrackRef& track) {
        return !track->UnlockedByDefault() && IsTrackUnlocked(track);
    });
}

// best starts as null, so the first unlocked track is taken by comparing it with null, and of
// tracks that compare equal the earlier one stays. The bonus bank pays by the track found here.
// The result is null if no track is unlocked.
PassTrackRef BattlePassSeasonModule::GetHighestUnlockedTrack() const {
    PassTrackRef best;
    for (const Ref<BattlePassTrackRecord>& record : Tracks_)
        if (const PassTrackRef& track = record->TrackDefinition(); IsTrackUnlocked(track) && track->CompareTo(best) > 0)
            best = track;
    return best;
}

bool BattlePassSeasonModule::TryGetTrackData(const PassTrackRef& track, Ref<BattlePassTrackData>& data) const {
    return SaveData()->TryGetTrackData(track, data);
}

// The unlock is saved before the signal, so listeners already find the track open. The automatic
// claim then fetches the tiers that were reached before the purchase. A null or already unlocked
// track gives false and changes nothing.
bool BattlePassSeasonModule::TryUnlockTrack(const PassTrackRef& track) {
    if (!track || IsTrackUnlocked(track)) return false;
    SaveData()->AddUnlockedTrack(track);
    // If this could throw, the store would deliver the purchase again, and open the next season's track as well.
    Logger::Guard([&] { trackUnlocked_.Dispatch(track); });
    ClaimIfAutomatic();
    UpdateBadges();
    return true;
}

// The order of the checks matters: on a track that isn't unlocked the tier plays no part, and a
// claimed tier is reported before its reward is looked at. A reached tier whose reward can't be
// given shows as Locked, not as Unclaimed.
BattlePassTierState BattlePassSeasonModule::GetRewardState(int tier, const PassTrackRef& track) const {
    if (!IsTrackUnlocked(track)) return BattlePassTierState::NotPurchased;
    if (tier > currentTier_) return BattlePassTierState::Locked;
    if (SaveData()->IsTierClaimed(tier, track)) return BattlePassTierState::Claimed;
    return GetClaimableReward(tier, track) ? BattlePassTierState::Unclaimed : BattlePassTierState::Locked;
}

// The reward carries the claimed mark from the save data and is returned whether or not the tier
// has been reached; GetClaimableReward is the stricter one. Null means that the track isn't part
// of this pass.
Ref<IRewardInstance> BattlePassSeasonModule::GetTierReward(int tier, const PassTrackRef& track) const {
    const auto record = RecordOf(track);
    if (!record) return nullptr;
    const Ref<IRewardInstance> reward = record->GetTierReward(tier);
    reward->IsClaimed(SaveData()->IsTierClaimed(tier, track));
    return reward;
}

// The tier is inclusive, so 2 covers tiers 0, 1 and 2, and a negative tier gives an empty bundle.
// Tiers above currentTier_ are included as well, as nothing here asks what was reached.
Ref<MultiRewardInstance> BattlePassSeasonModule::GetTierRewardsUpToTier(int tier, const PassTrackRef& track,
                                                                        ClaimedTiers claimed) const {
    const auto rewards = New<MultiRewardInstance>();
    for (int index = 0; index <= tier; ++index) {
        if (claimed == ClaimedTiers::Skip && SaveData()->IsTierClaimed(index, track)) continue;
        if (const auto reward = GetTierReward(index, track)) rewards->AddReward(reward);
    }
    return rewards;
}

// Counting ends once most is reached, so a caller that just wants to know whether anything waits
// can pass 1. Tiers past the last track tier belong to the bonus bank and aren't counted.
int BattlePassSeasonModule::CountUnclaimedRewards(int most) const {
    const int lastReached = std::min(currentTier_, Template_->LastTrackTier());
    int count = 0;
    for (const PassTrackRef& track : TrackDefinitions())
        for (int tier = 0; tier <= lastReached && count < most; ++tier)
            count += bool(GetClaimableReward(tier, track));
    return count;
}

// Once the first check has passed, the event is sent whether or not the claim succeeds, while
// tierRewardClaimed_ goes out only on success. Reward and track list are handed down by reference,
// so the event tells what the method for the mode wrote into them, not what was asked for.
bool BattlePassSeasonModule::TryClaimReward(BattlePassClaimMode mode, int tier, const PassTrackRef& track) {
    if (tier > currentTier_ || (track && !IsTrackUnlocked(track))) return false;

    BattlePassRewardClaimedEvent claim{.SeasonName = SeasonName(),
                                       .BpType = UniqueID(),
                                       .BpTrack = {track},
                                       .Tier = tier,
                                       .Reward = New<MultiRewardInstance>(),
                                       .ClaimType = ToText(mode)};
    const bool isGranted = TryClaimByMode(mode, tier, track, claim.Reward, claim.BpTrack);
    if (isGranted) Logger::Guard([&] { tierRewardClaimed_.Dispatch(tier, track); });
    AGame::GlobalEventAggregator()->Trigger(claim);
    UpdateBadges();
    return isGranted;
}

bool BattlePassSeasonModule::TryClaimByMode(BattlePassClaimMode mode, int tier, const PassTrackRef& track,
                                            Ref<MultiRewardInstance>& received, PassTrackList& claimedTracks) {
    using enum BattlePassClaimMode;
    const Ref<IClaimMetaData>& metaData = Template_->ClaimMetaData();
    switch (mode) {
    case Single: return TryClaimSingle(tier, track, metaData, received);
    case UpToTier: return TryClaimRewardsUpToTier(tier, track, metaData, received, claimedTracks);
    case UpToTierAllTracks: return TryClaimRewardsUpToTier(tier, nullptr, metaData, received, claimedTracks);
    case All:
    case UponOpen:
    case Auto: return TryClaimAllRewards(metaData, received, claimedTracks);
    }
    return false;
}

// The reward enters received only after it was paid, so a failed single claim reports an empty
// bundle. TryClaimTracks, in contrast, fills it before paying.
bool BattlePassSeasonModule::TryClaimSingle(int tier, const PassTrackRef& track, const Ref<IClaimMetaData>& metaData,
                                            Ref<MultiRewardInstance>& received) {
    received = New<MultiRewardInstance>();
    if (tier < 0) return false;
    const auto reward = GetClaimableReward(tier, track);
    if (!reward || !TryClaimCells({{tier, track}}, reward, metaData)) return false;
    received->AddReward(reward);
    return true;
}

// claimedTracks names a track only when the claim is limited to that one; for a claim across
// tracks it stays empty.
bool BattlePassSeasonModule::TryClaimRewardsUpToTier(int tier, const PassTrackRef& track,
                                                     const Ref<IClaimMetaData>& metaData,
                                                     Ref<MultiRewardInstance>& received, PassTrackList& claimedTracks) {
    received = New<MultiRewardInstance>();
    claimedTracks.clear();
    if (tier < 0) return false;
    if (SaveData()->IsTierClaimable(tier, track)) {
        claimedTracks = {track};
        return TryClaimTracks(claimedTracks, tier, metaData, *received);
    }
    PassTrackList tracks = TrackDefinitions();
    std::erase_if(tracks, [&](const PassTrackRef& other) { return !SaveData()->IsTierClaimable(tier, other); });
    return TryClaimTracks(tracks, tier, metaData, *received);
}

bool BattlePassSeasonModule::TryClaimAllRewards(const Ref<IClaimMetaData>& metaData, Ref<MultiRewardInstance>& received,
                                                PassTrackList& claimedTracks) {
    received = New<MultiRewardInstance>();
    claimedTracks.clear();
    PassTrackList tracks = TrackDefinitions();
    std::erase_if(tracks, [&](const PassTrackRef& track) { return !IsTrackUnlocked(track); });
    return TryClaimTracks(tracks, currentTier_, metaData, *received);
}

// Gathers what is claimable from tier 0 to upToTier on these tracks and pays it as one bundle, so
// the tiers end up claimed together or not at all. With upToTier 32 and a last track tier of 29,
// tiers 0 to 29 are searched.
bool BattlePassSeasonModule::TryClaimTracks(const PassTrackList& tracks, int upToTier,
                                            const Ref<IClaimMetaData>& metaData, MultiRewardInstance& received) {
    // The tiers of the bonus bank have no cells.
    const int lastTier = std::min(upToTier, Template_->LastTrackTier());
    const auto gathered = New<MultiRewardInstance>();
    std::vector<Cell> cells;
    for (const PassTrackRef& track : tracks)
        for (int tier = 0; tier <= lastTier; ++tier)
            if (const auto reward = GetClaimableReward(tier, track)) {
                gathered->AddReward(reward);
                cells.push_back({tier, track});
            }
    if (cells.empty()) return false;

    const auto reward = FlattenAndSimplifyCurrencies(gathered);
    received.AddReward(reward);
    return TryClaimCells(cells, reward, metaData);
}

// States, counts and claims all rely on this: the result is null unless the track has a record,
// the save data calls the tier claimable and the reward can be given. It doesn't compare the tier
// with currentTier_ itself, so callers do that first.
Ref<IRewardInstance> BattlePassSeasonModule::GetClaimableReward(int tier, const PassTrackRef& track) const {
    const auto record = RecordOf(track);
    if (!record || !SaveData()->IsTierClaimable(tier, track)) return nullptr;
    Ref<IRewardInstance> reward;
    return record->TryGetTierReward(tier, reward) && CanVersionGive(reward) ? reward : nullptr;
}

// All cells must be claimable on entry, as a failed payment sets each of them back to unclaimed.
bool BattlePassSeasonModule::TryClaimCells(const std::vector<Cell>& cells, const Ref<IRewardInstance>& reward,
                                           const Ref<IClaimMetaData>& metaData) {
    const auto mark = [&](bool areClaimed) {
        for (const Cell& cell : cells)
            SaveData()->SetTierRewardState(cell.tier, areClaimed, cell.track);
    };
    // Before the claim, since points that come with it may start the next one.
    mark(true);
    if (TryPay(reward, metaData)) return true;
    mark(false);
    return false;
}

bool BattlePassSeasonModule::IsBonusBankClaimable() const {
    if (BonusBankClaimedCount() >= BonusBankTiersReached()) return false;
    const auto record = RecordOf(GetHighestUnlockedTrack());
    Ref<IRewardInstance> reward;
    return record && record->TryGetBonusBankReward(reward) && CanVersionGive(reward);
}

// Holds the reward once for each unpaid bank tier: with 5 reached and 2 claimed there are three
// entries. The floor of 0 keeps the length from going negative if more are claimed than reached.
Ref<MultiRewardInstance> BattlePassSeasonModule::GetBonusBankReward() const {
    const auto record = RecordOf(GetHighestUnlockedTrack());
    const Ref<IRewardInstance> reward = record ? record->GetBonusBankReward() : New<EmptyRewardInstance>();
    const int unpaid = std::max(BonusBankTiersReached() - BonusBankClaimedCount(), 0);
    return New<MultiRewardInstance>(RewardList(unpaid, reward));
}

// The claimed count is raised before the payment, so points that come with the reward can't lead
// to a second claim of the same tiers, and it is put back if the payment fails. Since reached is
// read beforehand, bank tiers gained through the payment itself remain open.
bool BattlePassSeasonModule::TryClaimBonusBankReward(const Ref<IClaimMetaData>& metaData) {
    if (!IsBonusBankClaimable() || !AGame::IsServiceRegistered<IGlobalRewardClaimer>()) return false;
    const int reached = BonusBankTiersReached();
    const auto rewards = GetBonusBankReward();
    AGame::GlobalEventAggregator()->Trigger(
        BattlePassBonusBankClaimedEvent{.SeasonName = SeasonName(), .BpType = UniqueID(), .Reward = rewards});
    const int claimedBefore = BonusBankClaimedCount();
    SaveData()->BonusBankClaimedCount(reached);
    if (TryPay(FlattenAndSimplifyCurrencies(rewards), metaData)) return true;
    SaveData()->BonusBankClaimedCount(claimedBefore);
    return false;
}

void BattlePassSeasonModule::UpdateBadges() const {
    // The passes of all seasons share their badges, so only the running one may write them.
    if (!isInitialized_ || !IsSeasonActive()) return;
    const auto globalData = BattlePassGlobalData::Instance();
    Ref<BattlePassGlobalData::PassData> badges;
    if (!globalData || !globalData->TryGetPassData(ID(), badges)) return;
    SwitchBadge(badges->NewRewardNotificationHolder, HasUnclaimedRewards());
    SwitchBadge(badges->NewSeasonNotification, !HasSeen());
}

// A module without a parent season counts as inactive, so it takes no points from its sources and
// writes no badges.
bool BattlePassSeasonModule::IsSeasonActive() const {
    const auto season = ParentSeason();
    return season && SeasonStateExtensions::IsActiveState(season->CurrentState());
}

// Builds a new list in the order of Tracks_, so the claim methods can erase from it without
// changing the pass.
PassTrackList BattlePassSeasonModule::TrackDefinitions() const {
    PassTrackList tracks;
    for (const Ref<BattlePassTrackRecord>& record : Tracks_)
        tracks.push_back(record->TrackDefinition());
    return tracks;
}

// Null for a track that this pass doesn't have, which callers treat as having no reward.
Ref<BattlePassTrackRecord> BattlePassSeasonModule::RecordOf(const PassTrackRef& track) const {
    for (const Ref<BattlePassTrackRecord>& record : Tracks_)
        if (record->TrackDefinition() == track) return record;
    return nullptr;
}

} // namespace Qorv
