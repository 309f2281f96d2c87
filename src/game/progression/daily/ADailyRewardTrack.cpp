/*
 * Decides whether a track's reward can be claimed today, pays it, and moves the track on to its
 * next day. The day and the date of the last claim live in the store, which Initialize must hand
 * over before anything else is asked of the track. A claim pays first, then archives, then tells
 * its listeners, and only then advances.
 */
#include "game/progression/daily/ADailyRewardTrack.h"

#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

REGISTER_TYPE(ADailyRewardTrack);

void ADailyRewardTrack::Describe(TypeBuilder<ADailyRewardTrack>& type) {
    type.Base<SavedDefinition>();
    type.Field("RewardGeneratorContextProvider", &ADailyRewardTrack::RewardGeneratorContextProvider_);
    type.Field("RewardRecords", &ADailyRewardTrack::RewardRecords_).Saved().Replace();
    type.Field("ArchiveRewards", &ADailyRewardTrack::ArchiveRewards_).Saved();
}

GeneratorContext ADailyRewardTrack::RewardGeneratorContext() const {
    return RewardGeneratorContextProvider_ ? RewardGeneratorContextProvider_->GetContext() : nullptr;
}

bool ADailyRewardTrack::IsClaimable() const {
    return IsTodayOpen() && Days() > 0;
}

bool ADailyRewardTrack::IsTodayOpen() const {
    // A claim made today has today's date and closes the track until tomorrow. If the clock is set
    // back, the track stays closed until the date of the last claim has passed.
    return store_ && LastDailyRewardClaimedDate() < TimerUtils::Today();
}

void ADailyRewardTrack::Initialize(Ref<IDailyRewardDataSO> store) {
    store_ = std::move(store);
    if (DailyRewardDay() < 1) store_->SetDailyRewardDay(TrackID(), 1);
}

void ADailyRewardTrack::ClaimCurrentDailyReward(DoubleRewards doubleRewards) {
    if (!IsClaimable()) return;
    const Ref<IRewardInstance> reward = GetDailyReward(DailyRewardDay());
    if (!reward) return;

    const auto inWindow = New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary);
    const bool isCopyPaid = doubleRewards == DoubleRewards::Yes && TryPay(reward->GetCopy(CopyDepth::Deep), inWindow);
    // The reward itself is tried even if its copy has been paid. The track stays put only if
    // neither was paid, since advancing after one payment keeps that one from being repeated.
    if (!TryPay(reward, inWindow) && !isCopyPaid) return;

    if (ArchiveRewards_) store_->ArchiveDailyReward(TrackID(), reward);
    Logger::Guard([this] { rewardClaimed_.Dispatch(); }); // A day that isn't counted would be paid again.
    IncrementDate();
}

void ADailyRewardTrack::IncrementDate() {
    store_->SetDailyRewardLastClaimedDate(TrackID(), TimerUtils::Today());
    store_->SetDailyRewardDay(TrackID(), DailyRewardDay() + 1);
    trackUpdated_.Dispatch();
}

Ref<IRewardInstance> ADailyRewardTrack::RewardOfDay(int day, int firstDay) const {
    if (day < firstDay) return nullptr;
    // With firstDay 3, day 5 has index 2. The archive counts from 1 and gives its entry 3, while a
    // track of two records gives min(2, 1) = 1, the last one.
    const int index = day - firstDay;
    if (ArchiveRewards_ && day < DailyRewardDay()) return store_->GetArchivedDailyReward(TrackID(), index + 1);
    // Needed before the lookup below, where Days() - 1 would be -1.
    if (RewardRecords_.empty()) return nullptr;
    return RewardRecords_[std::min(index, Days() - 1)]->GetRewardInstance(RewardGeneratorContext());
}

void ADailyRewardTrack::StartOver() {
    store_->SetDailyRewardDay(TrackID(), 0);
    store_->ClearDailyRewardArchive(TrackID());
}

} // namespace Entities
