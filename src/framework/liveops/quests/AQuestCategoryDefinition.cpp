/*
 * Runs the life of a quest category: it waits for the unlock, draws quests through a strategy,
 * stores them in the quest data object and relays their signals as its own. InitializeWhenUnlocked
 * has to come first, because without the data object the lists read as empty and additions,
 * archiving and clearing do nothing. Resets, reruns and swaps all end in the same pairing, where
 * the data object changes its lists and quests are registered or unregistered to match. The map of
 * forwardings records which quests are connected, so that each is connected once and can be
 * disconnected with the same actions.
 */
#include "framework/liveops/quests/AQuestCategoryDefinition.h"

#include "framework/core/game/AGame.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/QuestDataSO.h"
#include "framework/liveops/quests/generation/QuestGenerateContexts.h"
#include "framework/liveops/quests/generation/RandomQuestGenerateStrategies.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {
namespace {

// The getters return references, so the empty answer has to be an object that outlives the call.
const QuestList NoQuests;

} // namespace

// A value added to the enum also needs a case in Clear, which throws for one that it doesn't know.
REGISTER_ENUM(QuestClearingStrategy, None, ClearAll, KeepClaimable, ClearClaimed, ClearAllIncludingArchive);
REGISTER_TYPE(AQuestCategoryDefinition);

// The key given to Saved is separate from the field's name, so a member can be renamed without
// touching stored data, but a changed key no longer matches what was stored under the old one.
void AQuestCategoryDefinition::Describe(TypeBuilder<AQuestCategoryDefinition>& type) {
    using Self = AQuestCategoryDefinition;
    type.Base<SavedDefinition>();
    type.Field("LocalizedName", &Self::LocalizedName_);
    type.Field("KeepArchivedQuests", &Self::KeepArchivedQuests_).Saved("keep_archived");
    type.Field("RemoveQuestOnComplete", &Self::RemoveQuestOnComplete_).Saved("remove_completed");
    type.Field("UnlockRequirement", &Self::UnlockRequirement_).Saved("unlock_req");
    type.Field("ClearingStrategy", &Self::ClearingStrategy_).Saved("clearing_strategy");
    type.Field("GenerateStrategy", &Self::GenerateStrategy_).Saved("gen_strategy").AlwaysTyped();
    type.Field("GenerateStrategyContext", &Self::GenerateStrategyContext_).Saved("gen_ctx").AlwaysTyped();
    type.Field("Quests", &Self::Quests_).Saved("quests").Replace();
    type.Field("AllowSwapQuests", &Self::AllowSwapQuests_).Saved("allow_swap");
    type.Field("SwapGenerateStrategy", &Self::SwapGenerateStrategy_).Saved("swap_strategy").AlwaysTyped().OmitDefault();
    type.Field("QuestSwapTimer", &Self::QuestSwapTimer_);
}

AQuestCategoryDefinition::AQuestCategoryDefinition()
    : GenerateStrategy_(New<RandomQuestGenerateStrategy>()),
      GenerateStrategyContext_(New<QuestAmountGenerateStrategyContext>()),
      SwapGenerateStrategy_(New<UniqueRandomQuestGenerateStrategy>()) {}

bool AQuestCategoryDefinition::IsUnlocked() const {
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

const QuestList& AQuestCategoryDefinition::GetCurrentQuests() const {
    return questDataSO_ ? questDataSO_->GetCurrentQuestsForCategory(*this) : NoQuests;
}

const QuestList& AQuestCategoryDefinition::GetArchivedQuests() const {
    return questDataSO_ ? questDataSO_->GetQuestArchiveForCategory(*this) : NoQuests;
}

bool AQuestCategoryDefinition::HasAnyClaimableRewards() const {
    return std::ranges::any_of(GetCurrentQuests(), [](const QuestRef& quest) { return quest->IsClaimable(); });
}

bool AQuestCategoryDefinition::HasAnyUncompletedQuests() const {
    return std::ranges::any_of(GetCurrentQuests(), [](const QuestRef& quest) { return !quest->IsCompleted(); });
}

bool AQuestCategoryDefinition::HasAnyNewQuests() const {
    return std::ranges::any_of(GetCurrentQuests(), [](const QuestRef& quest) { return quest->IsNew(); });
}

// Without the check for an empty list, a category with no quests would count as finished, since
// both searches find nothing in it. With two quests claimed and a third completed but unclaimed,
// the answer is false until the third is claimed.
bool AQuestCategoryDefinition::IsCompletedAndClaimed() const {
    return !GetCurrentQuests().empty() && !HasAnyUncompletedQuests() && !HasAnyClaimableRewards();
}

int AQuestCategoryDefinition::ResetsCount() const {
    return questDataSO_ ? questDataSO_->GetResetsCountForCategory(*this) : 0;
}

void AQuestCategoryDefinition::PopulateDependencies(TypeSet& dependencies) const {
    for (const Ref<AQuestDefinition>& definition : Quests_)
        if (definition) definition->PopulateDependencies(dependencies);
}

// The data object is stored even while the category is locked, so the saved quests can already be
// read. They are connected only in InitializeInternal.
void AQuestCategoryDefinition::InitializeWhenUnlocked(Ref<QuestDataSO> questDataSO) {
    questDataSO_ = std::move(questDataSO);
    if (IsUnlocked()) return InitializeInternal();
    isAwaitingUnlock_ = true;
    Watch(UnlockRequirement_, Bind<&AQuestCategoryDefinition::OnUnlockRequirementChanged>(this));
}

void AQuestCategoryDefinition::OnUnlockRequirementChanged() {
    // The requirement may change without being met yet, and then the wait goes on. Once it is met,
    // the watch ends before the start, so a later change can't start the category again.
    if (!isAwaitingUnlock_ || !IsUnlocked()) return;
    StopAwaitingUnlock();
    InitializeInternal();
}

void AQuestCategoryDefinition::StopAwaitingUnlock() {
    // A shared requirement counts its owners, so it is left only once.
    if (!std::exchange(isAwaitingUnlock_, false)) return;
    Unwatch(UnlockRequirement_, Bind<&AQuestCategoryDefinition::OnUnlockRequirementChanged>(this));
}

void AQuestCategoryDefinition::InitializeInternal() {
    // A missing strategy is only logged: the saved quests are still connected, but GenerateQuests
    // will add no new ones.
    if (!GenerateStrategy_)
        Debug::LogErrorFormat("[QuestSystem] - Category {0} has no generator strategy!", UniqueID());
    // This has to be set before the quests are registered, because RegisterQuest ignores them
    // while it is false.
    isInitialized_ = true;
    RegisterQuests(GetCurrentQuests());
    if (AllowSwapQuests_) QuestSwapTimer_.Enable(QuestSwapTimerID());
    if (RemoveQuestOnComplete_)
        questRewardClaimed_.AddListener(Bind<&AQuestCategoryDefinition::RemoveQuest>(this).Weak());
}

void AQuestCategoryDefinition::Destroy() {
    StopAwaitingUnlock();
    // With the flag down, a quest that is added from here on isn't connected. Unregistering
    // doesn't look at the flag, so the current quests can still be let go.
    isInitialized_ = false;
    UnregisterQuests(GetCurrentQuests());
    // The remote data of the next boot may switch this off.
    questRewardClaimed_.RemoveListener(Bind<&AQuestCategoryDefinition::RemoveQuest>(this));
}

void AQuestCategoryDefinition::PlayModeStarted() {
    QuestSwapTimer_.Dispose();
}

void AQuestCategoryDefinition::PlayModeEnded() {
    StopAwaitingUnlock();
    isInitialized_ = false;
    forwardings_.clear();
    // This comes before the context is initialized again, so that the context finds an empty list
    // of current quests.
    questDataSO_ = nullptr;
    // The context lets go of the quests that it has copied.
    if (GenerateStrategyContext_) GenerateStrategyContext_->Initialize(*this);
}

// Listeners to the first signal still see the old quests, and listeners to the last see the new
// ones and the raised count. A category without definitions is cleared, but neither counted nor
// announced as reset.
void AQuestCategoryDefinition::ResetQuests() {
    questsWillReset_.Dispatch();
    Clear(ClearingStrategy_);
    if (Quests_.empty()) return;
    GenerateQuests();
    if (questDataSO_) questDataSO_->IncrementResetsCountForCategory(*this);
    questsReset_.Dispatch();
}

void AQuestCategoryDefinition::ReRunQuestGeneration(QuestClearingStrategy clearingStrategy) {
    Clear(clearingStrategy);
    GenerateQuests();
    // AddQuests has already signalled if quests were drawn, but without a strategy nothing else
    // would. A rerun with ClearAll and a working strategy therefore dispatches this signal three
    // times: on archiving, on adding and here.
    stateUpdated_.Dispatch();
}

void AQuestCategoryDefinition::Clear(QuestClearingStrategy clearingStrategy) {
    using enum QuestClearingStrategy;
    switch (clearingStrategy) {
    case None: return;
    case ClearAll: return ArchiveQuests();
    // The filter picks what leaves. Of one quest in progress, one completed but unclaimed and one
    // claimed, only the second stays; ClearClaimed would instead remove only the third.
    case KeepClaimable: return ArchiveQuests([](const AQuestInstance<>& quest) { return !quest.IsClaimable(); });
    case ClearClaimed: return ArchiveQuests([](const AQuestInstance<>& quest) { return quest.IsClaimed(); });
    // The current quests go to the archive first, so emptying it removes them as well.
    case ClearAllIncludingArchive: ArchiveQuests(); return ClearQuestArchive();
    }
    throw ArgumentOutOfRangeException(Format("Unknown clearing strategy {0}", clearingStrategy));
}

void AQuestCategoryDefinition::GenerateQuests() {
    if (GenerateStrategy_) AddQuests(GenerateStrategy_->GenerateQuests(Quests_, GetStrategyContext()));
}

Ref<IQuestGenerateStrategyContext> AQuestCategoryDefinition::GetStrategyContext() {
    // The context is set up anew for each draw, because the category's quests may have changed
    // since the last one.
    if (GenerateStrategyContext_) GenerateStrategyContext_->Initialize(*this);
    return GenerateStrategyContext_;
}

TimeSpan AQuestCategoryDefinition::SwapCooldown() const {
    return TimerUtils::GetNextExpirationPeriod(TimerUtils::Now(), TimeSpan::FromDays(1));
}

// The replacement is drawn before the cooldown starts, so a draw that yields nothing doesn't cost
// the player the swap.
void AQuestCategoryDefinition::SwapQuest(QuestRef quest) {
    if (!CanSwapQuest() || !IsCurrent(quest)) return;
    const QuestRef replacement = DrawReplacement();
    if (!replacement) return;
    StartSwapCooldown();
    ReplaceQuest(quest, replacement);
}

QuestRef AQuestCategoryDefinition::DrawReplacement() const {
    if (!SwapGenerateStrategy_) return nullptr;
    // A swap uses a context of its own for a single quest, so the amount authored for normal draws
    // neither applies nor changes.
    const auto context = New<UniqueQuestAmountGenerateStrategyContext>(/*amount=*/1);
    context->Initialize(*this);
    const QuestList drawn = SwapGenerateStrategy_->GenerateQuests(Quests_, context);
    return drawn.empty() ? nullptr : drawn.front();
}

void AQuestCategoryDefinition::StartSwapCooldown() {
    QuestSwapTimer_.TimerID(QuestSwapTimerID());
    QuestSwapTimer_.SignalOnTimerStateChange().AddListener(
        Bind<&AQuestCategoryDefinition::OnSwapTimerState>(this).Weak());
    questSwapTimerUpdated_.Dispatch(false);
    // A cooldown that is already running keeps its end and isn't started over.
    if (!QuestSwapTimer_.IsRunning()) AGame::Service<ITimerManager>()->CreateTimer(QuestSwapTimerID(), SwapCooldown());
}

void AQuestCategoryDefinition::OnSwapTimerState(TimerState state) {
    // The signal carries whether a swap is possible, so Running becomes false and each other state
    // true.
    questSwapTimerUpdated_.Dispatch(state != TimerState::Running);
}

void AQuestCategoryDefinition::RemoveQuest(QuestRef quest, Ref<AQuestCategoryDefinition> category) {
    // Instances are compared by address, so another quest from the same definition stays. The
    // category parameter is there because the claim signal passes it along.
    ArchiveQuests([&](const AQuestInstance<>& candidate) { return &candidate == quest.Get(); });
}

void AQuestCategoryDefinition::ClearQuestArchive() {
    if (!questDataSO_) return;
    // The getter refers to the save's own list, which the next call empties. The copy keeps the
    // quests at hand to be disconnected afterwards.
    QuestList archived = GetArchivedQuests();
    questDataSO_->ClearQuestArchiveForCategory(*this);
    UnregisterQuests(std::move(archived));
}

void AQuestCategoryDefinition::ClearCurrentQuests() {
    if (!questDataSO_) return;
    QuestList current = GetCurrentQuests();
    questDataSO_->ClearCurrentQuestsForCategory(*this);
    UnregisterQuests(std::move(current));
}

void AQuestCategoryDefinition::ClearCurrentQuestsInProgress() {
    if (!questDataSO_) return;
    // The filter selects quests that are still being worked on; completed and claimed ones stay.
    // The data object returns what it removed, so no copy is needed beforehand.
    UnregisterQuests(questDataSO_->ClearCurrentQuestsForCategory(*this, [](const AQuestInstance<>& quest) {
        return !quest.IsClaimable() && !quest.IsClaimed() && !quest.IsCompleted();
    }));
    stateUpdated_.Dispatch();
}

void AQuestCategoryDefinition::AddQuests(const QuestList& quests) {
    if (!questDataSO_) return;
    // The quests are stored before they are connected, so whatever they announce finds them in the
    // current list.
    questDataSO_->AddQuests(quests, *this);
    RegisterQuests(quests);
    stateUpdated_.Dispatch();
}

void AQuestCategoryDefinition::ArchiveQuests(const QuestFilter& filter) {
    if (!questDataSO_) return;
    UnregisterQuests(questDataSO_->ArchiveQuests(*this, filter));
    stateUpdated_.Dispatch();
}

void AQuestCategoryDefinition::ReplaceQuest(QuestRef oldQuest, QuestRef newQuest) {
    if (!newQuest || !IsCurrent(oldQuest)) return;
    // Listeners hear of the swap while the old quest is still in the list and connected. The data
    // object needs no null check below, since without one no quest is current.
    questReplaced_.Dispatch(oldQuest, newQuest, this);
    UnregisterQuest(oldQuest);
    questDataSO_->ReplaceQuest(oldQuest, newQuest, *this);
    RegisterQuest(newQuest);
    stateUpdated_.Dispatch();
}

bool AQuestCategoryDefinition::IsCurrent(const QuestRef& quest) const {
    return std::ranges::count(GetCurrentQuests(), quest) > 0;
}

// The list is taken by value, so the loop isn't disturbed if the save's own list changes on the
// way.
void AQuestCategoryDefinition::RegisterQuests(QuestList quests) {
    for (const QuestRef& quest : quests)
        RegisterQuest(quest);
}

void AQuestCategoryDefinition::RegisterQuest(const QuestRef& quest) {
    // Quests that are drawn while the category is locked wait for its start. Registered twice, they would count double.
    if (!quest || !isInitialized_ || forwardings_.contains(quest)) return;
    const Forwarding forwarding{ForwardTo(questCompleted_, quest), ForwardTo(questRewardClaimed_, quest)};
    forwardings_[quest] = forwarding;
    // A completed quest has no progress left to follow, but its signals are still connected below,
    // because its claim may be yet to come.
    if (!quest->IsCompleted()) quest->RegisterListeners();
    quest->StateUpdatedSignal().AddListener(Bind<&AQuestCategoryDefinition::OnQuestStateUpdated>(this).Weak());
    quest->CompletedSignal().AddListener(forwarding.completed);
    quest->RewardClaimedSignal().AddListener(forwarding.rewardClaimed);
}

void AQuestCategoryDefinition::UnregisterQuests(QuestList quests) {
    for (const QuestRef& quest : quests)
        UnregisterQuest(quest);
}

void AQuestCategoryDefinition::UnregisterQuest(const QuestRef& quest) {
    if (!quest) return;
    // This happens even for a quest that has no forwarding, such as one drawn while the category
    // was locked.
    quest->UnRegisterListeners();
    // Taking the entry out of the map makes a second call end at the next line, and hands over the
    // very actions that were added, which removal needs.
    const auto entry = forwardings_.extract(quest);
    if (!entry) return;
    quest->StateUpdatedSignal().RemoveListener(Bind<&AQuestCategoryDefinition::OnQuestStateUpdated>(this));
    quest->CompletedSignal().RemoveListener(entry.mapped().completed);
    quest->RewardClaimedSignal().RemoveListener(entry.mapped().rewardClaimed);
}

Action<> AQuestCategoryDefinition::ForwardTo(QuestSignal& signal, const QuestRef& quest) {
    // The quest holds this action, so the action must not hold the quest.
    return [category = WeakRef(this), target = WeakRef(&signal), source = WeakRef(quest)] {
        // The signal is a member of the category, so a living category is enough to know that the
        // target exists.
        if (category) target->Dispatch(source.Lock(), category.Lock());
    };
}

} // namespace Qorv
