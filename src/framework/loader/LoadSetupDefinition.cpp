/*
 * Picks the groups and items of a setup that take part and runs them in one of two ways. In
 * parallel, LoadOrder sets the waits and each group then loads its own items; one by one, the
 * sorted items are loaded directly and no group's Load is called. Initialize has to come before
 * Load, while Initialize and Terminate also reach groups that are switched off.
 */
#include "framework/loader/LoadSetupDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/loader/LoadOrder.h"
#include "framework/loader/LoaderUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(LoadSetupDefinition);

void LoadSetupDefinition::Describe(TypeBuilder<LoadSetupDefinition>& type) {
    type.Base<AUniqueDefinition>();
    type.Field("ApplicationRunInBackground", &LoadSetupDefinition::ApplicationRunInBackground_);
    type.Field("UnloadSceneOnComplete", &LoadSetupDefinition::UnloadSceneOnComplete_);
    type.Field("Finalizer", &LoadSetupDefinition::Finalizer_);
    type.Field("Groups", &LoadSetupDefinition::Groups_);
}

LoadGroupDefinition::List LoadSetupDefinition::GetAvailableLoadGroups() const {
    LoadGroupDefinition::List groups = Groups_;
    // Removes only groups that are switched off. Empty entries stay, so each caller has to test
    // for them.
    std::erase_if(groups, [](const auto& group) { return group && !group->IsAvailable(); });
    return groups;
}

ALoadItemDefinition::List LoadSetupDefinition::GetValidLoadItems() const {
    ALoadItemDefinition::List valid;
    const LoadGroupDefinition::List groups = GetAvailableLoadGroups();
    for (std::size_t groupIndex = 0; groupIndex < groups.size(); ++groupIndex) {
        const Ref<LoadGroupDefinition>& group = groups[groupIndex];
        if (!group) {
            Debug::LogErrorFormat("Group at index {0} is null ", groupIndex);
            continue;
        }
        for (std::size_t index = 0; index < group->LoadItems().size(); ++index) {
            const Ref<ALoadItemDefinition>& item = group->LoadItems()[index];
            if (!item) group->LogEmptyItem(index);
            // An invalid item is passed over without a log here, unlike in the group's
            // GetLoadItems.
            if (item && item->IsValid()) valid.push_back(item);
        }
    }
    return valid;
}

ALoadItemDefinition::List LoadSetupDefinition::GetValidLoadItemsSorted() const {
    ALoadItemDefinition::List items = LoaderUtils::SortLoadItems(GetAvailableLoadGroups());
    // Each item is dereferenced untested, so the sort must not return empty entries.
    std::erase_if(items, [](const auto& item) { return !item->IsValid(); });
    return items;
}

void LoadSetupDefinition::Initialize() {
    for (const Ref<LoadGroupDefinition>& group : Groups_)
        if (group) group->Initialize();
}

Task<> LoadSetupDefinition::Load() {
    return LoaderUtils::DisableParallelLoad() ? LoadOneByOne() : LoadInParallel();
}

Task<> LoadSetupDefinition::LoadInParallel() {
    const LoadGroupDefinition::List groups = GetAvailableLoadGroups();
    // Has to come before the first group loads, since a group's Load begins with its wait. The
    // order itself can go afterwards, because the steps have been told.
    LoadOrder(groups, Location(AssetID())).Impose();
    std::vector<Task<>> loads;
    for (const Ref<LoadGroupDefinition>& group : groups)
        if (group) loads.push_back(group->Load());
    return WhenAll(std::move(loads));
}

// The sort has put each item behind its dependencies, so none needs to wait.
Task<> LoadSetupDefinition::LoadOneByOne() {
    // The loop keeps the temporary list alive across the waits. An item starts only when the one
    // before it has ended.
    for (const Ref<ALoadItemDefinition>& item : GetValidLoadItemsSorted())
        co_await item->Load();
}

void LoadSetupDefinition::Terminate() {
    for (const Ref<LoadGroupDefinition>& group : Groups_)
        if (group) group->Terminate();
}

void LoadSetupDefinition::Check(const Location& file) {
    // Building the order already reports doubled items and impossible waits; the call adds the
    // services that are not waited for.
    LoadOrder(GetAvailableLoadGroups(), file).ReportUnmetNeeds();
}

} // namespace Qorv
