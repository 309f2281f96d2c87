/*
 * Brings the saved seasons up to date and starts them. Loading first clears what is old or forced
 * out, then RefreshSeasons has the definitions and generators extend the list, stores the result
 * and starts each season that is valid and enabled. Later state changes of those seasons are
 * passed on through one signal. A failing updater or season is passed over, so that the others
 * still start.
 */
#include "framework/liveops/seasons/SeasonalityManager.h"

#include "framework/liveops/seasons/PassOverIfBroken.h"
#include "framework/liveops/seasons/SeasonDefinition.h"
#include "framework/liveops/seasons/generation/SeasonGenerator.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE(SeasonalityManager);

void SeasonalityManager::Describe(TypeBuilder<SeasonalityManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("ClearOldSeasons", &SeasonalityManager::ClearOldSeasons_);
    type.Field("ClearMaxAge", &SeasonalityManager::ClearMaxAge_);
    type.Field("SaveDataContainer", &SeasonalityManager::SaveDataContainer_).Required();
    type.Field("ForceRemoveSeasonWithIDs", &SeasonalityManager::ForceRemoveSeasonWithIDs_);
}

SeasonList SeasonalityManager::GetSeasons(const SeasonPredicate& predicate) const {
    SeasonList found;
    for (const Ref<SeasonInstance>& season : Seasons())
        if (season && (!predicate || predicate(*season))) found.push_back(season);
    return found;
}

bool SeasonalityManager::TryGetSeason(const SeasonPredicate& predicate, Ref<SeasonInstance>& season) const {
    const auto found = std::ranges::find_if(Seasons(), [&](const Ref<SeasonInstance>& candidate) {
        return candidate && (!predicate || predicate(*candidate));
    });
    // With no match the output is cleared, so no earlier value stays in it.
    season = found == Seasons().end() ? nullptr : *found;
    return bool(season);
}

void SeasonalityManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    dependencies.Add<ITimerManager>();
    for (const Ref<SeasonDefinition>& definition : SeasonDefinitionTranslator::Instance()->GetDefinitions())
        definition->PopulateDependencies(dependencies);
}

Task<> SeasonalityManager::LoadRoutine(Action<float> progress) {
    Initialize();
    co_return;
}

void SeasonalityManager::Initialize() {
    saveData_ = SaveDataContainer_->GetValue();
    if (ClearOldSeasons_) {
        saveData_->RemoveSeasons([&, now = TimerUtils::UtcNow()](const SeasonInstance& season) {
            // The state is the saved one: a season that ran out while the game was closed isn't
            // Ended yet and stays until a later start-up. With a maximum age of 7 days, one that
            // ended on the 20th is kept on the 26th and gone on the 28th.
            return season.CurrentState() == SeasonState::Ended && now - season.EndDate() > ClearMaxAge_.Value();
        });
    }
    saveData_->RemoveSeasons([&](const SeasonInstance& season) { return IsForcedOut(season); });
    RefreshSeasons(/*terminateExisting=*/false);
}

bool SeasonalityManager::IsForcedOut(const SeasonInstance& season) const {
    const auto namesIt = [&](const Ref<SeasonIdentifier>& id) { return id && id->Equals(season.ID()); };
    // A season that has begun stays, even if its ID is on the list.
    return season.CurrentState() == SeasonState::Upcoming && std::ranges::any_of(ForceRemoveSeasonWithIDs_, namesIt);
}

void SeasonalityManager::RefreshSeasons(bool terminateExisting) {
    if (terminateExisting) TerminateSeasons();
    saveData_ = SaveDataContainer_->GetValue();
    // The new list is complete before the save drops the old one, from which it is built.
    saveData_->RefreshSeasons(GenerateSeasons());
    for (const Ref<SeasonInstance>& season : Seasons())
        PassOverIfBroken(season->ID()->ToString(), [&] { StartSeason(*season); });
}

SeasonList SeasonalityManager::GenerateSeasons() const {
    SeasonMap instances(Seasons());
    const DateTime now = TimerUtils::UtcNow();
    const auto ask = [&](const auto& updaters) {
        for (const auto& updater : updaters)
            PassOverIfBroken(updater->UniqueID(), [&] { updater->UpdateInstances(instances, now); });
    };
    // Definitions go before generators, so new seasons of definitions come first in the list.
    ask(SeasonDefinitionTranslator::Instance()->GetDefinitions());
    ask(SeasonGeneratorProvider::Instance()->GetDefinitions());
    return instances.Seasons();
}

void SeasonalityManager::StartSeason(SeasonInstance& season) {
    if (!season.Validate() || !season.Definition()->Enabled() || season.Initialized()) return;
    season.Initialize();
    // Listening starts only after Initialize, so changes made there aren't passed on. Terminate
    // drops the listener, so a season started again gets it just once.
    if (season.CurrentState() != SeasonState::Ended)
        season.StateChanged().AddListener(Bind<&SeasonalityManager::ForwardStateChange>(this));
}

void SeasonalityManager::ForwardStateChange(Ref<SeasonInstance> season, SeasonState state) {
    seasonStateChanged_.Dispatch(season, state);
}

void SeasonalityManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    TerminateSeasons();
}

void SeasonalityManager::TerminateSeasons() {
    // GetSeasons gives a copy without empty entries, so the loop doesn't hang on the save's own
    // list.
    for (const Ref<SeasonInstance>& season : GetSeasons())
        season->Terminate();
}

bool SeasonalityManager::CanRun(const SeasonInstance& season) {
    return season.IsValid() && season.Definition()->Enabled();
}

bool SeasonalityManager::IsInActiveState(const SeasonInstance& season) {
    return SeasonStateExtensions::IsActiveState(season.CurrentState());
}

} // namespace Qorv
