#pragma once
// The bases of season components that show one module, and follow its changes too. They are refreshed also for a season
// that lacks the module, so `Module()` may be none in Refresh and in TerminateModule.

#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonComponent.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

template <class TModule> class ASeasonModuleComponent : public ASeasonComponent {
public:
    static void Describe(TypeBuilder<ASeasonModuleComponent>& type) {
        type.template Base<ASeasonComponent>();
        type.Field("ModuleToggle", &ASeasonModuleComponent::ModuleToggle_);
    }

    const Ref<TModule>& Module() const { return module_; }

protected:
    void InitializeSeason() override {
        ASeasonComponent::InitializeSeason();
        const auto fits = [&](TModule& module) { return ModuleFilter(module); };
        if (!Season() || !Season()->TryGetModule(fits, module_)) return SwitchToggle(false);
        InitializeModule();
        module_->StateChanged().AddListener(ModuleListener());
    }
    void TerminateSeason() override {
        if (module_) module_->StateChanged().RemoveListener(ModuleListener());
        TerminateModule();
        module_ = nullptr;
        ASeasonComponent::TerminateSeason();
    }
    void Refresh() override {
        ASeasonComponent::Refresh();
        SwitchToggle(module_ && module_->IsActive());
    }

    virtual void InitializeModule() {}
    virtual void TerminateModule() {}
    // The first module of the class that passes is bound.
    virtual bool ModuleFilter(const TModule& module) const { return true; }

private:
    auto ModuleListener() { return Bind<&ASeasonModuleComponent::OnModuleStateChanged>(this).Weak(); }
    void OnModuleStateChanged(Ref<SeasonInstance>, Ref<ASeasonModule>) { Refresh(); }
    void SwitchToggle(bool isActive) {
        if (ModuleToggle_) ModuleToggle_->State(isActive);
    }

    Ref<AToggleableBehaviour> ModuleToggle_;
    Ref<TModule> module_;
};

// Binds the module with a given ID.
template <class TModule> class AUniqueSeasonModuleComponent : public ASeasonModuleComponent<TModule> {
public:
    static void Describe(TypeBuilder<AUniqueSeasonModuleComponent>& type) {
        type.template Base<ASeasonModuleComponent<TModule>>();
        type.Field("ID", &AUniqueSeasonModuleComponent::ID_);
    }

protected:
    bool ModuleFilter(const TModule& module) const override { return module.ID() == ID_; }

    Ref<SeasonModuleID> ID_;
};

} // namespace Qorv
