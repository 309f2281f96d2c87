/*
 * Starts the quest categories during loading, one after another, and passes their signals on
 * through its own. Loading first hooks the saved quests and then hands the save to each category.
 * Questions and commands about all categories go to each of them in turn, and destruction takes
 * the relays off before it ends a category.
 */
#include "framework/liveops/quests/QuestManager.h"

#include "framework/liveops/quests/QuestDataSO.h"
#include "framework/liveops/quests/QuestsAnalyticsModule.h"

namespace Qorv {

REGISTER_TYPE(QuestManager);

void QuestManager::Describe(TypeBuilder<QuestManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Requires<QuestsAnalyticsModule>();
    type.Field("QuestCategories", &QuestManager::QuestCategories_);
    type.Field("QuestsDataVariable", &QuestManager::QuestsDataVariable_);
}

Ref<QuestDataSO> QuestManager::QuestDataSO() const {
    return QuestsDataVariable_ ? QuestsDataVariable_->GetValue() : nullptr;
}

// Without a save it answers NoChange, and the setter below does nothing.
DirtyFlag QuestManager::QuestChangedDirtyFlag() const {
    const auto save = QuestDataSO();
    return save ? save->QuestChangedDirtyFlag() : DirtyFlag::NoChange;
}

void QuestManager::QuestChangedDirtyFlag(DirtyFlag flag) {
    if (const auto save = QuestDataSO()) save->QuestChangedDirtyFlag(flag);
}

bool QuestManager::HasAnyClaimableRewards() const {
    return std::ranges::any_of(QuestCategories_, &AQuestCategoryDefinition::HasAnyClaimableRewards);
}

bool QuestManager::HasAnyNewQuests() const {
    return std::ranges::any_of(QuestCategories_, &AQuestCategoryDefinition::HasAnyNewQuests);
}

void QuestManager::ResetAllCategories() {
    std::ranges::for_each(QuestCategories_, &AQuestCategoryDefinition::ResetQuests);
}

// Announces once itself, after all categories are cleared.
void QuestManager::ClearCurrentQuests() {
    std::ranges::for_each(QuestCategories_, &AQuestCategoryDefinition::ClearCurrentQuests);
    stateUpdated_.Dispatch();
}

void QuestManager::ClearQuestArchive() {
    std::ranges::for_each(QuestCategories_, &AQuestCategoryDefinition::ClearQuestArchive);
}

void QuestManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    dependencies.Add<ITimerManager>();
    for (const Ref<AQuestCategoryDefinition>& category : QuestCategories_)
        category->PopulateDependencies(dependencies);
}

// The hooks come first, so that changes a category makes to saved quests while starting already
// reach the save.
Task<> QuestManager::LoadRoutine(Action<float> progress) {
    if (const auto save = QuestDataSO()) save->RegisterQuests();
    co_await FinalizeLoading();
}

Task<> QuestManager::FinalizeLoading() {
    for (const Ref<AQuestCategoryDefinition>& category : QuestCategories_) {
        StartCategory(*category);
        co_await Wait::NextFrame();
        // The manager may have been destroyed during the wait, and then its members must not be
        // touched.
        if (IsDestroyed()) co_return;
    }
}

// The relays are added after the start, so a signal dispatched within that call is not passed on.
void QuestManager::StartCategory(AQuestCategoryDefinition& category) {
    category.InitializeWhenUnlocked(QuestDataSO());
    category.StateUpdatedSignal().AddListener(RelayTo(stateUpdated_));
    category.QuestCompletedSignal().AddListener(RelayTo(questCompleted_));
    category.QuestRewardClaimedSignal().AddListener(RelayTo(questRewardClaimed_));
    category.QuestReplacedSignal().AddListener(RelayTo(questReplaced_));
}

// This can come in the middle of loading, so EndCategory must also work for a category that was
// not started.
void QuestManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<AQuestCategoryDefinition>& category : QuestCategories_)
        if (category) EndCategory(*category);
}

// Removal works because RelayTo gives an equal action for the same signal. The relays point into
// this manager and must not outlive it.
void QuestManager::EndCategory(AQuestCategoryDefinition& category) {
    category.StateUpdatedSignal().RemoveListener(RelayTo(stateUpdated_));
    category.QuestCompletedSignal().RemoveListener(RelayTo(questCompleted_));
    category.QuestRewardClaimedSignal().RemoveListener(RelayTo(questRewardClaimed_));
    category.QuestReplacedSignal().RemoveListener(RelayTo(questReplaced_));
    category.Destroy();
}

} // namespace Qorv
