/*
 * Lets data ask whether the player has come far enough in the campaign, by timeline, age, battles
 * played or units unlocked. Each check fetches the campaign anew from the ProgressManager and
 * compares its current state, so nothing is cached here. The requirements also listen for changes
 * and pass them on through DispatchStateChanged, while the conditions are only evaluated when
 * asked. Listening can be requested before the manager exists, and unregistering has to undo
 * whichever stage was reached.
 */
#include "game/battle/campaign/ProgressGates.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {
namespace {

// The gate is only named in the log. Callers must handle null, which they take as not met or as
// having no value.
Ref<GameplayPreset> CampaignFor(const Object& gate) {
    if (const auto manager = AGame::Service<ProgressManager>()) return manager->CampaignGameplayPreset();
    Debug::LogError(Log::I(&gate) + "Progress manager not found");
    return nullptr;
}

Event<ChangedVariable>& GamesPlayedChanged(const ProgressManager& manager) {
    return manager.CampaignGameplayPreset()->GamesPlayedCountVariable()->OnChangedEvent();
}

} // namespace

REGISTER_TYPE(ProgressRequirement);
// The string is the registered name and may differ from the class name, so renaming a class
// doesn't call for a new string.
REGISTER_TYPE_AS("TimelineIndexReq", TimelineCompletedRequirement);
REGISTER_TYPE_AS("AgeInTimelineReq", AgeUnlockedInTimelineRequirement);
REGISTER_TYPE(GamesPlayedRequirement);
REGISTER_TYPE_AS("GamesPlayedCondition", GamesPlayedCondition);
REGISTER_TYPE_AS("TimelineIndexCond", TimelineIndexCondition);
REGISTER_TYPE_AS("UnUnlCond", UnitUnlockedCondition);

// Listen runs once the manager is there, which may be later than this call.
template <class Base> void ACampaignRequirement<Base>::RegisterListeners() {
    AGame::OnServiceWeak<ProgressManager>(Bind<&ACampaignRequirement::Listen>(this));
}

template <class Base> void ACampaignRequirement<Base>::Listen(Ref<ProgressManager> manager) {
    // The derived class picks the signals. Each of them leads to the same DispatchStateChanged, so
    // whoever listens has to evaluate again to learn what changed.
    for (Signal<>* signal : SignalsOf(*manager->CampaignGameplayPreset()))
        signal->AddListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

template <class Base> void ACampaignRequirement<Base>::UnregisterListeners() {
    const auto manager = AGame::Service<ProgressManager>();
    // Without a manager Listen has not run, so there are no signals to leave, only the wait to
    // call off. Otherwise Listen would still subscribe this object later. The binding must match
    // the one in RegisterListeners.
    if (!manager) return AGame::CancelOnServiceWeak<ProgressManager>(Bind<&ACampaignRequirement::Listen>(this));
    // SignalsOf must name the same signals as it did in Listen, or some subscriptions would stay
    // behind.
    for (Signal<>* signal : SignalsOf(*manager->CampaignGameplayPreset()))
        signal->RemoveListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

// The template's methods are defined in this source file, so each base in use needs a line here.
// Another base without one would fail to link.
template class ACampaignRequirement<ARequirement>;
template class ACampaignRequirement<AIntRequirement>;

void ProgressRequirement::Describe(TypeBuilder<ProgressRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("TimelineIndex", &ProgressRequirement::TimelineIndex_).Saved("timelineIndex");
    type.Field("AgeIndex", &ProgressRequirement::AgeIndex_).Saved("ageIndex");
    type.Field("EnemyTeamIndex", &ProgressRequirement::EnemyTeamIndex_).Saved("enemyTeamAge");
}

void ProgressRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    // Set first, so that the early return without a campaign leaves both results defined.
    isRequirementMet = false;
    requirementProgress = 0;
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    if (!campaign) return;
    const int age = EnemyTeamIndex_ ? campaign->CurrentUnlockedEnemyAgeIndex() : campaign->CurrentPlayerAgeIndex();
    // Pairs compare the timeline first and the age only on a tie. If timeline 1 and age 2 are
    // required, timeline 2 with age 0 meets it, but timeline 1 with age 1 does not, nor does
    // timeline 0 with any age.
    isRequirementMet = std::pair(campaign->CurrentTimelineIndex(), age) >= std::pair(TimelineIndex_, AgeIndex_);
    requirementProgress = 1;
}

std::vector<Signal<>*> ProgressRequirement::SignalsOf(GameplayPreset& campaign) const {
    // Covers both the player's and the enemy's age, whichever EnemyTeamIndex_ selects, so a signal
    // may come without any change in the result.
    return {&campaign.OnAgeChanged(), &campaign.OnUnlockedEnemyAgeChanged(), &campaign.OnTimelineChanged()};
}

void TimelineCompletedRequirement::Describe(TypeBuilder<TimelineCompletedRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("TimelineIndex", &TimelineCompletedRequirement::TimelineIndex_).Saved("timelineIndex");
}

void TimelineCompletedRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    isRequirementMet = campaign && campaign->CurrentTimelineIndex() >= TimelineIndex_;
    // All or nothing: being one timeline short still gives 0.
    requirementProgress = isRequirementMet ? 1 : 0;
}

std::vector<Signal<>*> TimelineCompletedRequirement::SignalsOf(GameplayPreset& campaign) const {
    return {&campaign.OnTimelineChanged()};
}

// The returned false sets a missing campaign apart from the first age, as ageIndex is 0 in both
// cases.
bool AgeUnlockedInTimelineRequirement::TryGetValue(int& ageIndex) const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    ageIndex = campaign ? campaign->CurrentPlayerAgeIndex() : 0;
    return static_cast<bool>(campaign);
}

std::vector<Signal<>*> AgeUnlockedInTimelineRequirement::SignalsOf(GameplayPreset& campaign) const {
    return {&campaign.OnTimelineChanged(), &campaign.OnAgeChanged()};
}

void GamesPlayedRequirement::Describe(TypeBuilder<GamesPlayedRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("RequiredValue", &GamesPlayedRequirement::RequiredValue_).Saved("gamesPlayed");
}

// Follows the same steps as ACampaignRequirement, but on the change event of the games played
// variable, which is not one of the campaign's signals.
void GamesPlayedRequirement::RegisterListeners() {
    AGame::OnServiceWeak<ProgressManager>(Bind<&GamesPlayedRequirement::Listen>(this));
}

void GamesPlayedRequirement::Listen(Ref<ProgressManager> manager) {
    GamesPlayedChanged(*manager).Add(Bind<&GamesPlayedRequirement::OnGamePlayed>(this));
}

void GamesPlayedRequirement::UnregisterListeners() {
    const auto manager = AGame::Service<ProgressManager>();
    // As long as there is no manager, only the pending call to Listen has to be cancelled.
    if (!manager) return AGame::CancelOnServiceWeak<ProgressManager>(Bind<&GamesPlayedRequirement::Listen>(this));
    GamesPlayedChanged(*manager).Remove(Bind<&GamesPlayedRequirement::OnGamePlayed>(this));
}

bool GamesPlayedRequirement::GetValue() const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    // Reaching the number is enough: with 3 required, the third battle meets it.
    return campaign && campaign->GamesPlayedCount() >= RequiredValue_;
}

// As with the age, 0 battles played and a missing campaign differ only in the returned value.
bool GamesPlayedCondition::TryGetValue(int& gamesPlayed) const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    gamesPlayed = campaign ? campaign->GamesPlayedCount() : 0;
    return static_cast<bool>(campaign);
}

bool TimelineIndexCondition::TryGetValue(int& timelineIndex) const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    timelineIndex = campaign ? campaign->CurrentTimelineIndex() : 0;
    return static_cast<bool>(campaign);
}

void UnitUnlockedCondition::Describe(TypeBuilder<UnitUnlockedCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("UnitType", &UnitUnlockedCondition::UnitType_);
}

bool UnitUnlockedCondition::GetValue() const {
    const Ref<GameplayPreset> campaign = CampaignFor(*this);
    // Comes before the switch, so without a campaign even Unit1 counts as locked and no unit type
    // throws.
    if (!campaign) return false;
    switch (UnitType_) {
    // This unit has no unlock flag in the campaign, so it is available from the start.
    case UnitType::Unit1: return true;
    case UnitType::Unit2: return campaign->IsUnit2Unlocked();
    case UnitType::Unit3: return campaign->IsUnit3Unlocked();
    default: throw ArgumentOutOfRangeException("unitType");
    }
}

} // namespace Entities
