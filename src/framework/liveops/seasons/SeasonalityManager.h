#pragma once
// The service that owns the seasons. At start-up it has the definitions and generators bring the saved ones up to date,
// and starts them; from then on they follow their own timers. Features ask it for their modules:
//
//     Ref<TimedSeasonModule> sale;
//     if (seasons->TryGetActiveUniqueModule(SaleID_, sale)) ...

#include "framework/core/services/AService.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/seasons/SeasonalitySaveData.h"

namespace Qorv {

class SeasonalityManager : public ALoadableServiceManager<SeasonalityManager> {
public:
    static void Describe(TypeBuilder<SeasonalityManager>& type);

    // The changes that start-up itself makes are not among these.
    Signal<Ref<SeasonInstance>, SeasonState>& SeasonStateChanged() { return seasonStateChanged_; }

    // All look-ups go in the order of the save, and a missing predicate accepts everything. These two also find seasons
    // that are invalid or disabled.
    SeasonList GetSeasons(const SeasonPredicate& predicate = nullptr) const;
    bool TryGetSeason(const SeasonPredicate& predicate, Ref<SeasonInstance>& season) const;

    template <class T>
    bool TryGetModule(const SeasonModuleFilter<T>& predicate, const SeasonPredicate& seasonPredicate,
                      Ref<T>& module) const;
    template <class T>
    bool TryGetUniqueModule(const Ref<SeasonModuleID>& moduleID, const SeasonModuleFilter<T>& predicate,
                            const SeasonPredicate& seasonPredicate, Ref<T>& module) const;

    // These find only an active module of a season in an active state.
    template <class T> bool TryGetActiveModule(Ref<T>& module) const { return TryGetActiveModule(nullptr, module); }
    template <class T> bool TryGetActiveModule(const SeasonModuleFilter<T>& predicate, Ref<T>& module) const;
    template <class T> bool TryGetActiveUniqueModule(const Ref<SeasonModuleID>& moduleID, Ref<T>& module) const {
        return TryGetActiveUniqueModule(moduleID, nullptr, module);
    }
    template <class T>
    bool TryGetActiveUniqueModule(const Ref<SeasonModuleID>& moduleID, const SeasonModuleFilter<T>& predicate,
                                  Ref<T>& module) const;

    void RefreshSeasons(bool terminateExisting);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    void Initialize();
    bool IsForcedOut(const SeasonInstance& season) const;
    SeasonList GenerateSeasons() const;
    void StartSeason(SeasonInstance& season);
    void ForwardStateChange(Ref<SeasonInstance> season, SeasonState state);
    void TerminateSeasons();

    const SeasonList& Seasons() const { return saveData_->Seasons(); }
    static bool CanRun(const SeasonInstance& season);
    static bool IsInActiveState(const SeasonInstance& season);

    bool ClearOldSeasons_ = false;
    UTimeSpan ClearMaxAge_; // Counted from the season's end.
    Ref<SeasonalitySaveDataContainer> SaveDataContainer_;
    // These are removed from the save while they are upcoming. A preset that still produces one makes it anew.
    std::vector<Ref<SeasonIdentifier>> ForceRemoveSeasonWithIDs_;

    Ref<SeasonalitySaveData> saveData_ = New<SeasonalitySaveData>();
    Signal<Ref<SeasonInstance>, SeasonState> seasonStateChanged_;
};

template <class T>
bool SeasonalityManager::TryGetModule(const SeasonModuleFilter<T>& predicate, const SeasonPredicate& seasonPredicate,
                                      Ref<T>& module) const {
    module = nullptr;
    return std::ranges::any_of(Seasons(), [&](const Ref<SeasonInstance>& season) {
        return season && CanRun(*season) && (!seasonPredicate || seasonPredicate(*season)) &&
               season->TryGetModule(predicate, module);
    });
}

template <class T>
bool SeasonalityManager::TryGetUniqueModule(const Ref<SeasonModuleID>& moduleID, const SeasonModuleFilter<T>& predicate,
                                            const SeasonPredicate& seasonPredicate, Ref<T>& module) const {
    const auto fits = [&](T& candidate) { return candidate.ID() == moduleID && (!predicate || predicate(candidate)); };
    return TryGetModule(fits, seasonPredicate, module);
}

template <class T>
bool SeasonalityManager::TryGetActiveModule(const SeasonModuleFilter<T>& predicate, Ref<T>& module) const {
    const auto fits = [&](T& candidate) { return (!predicate || predicate(candidate)) && candidate.IsActive(); };
    return TryGetModule(fits, &IsInActiveState, module);
}

template <class T>
bool SeasonalityManager::TryGetActiveUniqueModule(const Ref<SeasonModuleID>& moduleID,
                                                  const SeasonModuleFilter<T>& predicate, Ref<T>& module) const {
    const auto fits = [&](T& candidate) { return (!predicate || predicate(candidate)) && candidate.IsActive(); };
    return TryGetUniqueModule(moduleID, fits, &IsInActiveState, module);
}

} // namespace Qorv
