#pragma once
// The base of every screen's controller, which stands on a root object of its scene and is the root of its view tree.
// The screen manager sets its three flags; a game's screen overrides the hooks. One visit runs:
//
//   (InitializeScreen, once for each load) → shown → PrepareScreen → OnScreenOpened → focus, OnScreenReady
//   → OnScreenClosing → (OnScreenWillDestroy, unless the scene is kept) → no focus → hidden

#include "framework/utils/extensions/ParamsExtensions.h"
#include "framework/viewtree/ABaseParentViewBehaviour.h"

namespace Qorv {

class BaseScreenController;

enum class ScreenOcclusionMode { NoAction, Hide };

class IScreenController : public virtual IMasterViewBehaviour {
public:
    // The load waits for it, and fails if it fails.
    virtual Task<> InitializeScreen() = 0;
    // With the parameters of the request for the change.
    virtual void PrepareScreen(std::span<const Any> paramList) = 0;
    virtual void OnScreenOccludedChange(bool occluded) = 0;
    virtual void OnScreenActiveChange(bool active) = 0;
    virtual void OnScreenFocusChange(bool hasFocus) = 0;
    virtual void OnScreenOpened() = 0;
    // At the first focus of each visit, so not before the last window has closed.
    virtual void OnScreenReady() = 0;
    virtual void OnScreenClosing() = 0;

    // An opaque window covers it.
    virtual bool IsOccluded() const = 0;
    virtual bool IsActive() const = 0;
    // No window is open, and it gets the back key.
    virtual bool HasFocus() const = 0;
};

// For a component on a root object of a screen's scene. Just before PrepareScreen, all of them get the first call and
// then all the second, lower priorities first.
class IOnScreenPrepareListener {
public:
    virtual ~IOnScreenPrepareListener() = default;
    virtual int GetScreenPreparePriority() const = 0;
    virtual void OnScreenAwake(BaseScreenController& screenController) = 0;
    virtual void OnScreenStart(BaseScreenController& screenController) = 0;
};

class BaseScreenController : public ABaseParentViewBehaviour,
                             public virtual IScreenController,
                             public virtual IScreenRootViewBehaviour {
public:
    static void Describe(TypeBuilder<BaseScreenController>& type);

    bool HideScreenOnLoad() const { return HideScreenOnLoad_; }
    bool IsOccluded() const override { return isOccluded_; }
    bool IsActive() const override { return isActive_; }
    bool HasFocus() const override { return hasFocus_; }

    void SetFocus(bool focus);
    void SetOccluded(bool occluded);
    void SetActive(bool active);
    void HideScreenAfterLoad();

    Task<> InitializeScreen() override { return {}; }
    void PrepareScreen(std::span<const Any> paramList) override {}
    void OnScreenOpened() override {}
    void OnScreenReady() override {}
    // Overrides call this one.
    void OnScreenClosing() override { firstFocus_ = false; }
    virtual void OnScreenWillDestroy() {}
    void OnScreenOccludedChange(bool occluded) override {}
    void OnScreenActiveChange(bool active) override {}
    void OnScreenFocusChange(bool hasFocus) override {}
    virtual void HandleBackKeyPress();

protected:
    virtual void ShowScreen() {}
    virtual void HideScreen() {}

    // The first parameter that is a T, or none.
    template <class T> static Ref<T> GetParam(std::span<const Any> paramList) {
        Ref<T> param;
        ParamsExtensions::TryGetParam(paramList, param);
        return param;
    }

private:
    void ThisClassShouldNotBeInheritedDirectly() final {}
    void ShowScreenInternal();
    void HideScreenInternal();

    bool HideScreenOnLoad_ = true;
    ScreenOcclusionMode OcclusionMode_ = ScreenOcclusionMode::NoAction;
    bool hasFocus_ = false;
    bool isOccluded_ = false;
    bool isActive_ = false;
    bool firstFocus_ = false;
};

} // namespace Qorv
