#pragma once
// The run-time record of one screen: it loads the scene, makes it ready, and unloads it again. The screen manager keeps
// one for each screen ID and uses it for every visit.

#include "engine/assets/SceneLoader.h"
#include "framework/view/ViewSystemException.h"
#include "framework/view/screens/IScreenDefinition.h"

namespace Qorv {

class BaseScreenController;
class ScreenManager;

enum class SceneReloadMode {
    UnloadFullyBeforeLoad,
    UnloadAsyncAndLoadWaitForBoth,
    LoadThenUnloadAsync,
    LoadThenWaitForUnloadAsync,
};

struct ScreenLoadingException : ViewSystemException {
    using ViewSystemException::ViewSystemException;
};

class IScreenDetail {
public:
    virtual ~IScreenDetail() = default;

    virtual Ref<IScreenDefinition> ScreenDefinition() const = 0;
    virtual ScreenPreloadType PreloadSetting() const = 0;
    // None of either while nothing is loaded.
    virtual Ref<BaseScreenController> ScreenController() const = 0;
    virtual Ref<Scene> LoadedScene() const = 0;

    virtual bool IsLoaded() const = 0;
    virtual bool IsLoading() const = 0;
    virtual bool IsUnloading() const = 0;
    virtual float LoadProgress() const = 0;
    // Whether it wants to be loaded with a priority of its own, and which.
    virtual bool ChangeLoadPriority() const = 0;
    virtual LoadPriority LoadThreadPriority() const = 0;

    // False if it is loaded or on its way.
    virtual bool TryStartLoading(bool hideLoadedScreen) = 0;
    // Never fails: a failed load is logged, and leaves IsLoaded false.
    virtual Task<> WaitForLoadingFinished() = 0;
    virtual bool TrySetAsActiveScreen() = 0;

    // Deactivates the screen, and unloads it unless it is one that is kept.
    virtual Task<> DisposeScreen(Ref<ScreenManager> screenManager, bool forceUnload) = 0;
    virtual bool IsGoingToBeUnloaded(const ScreenManager& screenManager) const = 0;
    virtual Task<> ReloadScene(SceneReloadMode mode) = 0;
};

} // namespace Qorv
