#pragma once
// What names a screen: its ID, the scene that holds it, and whether that scene stays loaded. Two definitions with one
// ID stand for one screen. ScreenDefinition.h has the assets, RuntimeScreenDefinitions.h those that code makes.

#include "engine/Engine.h"
#include "engine/assets/AssetReference.h"

namespace Qorv {

class IScreenDetail;

enum class ScreenPreloadType {
    UnloadOnExit,
    Preload,          // Loaded ahead by the screen manager, and kept.
    StoreOnFirstLoad, // Kept from the first visit on.
};

class IScreenDefinition {
public:
    virtual ~IScreenDefinition() = default;
    virtual const std::string& ID() const = 0;
    virtual ScreenPreloadType PreloadType() const = 0;
    virtual std::string GetSceneAssetName() const = 0;
    // Another one at each call, with nothing loaded.
    virtual Ref<IScreenDetail> GetNewScreenDetail() = 0;
};

// Its scene is given by an asset reference.
class IAddressableScreenDefinition : public virtual IScreenDefinition {
public:
    virtual const AssetReference& SceneAsset() const = 0;
    std::string GetSceneAssetName() const override;
    Ref<IScreenDetail> GetNewScreenDetail() override;
};

// Its scene is given by its name in assets/scenes/.
class ILegacyScreenDefinition : public virtual IScreenDefinition {
public:
    virtual const std::string& ScenePath() const = 0;
    std::string GetSceneAssetName() const override { return ScenePath(); }
    Ref<IScreenDetail> GetNewScreenDetail() override;
};

} // namespace Qorv
