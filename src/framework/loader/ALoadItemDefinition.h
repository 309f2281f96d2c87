#pragma once
// One thing that start-up loads, with its share of the progress bar and the items that must be done before it starts.
// A group lists it; LoadItemKinds.h has the kinds.

#include "engine/tween/Tween.h"
#include "framework/loader/ALoadStepDefinition.h"
#include "framework/loader/LoadItemState.h"

namespace Qorv {

class LoadGroupDefinition;

class ALoadItemDefinition : public ALoadStepDefinition {
public:
    using List = std::vector<Ref<ALoadItemDefinition>>;

    static constexpr float MAX_FAKE_PROGRESS = 0.9f;
    // Nothing shows as done before it is.
    static constexpr float MaxUnfinishedProgress = 0.99f;

    static void Describe(TypeBuilder<ALoadItemDefinition>& type);

    virtual bool IsValid() const = 0;
    float LoadWeight() const { return LoadWeight_; }
    const List& Dependencies() const { return Dependencies_; }
    // What the loading screen says when this item takes long. It may be empty.
    const std::string& WaitingTerm() const { return WaitingTerm_; }
    // The objects that it brings, as they are authored. The asset check asks them what they need and provide.
    virtual std::vector<Ref<Object>> GetContent() const = 0;

    void Initialize() override;
    // Fails with an error that names the item and holds the cause; the item then stays in Loading.
    Task<> Load();

    LoadItemState CurrentState() const { return currentState_; }
    // In milliseconds, without the wait for its dependencies.
    float LoadTime() const { return loadTime_; }
    Signal<ALoadItemDefinition&>& LoadStartedSignal() { return loadStartedSignal_; }
    Signal<ALoadItemDefinition&>& LoadCompletedSignal() { return loadCompletedSignal_; }

    float GetLoadingProgress() const;
    float GetCurrentLoadingWeight() const { return LoadWeight_ * GetLoadingProgress(); }
    // Its line in the loader's report.
    std::string GetLoadingDetail() const;

    Ref<LoadGroupDefinition> SortingPreparedGroup() const { return sortingPreparedGroup_.Lock(); }
    void SortingPreparedGroup(const Ref<LoadGroupDefinition>& group);
    // Its own dependencies, then the items of the groups that its group depends on.
    List GetSortingDependencies() const;
    // An item comes before those that it depends on directly.
    virtual int CompareTo(const Ref<ALoadItemDefinition>& other) const;

protected:
    virtual Task<> LoadContent(Action<float> progress) = 0;
    virtual float GetLoadingProgressRaw() const { return currentLoadProgress_; }

private:
    Task<> LoadContentIfValid();
    void OnProgressUpdated(float progress);
    void StartFakeProgress(float seconds);
    bool DependsOn(const ALoadItemDefinition& other) const;

    float LoadWeight_ = 1;
    bool FakeLoadingTime_ = false;
    float FakeLoadingTimeDuration_ = 2;
    List Dependencies_;
    std::string WaitingTerm_;

    LoadItemState currentState_ = LoadItemState::Undefined;
    float loadTime_ = 0;
    float currentLoadProgress_ = 0;
    Signal<ALoadItemDefinition&> loadStartedSignal_;
    Signal<ALoadItemDefinition&> loadCompletedSignal_;
    Tween fakeLoadingTimeTweener_;
    WeakRef<LoadGroupDefinition> sortingPreparedGroup_;
};

} // namespace Qorv
