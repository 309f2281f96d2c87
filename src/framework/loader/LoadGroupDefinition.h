#pragma once
// Load items that start together, once the groups that this one depends on are done. A group can be switched off by
// hand, or for builds with or without certain defines.

#include "engine/assets/ICheckedAsset.h"
#include "framework/loader/ALoadItemDefinition.h"
#include "framework/loader/defines/RuntimeDefineUtils.h"

namespace Qorv {

class LoadGroupDefinition : public ALoadStepDefinition, public virtual ICheckedAsset {
public:
    using List = std::vector<Ref<LoadGroupDefinition>>;

    static void Describe(TypeBuilder<LoadGroupDefinition>& type);

    bool IsAvailable() const { return !Disabled_ && !IsCurrentlyDisabledByDefines_; }
    const List& Dependencies() const { return Dependencies_; }
    // As authored, with empty and invalid entries.
    const ALoadItemDefinition::List& LoadItems() const { return LoadItems_; }
    // Those that can load. The others are logged.
    ALoadItemDefinition::List GetLoadItems() const;
    void LogEmptyItem(std::size_t index) const;

    void Initialize() override;
    void Terminate() override;
    Task<> Load();
    void PrepareSorting();

    void Check(const Location& file) override;

private:
    std::vector<ScriptingDefineCondition> RequiredDefines_;
    ALoadItemDefinition::List LoadItems_;
    List Dependencies_;
    bool Disabled_ = false;
    // What the required defines come to in this build. The asset check sees that it is up to date.
    bool IsCurrentlyDisabledByDefines_ = false;
};

} // namespace Qorv
