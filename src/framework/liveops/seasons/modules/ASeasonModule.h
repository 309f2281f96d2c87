#pragma once
// One feature of a season: its title, its pass, a sale. A definition holds modules as templates, and each of its
// seasons works on copies of them. A copy takes over every described member, so run-time state stays undescribed.

#include "framework/core/services/ILoadable.h"
#include "framework/liveops/seasons/SeasonInstance.h"

namespace Qorv {

class ASeasonModule : public Object {
public:
    static void Describe(TypeBuilder<ASeasonModule>& type);

    // The key under which remote data finds the module in its definition.
    virtual std::string UniqueID() const = 0;
    // Lower ones come first.
    virtual int InitPriority() const { return 0; }
    virtual bool IsActive() const { return true; }

    // Also the modules of an upcoming season are initialised: each decides for itself when it takes effect.
    virtual void Initialize() {}
    // Also reaches a module that was never initialised, and may come twice.
    virtual void Terminate() {}
    // A change that start-up finds comes before Initialize.
    virtual void OnSeasonStateChanged(SeasonState state) {}
    // Asked of the template: the services that its copies need in Initialize.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}

    // None for a template.
    Ref<SeasonInstance> ParentSeason() const { return parentSeason_.Lock(); }
    void SetParentSeason(const Ref<SeasonInstance>& season) { parentSeason_ = season; }

    // For changes of the module's own state, which views follow.
    Signal<Ref<SeasonInstance>, Ref<ASeasonModule>>& StateChanged() { return stateChanged_; }
    void DispatchStateChanged();

    // These look among the modules of the same season.
    template <class T> bool HasModule(const SeasonModuleFilter<T>& filter = nullptr) const {
        return ParentSeason()->HasModule<T>(filter);
    }
    template <class T> bool TryGetModule(Ref<T>& module) const { return ParentSeason()->TryGetModule(module); }
    template <class T> bool TryGetModule(const SeasonModuleFilter<T>& filter, Ref<T>& module) const {
        return ParentSeason()->TryGetModule(filter, module);
    }
    template <class T> bool TryGetModule(const Ref<SeasonModuleID>& moduleID, Ref<T>& module) const {
        return ParentSeason()->TryGetModule(moduleID, module);
    }

private:
    WeakRef<SeasonInstance> parentSeason_;
    Signal<Ref<SeasonInstance>, Ref<ASeasonModule>> stateChanged_;
};

} // namespace Qorv
