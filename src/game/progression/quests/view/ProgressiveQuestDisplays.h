#pragma once
// The rows of the two ladders, and their slots. A slot shows one rung, and claims it when it is tapped. There may be
// more slots than the ladder has rungs; those stay as they are.

#include "game/progression/quests/ladders/DailyRewardProgressiveQuest.h"
#include "game/progression/quests/ladders/QuestPointProgressiveQuest.h"
#include "game/progression/quests/view/ABaseQuestDisplayController.h"

namespace Qorv {
class RewardInstanceDisplayController;
}

namespace Entities {

class DailyRewardsInfoBubbleButton;

class AProgressiveQuestSlot : public Component {
public:
    static void Describe(TypeBuilder<AProgressiveQuestSlot>& type);

    // The slot's own transform, and the place of its rung.
    Signal<Ref<Transform>, int>& OnClickSignal() { return onClick_; }

protected:
    void OnCreate() override;

    template <class TQuest> void ShowRung(const TQuest& quest, int index) {
        const auto definition = quest.ProgressiveDefinition();
        ShowRung(index, quest.GetClaimState(index), quest.GenerateReward(index),
                 definition ? definition->GetCurrentReward(index) : nullptr);
    }

private:
    void ShowRung(int index, ClaimState state, const Ref<IRewardInstance>& reward,
                  const Ref<ARewardGenerator>& generator);
    void OnClicked() { onClick_.Dispatch(&GetTransform(), index_); }

    Ref<RewardInstanceDisplayController> RewardDisplay_;
    Ref<AMultiStateBehaviour> State_;
    Ref<Button> Button_;
    Ref<DailyRewardsInfoBubbleButton> InfoBubbleButton_;

    int index_ = 0;
    Signal<Ref<Transform>, int> onClick_;
};

class DailyRewardProgressiveQuestDisplay : public AProgressiveQuestSlot {
public:
    static void Describe(TypeBuilder<DailyRewardProgressiveQuestDisplay>& type);

    void UpdateSetup(const DailyRewardsProgressiveQuestInstance& quest, int index);

private:
    Ref<TextBlock> DayText_;
};

class QuestPointProgressiveRewardDisplay : public AProgressiveQuestSlot {
public:
    static void Describe(TypeBuilder<QuestPointProgressiveRewardDisplay>& type);

    void UpdateSetup(const QuestPointProgressiveQuestInstance& quest, int index);

private:
    Ref<TextBlock> ProgressionNumber_;
    // These two follow the rungs that are claimed in order, and so stay off for a ladder of points.
    Ref<AToggleableBehaviour> IsAvailable_, IsClaimed_;
};

// Its slots always claim through the quest that the row has now.
template <class TQuest, class TSlot> class AProgressiveQuestDisplayController : public ABaseQuestDisplayController {
public:
    static void Describe(TypeBuilder<AProgressiveQuestDisplayController>& type) {
        type.template Base<ABaseQuestDisplayController>();
        type.Field("RewardDisplays", &AProgressiveQuestDisplayController::RewardDisplays_);
    }

    using ABaseQuestDisplayController::Initialize;
    void Initialize(const QuestRef& quest) override {
        ladder_ = quest.As<TQuest>();
        for (const Ref<TSlot>& slot : RewardDisplays_)
            slot->OnClickSignal().AddListener(Bind<&AProgressiveQuestDisplayController::Claim>(this));
        ABaseQuestDisplayController::Initialize(quest);
    }
    void UpdateDisplay() override {
        ABaseQuestDisplayController::UpdateDisplay();
        const int rungs = ladder_ ? ladder_->RungCount() : 0;
        for (int index = 0; index < std::min<int>(rungs, std::ssize(RewardDisplays_)); ++index)
            RewardDisplays_[index]->UpdateSetup(*ladder_, index);
    }

private:
    void Claim(const Ref<Transform>& source, int index) {
        if (ladder_) ladder_->ClaimQuestReward(source, index);
    }

    std::vector<Ref<TSlot>> RewardDisplays_;

    Ref<TQuest> ladder_;
};

class DailyRewardProgressiveQuestDisplayController
    : public AProgressiveQuestDisplayController<DailyRewardsProgressiveQuestInstance,
                                                DailyRewardProgressiveQuestDisplay> {};

class QuestPointProgressiveQuestDisplayController
    : public AProgressiveQuestDisplayController<QuestPointProgressiveQuestInstance,
                                                QuestPointProgressiveRewardDisplay> {};

} // namespace Entities
