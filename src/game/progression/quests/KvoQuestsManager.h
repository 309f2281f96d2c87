#pragma once
// The game's quest service. It names the categories that other features address, and keeps their dots up to date.
// It is registered as the QuestManager.

#include "framework/liveops/quests/QuestManager.h"

namespace Qorv {
class GlobalNotificationHolder;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class KvoQuestsManager : public QuestManager {
public:
    // Has a dot count the quests of one category that are new, or can be claimed.
    class QuestCategoryNotification : public Object {
    public:
        static void Describe(TypeBuilder<QuestCategoryNotification>& type);

        const Ref<AQuestCategoryDefinition>& Category() const { return Category_; }
        const Ref<GlobalNotificationHolder>& NotificationHolder() const { return NotificationHolder_; }
        bool IsRequirementSatisfied() const;

        void UpdateNotification();
        void RegisterListeners();
        void UnregisterListeners();

    private:
        bool Counts(const QuestRef& quest) const;

        Ref<AQuestCategoryDefinition> Category_;
        Ref<GlobalNotificationHolder> NotificationHolder_;
        Ref<IRequirement> NotificationRequirement_;
        bool NotifyWhenNew_ = false;
        bool NotifyWhenClaimable_ = false;

        bool isListening_ = false;
    };

    static void Describe(TypeBuilder<KvoQuestsManager>& type);

    // None until it has loaded.
    static Ref<KvoQuestsManager> Find() { return AGame::Service<QuestManager>().As<KvoQuestsManager>(); }

    // An evolution or a travel drops the unfinished quests of this one.
    const Ref<AQuestCategoryDefinition>& DailyQuestsCategory() const { return DailyQuestCategory_; }
    const Ref<AQuestCategoryDefinition>& WeeklyQuestsCategory() const { return WeeklyQuestCategory_; }
    const std::vector<Ref<WindowDefinition>>& NotificationsAllowedWindows() const {
        return NotificationsAllowedWindows_;
    }
    // It is fulfilled once the categories have started and the dots are set.
    Ref<IPromise<>> WhenInitialized() const { return whenInitialized_; }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> FinalizeLoading() override;
    void OnDestroy() override;

private:
    void SaveAtOnce(const QuestRef& quest, const Ref<AQuestCategoryDefinition>& category);

    Ref<AQuestCategoryDefinition> DailyQuestCategory_;
    Ref<AQuestCategoryDefinition> WeeklyQuestCategory_;
    std::vector<Ref<QuestCategoryNotification>> Notifications_;
    std::vector<Ref<WindowDefinition>> NotificationsAllowedWindows_;

    Ref<Promise<>> whenInitialized_ = New<Promise<>>();
};

} // namespace Entities
