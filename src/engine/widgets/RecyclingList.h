#pragma once
// A long list in the ScrollView on its object, with cells only for what can be seen. A data source says how many
// entries there are and how long each is, and fills a cell whenever one comes into view.
//
// Cells are children of the content. They are never destroyed, and one that is needed again at once isn't even
// deactivated, so a button in a cell may reload the list.

#include "engine/canvas/UiComponent.h"
#include "engine/events/PointerEvent.h"
#include "engine/objects/Event.h"
#include "engine/tween/Tween.h"

namespace Engine {

class RecyclingList;
class ScrollView;

class ScrollCellView : public UiComponent {
public:
    static void Describe(TypeBuilder<ScrollCellView>& type);

    // Of the entry that it shows, or showed last.
    int DataIndex() const { return dataIndex_; }
    virtual void RefreshCellView() {}

private:
    friend class RecyclingList;

    Ref<ScrollCellView> template_;
    int dataIndex_ = -1;
    bool isInUse_ = false;
};

class IRecyclingListSource {
public:
    virtual int GetNumberOfCells(RecyclingList& list) = 0;
    // Along the list. Across it, a cell is placed as its template says.
    virtual float GetCellViewSize(RecyclingList& list, int dataIndex) = 0;
    // Takes a cell from list.GetCellView and fills it. None leaves a gap.
    virtual Ref<ScrollCellView> GetCellView(RecyclingList& list, int dataIndex) = 0;

protected:
    ~IRecyclingListSource() = default;
};

// Brings a point of a cell to a point of the viewport, each from 0 at its start to 1 at its end.
struct ListJump {
    float viewportOffset = 0;
    float cellOffset = 0;
    bool withSpacing = false; // The cell counts with the gaps before and after it.
    float seconds = 0;
    Action<> onCompleted;
    Action<> onInterrupted; // By the player, another jump or a reload.
};

class RecyclingList : public UiComponent, public virtual IDragHandler, public virtual IWheelHandler {
public:
    static void Describe(TypeBuilder<RecyclingList>& type);

    // The list reloads before it is next shown.
    void DataSource(WeakRef<IRecyclingListSource> source);
    // Asks the source anew and fills every visible cell again.
    void ReloadData(float normalizedPosition = 0);
    void RefreshActiveCellViews();
    // Recycles every cell and forgets the source.
    void Clear();

    // For the source: a spare cell made from that template, or a new one.
    Ref<ScrollCellView> GetCellView(const Ref<ScrollCellView>& cellTemplate);

    int NumberOfCells() const { return static_cast<int>(spans_.size()); }
    // From 0 at the left or the top to ScrollSize(), or to 1.
    float ScrollPosition() const;
    void ScrollPosition(float position);
    float ScrollSize() const;
    float NormalizedScrollPosition() const;

    // The entry at a distance from the list's start, and the one in the middle of the viewport; 0 in an empty list.
    int IndexAt(float position) const;
    int CurrentIndex() const { return IndexAt(ScrollPosition() + ViewportSize() / 2); }
    void JumpToDataIndex(int dataIndex, ListJump jump = {});

    Event<ScrollCellView&>& OnCellWillRecycle() { return onCellWillRecycle_; }
    Event<>& OnScrolled() { return onScrolled_; }

    void OnPrepareDrag(PointerEvent&) override { InterruptJump(); }
    void OnWheel(PointerEvent&) override { InterruptJump(); }

private:
    struct Span {
        float start, end;
    };

    void OnLateFrame() override;

    ScrollView& View() const;
    Axis AlongAxis() const;
    float ViewportSize() const;
    void MeasureEntries();
    void FollowScrolling();
    void ShowVisibleEntries();
    void RecycleOutside(int first, int end);
    void Show(int dataIndex);
    void InterruptJump();

    float spacing_ = 0;
    float paddingBefore_ = 0;
    float paddingAfter_ = 0;

    WeakRef<IRecyclingListSource> source_;
    bool needsReload_ = false;
    std::vector<Span> spans_;
    std::vector<Ref<ScrollCellView>> cells_;
    int firstShown_ = 0, endOfShown_ = 0;
    int indexBeingShown_ = -1;
    float announcedPosition_ = 0;
    Tween jump_;
    Action<> onJumpInterrupted_;
    Event<ScrollCellView&> onCellWillRecycle_;
    Event<> onScrolled_;
};

} // namespace Engine
