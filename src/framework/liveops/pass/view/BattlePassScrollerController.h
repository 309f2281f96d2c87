#pragma once
// Fills a recycling list with a pass: a row for each track tier, between a header and a footer if it has their
// templates.

#include "framework/liveops/pass/view/BattlePassScrollerItem.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class BattlePassTierDisplay;

enum class ScrollerDirection { Horizontal, Vertical };

class BattlePassScrollerController : public AViewBehaviour, public virtual IRecyclingListSource {
public:
    static void Describe(TypeBuilder<BattlePassScrollerController>& type);

    // The rows take it over with the next SetBattlePass.
    Qorv::BattlePassClaimMode BattlePassClaimMode() const { return claimMode_; }
    void BattlePassClaimMode(Qorv::BattlePassClaimMode mode) { claimMode_ = mode; }

    // An ID that no running season has changes nothing.
    void SetBattlePass(const Ref<SeasonModuleID>& passID);
    void SetBattlePass(const Ref<BattlePassSeasonModule>& pass);
    // It counts cells, so under a header it reaches the row before that tier's.
    void ScrollToTier(int tier);
    // Fills the visible cells anew, and stays in place.
    void Refresh();

    int GetNumberOfCells(RecyclingList&) override { return int(itemData_.size()); }
    float GetCellViewSize(RecyclingList&, int dataIndex) override;
    Ref<ScrollCellView> GetCellView(RecyclingList& list, int dataIndex) override;

protected:
    void OnCreate() override;

private:
    void OnCellWillRecycle(ScrollCellView& cell);
    void PopulateItemData();
    Ref<BattlePassScrollerItem> TembrelAt(int dataIndex) const;

    Ref<RecyclingList> Scroller_;
    ScrollerDirection ScrollerDirection_ = ScrollerDirection::Horizontal;
    Ref<BattlePassScrollerItem> HeaderScrollerTembrel_;
    Ref<BattlePassTierDisplay> TierScrollerTembrel_;
    Ref<BattlePassScrollerItem> FooterScrollerTembrel_;
    float ScrollToTierTweenTime_ = 0.5f;

    Ref<BattlePassSeasonModule> pass_;
    std::vector<Ref<BattlePassScrollerItemData>> itemData_;
    Qorv::BattlePassClaimMode claimMode_ = Qorv::BattlePassClaimMode::Single;
};

} // namespace Qorv
