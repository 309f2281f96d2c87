/*
 * Waits for the group's state signal, resets the group once it is done, and counts the reset in a
 * persistent variable. The check runs only on that signal, so a group that is already done at
 * creation isn't reset until its next update.
 */
#include "framework/liveops/quests/groups/QuestCategoryGroupResetController.h"

#include "framework/liveops/quests/groups/QuestCategoryGroup.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {

REGISTER_TYPE(QuestCategoryGroupResetController);

void QuestCategoryGroupResetController::Describe(TypeBuilder<QuestCategoryGroupResetController>& type) {
    using Self = QuestCategoryGroupResetController;
    type.Base<Component>();
    type.Field("CategoryGroup", &Self::CategoryGroup_);
    type.Field("MaxResetsCount", &Self::MaxResetsCount_);
    type.Field("ResetsCountVariable", &Self::ResetsCountVariable_);
}

void QuestCategoryGroupResetController::OnCreate() {
    CategoryGroup_->StateUpdatedSignal().AddEOFListener(
        Bind<&QuestCategoryGroupResetController::OnGroupStateUpdated>(this));
}

void QuestCategoryGroupResetController::OnGroupStateUpdated() {
    const int resets = ResetsCountVariable_->GetValue();
    // With a limit of 3, the counts 0, 1 and 2 allow a reset and 3 stops it.
    if ((MaxResetsCount_ > 0 && resets >= MaxResetsCount_) || !CategoryGroup_->IsCompletedAndClaimed()) return;
    CategoryGroup_->ResetQuests();
    ResetsCountVariable_->SetValue(resets + 1, DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
