#pragma once
// The base of the game's quests, which keep their progress in a TSaveData. It knows how a quest is claimed. A kind
// changes its data when something has happened, and then calls OnQuestProgressed.

#include "framework/core/game/AGame.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "game/progression/quests/IBaseQuestInstance.h"
#include "game/progression/quests/PendingQuestNotification.h"
#include "game/progression/quests/QuestDefinitions.h"

namespace Entities {

template <class TSaveData>
class ABaseQuestInstance : public AQuestInstance<TSaveData>, public virtual IBaseQuestInstance {
public:
    static void Describe(TypeBuilder<ABaseQuestInstance>& type) {
        type.template Base<AQuestInstance<TSaveData>>();
        type.template Implements<IBaseQuestInstance>();
    }

    Ref<ABaseQuestDefinition> BaseQuestDefinition() const override {
        return this->Definition().template As<ABaseQuestDefinition>();
    }
    Color QuestNotificationTitleColor() const override {
        const auto definition = BaseQuestDefinition();
        return definition ? definition->QuestNotificationTitleColor() : Color{1, 1, 1, 1};
    }
    Ref<Sprite> QuestGraphic() const override {
        const auto definition = BaseQuestDefinition();
        return definition ? definition->QuestGraphic() : nullptr;
    }
    Ref<Sprite> QuestNotificationIcon() const override {
        const auto definition = BaseQuestDefinition();
        return definition ? definition->QuestNotificationIcon() : nullptr;
    }

    void ClaimQuestRewards() { ClaimQuestRewards(nullptr); }
    void ClaimQuestRewards(const Ref<Transform>& source) override;

    void SetNotificationPending() { pendingNotification_.Set(); }
    void ClearNotificationListeners() { pendingNotification_.Clear(); }

protected:
    // This one is for reading from a save.
    ABaseQuestInstance() = default;
    explicit ABaseQuestInstance(const Ref<AQuestDefinition>& definition)
        : AQuestInstance<TSaveData>(definition, definition ? definition->GenerateReward() : nullptr) {}

    virtual void OnQuestProgressed() {
        const QuestRef self(this);
        this->InvokeStateUpdated();
        this->SetDirty();
    }

private:
    PendingQuestNotification pendingNotification_;
};

template <class TSaveData> void ABaseQuestInstance<TSaveData>::ClaimQuestRewards(const Ref<Transform>& source) {
    if (this->IsClaimed() || !this->IsClaimable()) return;
    // A listener may clear the category, which holds the last reference.
    const QuestRef self(this);
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();

    Ref<ClaimResultContext> claim;
    if (claimer->TryClaimSilently(this->Reward(), ClaimRule::AllOrNothing, claim)) {
        this->SetClaimed();
        // The claimer has marked the reward already, and then SetClaimed leaves this flag alone.
        this->IsNew(false);
        ClearNotificationListeners();
    }
    if (claim) claimer->PerformVisualClaim(*claim, source);
}

} // namespace Entities
