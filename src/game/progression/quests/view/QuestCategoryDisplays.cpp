/*
 * Keeps a list of quest rows in step with a category. Initialize draws the rows once and then
 * listens for changes; an active list redraws when told of one, while an inactive one only sets
 * isOutOfDate_ and redraws when enabled. The subclasses supply the category through
 * CategoryDefinition, so it must be set before Initialize runs. The timed one also shows when the
 * category expires.
 */
#include "game/progression/quests/view/QuestCategoryDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/ATimedQuestCategoryDefinition.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/progression/quests/view/ABaseQuestDisplayController.h"

namespace Entities {

REGISTER_TYPE(ABaseQuestCategoryDisplay);
REGISTER_TYPE(BaseQuestCategoryDisplay);
REGISTER_TYPE(TimedQuestCategoryDisplay);

void ABaseQuestCategoryDisplay::Describe(TypeBuilder<ABaseQuestCategoryDisplay>& type) {
    using Self = ABaseQuestCategoryDisplay;
    type.Base<Component>();
    type.Field("QuestDisplays", &Self::QuestDisplays_);
    type.Field("SwapCooldownTimer", &Self::SwapCooldownTimer_);
    type.Field("SwapCooldownToggle", &Self::SwapCooldownToggle_);
    type.Field("HasActiveQuestsToggle", &Self::HasActiveQuestsToggle_);
    type.Field("ShouldDynamicallySpawn", &Self::ShouldDynamicallySpawn_);
    type.Field("QuestDisplayTembrel", &Self::QuestDisplayTembrel_);
    type.Field("QuestDisplayParent", &Self::QuestDisplayParent_);
}

void ABaseQuestCategoryDisplay::Initialize() {
    if (ShouldDynamicallySpawn_) SpawnDisplays();
    UpdateDisplays();
    CategoryDefinition().StateUpdatedSignal().AddEOFListener(
        Bind<&ABaseQuestCategoryDisplay::OnCategoryStateUpdated>(this));
}

void ABaseQuestCategoryDisplay::SpawnDisplays() {
    // Taking the list out first leaves it empty, so AddMissingDisplays builds a row for each
    // quest. Rows that were already placed are destroyed rather than reused.
    for (const Ref<ABaseQuestDisplayController>& row : std::exchange(QuestDisplays_, {}))
        if (row) Destroy(&row->GetObject());
    AddMissingDisplays();
}

void ABaseQuestCategoryDisplay::AddMissingDisplays() {
    // Rows are only added. With 3 rows and 5 quests it makes 2, and with fewer quests the spare
    // rows stay and are shown empty.
    while (QuestDisplays_.size() < CategoryDefinition().GetCurrentQuests().size())
        QuestDisplays_.push_back(Instantiate(QuestDisplayTembrel_, QuestDisplayParent_));
}

void ABaseQuestCategoryDisplay::UpdateDisplays() {
    // Cleared before the drawing, so a change that arrives during it marks the list again.
    isOutOfDate_ = false;
    AQuestCategoryDefinition& category = CategoryDefinition();
    const QuestList quests = category.GetCurrentQuests();
    if (SwapCooldownToggle_) SwapCooldownToggle_->State(!category.CanSwapQuest());
    if (SwapCooldownTimer_) SwapCooldownTimer_->TimerID(category.QuestSwapTimerID());
    if (HasActiveQuestsToggle_) HasActiveQuestsToggle_->State(!quests.empty());
    // A reset may leave finished quests beside the new ones.
    if (ShouldDynamicallySpawn_) AddMissingDisplays();

    int emptyRows = 0;
    for (size_t index = 0; index < QuestDisplays_.size(); ++index) {
        // The loop runs over rows, so quests beyond the last row aren't shown in a list that
        // doesn't spawn.
        const QuestRef quest = index < quests.size() ? quests[index] : nullptr;
        // With 5 rows and 3 quests, rows 3 and 4 get the offsets 0 and 1. Rows with a quest get 0.
        QuestDisplays_[index]->Initialize(category, quest, quest ? 0 : emptyRows++, /*enableSwapButton=*/true);
    }
}

// The menu's list is put away during a battle, in which quests advance all the time. It catches up afterwards.
void ABaseQuestCategoryDisplay::OnCategoryStateUpdated() {
    isOutOfDate_ = true;
    if (IsActiveAndEnabled()) UpdateDisplays();
}

void ABaseQuestCategoryDisplay::OnEnable() {
    if (isOutOfDate_) UpdateDisplays();
}

void BaseQuestCategoryDisplay::Describe(TypeBuilder<BaseQuestCategoryDisplay>& type) {
    type.Base<ABaseQuestCategoryDisplay>();
    type.Field("CategoryDefinition", &BaseQuestCategoryDisplay::CategoryDefinition_).Required();
}

AQuestCategoryDefinition& BaseQuestCategoryDisplay::CategoryDefinition() const {
    // Dereferenced without a test, relying on the field being Required.
    return *CategoryDefinition_;
}

void TimedQuestCategoryDisplay::Describe(TypeBuilder<TimedQuestCategoryDisplay>& type) {
    type.Base<ABaseQuestCategoryDisplay>();
    type.Field("CategoryDefinition", &TimedQuestCategoryDisplay::CategoryDefinition_).Required();
    type.Field("TimerView", &TimedQuestCategoryDisplay::TimerView_);
}

AQuestCategoryDefinition& TimedQuestCategoryDisplay::CategoryDefinition() const {
    return *CategoryDefinition_;
}

void TimedQuestCategoryDisplay::Initialize() {
    ABaseQuestCategoryDisplay::Initialize();
    // The expiration timer is set once here, whereas UpdateDisplays sets the swap timer each time.
    if (TimerView_) TimerView_->TimerID(CategoryDefinition_->ExpirationTimer().TimerID());
}

} // namespace Entities
