/*
 * Turns a pass into a flat vector of row entries and serves them to a recycling list as its data
 * source. Setting a pass rebuilds the entries and then gives the list its source again. The list
 * asks back for the count, the size and the cell at an index, and all three answers rest on that
 * one vector. The type of an entry picks the template both for measuring a row and for making its
 * cell, so the two agree.
 */
#include "framework/liveops/pass/view/BattlePassScrollerController.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/view/BattlePassTierDisplay.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(ScrollerDirection, Horizontal, Vertical);
REGISTER_TYPE(BattlePassScrollerController);

void BattlePassScrollerController::Describe(TypeBuilder<BattlePassScrollerController>& type) {
    using Self = BattlePassScrollerController;
    type.Base<AViewBehaviour>();
    type.Field("Scroller", &Self::Scroller_);
    type.Field("ScrollerDirection", &Self::ScrollerDirection_);
    type.Field("HeaderScrollerTembrel", &Self::HeaderScrollerTembrel_);
    type.Field("TierScrollerTembrel", &Self::TierScrollerTembrel_);
    type.Field("FooterScrollerTembrel", &Self::FooterScrollerTembrel_);
    type.Field("ScrollToTierTweenTime", &Self::ScrollToTierTweenTime_);
}

void BattlePassScrollerController::OnCreate() {
    AViewBehaviour::OnCreate();
    // No pass is set yet at this point, so the list finds zero cells until SetBattlePass fills the
    // entries.
    Scroller_->DataSource(this);
    Scroller_->OnCellWillRecycle().Add(Bind<&BattlePassScrollerController::OnCellWillRecycle>(this));
    if (!AGame::Service<SeasonalityManager>()) Debug::LogError("SeasonalityManager not found!", this);
}

void BattlePassScrollerController::OnCellWillRecycle(ScrollCellView& cell) {
    // A cell of some other type has no Clear of this kind and is passed over.
    if (const auto item = Ref(&cell).As<BattlePassScrollerItem>()) item->Clear();
}

void BattlePassScrollerController::SetBattlePass(const Ref<SeasonModuleID>& passID) {
    const auto seasons = AGame::Service<SeasonalityManager>();
    if (Ref<BattlePassSeasonModule> pass; seasons && seasons->TryGetActiveUniqueModule(passID, pass))
        SetBattlePass(pass);
}

void BattlePassScrollerController::SetBattlePass(const Ref<BattlePassSeasonModule>& pass) {
    pass_ = pass;
    PopulateItemData();
    // This has the list count its entries again before it next shows one.
    Scroller_->DataSource(this);
}

// The order of the entries is the order of the rows. With both templates and 3 track tiers, the
// header is at data index 0, tiers 0 to 2 are at 1 to 3, and the footer is at 4. Without a header
// template, a tier's data index equals its tier index.
void BattlePassScrollerController::PopulateItemData() {
    if (!pass_) return;
    itemData_.clear();
    if (HeaderScrollerTembrel_) itemData_.push_back(New<BattlePassScrollerHeaderData>(pass_, claimMode_));
    for (int tier = 0; tier < pass_->Template()->TotalTrackTiers(); ++tier)
        itemData_.push_back(New<BattlePassScrollerTierData>(pass_, claimMode_, tier));
    if (FooterScrollerTembrel_) itemData_.push_back(New<BattlePassScrollerFooterData>(pass_, claimMode_));
}

void BattlePassScrollerController::ScrollToTier(int tier) {
    Scroller_->JumpToDataIndex(tier, {.viewportOffset = 0.5f, .withSpacing = true, .seconds = ScrollToTierTweenTime_});
}

void BattlePassScrollerController::Refresh() {
    // The entries are not built again here, so a claim mode that was changed since the last
    // SetBattlePass does not reach the rows this way.
    Scroller_->ReloadData(Scroller_->NormalizedScrollPosition());
}

// Measures the template and not a live cell, so a row has a size before any cell is made for it.
// Width counts in a horizontal list, height in a vertical one.
float BattlePassScrollerController::GetCellViewSize(RecyclingList&, int dataIndex) {
    const auto cell = TembrelAt(dataIndex);
    if (!cell) return 0;
    return cell->GetRectTransform().Size()[ScrollerDirection_ == ScrollerDirection::Horizontal ? AxisX : AxisY];
}

Ref<ScrollCellView> BattlePassScrollerController::GetCellView(RecyclingList& list, int dataIndex) {
    const auto cellTemplate = TembrelAt(dataIndex);
    if (!cellTemplate) return nullptr;
    const auto cell = list.GetCellView(cellTemplate).As<BattlePassScrollerItem>();
    // The list may hand back a cell that showed another row, so its entry is set on every request.
    if (cell) cell->SetData(itemData_[dataIndex]);
    return cell;
}

Ref<BattlePassScrollerItem> BattlePassScrollerController::TembrelAt(int dataIndex) const {
    // The bounds-checked access throws for an index outside the entries. An entry that is neither
    // a tier nor a header is taken for the footer.
    const Ref<BattlePassScrollerItemData>& item = itemData_.at(dataIndex);
    if (item.Is<BattlePassScrollerTierData>()) return TierScrollerTembrel_;
    return item.Is<BattlePassScrollerHeaderData>() ? HeaderScrollerTembrel_ : FooterScrollerTembrel_;
}

} // namespace Qorv
