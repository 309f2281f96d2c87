/*
 * Puts the track's records onto their displays by index, and turns button clicks into claims.
 * OnCreate gathers the displays and connects the buttons; OnShow refreshes and starts to listen to
 * the track, and OnHide stops that. A claim only calls the track, and the displays change when its
 * update signal runs Refresh.
 */
#include "game/progression/daily/view/DailyRewardTrackDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/ui/state/PresetToggles.h"

namespace Entities {

REGISTER_TYPE(DailyRewardTrackDisplay);

void DailyRewardTrackDisplay::Describe(TypeBuilder<DailyRewardTrackDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Track", &DailyRewardTrackDisplay::Track_).Required();
    type.Field("RecordDisplaysContainer", &DailyRewardTrackDisplay::RecordDisplaysContainer_);
    type.Field("RecordDisplays", &DailyRewardTrackDisplay::RecordDisplays_);
    type.Field("AnyClaimableToggle", &DailyRewardTrackDisplay::AnyClaimableToggle_);
    type.Field("ClaimCurrentButton", &DailyRewardTrackDisplay::ClaimCurrentButton_);
    type.Field("ClaimCurrentDouble", &DailyRewardTrackDisplay::ClaimCurrentDouble_);
}

void DailyRewardTrackDisplay::OnCreate() {
    CollectRecordDisplays();
    if (ClaimCurrentButton_)
        ClaimCurrentButton_->OnClick().AddUnique(Bind<&DailyRewardTrackDisplay::ClaimCurrentDailyReward>(this));
    if (ClaimCurrentDouble_)
        ClaimCurrentDouble_->SignalVideoWatched().AddListener(Bind<&DailyRewardTrackDisplay::ClaimDouble>(this));
    // The base comes last, because it may show the view at once.
    AViewBehaviour::OnCreate();
}

void DailyRewardTrackDisplay::CollectRecordDisplays() {
    if (!RecordDisplaysContainer_) return;
    // Displays set in the field keep their places in front, and the container's follow in the
    // order they are found. Skipping the known ones keeps a display from taking two records.
    for (const auto& display :
         RecordDisplaysContainer_->GetObject().GetComponentsInChildren<DailyRewardRecordDisplay>())
        if (std::ranges::count(RecordDisplays_, display) == 0) RecordDisplays_.push_back(display);
}

void DailyRewardTrackDisplay::OnShow() {
    AViewBehaviour::OnShow();
    Refresh();
    // The track may have changed while nothing listened, so the view catches up first. Refresh is
    // virtual, so the signal also reaches a subclass's version, such as DailyStreakDisplay's.
    Track_->TrackUpdatedSignal().AddListener(Bind<&DailyRewardTrackDisplay::Refresh>(this));
}

void DailyRewardTrackDisplay::OnHide() {
    AViewBehaviour::OnHide();
    Track_->TrackUpdatedSignal().RemoveListener(Bind<&DailyRewardTrackDisplay::Refresh>(this));
}

void DailyRewardTrackDisplay::Refresh() {
    const auto& records = Track_->RewardRecords();
    // With 7 displays and 5 records, the last two displays keep what they show. Spare records are
    // left out.
    for (std::size_t index = 0; index < std::min(RecordDisplays_.size(), records.size()); ++index)
        RecordDisplays_[index]->UpdateVisuals(records[index], Track_);
    if (AnyClaimableToggle_) AnyClaimableToggle_->State(Track_->IsClaimable());
}

} // namespace Entities
