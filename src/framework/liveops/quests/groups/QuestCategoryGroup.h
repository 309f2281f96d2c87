#pragma once
// Several categories that are watched and reset as one. Empty entries are passed over.

#include "framework/core/signals/SignalWithEOF.h"
#include "framework/liveops/quests/QuestTypes.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

class QuestCategoryGroup : public EnhancedOstrel {
public:
    static void Describe(TypeBuilder<QuestCategoryGroup>& type);

    QuestSignal& QuestCompletedSignal() { return questCompleted_; }
    QuestSignal& QuestRewardClaimedSignal() { return questRewardClaimed_; }
    // It is raised at the end of the frame in which a member has changed.
    SignalWithEOF<>& StateUpdatedSignal() { return stateUpdated_; }

    bool HasAnyClaimableRewards() const;
    bool HasAnyUncompletedQuests() const;
    bool HasAnyNewQuests() const;
    bool IsCompletedAndClaimed() const;
    void ResetQuests();

protected:
    void PlayModeStarted() override;
    void PlayModeEnded() override;

private:
    std::vector<Ref<AQuestCategoryDefinition>> Categories_;

    QuestSignal questCompleted_;
    QuestSignal questRewardClaimed_;
    SignalWithEOF<> stateUpdated_;
};

} // namespace Qorv
