/*
 * Turns a scroll position into a small set of filled cells. MeasureEntries asks the source for
 * sizes and lays the entries out as spans_. ShowVisibleEntries looks up which spans the viewport
 * touches, recycles the cells outside that range and has the source fill the entries new to it.
 * Late frames, position changes, jump steps and reloads all lead there through FollowScrolling.
 * firstShown_ and endOfShown_ hold the range already filled, so a reload has to empty it first.
 */
#include "engine/widgets/RecyclingList.h"

#include "engine/assets/Instantiate.h"
#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "engine/widgets/ScrollView.h"

#include <algorithm>

namespace Engine {
namespace {

// Cells are shown this far outside the viewport, since badges and shadows stick out of them.
constexpr float Lookahead = 32;

constexpr int AfterTheScrollView = 1;

} // namespace

REGISTER_TYPE(ScrollCellView);

void ScrollCellView::Describe(TypeBuilder<ScrollCellView>& type) {
    type.Base<UiComponent>();
}

REGISTER_TYPE(RecyclingList);

void RecyclingList::Describe(TypeBuilder<RecyclingList>& type) {
    type.Base<UiComponent>();
    type.Requires<ScrollView>();
    type.ExecutionOrder(AfterTheScrollView);
    type.Field("spacing", &RecyclingList::spacing_);
    type.Field("before", &RecyclingList::paddingBefore_);
    type.Field("after", &RecyclingList::paddingAfter_);
}

void RecyclingList::DataSource(WeakRef<IRecyclingListSource> source) {
    source_ = std::move(source);
    needsReload_ = true;
}

void RecyclingList::ReloadData(float normalizedPosition) {
    needsReload_ = false;
    InterruptJump();
    // The empty range recycles every cell and marks nothing as shown, so that FollowScrolling
    // below has the source fill the visible entries again.
    RecycleOutside(0, 0);
    MeasureEntries();
    // A reload in place lets a running list run on.
    const float position = Math::Clamp01(normalizedPosition) * ScrollSize();
    // Setting the offset stops the view's motion, so a difference of up to half a unit is left
    // alone.
    if (std::abs(position - ScrollPosition()) > 0.5f) View().Offset(AlongAxis(), position);
    FollowScrolling();
}

void RecyclingList::RefreshActiveCellViews() {
    // Goes through a copy, since a cell that refreshes itself may cause a reload that adds to
    // cells_.
    for (const Ref<ScrollCellView>& cell : std::vector(cells_))
        if (cell && cell->isInUse_) cell->RefreshCellView();
}

void RecyclingList::Clear() {
    source_ = nullptr;
    ReloadData();
}

// After a reload an entry gets the cell that it had, so that what moves in there moves on.
Ref<ScrollCellView> RecyclingList::GetCellView(const Ref<ScrollCellView>& cellTemplate) {
    Ref<ScrollCellView> chosen;
    for (const Ref<ScrollCellView>& cell : cells_) {
        if (!cell || cell->isInUse_ || cell->template_ != cellTemplate) continue;
        // The first spare cell is only a fallback. With spares that last showed 4 and 9, entry 9
        // picks the first and then trades it for the second.
        if (!chosen || cell->dataIndex_ == indexBeingShown_) chosen = cell;
    }
    if (!chosen) {
        chosen = Instantiate(cellTemplate, View().Content());
        chosen->template_ = cellTemplate;
        cells_.push_back(chosen);
    }
    chosen->dataIndex_ = indexBeingShown_;
    chosen->GetObject().SetActive(true);
    return chosen;
}

float RecyclingList::ScrollPosition() const {
    return View().Offset(AlongAxis());
}

void RecyclingList::ScrollPosition(float position) {
    View().Offset(AlongAxis(), Math::Clamp(position, 0, ScrollSize()));
    FollowScrolling();
}

float RecyclingList::ScrollSize() const {
    return View().Range(AlongAxis());
}

float RecyclingList::NormalizedScrollPosition() const {
    return Math::InverseLerp(0, ScrollSize(), ScrollPosition());
}

int RecyclingList::IndexAt(float position) const {
    // Each gap is split in its middle. With a spacing of 10 and spans 0 to 300 and 310 to 410,
    // position 304 looks for an end above 299 and finds entry 0, while 306 looks above 301 and
    // finds entry 1. Past the last entry, the next line falls back to the last.
    const auto span = std::ranges::upper_bound(spans_, position - spacing_ / 2, {}, &Span::end);
    return std::max(std::min(static_cast<int>(span - spans_.begin()), NumberOfCells() - 1), 0);
}

void RecyclingList::JumpToDataIndex(int dataIndex, ListJump jump) {
    if (needsReload_) ReloadData(NormalizedScrollPosition());
    InterruptJump();
    if (spans_.empty()) return jump.onCompleted();

    const Span span = spans_[Math::Clamp(dataIndex, 0, NumberOfCells() - 1)];
    const float gap = jump.withSpacing ? spacing_ : 0;
    const float point = Math::LerpUnclamped(span.start - gap, span.end + gap, jump.cellOffset);
    // The viewport is asked at every step: it may still be finding its size when the jump begins.
    const auto moveTo = [this, point, from = ScrollPosition(), offset = jump.viewportOffset](float share) {
        ScrollPosition(Math::Lerp(from, Math::Clamp(point - offset * ViewportSize(), 0, ScrollSize()), share));
    };
    if (jump.seconds <= 0) {
        moveTo(1);
        return jump.onCompleted();
    }
    jump_ = Tweens::Progress(this, jump.seconds, moveTo).Eased(Ease::OutCubic).Unscaled().OnComplete(jump.onCompleted);
    onJumpInterrupted_ = jump.onInterrupted;
}

void RecyclingList::InterruptJump() {
    // Taken out before it is called, so that a callback that starts a jump or a reload isn't
    // called a second time for this one. If the jump has already ended, it is dropped uncalled.
    const Action<> onInterrupted = std::exchange(onJumpInterrupted_, nullptr);
    if (!jump_.IsActive() || jump_.IsComplete()) return;
    jump_.Kill();
    onInterrupted();
}

void RecyclingList::OnLateFrame() {
    if (needsReload_) return ReloadData(NormalizedScrollPosition());
    FollowScrolling();
}

ScrollView& RecyclingList::View() const {
    return *GetComponent<ScrollView>();
}

Axis RecyclingList::AlongAxis() const {
    return View().Vertical() ? AxisY : AxisX;
}

float RecyclingList::ViewportSize() const {
    return View().Viewport()->Size()[AlongAxis()];
}

void RecyclingList::MeasureEntries() {
    spans_.clear();
    const int count = source_ ? source_->GetNumberOfCells(*this) : 0;
    float end = paddingBefore_;
    for (int index = 0; index < count; ++index) {
        const float start = index == 0 ? end : end + spacing_;
        // Sizes of 300, 100 and 100 with a spacing of 10 and no padding give 0 to 300, 310 to 410
        // and 420 to 520. A negative size counts as 0, so no entry ends before it starts.
        end = start + std::max(source_->GetCellViewSize(*this, index), 0.0f);
        spans_.push_back({start, end});
    }

    // The content hangs at the viewport's start, so that a new length doesn't move it.
    const Axis axis = AlongAxis();
    RectPlacement placement = View().Content()->Placement();
    placement.anchorMin[axis] = placement.anchorMax[axis] = placement.pivot[axis] = axis == AxisX ? 0 : 1;
    placement.sizeDelta[axis] = end + paddingAfter_;
    View().Content()->Placement(placement);
}

void RecyclingList::FollowScrolling() {
    ShowVisibleEntries();
    const float position = ScrollPosition();
    if (std::exchange(announcedPosition_, position) != position) onScrolled_.Invoke();
}

// An inactive list shows nothing new: its cells would be filled before their creation hooks have run.
void RecyclingList::ShowVisibleEntries() {
    if (IsActiveAndEnabled() && source_ && !spans_.empty()) {
        const int first = IndexAt(ScrollPosition() - Lookahead);
        const int end = IndexAt(ScrollPosition() + ViewportSize() + Lookahead) + 1;
        const int firstKept = firstShown_, endOfKept = endOfShown_;
        // Recycling comes first, so that the cells that leave can serve the entries that arrive.
        // Going from entries 3 to 9 to entries 5 to 11 frees 3 and 4, then fills 10 and 11.
        RecycleOutside(first, end);
        for (int index = first; index < end; ++index)
            if (index < firstKept || index >= endOfKept) Logger::Guard([&] { Show(index); }, this);
    }
    // Only cells still spare after the filling are switched off. The loop counts by index because
    // hooks set off by SetActive may add cells.
    for (std::size_t index = 0; index < cells_.size(); ++index)
        if (cells_[index] && !cells_[index]->isInUse_) cells_[index]->GetObject().SetActive(false);
}

void RecyclingList::RecycleOutside(int first, int end) {
    firstShown_ = first;
    endOfShown_ = end;
    for (std::size_t index = 0; index < cells_.size(); ++index) {
        const Ref<ScrollCellView> cell = cells_[index];
        if (!cell || !cell->isInUse_ || (cell->dataIndex_ >= first && cell->dataIndex_ < end)) continue;
        // Cleared before the event, so that a listener that reloads doesn't recycle the cell
        // twice. dataIndex_ stays as it is, for the listener and for the choice in GetCellView.
        cell->isInUse_ = false;
        Logger::Guard([&] { onCellWillRecycle_.Invoke(*cell); }, this);
    }
}

void RecyclingList::Show(int dataIndex) {
    const Span span = spans_.at(dataIndex);
    indexBeingShown_ = dataIndex;
    const Ref<ScrollCellView> cell = source_->GetCellView(*this, dataIndex);
    // The entry still counts as shown, so the source isn't asked for it again until it has left
    // the range or the list reloads.
    if (!cell) return;
    cell->isInUse_ = true;
    cell->GetRectTransform().PlaceInGroup(AlongAxis(), span.start, span.end - span.start);
}

} // namespace Engine
