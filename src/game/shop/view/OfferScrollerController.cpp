/*
 * Shows offers as a row of cards, centres one of them and keeps two arrows in step with the
 * position. SetOffers stores the offers before it reloads the list, because the list asks back for
 * sizes and cells, and GetCellView reads them from there. The arrows move from the list's current
 * index, and scrolling updates them in turn.
 */
#include "game/shop/view/OfferScrollerController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "game/shop/view/OfferScrollCellView.h"

namespace Entities {
namespace {

constexpr float StepSeconds = 0.3f;

} // namespace

REGISTER_TYPE(OfferScrollerController);

void OfferScrollerController::Describe(TypeBuilder<OfferScrollerController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Scroller", &OfferScrollerController::Scroller_);
    type.Field("Tembrel", &OfferScrollerController::Tembrel_).Required();
    type.Field("LeftButton", &OfferScrollerController::LeftButton_).Required();
    type.Field("RightButton", &OfferScrollerController::RightButton_).Required();
}

void OfferScrollerController::OnCreate() {
    AViewBehaviour::OnCreate();
    Scroller_->DataSource(this);
    Scroller_->OnCellWillRecycle().Add(Bind<&OfferScrollerController::OnCellWillRecycle>(this));
    Scroller_->OnScrolled().Add(Bind<&OfferScrollerController::UpdateArrows>(this));
    LeftButton_->OnClick().Add(Bind<&OfferScrollerController::ShowPrevious>(this));
    RightButton_->OnClick().Add(Bind<&OfferScrollerController::ShowNext>(this));
}

void OfferScrollerController::SetOffers(Offers offersToDisplay, int index) {
    data_ = std::move(offersToDisplay);
    if (Scroller_) Scroller_->ReloadData(1);
    // Centring waits for the end of the frame, and the controller may be gone by then, hence the
    // weak reference.
    AGame::AddEOFCallback([self = WeakRef<OfferScrollerController>(this), index] {
        if (self) self->CentreOn(index, 0);
    });
    UpdateArrows();
}

float OfferScrollerController::GetCellViewSize(RecyclingList&, int) {
    return Tembrel_->GetRectTransform().Size().x;
}

Ref<ScrollCellView> OfferScrollerController::GetCellView(RecyclingList& list, int dataIndex) {
    const auto cell = list.GetCellView(Tembrel_).As<OfferScrollCellView>();
    if (cell) cell->SetData(data_->at(dataIndex));
    return cell;
}

void OfferScrollerController::OnCellWillRecycle(ScrollCellView& cell) {
    if (const auto card = Ref<ScrollCellView>(&cell).As<OfferScrollCellView>()) card->ClearData();
}

void OfferScrollerController::UpdateArrows() {
    if (!data_ || !Scroller_) return;
    const int index = Scroller_->CurrentIndex();
    // Of three offers, the first leaves just the right arrow usable and the last just the left.
    LeftButton_->Interactable(index > 0);
    RightButton_->Interactable(index < Count() - 1);
    LeftButton_->GetObject().SetActive(Count() > 0);
    RightButton_->GetObject().SetActive(Count() > 0);
}

void OfferScrollerController::Step(int cards) {
    // From the last of three, a step right gives 3, which is clamped to 2. The check for offers
    // also keeps the upper bound from falling below 0.
    if (Count() > 0) CentreOn(std::clamp(Scroller_->CurrentIndex() + cards, 0, Count() - 1), StepSeconds);
}

void OfferScrollerController::CentreOn(int index, float seconds) {
    if (!Scroller_) return;
    // Both offsets of one half put the cell's middle on the viewport's middle.
    Scroller_->JumpToDataIndex(index, {.viewportOffset = 0.5f, .cellOffset = 0.5f, .seconds = seconds});
    // A list that was filled before it had its size may be in place already, and then reports no scrolling.
    UpdateArrows();
}

} // namespace Entities
