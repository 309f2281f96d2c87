#pragma once
// Carries out one change of screen for the screen manager. The base has the steps, and each kind of controller puts
// them in its order: the default one here, the one with a transition in transitions/. Errors pass to the manager.

#include "framework/view/screens/IScreenDetail.h"

namespace Qorv {

class IScreenChangeController {
public:
    virtual ~IScreenChangeController() = default;
    // False if the new screen didn't load.
    virtual Task<bool> Run(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList) = 0;
};

class AScreenChangeController : public Object, public virtual IScreenChangeController {
public:
    const Ref<IScreenDetail>& NewScreenDetail() const { return newScreenDetail_; }
    // After an error half way: keeps whichever of the two screens is the active one by now, and lets go of the other.
    void Abort();
    virtual void Clear();

    bool WaitForUnloadBeforeLoad = false;
    // Frames for the new scene to settle before it is announced.
    int LoadDelay = 2;

protected:
    explicit AScreenChangeController(ScreenManager& screenManager);

    const Ref<IScreenDetail>& OldScreen() const { return oldScreen_; }

    void InitializeController(Ref<IScreenDefinition> screenDefinition);
    void NotifyActiveScreenOfClosing();
    // Whether the change leads to the very scene that is shown, and so is a reload.
    bool IsSameScene() const;
    Task<> ReloadScreen();
    Task<> UnloadOldScreenWait();
    Task<> LoadNewScreen();
    Task<> WaitLoadDelay() const;
    bool CheckNewScreenValid() const;
    void InitializeNewScreen(std::span<const Any> paramList);
    void DispatchScreenChangingSignal();
    void UnloadOldScreen() { UnloadOldScreenWait().Forget(); }
    void ActivateNewScreen();

private:
    void HideOldScreen();

    Ref<ScreenManager> screenManager_;
    Ref<IScreenDefinition> screenDefinition_;
    Ref<IScreenDetail> oldScreen_;
    Ref<IScreenDetail> newScreenDetail_;
};

// Changes with nothing to see in between.
class DefaultScreenChangeController : public AScreenChangeController {
public:
    explicit DefaultScreenChangeController(ScreenManager& screenManager) : AScreenChangeController(screenManager) {}

    Task<bool> Run(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList) override;
};

} // namespace Qorv
