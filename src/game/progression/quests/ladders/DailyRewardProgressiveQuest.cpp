/*
 * Runs an endless ladder on three saved values: the count of daily rewards, the number of rungs
 * claimed over all rounds, and the numbers of the rungs claimed in the present round. Rung numbers
 * run on from round to round, and the start of the round is derived from the claimed amount. Each
 * reward signal raises the count, and a claim that was paid comes back from the base to
 * MarkClaimed. Both paths end in ValidateSaveData, which keeps the amount and the list in step.
 */
#include "game/progression/quests/ladders/DailyRewardProgressiveQuest.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "game/progression/daily/DailyRewardManager.h"

namespace Entities {

REGISTER_TYPE(DailyRewardProgressiveQuestDefinition);
REGISTER_TYPE(DailyRewardsProgressiveQuestInstance);

void DailyRewardProgressiveQuestDefinition::Describe(TypeBuilder<DailyRewardProgressiveQuestDefinition>& type) {
    type.Base<AProgressiveRewardQuestDefinition>();
    type.Field("PointsInterval", &DailyRewardProgressiveQuestDefinition::PointsInterval_).Saved();
}

QuestRef DailyRewardProgressiveQuestDefinition::CreateInstance() {
    return New<DailyRewardsProgressiveQuestInstance>(PointsInterval_, this);
}

void DailyRewardProgressiveQuestDefinition::PopulateDependencies(TypeSet& dependencies) const {
    AProgressiveRewardQuestDefinition::PopulateDependencies(dependencies);
    // RegisterListeners uses this service without a null check.
    dependencies.Add<DailyRewardManager>();
}

void DailyRewardsProgressiveQuestInstance::Describe(TypeBuilder<DailyRewardsProgressiveQuestInstance>& type) {
    type.Base<AQuestLadder>();
    type.StoredName("DRProgQ");
    type.Saved("PointInterval", &DailyRewardsProgressiveQuestInstance::pointInterval_);
}

int DailyRewardsProgressiveQuestInstance::ReachedRungs() const {
    // Counted over all rounds: at an interval of 2, 13 rewards reach 6 rungs, even if a round has
    // three. A ladder without rewards reaches none, whatever its save says.
    return RewardCount() > 0 ? Numbers::DivideOrZero(SaveData().CurrentValue(), pointInterval_) : 0;
}

int DailyRewardsProgressiveQuestInstance::CurrentRewardIndex() const {
    return Numbers::RemainderOrDividend(SaveData().ClaimedAmount(), RewardCount());
}

bool DailyRewardsProgressiveQuestInstance::IsClaimable() const {
    return SaveData().ClaimedAmount() < ReachedRungs();
}

ClaimState DailyRewardsProgressiveQuestInstance::GetClaimState(int rung) const {
    // Turns the place in the round into the running number. With three rungs and three claims,
    // place 1 is number 4, which is open once five rungs are reached.
    const int number = FirstRungOfRound() + rung;
    if (rung < 0 || rung >= RewardCount() || number >= ReachedRungs()) return ClaimState::NotClaimable;
    return std::ranges::count(SaveData().ClaimedRewards(), number) > 0 ? ClaimState::Claimed : ClaimState::Claimable;
}

int DailyRewardsProgressiveQuestInstance::Progress() const {
    return Numbers::RemainderOrDividend(SaveData().CurrentValue(), pointInterval_) * RewardCount();
}

float DailyRewardsProgressiveQuestInstance::CurrentProgress() const {
    const int round = RewardCount() * pointInterval_;
    if (round <= 0) return 0;
    // The count may run ahead of the claims. With three rungs at an interval of 2, a count of 7
    // would otherwise show 7 % 6 = 1 of 6 while the first round still waits to be claimed.
    if (FirstRungOfRound() + RewardCount() <= ReachedRungs()) return 1;
    return static_cast<float>(SaveData().CurrentValue() % round) / static_cast<float>(round);
}

void DailyRewardsProgressiveQuestInstance::MarkClaimed(int rung) {
    // The amount rises before the number is formed, so the claim that fills a round already sees
    // the next one. With three rungs, the third claim makes the amount 3 and lists place 2 as 3 +
    // 2 = 5. The validation then finds 0 claims against one listed number and clears the list, so
    // the new round starts empty.
    SaveData().ClaimedAmount(SaveData().ClaimedAmount() + 1);
    SaveData().ClaimedRewards().push_back(FirstRungOfRound() + rung);
    ValidateSaveData();
}

void DailyRewardsProgressiveQuestInstance::ValidateSaveData() {
    // Without rungs no round can be worked out, so the save stays as it is.
    if (RewardCount() == 0) return;
    auto& data = SaveData();
    const int first = FirstRungOfRound();
    std::erase_if(data.ClaimedRewards(), [first](int number) { return number < first; });
    // If the two disagree, the whole round opens again, while earlier rounds stay counted. With
    // three rungs, an amount of 5 puts the first at 3; the list {0, 4} shrinks to {4}, and 2
    // claims against 1 number set the amount back to 3.
    if (data.ClaimedAmount() - first != std::ssize(data.ClaimedRewards())) {
        data.ClaimedRewards().clear();
        data.ClaimedAmount(first);
    }
    SetDirty();
}

void DailyRewardsProgressiveQuestInstance::RegisterListeners() {
    // A quest that has lost its definition must not go on counting, which would alter its save.
    if (!ProgressiveDefinition()) return;
    AGame::Service<DailyRewardManager>()->AnyTrackClaimedSignal().AddListener(
        Bind<&DailyRewardsProgressiveQuestInstance::OnDailyRewardClaimed>(this));
    ValidateSaveData();
}

void DailyRewardsProgressiveQuestInstance::OnDailyRewardClaimed() {
    SaveData().CurrentValue(SaveData().CurrentValue() + 1);
    ValidateSaveData();
    OnQuestProgressed();
}

void DailyRewardsProgressiveQuestInstance::UnRegisterListeners() {
    if (const auto dailyRewards = AGame::Service<DailyRewardManager>())
        dailyRewards->AnyTrackClaimedSignal().RemoveListener(
            Bind<&DailyRewardsProgressiveQuestInstance::OnDailyRewardClaimed>(this));
}

void DailyRewardsProgressiveQuestInstance::SetQuestComplete() {
    throw NotImplementedException("A ladder of daily rewards never ends.");
}

} // namespace Entities
