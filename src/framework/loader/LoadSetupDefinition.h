#pragma once
// All that start-up loads, as a list of groups, and the finalizer that shows the first screen afterwards. The loader
// controller runs it. See docs/framework/loader.md.

#include "framework/loader/LoadGroupDefinition.h"
#include "framework/loader/finalizers/ILoadFinalizer.h"

namespace Qorv {

class LoadSetupDefinition : public AUniqueDefinition,
                            public virtual IRuntimeDefineRefreshable,
                            public virtual ICheckedAsset {
public:
    static void Describe(TypeBuilder<LoadSetupDefinition>& type);

    bool ApplicationRunInBackground() const { return ApplicationRunInBackground_; }
    bool UnloadSceneOnComplete() const { return UnloadSceneOnComplete_; }
    const Ref<ILoadFinalizer>& Finalizer() const { return Finalizer_; }
    const LoadGroupDefinition::List& Groups() const { return Groups_; }

    // Empty entries are among them.
    LoadGroupDefinition::List GetAvailableLoadGroups() const;
    ALoadItemDefinition::List GetValidLoadItems() const;
    ALoadItemDefinition::List GetValidLoadItemsSorted() const;

    void Initialize();
    // A dependency that could never be met is logged and not waited for.
    Task<> Load();
    void Terminate();

    void Check(const Location& file) override;

private:
    Task<> LoadInParallel();
    Task<> LoadOneByOne();

    bool ApplicationRunInBackground_ = true;
    bool UnloadSceneOnComplete_ = true;
    Ref<ILoadFinalizer> Finalizer_;
    LoadGroupDefinition::List Groups_;
};

} // namespace Qorv
