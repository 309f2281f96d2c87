#pragma once
// A quest that pays several rewards, one for each rung of its ladder, instead of a single one: the bases of the ladders
// of points and of the achievements.

#include "engine/base/FunctionRef.h"
#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/rewards/model/RewardInstances.h"
#include "game/progression/quests/ABaseQuestInstance.h"

namespace Entities {

class AProgressiveRewardQuestDefinition : public ANavigatableQuestDefinition {
public:
    static void Describe(TypeBuilder<AProgressiveRewardQuestDefinition>& type);

    // One for each rung.
    const std::vector<Ref<ARewardGenerator>>& RewardGenerators() const { return RewardGenerators_; }
    int RewardCount() const { return static_cast<int>(std::ssize(RewardGenerators_)); }
    Ref<ARewardGenerator> RewardGenerator() const override { return GetCurrentReward(0); }
    // Below the first rung it is the first one's, and beyond the last the last one's. None without any.
    Ref<ARewardGenerator> GetCurrentReward(int progress) const;

private:
    std::vector<Ref<ARewardGenerator>> RewardGenerators_;
};

template <class TSaveData> class AProgressiveRewardQuestInstance : public ABaseQuestInstance<TSaveData> {
public:
    static void Describe(TypeBuilder<AProgressiveRewardQuestInstance>& type) {
        type.template Base<ABaseQuestInstance<TSaveData>>();
        type.Saved("Prog", &AProgressiveRewardQuestInstance::progress_);
    }

    // None for a saved quest whose definition has left the game. Such a quest has no rungs, and keeps what it has
    // saved.
    Ref<AProgressiveRewardQuestDefinition> ProgressiveDefinition() const {
        return this->Definition().template As<AProgressiveRewardQuestDefinition>();
    }
    int RewardCount() const {
        const auto definition = ProgressiveDefinition();
        return definition ? definition->RewardCount() : 0;
    }
    // A new reward at every call.
    Ref<IRewardInstance> GenerateReward(int rung) const;
    Ref<IRewardInstance> ClaimedReward() const override { return claimedReward_; }

    // How many rungs were claimed in order, and how many can be.
    virtual int Progress() const { return progress_; }
    virtual int PossibleProgress() const = 0;

    bool IsClaimable() const override { return Progress() < PossibleProgress(); }
    // Takes the next rung. The last one ends the quest.
    using ABaseQuestInstance<TSaveData>::ClaimQuestRewards;
    void ClaimQuestRewards(const Ref<Transform>& source) override;
    // Raised for every rung that is claimed in this way, but for the last.
    Signal<>& ProgressClaimedSignal() { return progressClaimed_; }

protected:
    AProgressiveRewardQuestInstance() = default;
    explicit AProgressiveRewardQuestInstance(const Ref<AQuestDefinition>& definition)
        : ABaseQuestInstance<TSaveData>(definition) {}

    void SetProgress(int progress) { progress_ = progress; }
    // For kinds that book their rungs themselves. The views hear of a refusal too, everybody else only of a payment.
    void PayRung(int rung, const Ref<IClaimMetaData>& metaData, FunctionRef<void()> book);

private:
    int progress_ = 0;
    Ref<IRewardInstance> claimedReward_;
    Signal<> progressClaimed_;
};

template <class TSaveData>
Ref<IRewardInstance> AProgressiveRewardQuestInstance<TSaveData>::GenerateReward(int rung) const {
    const auto definition = ProgressiveDefinition();
    const auto generator = definition ? definition->GetCurrentReward(rung) : nullptr;
    if (generator) return generator->GenerateReward(Simplify::Yes);
    return New<EmptyRewardInstance>();
}

template <class TSaveData>
void AProgressiveRewardQuestInstance<TSaveData>::ClaimQuestRewards(const Ref<Transform>& source) {
    if (this->IsClaimed() || !IsClaimable()) return;
    // A listener may clear the category, which holds the last reference.
    const QuestRef self(this);
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();

    Ref<ClaimResultContext> claim;
    const Ref<IRewardInstance> reward = GenerateReward(Progress());
    if (claimer->TryClaimSilently(reward, ClaimRule::AllOrNothing, claim)) {
        claimedReward_ = reward;
        // It is counted before anybody hears of it, who might claim again.
        if (++progress_ >= RewardCount()) {
            this->SetClaimed();
            this->ClearNotificationListeners();
        } else {
            Logger::Guard([this] { progressClaimed_.Dispatch(); });
            this->IsNew(false);
        }
        this->InvokeStateUpdated();
        this->SetDirty();
    }
    if (claim) claimer->PerformVisualClaim(*claim, source);
}

template <class TSaveData>
void AProgressiveRewardQuestInstance<TSaveData>::PayRung(int rung, const Ref<IClaimMetaData>& metaData,
                                                         FunctionRef<void()> book) {
    const QuestRef self(this);
    const Ref<IRewardInstance> reward = GenerateReward(rung);
    const bool isPaid = TryPay(reward, metaData);
    if (isPaid) book();
    this->InvokeStateUpdated();
    this->SetDirty();
    if (!isPaid) return;
    claimedReward_ = reward;
    this->RewardClaimedSignal().Dispatch();
}

} // namespace Entities
