/*
 * Brings up services from their templates, passing each load to game.Finish before the next one
 * begins, so the order of names and of components is the order of starting.
 */
#include "testing/TestServices.h"

#include "framework/core/services/ILoadable.h"

namespace Qorv {

Ref<SceneObject> StartService(TestGame& game, std::string_view name) {
    const auto object = Instantiate(Assets::Load<SceneObject>(Format("services/{0}", name)));
    for (const Ref<ILoadable>& service : object->GetComponents<ILoadable>())
        game.Finish(service->Load({}));
    return object;
}

// A service that needs another must be named after it.
void StartServices(TestGame& game, std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names)
        StartService(game, name);
}

} // namespace Qorv
