/*
 * Loads the quest service, decides how soon quest changes are saved, and ties the configured
 * categories to their dots. Once the base has loaded, each notification counts its category and
 * then listens to the category and its requirement; a change in either leads to a full recount.
 * Nothing is added up in between, so a missed event is made good by the next one. The listeners
 * are taken off again when the manager is destroyed.
 */
#include "game/progression/quests/KvoQuestsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/liveops/quests/QuestDataSO.h"
#include "framework/online/cloudsave/BaseCloudSaveManager.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Entities {

REGISTER_TYPE(KvoQuestsManager);
REGISTER_TYPE(KvoQuestsManager::QuestCategoryNotification);

void KvoQuestsManager::Describe(TypeBuilder<KvoQuestsManager>& type) {
    type.Base<QuestManager>();
    type.Field("DailyQuestCategory", &KvoQuestsManager::DailyQuestCategory_).Required();
    type.Field("WeeklyQuestCategory", &KvoQuestsManager::WeeklyQuestCategory_);
    type.Field("Notifications", &KvoQuestsManager::Notifications_);
    type.Field("NotificationsAllowedWindows", &KvoQuestsManager::NotificationsAllowedWindows_);
}

void KvoQuestsManager::PopulateDependencies(TypeSet& dependencies) const {
    QuestManager::PopulateDependencies(dependencies);
    dependencies.Add<ICloudSaveData>();
}

Task<> KvoQuestsManager::FinalizeLoading() {
    const Ref<KvoQuestsManager> self(this);
    // Each kill in a battle is progress, and a save for each would be too many.
    QuestChangedDirtyFlag(DirtyFlag::WithinOneSecond);
    // It listens before the base loads, so a quest that completes during loading is saved at once
    // too.
    QuestCompletedSignal().AddListener(Bind<&KvoQuestsManager::SaveAtOnce>(this).Weak());
    co_await QuestManager::FinalizeLoading();
    // The manager can be destroyed during the wait, and its members must not be touched after
    // that.
    if (!self) co_return;

    for (const Ref<QuestCategoryNotification>& notification : Notifications_) {
        // Listening alone sets no number, so the first count is made here.
        notification->UpdateNotification();
        notification->RegisterListeners();
    }
    whenInitialized_->Dispatch();
}

void KvoQuestsManager::SaveAtOnce(const QuestRef&, const Ref<AQuestCategoryDefinition>&) {
    QuestDataSO()->SetDirty(DirtyFlag::OnEndOfFrame);
}

void KvoQuestsManager::OnDestroy() {
    QuestManager::OnDestroy();
    // This can come before loading has reached the notifications. The flag in each of them makes
    // the call harmless then.
    for (const Ref<QuestCategoryNotification>& notification : Notifications_)
        notification->UnregisterListeners();
}

void KvoQuestsManager::QuestCategoryNotification::Describe(TypeBuilder<QuestCategoryNotification>& type) {
    type.Field("Category", &QuestCategoryNotification::Category_).Required();
    type.Field("NotificationHolder", &QuestCategoryNotification::NotificationHolder_).Required();
    type.Field("NotificationRequirement", &QuestCategoryNotification::NotificationRequirement_);
    type.Field("NotifyWhenNew", &QuestCategoryNotification::NotifyWhenNew_);
    type.Field("NotifyWhenClaimable", &QuestCategoryNotification::NotifyWhenClaimable_);
}

bool KvoQuestsManager::QuestCategoryNotification::IsRequirementSatisfied() const {
    return ConditionExtensions::TryEvaluate(NotificationRequirement_);
}

void KvoQuestsManager::QuestCategoryNotification::UpdateNotification() {
    // A category that is locked, or whose requirement is not met, sets the dot to 0, so an earlier
    // count does not linger.
    if (!Category_->IsUnlocked() || !IsRequirementSatisfied()) return NotificationHolder_->OwnNotificationsCount(0);
    const auto count =
        std::ranges::count_if(Category_->GetCurrentQuests(), [this](const QuestRef& quest) { return Counts(quest); });
    NotificationHolder_->OwnNotificationsCount(static_cast<int>(count));
}

bool KvoQuestsManager::QuestCategoryNotification::Counts(const QuestRef& quest) const {
    // The two reasons are joined by "or", so a quest that is both new and claimable adds one, not
    // two.
    return (NotifyWhenNew_ && quest->IsNew()) || (NotifyWhenClaimable_ && quest->IsClaimable());
}

void KvoQuestsManager::QuestCategoryNotification::RegisterListeners() {
    // A second call changes nothing, so one change never leads to two recounts.
    if (std::exchange(isListening_, true)) return;
    const auto update = Bind<&QuestCategoryNotification::UpdateNotification>(this).Weak();
    Category_->StateUpdatedSignal().AddListener(update);
    Watch(NotificationRequirement_, update);
}

void KvoQuestsManager::QuestCategoryNotification::UnregisterListeners() {
    // The requirement can be shared, and counts who watches it. So this must not leave twice, or before it has joined.
    if (!std::exchange(isListening_, false)) return;
    // It names the same object and method as in RegisterListeners, which is how the signal and the
    // requirement find what to remove.
    const auto update = Bind<&QuestCategoryNotification::UpdateNotification>(this);
    if (Category_) Category_->StateUpdatedSignal().RemoveListener(update);
    Unwatch(NotificationRequirement_, update);
}

} // namespace Entities
