/*
 * Fills a row from a tier entry and passes the player's claims and skip requests on. SetData takes
 * the pass, tier index and claim mode out of the entry; both it and RefreshCellView end in
 * UpdateDisplay, which reads the pass's present state. Cells are reused for other tiers, so what a
 * row shows is set again from its entry each time. A successful claim redraws just the rewards.
 */
#include "framework/liveops/pass/view/BattlePassTierDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/pass/view/BattlePassRewardDisplay.h"
#include "framework/liveops/pass/view/BattlePassWindowContexts.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_ENUM(TierState, Locked, Unlocked, Current, Next);
REGISTER_TYPE(BattlePassTierDisplay);

void BattlePassTierDisplay::RewardDisplayPair::Describe(TypeBuilder<RewardDisplayPair>& type) {
    type.Field("Track", &RewardDisplayPair::Track);
    type.Field("Display", &RewardDisplayPair::Display);
    type.KeyedForm("Track", "Display");
}

void BattlePassTierDisplay::Describe(TypeBuilder<BattlePassTierDisplay>& type) {
    using Self = BattlePassTierDisplay;
    type.Base<BattlePassScrollerItem>();
    type.Field("TierText", &Self::TierText_);
    type.Field("SkipTierButton", &Self::SkipTierButton_);
    type.Field("SkipTierWindow", &Self::SkipTierWindow_);
    type.Field("CurrentTierState", &Self::CurrentTierState_);
    type.Field("IsLastToggle", &Self::IsLastToggle_);
    type.Field("AreTiersSkippable", &Self::AreTiersSkippable_);
    type.Field("RewardDisplays", &Self::RewardDisplays_);
}

void BattlePassTierDisplay::OnEnable() {
    BattlePassScrollerItem::OnEnable();
    // Added on enable and removed on disable, so a cell that is switched off and on again does not
    // open the window twice for one click.
    if (SkipTierButton_) SkipTierButton_->OnClick().Add(Bind<&BattlePassTierDisplay::OpenSkipWindow>(this));
}

void BattlePassTierDisplay::OnDisable() {
    BattlePassScrollerItem::OnDisable();
    if (SkipTierButton_) SkipTierButton_->OnClick().Remove(Bind<&BattlePassTierDisplay::OpenSkipWindow>(this));
}

void BattlePassTierDisplay::SetData(const Ref<BattlePassScrollerItemData>& data) {
    BattlePassScrollerItem::SetData(data);
    // The cast gives null for an entry of another kind. The row then has no pass and index -1, and
    // drawing, claiming and skipping all stop at their check for a pass. The claim mode keeps its
    // old value, which has no effect without a pass.
    const auto tier = data.As<BattlePassScrollerTierData>();
    pass_ = tier ? tier->Module : nullptr;
    tierIndex_ = tier ? tier->TierIndex : -1;
    if (tier) claimMode_ = tier->BattlePassClaimMode;
    UpdateDisplay();
}

void BattlePassTierDisplay::RefreshCellView() {
    BattlePassScrollerItem::RefreshCellView();
    UpdateDisplay();
}

void BattlePassTierDisplay::UpdateDisplay() {
    if (!pass_) return;
    const BattlePassSeasonTemplate& rules = *pass_->Template();
    // Tiers count from zero in the data and from one on screen, so index 0 reads "1".
    if (TierText_) TierText_->Content(Format("{0}", tierIndex_ + 1));
    if (CurrentTierState_) CurrentTierState_->ApplyState(State());
    if (IsLastToggle_) IsLastToggle_->State(tierIndex_ == rules.LastTrackTier());
    if (AreTiersSkippable_) AreTiersSkippable_->State(rules.AreTiersSkippable() && tierIndex_ <= rules.LastTrackTier());
    UpdateRewards();
}

// With the player at tier 4, index 3 is Unlocked, 4 is Current, 5 is Next, and 6 and above are
// Locked. It reads the pass without a check, so the caller must have made sure that there is one.
TierState BattlePassTierDisplay::State() const {
    const int ahead = tierIndex_ - pass_->CurrentTier();
    if (ahead < 0) return TierState::Unlocked;
    if (ahead == 0) return TierState::Current;
    return ahead == 1 ? TierState::Next : TierState::Locked;
}

void BattlePassTierDisplay::UpdateRewards() {
    for (const RewardDisplayPair& pair : RewardDisplays_) {
        // A pair without a display, or with a track that this pass has no data for, is skipped.
        // The data itself is not used; the call is made for its yes or no.
        if (Ref<BattlePassTrackData> saved; !pair.Display || !pass_->TryGetTrackData(pair.Track, saved)) continue;
        BattlePassRewardDisplay& cell = *pair.Display;
        cell.SetReward(pass_->GetTierReward(tierIndex_, pair.Track));
        cell.SetState(pass_->GetRewardState(tierIndex_, pair.Track));
        // This method runs again on each redraw and after each claim. Without the removal,
        // listeners would pile up, and one click would claim several times, perhaps for a tier
        // that the cell showed before. It clears the whole signal, so a listener added elsewhere
        // would be lost too.
        cell.OnClaimButtonClickedSignal().RemoveAllListeners();
        cell.OnClaimButtonClickedSignal().AddListener(
            Bind(this, [track = pair.Track](auto& self) { self.Claim(track); }));
    }
}

void BattlePassTierDisplay::Claim(PassTrackRef track) {
    // A refused claim leaves the row as it was.
    if (pass_ && pass_->TryClaimReward(claimMode_, tierIndex_, track)) UpdateRewards();
}

void BattlePassTierDisplay::OpenSkipWindow() {
    if (!pass_ || !SkipTierWindow_) return;
    // The context carries just the ID, and the skip window looks the pass up again itself.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(SkipTierWindow_, New<BattlePassWindowContext>(pass_->ID()));
}

} // namespace Qorv
