/*
 * Works out a one-at-a-time load order, keeps the switch for such loading in the preferences, and
 * measures elapsed time. The order comes from a depth-first walk over each item's dependencies,
 * with one visited set shared by all groups.
 */
#include "framework/loader/LoaderUtils.h"

#include "engine/device/Preferences.h"

#include <unordered_set>

namespace Qorv::LoaderUtils {
namespace {

void TopologicalSortUtil(const Ref<ALoadItemDefinition>& item, std::unordered_set<Ref<ALoadItemDefinition>>& visited,
                         ALoadItemDefinition::List& sorted) {
    // Marking the item before the recursion is what ends a circle: if A needs B and B needs A, a
    // walk from A finds A already marked under B and yields B, A.
    if (!item || !visited.insert(item).second) return;
    for (const Ref<ALoadItemDefinition>& dependency : item->GetSortingDependencies())
        TopologicalSortUtil(dependency, visited, sorted);
    sorted.push_back(item);
}

} // namespace

bool DisableParallelLoad() {
    return Preferences::GetInt(DISABLE_PARALLEL_LOAD_PREFS_KEY) != 0;
}

void DisableParallelLoad(bool disable) {
    Preferences::SetInt(DISABLE_PARALLEL_LOAD_PREFS_KEY, disable ? 1 : 0);
}

ALoadItemDefinition::List SortLoadItems(const LoadGroupDefinition::List& groups) {
    // Every group is prepared before the first walk, since a dependency can lead into a later
    // group.
    for (const Ref<LoadGroupDefinition>& group : groups)
        if (group) group->PrepareSorting();

    std::unordered_set<Ref<ALoadItemDefinition>> visited;
    ALoadItemDefinition::List sorted;
    for (const Ref<LoadGroupDefinition>& group : groups) {
        if (!group) continue;
        for (const Ref<ALoadItemDefinition>& item : group->LoadItems())
            TopologicalSortUtil(item, visited, sorted);
    }
    return sorted;
}

// Rounds down: 1.2345 seconds give 1234.
float MillisecondsSince(double start) {
    return static_cast<float>(std::floor((Time::RealNow() - start) * 1000));
}

} // namespace Qorv::LoaderUtils
