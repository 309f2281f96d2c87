#pragma once
// The base of a web build's service for its games portal. It silences the game while the portal pauses it or an advert
// is up. A subclass sets the module, and adds the handlers to the module's signals and to those of the ads service.

#include "framework/ads/AdInfo.h"
#include "framework/core/services/AService.h"

namespace Qorv {

// The key of the service that starts a web build's platform.
class IWebGLInitializer : public virtual IService {};

class IWebGLPlatformModule {
public:
    virtual ~IWebGLPlatformModule() = default;
    virtual Signal<>& OnPause() = 0;
    virtual Signal<>& OnResume() = 0;
    virtual Task<> Initialize() = 0;
    virtual void Dispose() = 0;
    virtual void GameplayStart() = 0;
    virtual void GameplayStop() = 0;
    virtual void SyncSaveData() = 0;
};

class ABaseWebGLManager : public ALoadableServiceManager<ABaseWebGLManager> {
public:
    const Ref<IWebGLPlatformModule>& CurrentPlatformModule() const { return module_; }
    void GameplayStart();
    void GameplayStop();

    // The portal's requests are counted.
    void OnGamePausedHandler();
    void OnGameResumedHandler();

    // Adverts go past that count.
    void OnInterstitialVisibleChangeHandler(bool isVisible, const Ref<IAdInfo>&) { OnAdVisibilityChanged(isVisible); }
    void OnRewardedVideoVisibleChangeHandler(const std::string&, const Ref<IAdInfo>&, bool isVisible) {
        OnAdVisibilityChanged(isVisible);
    }
    void OnAdVisibilityChanged(bool isVisible);

protected:
    ABaseWebGLManager() = default;

    Task<> LoadRoutine(Action<float>) override { return {}; }
    virtual void OnGameResumed();
    virtual void OnGamePaused();
    void CurrentPlatformModule(Ref<IWebGLPlatformModule> platformModule) { module_ = std::move(platformModule); }

private:
    Ref<IWebGLPlatformModule> module_;
    int pauseCounter_ = 0;
};

} // namespace Qorv
