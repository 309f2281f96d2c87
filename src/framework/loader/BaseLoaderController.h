#pragma once
// Brings the game up. It stands in the boot scene beside the game manager, makes the scene in which all services live,
// loads the load setup into it, lets the finalizer show the first screen, and takes the boot scene away. A game derives
// from it to fill the hooks.
//
// Whatever fails on the way ends start-up: the failure is logged and reported to the Application, and the loader
// display shows it.

#include "framework/core/services/IGameLoader.h"
#include "framework/loader/LoadSetupDefinition.h"

namespace Qorv {

class BaseLoaderController : public Component, public virtual IGameLoader {
public:
    static constexpr const char* LOADING_CRASH_REPORTER_KEY = "Loading";
    static constexpr const char* LOADING_PROGRESS_CRASH_REPORTER_KEY = "LoadingProgress";
    static constexpr const char* MANAGERS_SCENE_NAME = "Managers";

    static void Describe(TypeBuilder<BaseLoaderController>& type);

    const Ref<LoadSetupDefinition>& Setup() const { return Setup_; }
    Signal<>& LoadCompletedSignal() override { return loadCompletedSignal_; }
    Signal<>& LoadFinalizedSignal() override { return loadFinalizedSignal_; }

    // By the items' weights. It reaches 1 only when the first screen is there.
    float GetLoadingProgress() const;
    float CalculateTotalLoadWeight() const;
    // In milliseconds, up to the end of loading.
    std::optional<float> LoadTime() const { return loadTime_; }
    const std::optional<std::string>& Failure() const { return failure_; }

protected:
    void OnStart() override;
    void OnDestroy() override;

    virtual Task<> ReportCrashReporterProgress();
    virtual Task<> OnLoadStarting();
    virtual Task<> OnLoadEnding() { return {}; }
    virtual void OnLoadCompleted();
    virtual Ref<ILoadFinalizer> ResolveLoadFinalizer() { return Setup_->Finalizer(); }

private:
    Task<> StartUp();
    Task<> Load();
    static void CreateManagersScene();
    Task<> LoadItems();
    void OnItemStarted(ALoadItemDefinition& item);
    void OnItemCompleted(ALoadItemDefinition& item);
    Task<> Finalize();
    void Fail(const std::exception_ptr& error);

    static void OnRebootGame();

    Ref<LoadSetupDefinition> Setup_;

    float totalLoadWeight_ = 0;
    float currentLoadCompletedWeight_ = 0;
    ALoadItemDefinition::List currentLoadingItems_;
    std::optional<float> loadTime_;
    std::optional<std::string> failure_;
    Signal<> loadCompletedSignal_;
    Signal<> loadFinalizedSignal_;
};

} // namespace Qorv
