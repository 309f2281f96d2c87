/*
 * Serves as the source of a recycling list, with data_ as its sorted rows. UpdateData and
 * ClearElements change data_ and then reload the list, which asks back for the number, size and
 * view of its cells. An index into data_ is therefore also a cell index, and data_ must not change
 * without a reload while the list is in use. The scrolling methods find such an index and end in
 * ScrollTo.
 */
#include "game/progression/leaderboards/view/LeaderboardScrollerController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "game/progression/leaderboards/LeaderboardDefinition.h"

#include <algorithm>

namespace Entities {
namespace {

// Nearer to an end than this, the button that leads there is away.
constexpr float DistanceThatCounts = 50;

} // namespace

REGISTER_TYPE(LeaderboardScrollerController);

void LeaderboardScrollerController::Describe(TypeBuilder<LeaderboardScrollerController>& type) {
    using Self = LeaderboardScrollerController;
    type.Base<Component>();
    type.Field("Scroller", &Self::Scroller_);
    type.Field("OnlinePlayerViewTembrel", &Self::OnlinePlayerViewTembrel_);
    type.Field("UpButton", &Self::UpButton_);
    type.Field("DownButton", &Self::DownButton_);
    type.Field("ScrollToScrollerOffset", &Self::ScrollToScrollerOffset_);
    type.Field("ScrollToCellOffset", &Self::ScrollToCellOffset_);
    type.Field("ScrollToTweenTime", &Self::ScrollToTweenTime_);
}

void LeaderboardScrollerController::OnCreate() {
    Scroller_->OnCellWillRecycle().Add(Bind<&LeaderboardScrollerController::OnCellWillRecycle>(this));
    Scroller_->OnScrolled().Add(Bind<&LeaderboardScrollerController::UpdateButtons>(this));
}

void LeaderboardScrollerController::OnStart() {
    Scroller_->DataSource(this);
    UpButton_->OnClick().Add(Bind<&LeaderboardScrollerController::ScrollToTop>(this));
    DownButton_->OnClick().Add(Bind<&LeaderboardScrollerController::ScrollToBottom>(this));
    UpdateButtons();
}

void LeaderboardScrollerController::OnDestroy() {
    data_.clear();
    // The list may be destroyed before this component, hence the test.
    if (Scroller_) Scroller_->Clear();
}

void LeaderboardScrollerController::OnCellWillRecycle(ScrollCellView& cell) {
    // A row gives back what it borrowed before the list uses it for another entry. Cells of other
    // types are left alone.
    if (const auto element = Ref(&cell).As<ALeaderboardElementDisplay>()) element->Clear();
}

void LeaderboardScrollerController::UpdateButtons() {
    // With a scroll size of 400, position 30 hides the up button and shows the down button, as 370
    // remain. At 360 only 40 remain, and it is the other way round. Exactly 50 still hides a
    // button.
    const float position = Scroller_->ScrollPosition();
    UpButton_->GetObject().SetActive(position > DistanceThatCounts);
    DownButton_->GetObject().SetActive(Scroller_->ScrollSize() - position > DistanceThatCounts);
}

void LeaderboardScrollerController::SetVisible(bool isVisible) {
    // This switches only the list's own object. The buttons are left to UpdateButtons.
    Scroller_->GetObject().SetActive(isVisible);
}

void LeaderboardScrollerController::UpdateData(const Ref<LeaderboardDefinition>& board) {
    data_.clear();
    // Without a board, or before its entries are loaded, data_ stays empty and the reload below
    // removes the old rows.
    if (board && board->LoadedEntries())
        for (const LeaderboardEntry& entry : *board->LoadedEntries())
            data_.push_back(New<OnlineLeaderboardPlayerData>(entry, board->LeaderboardScoreImage()));
    // Sorts by place, and by type within a place. Entries that are equal in both keep the order in
    // which they were loaded. Positions of 0 or less come before the first place.
    std::ranges::stable_sort(data_, {}, [](const Ref<ALeaderboardElementData>& element) {
        return std::pair(element->Position(), element->TypeOrder());
    });
    // OnStart sets the source too, but with this the reload also works if OnStart hasn't run yet.
    Scroller_->DataSource(this);
    // The position is read before the reload and is a fraction of the length, not a row: halfway
    // down 20 rows becomes halfway down 40.
    Scroller_->ReloadData(Scroller_->NormalizedScrollPosition());
    UpdateButtons();
}

void LeaderboardScrollerController::ClearElements() {
    data_.clear();
    Scroller_->ReloadData();
    UpdateButtons();
}

void LeaderboardScrollerController::ScrollTo(int cellIndex, bool immediate, Action<> onCompleted,
                                             Action<> onInterrupted) {
    // Neither callback is called in this case. It also covers an empty list, for which
    // ScrollToBottom asks for index -1.
    if (cellIndex < 0 || cellIndex >= int(data_.size())) return;
    Scroller_->JumpToDataIndex(cellIndex, {.viewportOffset = ScrollToScrollerOffset_,
                                           .cellOffset = ScrollToCellOffset_,
                                           .seconds = immediate ? 0 : ScrollToTweenTime_,
                                           .onCompleted = std::move(onCompleted),
                                           .onInterrupted = std::move(onInterrupted)});
}

void LeaderboardScrollerController::ScrollToPosition(int position, bool immediate, Action<> onCompleted,
                                                     Action<> onInterrupted) {
    int index;
    // The type is tested as well, because a row that isn't a player can hold the same position. If
    // players share a place, the first of them is taken.
    const auto isThere = [position](const Ref<ALeaderboardElementData>& element) {
        return element.Is<OnlineLeaderboardPlayerData>() && element->Position() == position;
    };
    if (TryGetElementIndex(isThere, index))
        ScrollTo(index, immediate, std::move(onCompleted), std::move(onInterrupted));
}

void LeaderboardScrollerController::ScrollToPlayer(bool immediate, Action<> onCompleted, Action<> onInterrupted) {
    int index;
    const auto isPlayer = [](const Ref<ALeaderboardElementData>& element) {
        return element.Is<OnlineLeaderboardPlayerData>();
    };
    if (TryGetElementIndex(isPlayer, index))
        ScrollTo(index, immediate, std::move(onCompleted), std::move(onInterrupted));
}

bool LeaderboardScrollerController::TryGetElementIndex(FunctionRef<bool(const Ref<ALeaderboardElementData>&)> predicate,
                                                       int& index) const {
    const auto found = std::ranges::find_if(data_, predicate);
    // The index is written in either case, so callers may pass it uninitialised.
    index = found == data_.end() ? -1 : int(found - data_.begin());
    return index >= 0;
}

float LeaderboardScrollerController::GetCellViewSize(RecyclingList&, int dataIndex) {
    // Rows of other kinds take up no height, in step with GetCellView, which has no view for them.
    if (!data_.at(dataIndex).Is<OnlineLeaderboardPlayerData>()) return 0;
    // The height is read from the row that is copied for the cells, so all players' rows are
    // equally high.
    return OnlinePlayerViewTembrel_->GetRectTransform().Size()[AxisY];
}

Ref<ScrollCellView> LeaderboardScrollerController::GetCellView(RecyclingList& list, int dataIndex) {
    const auto player = data_.at(dataIndex).As<OnlineLeaderboardPlayerData>();
    if (!player) return nullptr;
    // The row may have shown another player before, so it gets its new data before it is handed to
    // the list.
    const auto row = list.GetCellView(OnlinePlayerViewTembrel_).As<OnlineLeaderboardPlayerView>();
    row->SetData(player);
    return row;
}

} // namespace Entities
