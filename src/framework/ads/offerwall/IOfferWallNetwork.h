#pragma once
// What the offer wall's adapter needs of its network. Every callback comes on the main thread, and never inside a call.

#include "framework/core/game/AGame.h"

namespace Qorv {

class IOfferWallNetwork : public virtual IService {
public:
    enum class Status { False, True, Undetermined };
    struct PrivacyPolicy {
        Status UserConsent = Status::Undetermined;
        Status SubjectToGDPR = Status::Undetermined;
        Status BelowConsentAge = Status::Undetermined;
    };
    using Options = std::vector<std::pair<std::string, std::string>>;
    using ProblemSignal = Signal<int, const std::string&>; // A code and a message.
    using PlacementSignal = Signal<const std::string&>;    // The placement's name.

    virtual void Connect(const std::string& appKey, const Options& options) = 0;
    virtual bool IsConnected() const = 0;
    virtual void SetUserID(const std::string& userID) = 0;
    virtual void OptOutOfAdvertisingID(bool isOptedOut) = 0;
    virtual PrivacyPolicy& Privacy() = 0;
    virtual void TrackPurchase(const std::string& currencyCode, double price) = 0;
    virtual void RequestCurrencyBalance() = 0;

    // Placements are known by their names. Showing one uses up its content.
    virtual void CreatePlacement(const std::string& name) = 0;
    virtual void RequestContent(const std::string& name) = 0;
    virtual bool IsContentReady(const std::string& name) const = 0;
    virtual void ShowContent(const std::string& name) = 0;

    Signal<> OnConnected;
    ProblemSignal OnConnectFailed, OnConnectWarning, OnSetUserIDFailed;
    PlacementSignal OnContentReady, OnContentShown, OnContentDismissed;
    Signal<const std::string&> OnRequestFailed, OnBalanceFailed; // The error's text.
    Signal<const std::string&, int> OnBalance;                   // The currency's name, and all that was ever earned.
};

inline IOfferWallNetwork& OfferWallNetwork() {
    return *AGame::Service<IOfferWallNetwork>();
}

} // namespace Qorv
