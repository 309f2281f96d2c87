#pragma once
// A quest that the player holds. It is in progress, then claimable, then claimed; whether it is new is another matter.

#include "framework/liveops/quests/QuestTypes.h"

namespace Qorv {

class AQuestSaveData;
class IRewardInstance;

class IQuestInstance {
public:
    virtual ~IQuestInstance() = default;

    virtual const Ref<AQuestDefinition>& Definition() const = 0;
    virtual void Definition(Ref<AQuestDefinition> definition) = 0;
    virtual Ref<IRewardInstance> Reward() const = 0;
    virtual void Reward(Ref<IRewardInstance> reward) = 0;
    virtual Ref<AQuestSaveData> BaseSaveData() const = 0;

    virtual bool IsClaimed() const = 0;
    virtual bool IsClaimable() const = 0;
    virtual bool IsCompleted() const = 0;
    // It runs from 0 to 1.
    virtual float CurrentProgress() const = 0;
    // A quest is new until it is first shown or claimed.
    virtual bool IsNew() const = 0;
    virtual void IsNew(bool isNew) = 0;

    // Both are in seconds of play, not dates.
    virtual std::int64_t TimeReceived() const = 0;
    virtual void TimeReceived(std::int64_t seconds) = 0;
    virtual std::optional<std::int64_t> TimeCompleted() const = 0;
    virtual void TimeCompleted(std::optional<std::int64_t> seconds) = 0;

    virtual Signal<>& CompletedSignal() = 0;
    virtual Signal<>& StateUpdatedSignal() = 0;
    virtual Signal<>& SetDirtySignal() = 0;

    // Between these two a quest hears the events that advance it. The second may come without the first, and twice.
    virtual void RegisterListeners() = 0;
    virtual void UnRegisterListeners() = 0;
    // Only books the claim: the caller has granted the reward before.
    virtual void SetClaimed() = 0;

    virtual std::string GetProgressText() const = 0;
    virtual std::string GetLocalizedTitle() const = 0;
};

} // namespace Qorv
