#pragma once
// What the game needs of the network that paints adverts into its scenes. Every callback comes on the main thread.

#include "framework/core/services/IService.h"

namespace Qorv {

struct InScenePurchase {
    std::string ProductID;
    std::string CurrencyCode;
    float LocalPrice = 0;
    bool IsFromNetwork = false; // The network has asked for it.
};

class IInSceneNetwork : public virtual IService {
public:
    virtual bool IsReady() const = 0;
    virtual void SetApplicationVersion(const std::string& version) = 0;
    virtual void SetGameKey(const std::string& gameKey) = 0;
    virtual void EnableAudioAds() = 0;
    virtual void ReportPurchase(const InScenePurchase& purchase, const std::string& transactionID) = 0;
    virtual void ReportFailedPurchase(const InScenePurchase& purchase, const std::string& reason) = 0;

    // Each has one listener, or none.
    Action<> OnPauseGame, OnResumeGame, OnAudioAdStarted, OnAudioAdFinished;
    Action<const std::string&> OnPurchaseRequested; // Takes the product's ID.
};

} // namespace Qorv
