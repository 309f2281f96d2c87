#pragma once
// Fills a recycling list with a board's entries, and has the buttons that lead to its ends.

#include "game/progression/leaderboards/view/OnlineLeaderboardPlayerView.h"

namespace Engine {
class Button;
}

namespace Entities {

class LeaderboardDefinition;

class LeaderboardScrollerController : public Component, public virtual IRecyclingListSource {
public:
    static void Describe(TypeBuilder<LeaderboardScrollerController>& type);

    void SetVisible(bool isVisible);
    // Keeps its place in the list. A board without entries leaves it empty.
    void UpdateData(const Ref<LeaderboardDefinition>& board);
    void ClearElements();

    // These do nothing if there is no such row.
    void ScrollTo(int cellIndex, bool immediate, Action<> onCompleted = {}, Action<> onInterrupted = {});
    void ScrollToPosition(int position, bool immediate, Action<> onCompleted = {}, Action<> onInterrupted = {});
    void ScrollToPlayer(bool immediate, Action<> onCompleted = {}, Action<> onInterrupted = {});
    // Otherwise the index is -1.
    bool TryGetElementIndex(FunctionRef<bool(const Ref<ALeaderboardElementData>&)> predicate, int& index) const;

    int GetNumberOfCells(RecyclingList&) override { return int(data_.size()); }
    float GetCellViewSize(RecyclingList&, int dataIndex) override;
    Ref<ScrollCellView> GetCellView(RecyclingList& list, int dataIndex) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void OnCellWillRecycle(ScrollCellView& cell);
    void ScrollToTop() { ScrollTo(0, /*immediate=*/false); }
    void ScrollToBottom() { ScrollTo(int(data_.size()) - 1, /*immediate=*/false); }
    void UpdateButtons();

    Ref<RecyclingList> Scroller_;
    Ref<OnlineLeaderboardPlayerView> OnlinePlayerViewTembrel_;
    Ref<Button> UpButton_, DownButton_;
    float ScrollToScrollerOffset_ = 0.5f;
    float ScrollToCellOffset_ = 0.5f;
    float ScrollToTweenTime_ = 0.3f;

    std::vector<Ref<ALeaderboardElementData>> data_;
};

} // namespace Entities
