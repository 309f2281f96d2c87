#pragma once
// The base of both ladders. Their counters run on, and every rung that is reached waits to be claimed.

#include "game/progression/quests/ladders/AProgressiveRewardQuest.h"
#include "game/progression/quests/ladders/IQuestLadder.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

template <class TSaveData>
class AQuestLadder : public AProgressiveRewardQuestInstance<TSaveData>, public virtual IQuestLadder {
public:
    static void Describe(TypeBuilder<AQuestLadder>& type) {
        type.template Base<AProgressiveRewardQuestInstance<TSaveData>>();
        type.template Implements<IQuestLadder>();
    }

    int PossibleProgress() const override { return 0; }

    void ClaimQuestReward(const Ref<Transform>& source, int rung) override {
        if (GetClaimState(rung) == ClaimState::Claimable)
            Pay(rung, New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary));
    }
    // Takes every rung that is open. The base would pay the next one without marking it.
    using AProgressiveRewardQuestInstance<TSaveData>::ClaimQuestRewards;
    void ClaimQuestRewards(const Ref<Transform>& source) override {
        const QuestRef self(this);
        for (int rung = 0; rung < RungCount(); ++rung)
            if (GetClaimState(rung) == ClaimState::Claimable) Pay(rung, New<FlyInClaimMetaData>(source));
    }

protected:
    using AProgressiveRewardQuestInstance<TSaveData>::AProgressiveRewardQuestInstance;

    virtual void MarkClaimed(int rung) = 0;

private:
    void Pay(int rung, const Ref<IClaimMetaData>& metaData) {
        this->PayRung(rung, metaData, [&] { MarkClaimed(rung); });
    }
};

} // namespace Entities
