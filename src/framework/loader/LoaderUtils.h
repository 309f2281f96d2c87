#pragma once
// What the loader's classes share: the switch for loading item by item, the order for that, and the search for
// loadable components.

#include "framework/loader/LoadGroupDefinition.h"
#include "framework/loader/TembrelChildLoadableProvider.h"

namespace Qorv::LoaderUtils {

inline constexpr std::string_view DISABLE_PARALLEL_LOAD_PREFS_KEY = "GameLoader.DisableParallelLoad";

bool DisableParallelLoad();
void DisableParallelLoad(bool disable);

// Each item once, behind its dependencies, also those outside the groups. A circle is cut where it closes.
ALoadItemDefinition::List SortLoadItems(const LoadGroupDefinition::List& groups);

// Whole ones, since a reading of Time::RealNow().
float MillisecondsSince(double start);

// The object's own, then those that its TembrelChildLoadableProvider adds; each once.
template <class T> std::vector<Ref<T>> GetLoadableComponents(const Ref<SceneObject>& object) {
    if (!object) return {};
    std::vector<Ref<T>> found = object->GetComponents<T>();
    if (const auto provider = object->GetComponent<TembrelChildLoadableProvider>())
        for (const Ref<T>& component : provider->GetLoadableComponents<T>())
            if (std::ranges::count(found, component) == 0) found.push_back(component);
    return found;
}

} // namespace Qorv::LoaderUtils
