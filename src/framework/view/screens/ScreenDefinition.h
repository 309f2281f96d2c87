/*
 * Keeps a screen's ID, preload type and scene as authored fields, and offers them through the same
 * interfaces that runtime definitions use, so the screen manager can treat both alike. The shared
 * base leaves the scene to its two derived classes, one for each way of naming it.
 */
#pragma once
// The authored definitions of screens, and the provider that lists all those under assets/screens/.

#include "engine/assets/SceneLoader.h"
#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/view/screens/IScreenDefinition.h"

namespace Qorv {

class ScreenDefinition : public DataAsset, public virtual IScreenDefinition, public virtual IUniqueDefinition {
public:
    static void Describe(TypeBuilder<ScreenDefinition>& type);

    const std::string& ID() const override { return ID_; }
    // One string serves both interfaces, so a screen has the same identity as a screen and as a
    // definition.
    const std::string& UniqueID() const override { return ID_; }
    ScreenPreloadType PreloadType() const override { return PreloadType_; }

    // The bare scene, without making a screen of it.
    virtual Task<Ref<Scene>> LoadScene(SceneLoadMode loadSceneMode) = 0;

private:
    std::string ID_;
    // A screen whose asset sets nothing is not kept after it is left.
    ScreenPreloadType PreloadType_ = ScreenPreloadType::UnloadOnExit;
};

class AddressableScreenDefinition : public ScreenDefinition, public virtual IAddressableScreenDefinition {
public:
    static void Describe(TypeBuilder<AddressableScreenDefinition>& type);

    const AssetReference& SceneAsset() const override { return SceneAsset_; }
    Task<Ref<Scene>> LoadScene(SceneLoadMode loadSceneMode) override;

private:
    AssetReference SceneAsset_;
};

class LegacyScreenDefinition : public ScreenDefinition, public virtual ILegacyScreenDefinition {
public:
    static void Describe(TypeBuilder<LegacyScreenDefinition>& type);

    const std::string& ScenePath() const override { return ScenePath_; }
    Task<Ref<Scene>> LoadScene(SceneLoadMode loadSceneMode) override;

private:
    std::string ScenePath_;
};

// Needs no code of its own: the base is told what to list and which class is the provider.
class ScreenDefinitionsProvider : public ADefinitionsProvider<ScreenDefinition, ScreenDefinitionsProvider> {};

} // namespace Qorv
