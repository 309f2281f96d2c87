/*
 * Registers the authored definitions with their fields, and loads their bare scenes. Both kinds
 * end in the same SceneLoader call and differ only in how they come by the scene's ID. No screen
 * detail takes part, so the caller has the returned scene to look after.
 */
#include "framework/view/screens/ScreenDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ScreenDefinition);
REGISTER_TYPE(AddressableScreenDefinition);
REGISTER_TYPE(LegacyScreenDefinition);
REGISTER_TYPE(ScreenDefinitionsProvider);

void ScreenDefinition::Describe(TypeBuilder<ScreenDefinition>& type) {
    type.Base<DataAsset>();
    type.Implements<IScreenDefinition, IUniqueDefinition>();
    type.Field("ID", &ScreenDefinition::ID_);
    type.Field("PreloadType", &ScreenDefinition::PreloadType_);
}

void AddressableScreenDefinition::Describe(TypeBuilder<AddressableScreenDefinition>& type) {
    type.Base<ScreenDefinition>();
    type.Field("SceneAsset", &AddressableScreenDefinition::SceneAsset_);
}

Task<Ref<Scene>> AddressableScreenDefinition::LoadScene(SceneLoadMode loadSceneMode) {
    // The reference already carries the ID that the loader takes.
    return SceneLoader::LoadAsync(SceneAsset_.ID(), loadSceneMode);
}

void LegacyScreenDefinition::Describe(TypeBuilder<LegacyScreenDefinition>& type) {
    type.Base<ScreenDefinition>();
    type.Field("ScenePath", &LegacyScreenDefinition::ScenePath_);
}

Task<Ref<Scene>> LegacyScreenDefinition::LoadScene(SceneLoadMode loadSceneMode) {
    // The loader takes an ID, so the path is translated first.
    return SceneLoader::LoadAsync(SceneLoader::IDOf(ScenePath_), loadSceneMode);
}

} // namespace Qorv
