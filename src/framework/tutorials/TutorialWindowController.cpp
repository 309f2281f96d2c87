/*
 * Leads the player through the pages of StepStateIds_ while the window is open. Opening goes back
 * to the first page, starts listening to the next button and announces the tutorial; closing
 * undoes this in reverse. Each change of page_ is followed by UpdateStepsMultiState, which sets
 * the state and the buttons from it. The close button is only shown or hidden here.
 */
#include "framework/tutorials/TutorialWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/tutorials/TutorialEvents.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TutorialWindowController);

void TutorialWindowController::Describe(TypeBuilder<TutorialWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("NextStepButton", &TutorialWindowController::NextStepButton_);
    type.Field("CloseWindowButton", &TutorialWindowController::CloseWindowButton_);
    type.Field("StepsMultiState", &TutorialWindowController::StepsMultiState_);
    type.Field("ConversionTutorialId", &TutorialWindowController::ConversionTutorialId_);
    type.Field("StepStateIds", &TutorialWindowController::StepStateIds_);
}

void TutorialWindowController::OnWindowOpening() {
    WindowController::OnWindowOpening();
    // The page has to be reset before the update that reads it, or a window opened again would
    // start where it was left.
    page_ = 0;
    UpdateStepsMultiState();
    if (NextStepButton_) NextStepButton_->OnClick().Add(Bind<&TutorialWindowController::OnNextStepClicked>(this));
    if (HasTutorialId()) AGame::GlobalEventAggregator()->Trigger(EventTutorialWindowShown{{}, ConversionTutorialId_});
}

void TutorialWindowController::OnWindowClosing() {
    if (HasTutorialId()) AGame::GlobalEventAggregator()->Trigger(EventTutorialWindowClosed{{}, ConversionTutorialId_});
    if (NextStepButton_) NextStepButton_->OnClick().Remove(Bind<&TutorialWindowController::OnNextStepClicked>(this));
    WindowController::OnWindowClosing();
}

// An empty ID is logged at opening and again at closing, and neither event is sent. The pages work
// without it.
bool TutorialWindowController::HasTutorialId() const {
    if (ConversionTutorialId_.empty()) Debug::LogError("Conversion tutorial ID is null or empty.", this);
    return !ConversionTutorialId_.empty();
}

// Two fingers can still press the button twice on the last page but one.
void TutorialWindowController::OnNextStepClicked() {
    // Adding to page_ rather than subtracting from the size keeps an empty list from wrapping
    // round to a huge unsigned number.
    if (page_ + 1 >= StepStateIds_.size()) return;
    ++page_;
    UpdateStepsMultiState();
}

void TutorialWindowController::UpdateStepsMultiState() {
    // With three pages, page_ 2 is the last as 2 + 1 == 3. A single page shows the close button
    // from the start.
    const bool isLast = page_ + 1 == StepStateIds_.size();
    // With a state component set, the list needs at least one ID, as at() throws beyond the end.
    if (StepsMultiState_) StepsMultiState_->CurrentState(StepStateIds_.at(page_));
    if (NextStepButton_) NextStepButton_->GetObject().SetActive(!isLast);
    if (CloseWindowButton_) CloseWindowButton_->GetObject().SetActive(isLast);
}

} // namespace Qorv
