/*
 * Keeps a quest's saved state and announces its changes in a fixed order. A kind of quest reports
 * progress through InvokeStateUpdated, which also detects completion, records its time and ends
 * the listening. SetClaimed marks the reward first and then tells the listeners. Setters that
 * change saved values raise the dirty signal, which is separate from the state signal that views
 * and categories follow.
 */
#include "framework/liveops/quests/AQuestInstance.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/game/AGame.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/rewards/model/IRewardInstance.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

void LogTimeNotRecorded(std::string_view quest, std::string_view member) {
    Debug::LogErrorFormat("[{0}] Failed to record {1}: IEngagementTimeTracker service not available.", quest, member);
}

} // namespace

REGISTER_TYPE(AQuestInstance<>);

void AQuestInstance<>::Describe(TypeBuilder<AQuestInstance>& type) {
    type.Implements<IQuestInstance>();
    type.Saved("def", &AQuestInstance::definition_);
    type.Saved("rew", &AQuestInstance::reward_);
    type.Saved("new", &AQuestInstance::isNew_);
    type.Saved("tRec", &AQuestInstance::timeReceived_);
    type.Saved("tCom", &AQuestInstance::timeCompleted_);
}

AQuestInstance<>::AQuestInstance(Ref<AQuestDefinition> definition, Ref<IRewardInstance> reward)
    : definition_(std::move(definition)), reward_(std::move(reward)), isNew_(true),
      timeReceived_(Engagement::Time().value_or(0)) {
    // The object isn't of its final class yet, whose name would tell the kind of quest.
    if (!AGame::IsServiceRegistered<IEngagementTimeTracker>())
        LogTimeNotRecorded(definition_ ? definition_->UniqueID() : "", "TimeReceived");
}

bool AQuestInstance<>::IsClaimed() const {
    return reward_ && reward_->IsClaimed();
}

void AQuestInstance<>::IsNew(bool isNew) {
    // Setting the value it already has raises no signals and doesn't mark the save as changed.
    if (std::exchange(isNew_, isNew) == isNew) return;
    InvokeStateUpdated();
    SetDirty();
}

void AQuestInstance<>::TimeReceived(std::int64_t seconds) {
    timeReceived_ = seconds;
    SetDirty();
}

void AQuestInstance<>::TimeCompleted(std::optional<std::int64_t> seconds) {
    timeCompleted_ = seconds;
    SetDirty();
}

void AQuestInstance<>::SetClaimed() {
    // A listener may clear the category, which holds the last reference.
    const QuestRef self(this);
    // A quest without a reward, or with one already claimed, skips this block but still raises the
    // signals below.
    if (reward_ && !reward_->IsClaimed()) {
        // The field is set directly, since the setter would announce a change before the reward
        // counts as claimed.
        isNew_ = false;
        reward_->IsClaimed(true);
    }
    // If a listener that fails kept the claim from being saved, it would be paid again.
    Logger::Guard([this] { rewardClaimed_.Dispatch(); });
    InvokeStateUpdated();
    SetDirty();
}

OrmunLocalizedString AQuestInstance<>::GetFilledTitle() const {
    OrmunLocalizedString title;
    if (const OrmunLocalizedString* authored = definition_ ? definition_->TitleLocalized() : nullptr)
        title.SetTerm(authored->Table(), authored->Entry());
    // The values are filled into the local copy, so the shared title of the definition stays as
    // authored.
    PopulateLocalizeParams(title);
    return title;
}

void AQuestInstance<>::PopulateLocalizeParams(LocalizedString& localizedString) const {
    if (definition_) definition_->PopulateLocalizeParams(localizedString);
}

void AQuestInstance<>::InvokeStateUpdated() {
    const QuestRef self(this);
    Logger::Guard([this] { stateUpdated_.Dispatch(); });
    // A recorded time shows that completion was already announced, so later calls stop here. A
    // claim also ends here, because its reward is marked before this is called.
    if (timeCompleted_ || !IsCompleted() || IsClaimed()) return;
    // The time is set before the signal, so listeners can read it, and a nested call made by one
    // of them stops at the check above.
    RecordTimeCompleted();
    Logger::Guard([this] { completed_.Dispatch(); });
    UnRegisterListeners();
}

void AQuestInstance<>::RecordTimeCompleted() {
    if (AGame::IsServiceRegistered<IEngagementTimeTracker>())
        TimeCompleted(Engagement::Time());
    else
        LogTimeNotRecorded(TypeName(), "TimeCompleted");
}

} // namespace Qorv
