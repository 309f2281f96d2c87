/*
 * Binds a quest to a row and runs its claim and swap buttons. The category overload of Initialize
 * takes over the category's swap signal and then passes the quest to the other overload, which
 * keeps it as gameQuest_. A tap acts at once when there is no animator. Otherwise the quest is
 * held in pressedQuest_, and the clip's closing call claims or swaps that one. The row's look is
 * worked out afresh from the quest on each update.
 */
#include "game/progression/quests/view/ABaseQuestDisplayController.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/extensions/ViewExtensions.h"
#include "game/progression/quests/IBaseQuestInstance.h"

namespace Entities {

REGISTER_ENUM(QuestDisplayState, Disabled, Normal, Expired, Claimable, Completed);
REGISTER_TYPE(ABaseQuestDisplayController);

void ABaseQuestDisplayController::Describe(TypeBuilder<ABaseQuestDisplayController>& type) {
    using Self = ABaseQuestDisplayController;
    type.Base<AQuestDisplayController>();
    type.Field("QuestGraphic", &Self::QuestGraphic_);
    type.Field("MultiStatePreset", &Self::MultiStatePreset_);
    type.Field("ClaimCompletedQuestButton", &Self::ClaimCompletedQuestButton_);
    type.Field("Animator", &Self::Animator_);
    type.Field("QuestPointsText", &Self::QuestPointsText_);
    type.Field("SwapQuestButton", &Self::SwapQuestButton_);
    type.Field("CanSwapState", &Self::CanSwapState_);
    type.Method<&Self::OnClaimAnimationEnded>("OnClaimAnimationEnded");
    type.Method<&Self::OnSwitchOutAnimationEnded>("OnSwitchOutAnimationEnded");
}

void ABaseQuestDisplayController::Initialize(AQuestCategoryDefinition& category, const QuestRef& quest,
                                             int displayOffset, bool enableSwapButton) {
    const auto showCanSwap = Bind<&ABaseQuestDisplayController::ShowCanSwap>(this);
    // A row is initialized again with each update of its list. Without the removal it would go on
    // following an old category.
    if (category_) category_->QuestSwapTimerUpdatedSignal().RemoveListener(showCanSwap);
    category_ = &category;
    displayOffset_ = displayOffset;
    category.QuestSwapTimerUpdatedSignal().AddListener(showCanSwap);
    ShowCanSwap(category.CanSwapQuest());

    if (SwapQuestButton_) {
        SwapQuestButton_->GetObject().SetActive(enableSwapButton);
        SwapQuestButton_->OnClick().AddUnique(Bind<&ABaseQuestDisplayController::OnSwapClicked>(this));
    }
    // Comes last because the override it reaches may draw the row, which can need the category and
    // the offset.
    Initialize(quest);
}

void ABaseQuestDisplayController::ShowCanSwap(bool canSwap) {
    if (CanSwapState_) CanSwapState_->State(canSwap);
}

void ABaseQuestDisplayController::Initialize(const QuestRef& quest) {
    gameQuest_ = quest.As<IBaseQuestInstance>();
    if (!quest) return UpdateDisplay();
    AQuestDisplayController::Initialize(quest);
    if (ClaimCompletedQuestButton_)
        ClaimCompletedQuestButton_->OnClick().AddUnique(Bind<&ABaseQuestDisplayController::OnClaimClicked>(this));
}

void ABaseQuestDisplayController::UpdateDisplay() {
    AQuestDisplayController::UpdateDisplay();
    if (QuestGraphic_)
        ImageExtensionMethods::SetSprite(*QuestGraphic_, gameQuest_ ? gameQuest_->QuestGraphic() : nullptr);
    ShowRowState(RowState());
    if (!QuestPointsText_) return;
    const Ref<AQuestDefinition> definition = gameQuest_ ? QuestInstance()->Definition() : nullptr;
    QuestPointsText_->Content(definition ? ToText(definition->QuestPointsForCompletion()) : "");
}

// Claimable is asked before completed, so a finished quest with a reward still waiting shows
// Claimable.
QuestDisplayState ABaseQuestDisplayController::RowState() const {
    if (!gameQuest_) return QuestDisplayState::Expired;
    if (QuestInstance()->IsClaimable()) return QuestDisplayState::Claimable;
    return QuestInstance()->IsCompleted() ? QuestDisplayState::Completed : QuestDisplayState::Normal;
}

void ABaseQuestDisplayController::ShowRowState(QuestDisplayState state) {
    if (MultiStatePreset_) MultiStatePreset_->ApplyState(state);
}

void ABaseQuestDisplayController::OnClaimClicked() {
    if (!gameQuest_ || pressedQuest_) return;
    if (Animator_) return Animate("QuestClaimAnimation");
    gameQuest_->ClaimQuestRewards(&GetTransform());
}

void ABaseQuestDisplayController::OnClaimAnimationEnded() {
    // The quest that was pressed is claimed, even if the row has been given another. If A was
    // pressed and B took its place, A is claimed and the row then shows B's state. Clearing the
    // field first makes a second call do nothing.
    const auto quest = std::exchange(pressedQuest_, nullptr).As<IBaseQuestInstance>();
    if (!quest) return;
    ShowRowState(QuestDisplayState::Expired);
    quest->ClaimQuestRewards(&GetTransform());
    // A claim that is refused signals nothing, and the row would stay empty.
    ShowRowState(RowState());
}

void ABaseQuestDisplayController::OnSwapClicked() {
    // category_ needs no test, because this handler is added only after it is set.
    if (!gameQuest_ || pressedQuest_ || !category_->CanSwapQuest()) return;
    if (Animator_) return Animate("QuestSwitchOutAnimation");
    category_->SwapQuest(QuestInstance());
}

void ABaseQuestDisplayController::OnSwitchOutAnimationEnded() {
    const QuestRef quest = std::exchange(pressedQuest_, nullptr);
    if (!quest) return;
    category_->SwapQuest(quest);
    // If the swap changed nothing, the row returns to its quest's state.
    ShowRowState(RowState());
}

void ABaseQuestDisplayController::Animate(std::string_view state) {
    // Set before the clip starts, so its closing call finds the quest. Both buttons ignore taps
    // until it is cleared. OnDisable clears it too, or a clip cut short would lock the row.
    pressedQuest_ = QuestInstance();
    Animator_->Play(state);
}

} // namespace Entities
