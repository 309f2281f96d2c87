#pragma once
// On the root of a load item's template, names further objects whose loadable components are loaded with the root's.

#include "engine/Engine.h"

#include <algorithm>

namespace Qorv {

class TembrelChildLoadableProvider : public Component {
public:
    static void Describe(TypeBuilder<TembrelChildLoadableProvider>& type);

    void Add(const Ref<SceneObject>& object);
    bool Contains(const Ref<SceneObject>& object) const { return std::ranges::count(LoadableObjects_, object) > 0; }

    // Those of the listed objects themselves, not of their children.
    template <class T> std::vector<Ref<T>> GetLoadableComponents() const {
        std::vector<Ref<T>> found;
        for (const Ref<SceneObject>& object : LoadableObjects_)
            if (object) std::ranges::copy(object->GetComponents<T>(), std::back_inserter(found));
        return found;
    }

private:
    std::vector<Ref<SceneObject>> LoadableObjects_;
};

} // namespace Qorv
