#pragma once
// One occurrence of a season, as the save holds it. While it is initialised it has its own copies of its definition's
// modules, and a timer that takes it from each state to the next. All its dates are UTC.

#include "engine/base/OrderedMap.h"
#include "framework/liveops/seasons/SeasonPrototype.h"
#include "framework/liveops/seasons/SeasonState.h"
#include "framework/liveops/seasons/modules/ASeasonModuleSaveData.h"

#include <functional>

namespace Qorv {

class ASeasonModule;
class ITimerListener;
class SeasonDefinition;
class SeasonModuleID;
class TimerHandler;
enum class TimerState;

// A missing filter lets every module through.
template <class T> using SeasonModuleFilter = std::type_identity_t<std::function<bool(T&)>>;

class SeasonInstance : public APersistentSaveNode {
public:
    // A season that ended longer ago than this is marked as ended without its modules hearing of it.
    static constexpr TimeSpan LATE_TIME_INITIALIZATION{30 * TimeSpan::TicksPerDay};

    static void Describe(TypeBuilder<SeasonInstance>& type);

    SeasonInstance() = default;
    SeasonInstance(const SeasonPrototype& prototype, Ref<SeasonDefinition> definition);

    const Ref<SeasonIdentifier>& ID() const { return id_; }
    const Ref<SeasonDefinition>& Definition() const { return definition_; }
    DateTime StartDate() const { return startDate_; }
    TimeSpan Duration() const { return duration_; }
    DateTime EndDate() const { return startDate_ + duration_; }
    DateTime GetAnchorDate(TimeAnchor anchor) const;
    // The season proper, widened by the windows of its timed modules.
    void ResolveTotalTimeFrame(DateTime& start, DateTime& end) const;

    // The timer runs until the next change of state.
    std::string TimerID() const;
    Ref<ITimerListener> TimerListener() const;

    void TryRefreshFromPrototype(const SeasonPrototype& prototype);
    // Only an upcoming season takes another definition.
    void TryUpdateDefinition(const Ref<SeasonDefinition>& definition);

    bool IsValid() const;
    // A season that isn't valid rests as Invalid until it is, as when its definition comes with remote data.
    bool Validate();
    bool Initialized() const { return isInitialized_; }
    // If this throws, the season is left terminated and without modules.
    void Initialize();
    void Terminate();

    SeasonState CurrentState() const { return state_; }
    void CurrentState(SeasonState state);
    void RefreshCurrentState();
    // It comes after the modules have heard of the change. Terminate drops its listeners.
    Signal<Ref<SeasonInstance>, SeasonState>& StateChanged() { return stateChanged_; }

    // Each finds the first module that fits, in the order of their initialisation.
    template <class T> bool TryGetModule(Ref<T>& module) const { return TryGetModule(SeasonModuleFilter<T>(), module); }
    template <class T> bool TryGetModule(const SeasonModuleFilter<T>& filter, Ref<T>& module) const;
    template <class T> bool TryGetModule(const Ref<SeasonModuleID>& moduleID, Ref<T>& module) const;
    template <class T> bool HasModule(const SeasonModuleFilter<T>& filter = nullptr) const;

    // Data of another class under that ID is replaced.
    template <class T> Ref<T> GetOrCreateModuleData(const std::string& moduleID);

    void OnRegistered() override { RegisterNodes(moduleSaveData_.Values()); }
    void OnUnregistered() override { UnregisterNodes(moduleSaveData_.Values()); }

private:
    void Start();
    void CreateModules();
    void EnableTimer();
    void OnTimerStateChanged(TimerState state);
    void ReplaceModuleData(const std::string& moduleID, const Ref<ASeasonModuleSaveData>& data);
    static bool HasID(const Ref<Object>& module, const Ref<SeasonModuleID>& moduleID);

    Ref<SeasonIdentifier> id_;
    Ref<SeasonDefinition> definition_;
    SeasonState state_ = SeasonState::Undefined;
    DateTime startDate_;
    TimeSpan duration_;
    OrderedMap<std::string, Ref<ASeasonModuleSaveData>> moduleSaveData_;

    bool isInitialized_ = false;
    Signal<Ref<SeasonInstance>, SeasonState> stateChanged_;
    Ref<TimerHandler> timer_;
    std::vector<Ref<ASeasonModule>> modules_;
};

template <class T> bool SeasonInstance::TryGetModule(const SeasonModuleFilter<T>& filter, Ref<T>& module) const {
    for (const Ref<ASeasonModule>& candidate : modules_)
        if ((module = candidate.As<T>()) && (!filter || filter(*module))) return true;
    module = nullptr;
    return false;
}

template <class T> bool SeasonInstance::TryGetModule(const Ref<SeasonModuleID>& moduleID, Ref<T>& module) const {
    return TryGetModule([&](T& candidate) { return HasID(Ref(&candidate).AsObject(), moduleID); }, module);
}

template <class T> bool SeasonInstance::HasModule(const SeasonModuleFilter<T>& filter) const {
    Ref<T> module;
    return TryGetModule(filter, module);
}

template <class T> Ref<T> SeasonInstance::GetOrCreateModuleData(const std::string& moduleID) {
    if (const auto* stored = moduleSaveData_.Find(moduleID); stored && stored->template Is<T>())
        return stored->template As<T>();
    const auto data = New<T>();
    ReplaceModuleData(moduleID, data);
    return data;
}

} // namespace Qorv
