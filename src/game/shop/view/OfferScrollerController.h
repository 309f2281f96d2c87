#pragma once
// A row of offer cards that scrolls sideways, with an arrow to each neighbour of the card in the middle.

#include "engine/widgets/RecyclingList.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Entities {

class OfferDefinitionProvider;
class OfferScrollCellView;

class OfferScrollerController : public AViewBehaviour, public virtual IRecyclingListSource {
public:
    using Offers = std::vector<Ref<OfferDefinitionProvider>>;

    static void Describe(TypeBuilder<OfferScrollerController>& type);

    // The card at the index comes to the middle at the end of the frame, when the list has its size.
    void SetOffers(Offers offersToDisplay, int index);

    int GetNumberOfCells(RecyclingList&) override { return Count(); }
    float GetCellViewSize(RecyclingList& list, int dataIndex) override;
    Ref<ScrollCellView> GetCellView(RecyclingList& list, int dataIndex) override;

protected:
    void OnCreate() override;

private:
    int Count() const { return data_ ? static_cast<int>(data_->size()) : 0; }
    void OnCellWillRecycle(ScrollCellView& cell);
    void UpdateArrows();
    void ShowPrevious() { Step(-1); }
    void ShowNext() { Step(1); }
    void Step(int cards);
    void CentreOn(int index, float seconds);

    Ref<RecyclingList> Scroller_;
    Ref<OfferScrollCellView> Tembrel_;
    Ref<Button> LeftButton_;
    Ref<Button> RightButton_;

    std::optional<Offers> data_;
};

} // namespace Entities
