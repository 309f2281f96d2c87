/*
 * Runs a group's items as one step: Load waits for the group's dependencies, starts the valid
 * items together and completes once they have all ended. Initialize and Terminate reach invalid
 * items too and skip only empty entries, while Load and Check go through GetLoadItems, which
 * filters and logs.
 */
#include "framework/loader/LoadGroupDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/loader/defines/GlobalRuntimeDefines.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(LoadGroupDefinition);

void LoadGroupDefinition::Describe(TypeBuilder<LoadGroupDefinition>& type) {
    type.Base<ALoadStepDefinition>();
    type.Field("RequiredDefines", &LoadGroupDefinition::RequiredDefines_);
    type.Field("LoadItems", &LoadGroupDefinition::LoadItems_);
    type.Field("Dependencies", &LoadGroupDefinition::Dependencies_);
    type.Field("Disabled", &LoadGroupDefinition::Disabled_);
    type.Field("IsCurrentlyDisabledByDefines", &LoadGroupDefinition::IsCurrentlyDisabledByDefines_);
}

// Keeps the authored order. The logged index counts the authored list, gaps included: for {a,
// null, b} the message says 1 and the result is {a, b}. Bad entries are logged anew on each call.
ALoadItemDefinition::List LoadGroupDefinition::GetLoadItems() const {
    ALoadItemDefinition::List valid;
    for (std::size_t index = 0; index < LoadItems_.size(); ++index) {
        const Ref<ALoadItemDefinition>& item = LoadItems_[index];
        if (!item)
            LogEmptyItem(index);
        else if (!item->IsValid())
            Debug::LogErrorFormat("{0}Load item at index {1} '{2}' in group '{3}' is not valid", Log::I(this), index,
                                  item->Name(), UniqueID());
        else
            valid.push_back(item);
    }
    return valid;
}

void LoadGroupDefinition::LogEmptyItem(std::size_t index) const {
    Debug::LogErrorFormat("Load item at index {0} in group '{1}' is null", index, UniqueID());
}

void LoadGroupDefinition::Initialize() {
    for (const Ref<ALoadItemDefinition>& item : LoadItems_)
        if (item) item->Initialize();
    ALoadStepDefinition::Initialize();
}

void LoadGroupDefinition::Terminate() {
    for (const Ref<ALoadItemDefinition>& item : LoadItems_)
        if (item) item->Terminate();
    ALoadStepDefinition::Terminate();
}

Task<> LoadGroupDefinition::Load() {
    // The items have no wait of their own on the group's dependencies; this line holds them back.
    co_await WaitForDependencies();
    std::vector<Task<>> loads;
    for (const Ref<ALoadItemDefinition>& item : GetLoadItems())
        loads.push_back(item->Load());
    co_await WhenAll(std::move(loads));
    // Has to come last, since a group counts as done only after its items.
    Complete();
}

void LoadGroupDefinition::PrepareSorting() {
    for (const Ref<ALoadItemDefinition>& item : LoadItems_)
        if (item) item->SortingPreparedGroup(this);
}

void LoadGroupDefinition::Check(const Location& file) {
    // Called for its log alone; the list is dropped.
    GetLoadItems();
    // If A is required and a build lacks it, ResolveState gives true, so a stored false is
    // reported.
    for (const Ref<GlobalRuntimeDefines>& build : Assets::AllLoaded<GlobalRuntimeDefines>())
        if (RuntimeDefineUtils::ResolveState(RequiredDefines_, build->Defines()) != IsCurrentlyDisabledByDefines_)
            (file / "IsCurrentlyDisabledByDefines").Report("The build's defines say the opposite.");
}

} // namespace Qorv
