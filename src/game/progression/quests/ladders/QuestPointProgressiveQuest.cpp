/*
 * Turns quest claims into points and points into open rungs. The definition hands its thresholds
 * and category to a new instance, which listens to the category's claim signal while registered. A
 * claim that carries points raises the saved total and reports progress. What can be claimed isn't
 * stored but worked out from that total and the list of thresholds already claimed.
 */
#include "game/progression/quests/ladders/QuestPointProgressiveQuest.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_TYPE(QuestPointProgressiveQuestDefinition);
REGISTER_TYPE(QuestPointQuestSaveData<int>);
REGISTER_TYPE(QuestPointProgressiveQuestInstance);

void QuestPointProgressiveQuestDefinition::Describe(TypeBuilder<QuestPointProgressiveQuestDefinition>& type) {
    using Self = QuestPointProgressiveQuestDefinition;
    type.Base<AProgressiveRewardQuestDefinition>();
    type.Field("QuestPointThresholds", &Self::QuestPointThresholds_).Saved().Replace();
    type.Field("CategoryToClaim", &Self::CategoryToClaim_);
}

QuestRef QuestPointProgressiveQuestDefinition::CreateInstance() {
    return New<QuestPointProgressiveQuestInstance>(QuestPointThresholds_, CategoryToClaim_, this);
}

void QuestPointProgressiveQuestInstance::Describe(TypeBuilder<QuestPointProgressiveQuestInstance>& type) {
    type.Base<AQuestLadder>();
    type.StoredName("QPProgQuest");
    type.Saved("QPThresh", &QuestPointProgressiveQuestInstance::questPointThresholds_);
    type.Saved("cat", &QuestPointProgressiveQuestInstance::categoryToClaim_);
}

int QuestPointProgressiveQuestInstance::RungCount() const {
    // With 4 thresholds and 3 rewards there are 3 rungs, so no rung lacks either.
    return std::min(ThresholdCount(), RewardCount());
}

ClaimState QuestPointProgressiveQuestInstance::GetClaimState(int rung) const {
    if (!ProgressiveDefinition() || rung < 0 || rung >= ThresholdCount() || Points() < questPointThresholds_[rung])
        return ClaimState::NotClaimable;
    return IsOpen(questPointThresholds_[rung]) ? ClaimState::Claimable : ClaimState::Claimed;
}

// Claims are found by the threshold's value, so two equal thresholds would share one claim.
bool QuestPointProgressiveQuestInstance::IsOpen(int threshold) const {
    return Points() >= threshold && std::ranges::count(SaveData().ClaimedRewards(), threshold) == 0;
}

bool QuestPointProgressiveQuestInstance::IsClaimable() const {
    return ProgressiveDefinition() &&
           std::ranges::any_of(questPointThresholds_, [this](int threshold) { return IsOpen(threshold); });
}

// Measured against the last threshold, so the list must rise. With 10, 20 and 40, a total of 30
// gives 0.75 and 50 gives 1.25. An empty list gives 0.
float QuestPointProgressiveQuestInstance::CurrentProgress() const {
    const int last = questPointThresholds_.empty() ? 0 : questPointThresholds_.back();
    return last > 0 ? static_cast<float>(Points()) / static_cast<float>(last) : 0;
}

void QuestPointProgressiveQuestInstance::RegisterListeners() {
    if (!ProgressiveDefinition()) return;
    if (!categoryToClaim_) return Debug::LogErrorFormat("{0}It needs a category to watch.", Log::I(this));
    categoryToClaim_->QuestRewardClaimedSignal().AddListener(
        Bind<&QuestPointProgressiveQuestInstance::OnQuestClaimed>(this).Weak());
}

void QuestPointProgressiveQuestInstance::OnQuestClaimed(const QuestRef& quest, const Ref<AQuestCategoryDefinition>&) {
    // The ladder's own claims earn it nothing, and gathering stops at the last threshold. One
    // claim may still overshoot: 35 of 40 plus 10 is saved as 45.
    if (quest == this || IsCompleted() || CurrentProgress() >= 1) return;
    const auto definition = quest->Definition().As<ABaseQuestDefinition>();
    if (!definition || definition->QuestPointsForCompletion() <= 0) return;
    SaveData().CurrentValue(Points() + definition->QuestPointsForCompletion());
    OnQuestProgressed();
}

void QuestPointProgressiveQuestInstance::UnRegisterListeners() {
    if (!categoryToClaim_) return;
    categoryToClaim_->QuestRewardClaimedSignal().RemoveListener(
        Bind<&QuestPointProgressiveQuestInstance::OnQuestClaimed>(this));
}

void QuestPointProgressiveQuestInstance::SetQuestComplete() {
    // The points stay as they are. With 3 thresholds Progress becomes 3, which makes IsCompleted
    // true and stops OnQuestClaimed from adding more.
    SetProgress(ThresholdCount());
    OnQuestProgressed();
}

} // namespace Entities
