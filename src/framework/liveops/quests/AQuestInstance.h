#pragma once
// The live, saved copy of a quest definition. It comes in two forms:
//     AQuestInstance<>         any quest, as categories and views see it; a QuestRef refers to one
//     AQuestInstance<Data>     the base of a kind that keeps its progress in a Data
// A kind changes its data when something has happened, and then calls InvokeStateUpdated and SetDirty.

#include "framework/liveops/quests/IQuestInstance.h"
#include "framework/liveops/quests/QuestSaveData.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

template <> class AQuestInstance<> : public Object, public virtual IQuestInstance {
public:
    static void Describe(TypeBuilder<AQuestInstance>& type);

    const Ref<AQuestDefinition>& Definition() const final { return definition_; }
    void Definition(Ref<AQuestDefinition> definition) final { definition_ = std::move(definition); }
    Ref<IRewardInstance> Reward() const override { return reward_; }
    void Reward(Ref<IRewardInstance> reward) override { reward_ = std::move(reward); }
    // For whoever hears of a claim. By then, a quest that pays several rewards may give the next one as its Reward.
    virtual Ref<IRewardInstance> ClaimedReward() const { return Reward(); }

    // It reads the saved reward, whatever a kind gives as its Reward.
    bool IsClaimed() const final;
    bool IsClaimable() const override { return IsCompleted() && !IsClaimed(); }
    bool IsNew() const final { return isNew_; }
    void IsNew(bool isNew) final;

    std::int64_t TimeReceived() const final { return timeReceived_; }
    void TimeReceived(std::int64_t seconds) final;
    std::optional<std::int64_t> TimeCompleted() const final { return timeCompleted_; }
    void TimeCompleted(std::optional<std::int64_t> seconds) final;

    Signal<>& RewardClaimedSignal() { return rewardClaimed_; }
    Signal<>& CompletedSignal() final { return completed_; }
    Signal<>& StateUpdatedSignal() final { return stateUpdated_; }
    Signal<>& SetDirtySignal() final { return setDirty_; }

    void RegisterListeners() override {}
    void UnRegisterListeners() override {}
    void SetClaimed() final;
    virtual void OnRewardClaimed() { SetClaimed(); }

    std::string GetLocalizedTitle() const final { return GetFilledTitle().ToString(); }
    // A copy of the definition's title with this quest's values, since several quests may share a definition.
    OrmunLocalizedString GetFilledTitle() const;
    virtual void PopulateLocalizeParams(LocalizedString& localizedString) const;

protected:
    // This one is for reading from a save.
    AQuestInstance() = default;
    AQuestInstance(Ref<AQuestDefinition> definition, Ref<IRewardInstance> reward);

    // The first call that finds the quest completed also announces that, and ends its listening.
    void InvokeStateUpdated();
    void SetDirty() { setDirty_.Dispatch(); }

private:
    void RecordTimeCompleted();

    Ref<AQuestDefinition> definition_;
    Ref<IRewardInstance> reward_;
    bool isNew_ = false;
    std::int64_t timeReceived_ = 0;
    std::optional<std::int64_t> timeCompleted_;

    Signal<> rewardClaimed_;
    Signal<> completed_;
    Signal<> stateUpdated_;
    Signal<> setDirty_;
};

template <class TSaveData> class AQuestInstance<TSaveData> : public AQuestInstance<> {
public:
    static void Describe(TypeBuilder<AQuestInstance>& type) {
        type.template Base<AQuestInstance<>>();
        type.Saved("saveData", &AQuestInstance::saveData_);
    }

    // A quest that was saved without its data starts from nothing.
    TSaveData& SaveData() const {
        if (!saveData_) saveData_ = New<TSaveData>();
        return *saveData_;
    }
    Ref<AQuestSaveData> BaseSaveData() const override { return &SaveData(); }

protected:
    AQuestInstance() = default;
    AQuestInstance(Ref<AQuestDefinition> definition, Ref<IRewardInstance> reward)
        : AQuestInstance<>(std::move(definition), std::move(reward)), saveData_(New<TSaveData>()) {}

private:
    mutable Ref<TSaveData> saveData_;
};

} // namespace Qorv
