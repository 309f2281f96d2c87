#pragma once
// The adapter of the mediation network. It starts the network once, and when that is ready, the formats beside it.

#include "framework/ads/adapters/ANetworkAdverts.h"
#include "framework/ads/mediation/IMediationNetwork.h"

namespace Qorv {

class ApplovinMaxAdverts : public ANetworkAdverts {
public:
    static void Describe(TypeBuilder<ApplovinMaxAdverts>& type);

    // Start-up doesn't wait long for the network. A late answer still starts the formats.
    Task<> Load(Action<float> progressCallback) override;
    virtual void Initialize();

    const std::string& SDKKey() const { return SDKKey_; }

    bool IsVideoMuted() const { return MediationNetwork().IsMuted(); }
    void IsVideoMuted(bool isMuted);

    // Whether adverts may be personalised.
    void SetConsent(bool hasConsent) { MediationNetwork().SetHasUserConsent(hasConsent); }
    // Shows the network's consent form again. The network keeps the answer.
    void ShowCmpFlow() { MediationNetwork().ShowConsentFlowForExistingUser().Forget(); }

    void SetCreativeDebuggerEnabled(bool isEnabled) { MediationNetwork().SetCreativeDebuggerEnabled(isEnabled); }
    void ShowMediationDebugger() { MediationNetwork().ShowMediationDebugger(); }
    void ShowCreativeDebugger() { MediationNetwork().ShowCreativeDebugger(); }

protected:
    virtual void InitializeAds(const MediationConfiguration& configuration);

private:
    template <class TFormat> void InitializeFormat() const;

    std::string SDKKey_;
    bool InitializeOnLoad_ = false;

    bool hasStartedInitializing_ = false;
};

} // namespace Qorv
