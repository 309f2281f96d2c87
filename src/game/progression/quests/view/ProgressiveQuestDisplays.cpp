/*
 * Fills the slots of the two ladder rows. The row controller calls UpdateSetup with a rung's
 * place; ShowRung then reads the claim state, reward and generator from the quest, and the slot
 * type adds its own text or toggles. The slot remembers the place, so a tap sends it through the
 * click signal to the controller, which claims that rung from its present ladder.
 */
#include "game/progression/quests/view/ProgressiveQuestDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/progression/daily/view/DailyRewardsInfoBubble.h"

namespace Entities {

REGISTER_ENUM(ClaimState, Claimed, Claimable, NotClaimable);
REGISTER_TYPE(AProgressiveQuestSlot);
REGISTER_TYPE(DailyRewardProgressiveQuestDisplay);
REGISTER_TYPE(QuestPointProgressiveRewardDisplay);
REGISTER_TYPE(DailyRewardProgressiveQuestDisplayController);
REGISTER_TYPE(QuestPointProgressiveQuestDisplayController);

void AProgressiveQuestSlot::Describe(TypeBuilder<AProgressiveQuestSlot>& type) {
    type.Base<Component>();
    type.Field("RewardDisplay", &AProgressiveQuestSlot::RewardDisplay_);
    type.Field("State", &AProgressiveQuestSlot::State_);
    type.Field("Button", &AProgressiveQuestSlot::Button_).Required();
    type.Field("InfoBubbleButton", &AProgressiveQuestSlot::InfoBubbleButton_);
}

void AProgressiveQuestSlot::OnCreate() {
    // Button_ is used without a test, which is why its field is Required.
    Button_->OnClick().AddUnique(Bind<&AProgressiveQuestSlot::OnClicked>(this));
}

void AProgressiveQuestSlot::ShowRung(int index, ClaimState state, const Ref<IRewardInstance>& reward,
                                     const Ref<ARewardGenerator>& generator) {
    // Kept for OnClicked, which sends the rung shown last.
    index_ = index;
    if (State_) State_->ApplyState(state);
    if (RewardDisplay_) RewardDisplay_->ShowOnly(reward);
    if (InfoBubbleButton_) InfoBubbleButton_->RewardGenerator(generator);
}

void DailyRewardProgressiveQuestDisplay::Describe(TypeBuilder<DailyRewardProgressiveQuestDisplay>& type) {
    type.Base<AProgressiveQuestSlot>();
    type.Field("DayText", &DailyRewardProgressiveQuestDisplay::DayText_);
}

void DailyRewardProgressiveQuestDisplay::UpdateSetup(const DailyRewardsProgressiveQuestInstance& quest, int index) {
    ShowRung(quest, index);
    if (DayText_) DayText_->Content(ToText(quest.GetDayByIndex(index)));
}

void QuestPointProgressiveRewardDisplay::Describe(TypeBuilder<QuestPointProgressiveRewardDisplay>& type) {
    type.Base<AProgressiveQuestSlot>();
    type.Field("ProgressionNumber", &QuestPointProgressiveRewardDisplay::ProgressionNumber_);
    type.Field("IsAvailable", &QuestPointProgressiveRewardDisplay::IsAvailable_);
    type.Field("IsClaimed", &QuestPointProgressiveRewardDisplay::IsClaimed_);
}

void QuestPointProgressiveRewardDisplay::UpdateSetup(const QuestPointProgressiveQuestInstance& quest, int index) {
    ShowRung(quest, index);
    // The place isn't checked here. The controller stops at RungCount, which is never above the
    // number of thresholds.
    if (ProgressionNumber_) ProgressionNumber_->Content(ToText(quest.QuestPointThresholds()[index]));
    // Claimed rungs are taken as a run from the start. With Progress 2 and PossibleProgress 4,
    // rungs 0 and 1 are claimed, rung 2 is available and rung 3 is neither.
    if (IsClaimed_) IsClaimed_->State(index < quest.Progress());
    if (IsAvailable_) IsAvailable_->State(index < quest.PossibleProgress() && index == quest.Progress());
}

} // namespace Entities
