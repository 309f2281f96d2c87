/*
 * Gives each kind of definition its scene name and the matching detail class, so that whoever
 * holds an IScreenDefinition can load the screen without knowing which kind it is.
 */
#include "framework/view/screens/IScreenDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/AssetReferenceExtensions.h"
#include "framework/view/screens/AScreenDetail.h"

namespace Qorv {

REGISTER_ENUM(ScreenPreloadType, UnloadOnExit, Preload, StoreOnFirstLoad);

std::string IAddressableScreenDefinition::GetSceneAssetName() const {
    return AssetReferenceExtensions::GetAssetNameIfAvailable(SceneAsset());
}

Ref<IScreenDetail> IAddressableScreenDefinition::GetNewScreenDetail() {
    return New<AddressableScreenDetail>(Ref(this));
}

Ref<IScreenDetail> ILegacyScreenDefinition::GetNewScreenDetail() {
    return New<LegacyScreenDetail>(Ref(this));
}

} // namespace Qorv
