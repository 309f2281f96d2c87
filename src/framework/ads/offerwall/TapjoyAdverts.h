#pragma once
// The adapter of the offer wall's network. It connects, passes on the player's consent and ID, starts the wall beside
// it, and reports store purchases if the player has agreed. Start-up doesn't wait for it, and it never tries again.

#include "framework/ads/adapters/ANetworkAdverts.h"

namespace Qorv {

class IPurchasingManager;
struct StoreProduct;

class TapjoyAdverts : public ANetworkAdverts {
public:
    static void Describe(TypeBuilder<TapjoyAdverts>& type);

    void Initialize();

    const std::string& AndroidAppKey() const { return AndroidAppKey_; }
    const std::string& IOSAppKey() const { return IOSAppKey_; }

    // An empty ID is ignored.
    void SetUserID(const std::string& userID);
    void SetConsent(bool hasConsent);
    static void SetConsent(bool hasConsent, bool isSubjectToGDPR);
    void TrackPurchase(const std::string& isoCurrencyCode, double price);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void OnConnected();
    void ListenToPurchases(Ref<IPurchasingManager> purchasing);
    void OnPurchaseClaimed(Ref<StoreProduct> product);
    void OnConnectFailed(int code, const std::string& message);
    void OnConnectWarning(int code, const std::string& message);
    void OnSetUserIDFailed(int code, const std::string& message);

    std::string AndroidAppKey_;
    std::string IOSAppKey_;
    bool TrackIAPs_ = true;
    bool InitializeOnStart_ = false;

    bool initializeCalled_ = false;
};

} // namespace Qorv
