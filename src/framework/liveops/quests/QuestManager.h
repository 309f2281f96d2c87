#pragma once
// The service that owns the quests' save and their categories. It starts one category a frame, and repeats what the
// categories announce for those who care about all of them.

#include "framework/core/services/AService.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

class QuestsDataVariable;

class QuestManager : public ALoadableServiceManager<QuestManager> {
public:
    static void Describe(TypeBuilder<QuestManager>& type);

    SignalWithEOF<>& StateUpdatedSignal() { return stateUpdated_; }
    QuestSignal& QuestCompletedSignal() { return questCompleted_; }
    QuestSignal& QuestRewardClaimedSignal() { return questRewardClaimed_; }
    QuestReplacementSignal& QuestReplacedSignal() { return questReplaced_; }

    // None without a variable.
    Ref<Qorv::QuestDataSO> QuestDataSO() const;
    // How soon the progress of a quest is saved.
    DirtyFlag QuestChangedDirtyFlag() const;
    void QuestChangedDirtyFlag(DirtyFlag flag);

    bool HasAnyClaimableRewards() const;
    bool HasAnyNewQuests() const;
    void ResetAllCategories();
    void ClearCurrentQuests();
    void ClearQuestArchive();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    // Starts the categories. An override awaits this first, and stops if the manager was destroyed meanwhile.
    virtual Task<> FinalizeLoading();
    void OnDestroy() override;

    Ref<QuestsDataVariable> QuestsDataVariable_;

private:
    void StartCategory(AQuestCategoryDefinition& category);
    void EndCategory(AQuestCategoryDefinition& category);

    std::vector<Ref<AQuestCategoryDefinition>> QuestCategories_;

    SignalWithEOF<> stateUpdated_;
    QuestSignal questCompleted_;
    QuestSignal questRewardClaimed_;
    QuestReplacementSignal questReplaced_;
};

} // namespace Qorv
