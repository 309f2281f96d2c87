/*
 * Holds the ID, preload type and scene of a screen in plain members that are set once, in the
 * constructor. The common base answers for the ID and preload type, and each derived class adds
 * the scene in its own form, from which its interface derives the scene name and the detail.
 */
#pragma once
// Definitions that code makes for screens that have no asset. Two of one kind are equal if their IDs are.

#include "framework/view/screens/IScreenDefinition.h"

namespace Qorv {

class ARuntimeScreenDefinition : public Object, public virtual IScreenDefinition {
public:
    const std::string& ID() const override { return id_; }
    ScreenPreloadType PreloadType() const override { return preloadType_; }

    bool operator==(const ARuntimeScreenDefinition& other) const {
        // typeid gives the class of the whole object, not of this base. An addressable and a
        // legacy definition that both have the ID "Shop" are therefore unequal, while two legacy
        // ones with that ID are equal even if their scene paths differ.
        return typeid(*this) == typeid(other) && id_ == other.id_;
    }

protected:
    ARuntimeScreenDefinition(std::string id, ScreenPreloadType preloadType)
        : id_(std::move(id)), preloadType_(preloadType) {}

private:
    std::string id_;
    ScreenPreloadType preloadType_;
};

// IScreenDefinition is a virtual base on both sides, so there is one of it: the runtime base fills
// in its ID and preload type, the interface its scene name and detail.
class AddressableRuntimeScreenDefinition : public ARuntimeScreenDefinition,
                                           public virtual IAddressableScreenDefinition {
public:
    AddressableRuntimeScreenDefinition(std::string id, AssetReference sceneAsset, ScreenPreloadType preloadType)
        : ARuntimeScreenDefinition(std::move(id), preloadType), sceneAsset_(std::move(sceneAsset)) {}

    const AssetReference& SceneAsset() const override { return sceneAsset_; }

private:
    AssetReference sceneAsset_;
};

class LegacyRuntimeScreenDefinition : public ARuntimeScreenDefinition, public virtual ILegacyScreenDefinition {
public:
    LegacyRuntimeScreenDefinition(std::string id, std::string scenePath, ScreenPreloadType preloadType)
        : ARuntimeScreenDefinition(std::move(id), preloadType), scenePath_(std::move(scenePath)) {}

    const std::string& ScenePath() const override { return scenePath_; }

private:
    std::string scenePath_;
};

// How one such screen is to be preloaded.
struct ScreenPreloadSettings {
    std::string BaseSceneID;
    std::string ScreenID;
    ScreenPreloadType PreloadType = ScreenPreloadType::UnloadOnExit;
    Ref<IScreenDefinition> RuntimeScreen = nullptr;
};

} // namespace Qorv
