/*
 * Brings up the mediation network and then its formats. Initialize registers InitializeAds and
 * starts the network; the network's answer runs InitializeAds, which starts the format components
 * and finishes the adapter. Load merely waits for that outcome for a limited time.
 */
#include "framework/ads/mediation/ApplovinMaxAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/mediation/formats/AMediationFormat.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxAdverts);

void ApplovinMaxAdverts::Describe(TypeBuilder<ApplovinMaxAdverts>& type) {
    type.Base<ANetworkAdverts>();
    type.Field("SDKKey", &ApplovinMaxAdverts::SDKKey_);
    type.Field("InitializeOnLoad", &ApplovinMaxAdverts::InitializeOnLoad_).Was("InitializeOnStart");
}

Task<> ApplovinMaxAdverts::Load(Action<float>) {
    if (InitializeOnLoad_) Initialize();
    // Destruction ends the wait too, as a destroyed adapter has no use for the answer.
    if (!co_await HappensWithin(ServiceTimeoutSeconds, [this] { return IsInitialized() || IsDestroyed(); }))
        Debug::LogWarning(Log::I(this) + "The network hasn't answered yet. The game starts without its adverts.");
}

void ApplovinMaxAdverts::Initialize() {
    // The flag is set by the same step that tests it, so a second call only logs and can't
    // register the listener twice.
    if (std::exchange(hasStartedInitializing_, true))
        return Debug::LogError("[ApplovinMaxAdverts] Already started initializing");

    IMediationNetwork& network = MediationNetwork();
    // Registered before the network starts, so that even an immediate answer is heard.
    network.OnInitialized.Add(Bind<&ApplovinMaxAdverts::InitializeAds>(this));
    network.SetSdkKey(SDKKey_);
    if (const std::string userID = CustomUserID().value_or(""); !userID.empty()) network.SetUserId(userID);
    network.Initialize();
}

void ApplovinMaxAdverts::InitializeAds(const MediationConfiguration&) {
    InitializeFormat<IAppOpenAds>();
    InitializeFormat<IBannerAds>();
    InitializeFormat<IInterstitialAds>();
    InitializeFormat<IRewardedVideoAds>();
    InitializeFormat<IRewardedInterstitialAds>();
    FinishInitializing();
}

// A disabled format is started too, although the ads service doesn't see it.
template <class TFormat> void ApplovinMaxAdverts::InitializeFormat() const {
    // A format that has no component here is skipped.
    if (const auto format = GetComponent<TFormat>().template As<AMediationFormat>()) format->Initialize();
}

void ApplovinMaxAdverts::IsVideoMuted(bool isMuted) {
    // The error is only logged; the setting still reaches the network.
    if (!IsInitialized()) Debug::LogError("[ApplovinMaxAdverts] IsVideoMuted can be set only after initialization");
    MediationNetwork().IsMuted(isMuted);
}

} // namespace Qorv
