#pragma once
// Starts the in-scene network during loading, sells what it asks to be sold, tells it of store purchases, and mutes the
// game while it asks for a pause.

#include "framework/ads/inscene/IInSceneNetwork.h"
#include "framework/core/services/AService.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

class AdInMoManagerLoader : public ALoadableServiceManager<AdInMoManagerLoader> {
public:
    static void Describe(TypeBuilder<AdInMoManagerLoader>& type);

protected:
    // Start-up doesn't wait long for the network. The placements fill when it is ready.
    Task<> LoadRoutine(Action<float> progress) override;
    virtual void CallbackPauseGame();
    virtual void CallbackResumeGame();

private:
    void SetUpNetwork();
    void ConnectStore(Ref<IPurchasingManager> purchasing);
    void HandleInAppPurchaseRequest(const std::string& productID);
    void OnPurchaseResult(Ref<StoreProduct> product, bool isPurchased, bool isConsumed, PurchaseFailureReason reason);

    Ref<SceneObject> AdInMoTembrel_;
    bool SendNonAdInMoPurchaseEvents_ = true;

    Ref<IInSceneNetwork> network_;
    Ref<IPurchasingManager> purchasingManager_;
    std::optional<std::string> currentlyRequestedIAP_;
};

} // namespace Qorv
