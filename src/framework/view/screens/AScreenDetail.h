#pragma once
// All that a screen detail does; its two kinds only say which scene to load.
//
// A load has two halves. The engine makes the scene, and then the set-up merges the additional scenes, finds the
// controller, hides it, links the other roots to it and lets it initialise. If either fails, nothing stays loaded.

#include "framework/view/screens/IScreenDetail.h"

namespace Qorv {

class AScreenDetail : public Object, public virtual IScreenDetail {
public:
    Ref<IScreenDefinition> ScreenDefinition() const override { return definition_; }
    ScreenPreloadType PreloadSetting() const override { return definition_->PreloadType(); }
    Ref<BaseScreenController> ScreenController() const override { return screenController_; }
    Ref<Scene> LoadedScene() const override { return loadedScene_; }

    bool IsLoaded() const override { return loadedScene_ && !isLoading_; }
    bool IsLoading() const override { return isLoading_; }
    bool IsUnloading() const override { return !unloadOperation_.IsDone(); }
    float LoadProgress() const override;
    bool ChangeLoadPriority() const override { return loadPriority_.has_value(); }
    LoadPriority LoadThreadPriority() const override { return loadPriority_.value_or(LoadPriority::Low); }

    bool TryStartLoading(bool hideLoadedScreen) override;
    Task<> WaitForLoadingFinished() override;
    bool TrySetAsActiveScreen() override;
    Task<> DisposeScreen(Ref<ScreenManager> screenManager, bool forceUnload) override;
    bool IsGoingToBeUnloaded(const ScreenManager& screenManager) const override;
    Task<> ReloadScene(SceneReloadMode mode) override;

protected:
    AScreenDetail(Ref<IScreenDefinition> definition, std::string sceneID, std::optional<LoadPriority> loadPriority);

private:
    Task<> Load(int load, bool hideLoadedScreen);
    Task<Ref<Scene>> LoadScene();
    Task<> SetUp(int load, bool hideLoadedScreen);
    void ValidateScene() const;
    void FindOrCreateScreenController();
    void LinkRootViews();

    Task<> UnloadScene();
    // Leaves the detail as if nothing had been loaded, and a set-up that is under way without its purpose.
    Ref<Scene> LetGoOfScene();
    bool CanReload() const;
    std::string SceneLabel() const;

    Ref<IScreenDefinition> definition_;
    std::string sceneID_;
    std::optional<LoadPriority> loadPriority_;
    Ref<Scene> loadedScene_;
    Ref<BaseScreenController> screenController_;
    float sceneSetupProgress_ = 0;
    bool isLoading_ = false;
    int currentLoad_ = 0;
    Task<> loadOperation_;
    Task<> unloadOperation_;
};

class AddressableScreenDetail : public AScreenDetail {
public:
    explicit AddressableScreenDetail(const Ref<IAddressableScreenDefinition>& definition,
                                     std::optional<LoadPriority> loadPriority = {})
        : AScreenDetail(definition, definition->SceneAsset().ID(), loadPriority) {}
};

class LegacyScreenDetail : public AScreenDetail {
public:
    explicit LegacyScreenDetail(const Ref<ILegacyScreenDefinition>& definition,
                                std::optional<LoadPriority> loadPriority = {})
        : AScreenDetail(definition, SceneLoader::IDOf(definition->ScenePath()), loadPriority) {}
};

} // namespace Qorv
