#pragma once
// A set of quests that come and go together, such as the daily ones. The category draws them from its definitions,
// keeps them in the quests' save, lets the unfinished ones listen, and passes on what they announce.
// It is an asset and outlives a reboot: a shared object that listens to it binds weakly or removes itself.

#include "framework/core/signals/SignalWithEOF.h"
#include "framework/data/definitions/SavedDefinition.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "framework/persistence/timers/TimerHandler.h"

#include <unordered_map>

namespace Qorv {

class IQuestGenerateStrategy;
class IQuestGenerateStrategyContext;
class IRequirement;
class QuestDataSO;
class TypeSet;

// Which of the current quests go to the archive before new ones are drawn. The last also empties the archive.
enum class QuestClearingStrategy { None, ClearAll, KeepClaimable, ClearClaimed, ClearAllIncludingArchive };

class AQuestCategoryDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<AQuestCategoryDefinition>& type);

    const OrmunLocalizedString& LocalizedName() const { return LocalizedName_; }
    bool KeepArchivedQuests() const { return KeepArchivedQuests_; }
    bool IsUnlocked() const;

    // These are the save's own lists. Whoever claims, swaps or clears while walking one takes a copy first.
    const QuestList& GetCurrentQuests() const;
    const QuestList& GetArchivedQuests() const;
    bool HasAnyClaimableRewards() const;
    bool HasAnyUncompletedQuests() const;
    bool HasAnyNewQuests() const;
    // False without any current quest.
    bool IsCompletedAndClaimed() const;
    int ResetsCount() const;

    QuestSignal& QuestCompletedSignal() { return questCompleted_; }
    QuestSignal& QuestRewardClaimedSignal() { return questRewardClaimed_; }
    QuestReplacementSignal& QuestReplacedSignal() { return questReplaced_; }
    Signal<>& QuestsWillResetSignal() { return questsWillReset_; }
    SignalWithEOF<>& QuestsResetSignal() { return questsReset_; }
    // The list of current quests has changed, or one of them has.
    SignalWithEOF<>& StateUpdatedSignal() { return stateUpdated_; }
    // It tells whether a swap is possible. The end of a cooldown from an earlier session is not announced.
    Signal<bool>& QuestSwapTimerUpdatedSignal() { return questSwapTimerUpdated_; }

    // The quest manager calls these three.
    void PopulateDependencies(TypeSet& dependencies) const;
    void InitializeWhenUnlocked(Ref<QuestDataSO> questDataSO);
    virtual void Destroy();

    // Both clear and draw anew, but only a reset is counted and announced as one.
    virtual void ResetQuests();
    virtual void ReRunQuestGeneration(QuestClearingStrategy clearingStrategy);
    virtual Ref<IQuestGenerateStrategyContext> GetStrategyContext();

    bool CanSwapQuest() const { return AllowSwapQuests_ && !QuestSwapTimer_.IsRunning(); }
    std::string QuestSwapTimerID() const { return UniqueID() + "SwapTimer"; }
    // It lasts until the next local midnight.
    virtual TimeSpan SwapCooldown() const;
    // Nothing happens, and no cooldown starts, if the quest is no longer current or no other can be drawn.
    void SwapQuest(QuestRef quest);

    // Moves it to the archive.
    virtual void RemoveQuest(QuestRef quest, Ref<AQuestCategoryDefinition> category);
    // These three archive nothing, and only the last raises a signal.
    void ClearQuestArchive();
    void ClearCurrentQuests();
    void ClearCurrentQuestsInProgress();

protected:
    AQuestCategoryDefinition();

    // An override of these three calls the base.
    void PlayModeStarted() override;
    void PlayModeEnded() override;
    virtual void InitializeInternal();

    void AddQuests(const QuestList& quests);
    void ArchiveQuests(const QuestFilter& filter = nullptr);
    void ReplaceQuest(QuestRef oldQuest, QuestRef newQuest);

private:
    // What listens to a registered quest's signals, to raise the category's with that quest.
    struct Forwarding {
        Action<> completed;
        Action<> rewardClaimed;
    };

    void OnUnlockRequirementChanged();
    void StopAwaitingUnlock();

    void Clear(QuestClearingStrategy clearingStrategy);
    void GenerateQuests();

    QuestRef DrawReplacement() const;
    void StartSwapCooldown();
    void OnSwapTimerState(TimerState state);

    bool IsCurrent(const QuestRef& quest) const;
    void RegisterQuests(QuestList quests);
    void RegisterQuest(const QuestRef& quest);
    void UnregisterQuests(QuestList quests);
    void UnregisterQuest(const QuestRef& quest);
    Action<> ForwardTo(QuestSignal& signal, const QuestRef& quest);
    void OnQuestStateUpdated() { stateUpdated_.Dispatch(); }

    OrmunLocalizedString LocalizedName_;
    bool KeepArchivedQuests_ = true; // It concerns only the quests that are swapped out.
    bool RemoveQuestOnComplete_ = false;
    Ref<IRequirement> UnlockRequirement_;
    QuestClearingStrategy ClearingStrategy_ = QuestClearingStrategy::KeepClaimable;
    Ref<IQuestGenerateStrategy> GenerateStrategy_;
    Ref<IQuestGenerateStrategyContext> GenerateStrategyContext_;
    QuestDefinitionList Quests_;
    bool AllowSwapQuests_ = true;
    Ref<IQuestGenerateStrategy> SwapGenerateStrategy_;
    TimerHandler QuestSwapTimer_;

    Ref<QuestDataSO> questDataSO_;
    bool isAwaitingUnlock_ = false;
    bool isInitialized_ = false;
    std::unordered_map<QuestRef, Forwarding> forwardings_;

    QuestSignal questCompleted_;
    QuestSignal questRewardClaimed_;
    QuestReplacementSignal questReplaced_;
    Signal<> questsWillReset_;
    SignalWithEOF<> questsReset_;
    SignalWithEOF<> stateUpdated_;
    Signal<bool> questSwapTimerUpdated_;
};

} // namespace Qorv
