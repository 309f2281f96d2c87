#pragma once
// Plays the offer wall's network. Its wall is a window whose offers pay once each, into a balance that only rises and
// is kept in stand-ins/offer-wall.json.

#include "engine/json/JsonValue.h"
#include "framework/ads/offerwall/IOfferWallNetwork.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

#include <map>

namespace Qorv {
class WindowDefinition;
}

namespace StandIns {

class OfferWallStandIn : public AService<IOfferWallNetwork>, public virtual IOfferWallNetwork {
public:
    static void Describe(TypeBuilder<OfferWallStandIn>& type);

    // It takes any key, and knows only one player.
    void Connect(const std::string&, const Options&) override { StartRoutine(AnswerConnection()); }
    bool IsConnected() const override { return isConnected_; }
    void SetUserID(const std::string&) override {}
    void OptOutOfAdvertisingID(bool isOptedOut) override;
    PrivacyPolicy& Privacy() override { return privacy_; }
    void TrackPurchase(const std::string& currencyCode, double price) override;
    void RequestCurrencyBalance() override { StartRoutine(AnswerBalance()); }

    void CreatePlacement(const std::string& name) override { isLoaded_.try_emplace(name, false); }
    void RequestContent(const std::string& name) override { StartRoutine(AnswerContent(name)); }
    bool IsContentReady(const std::string& name) const override;
    void ShowContent(const std::string& name) override;

    // For the wall's rows.
    bool IsCompleted(const std::string& offerID) const { return earned_.contains(offerID); }
    void Complete(const std::string& offerID, int credits);

protected:
    void OnCreate() override;

private:
    Routine AnswerConnection();
    Routine AnswerBalance();
    Routine AnswerContent(std::string name);
    Routine Present(std::string name);

    Ref<WindowDefinition> Window_;
    Ref<WindowDefinition> MessageWindow_;
    std::string MessagePlacement_;
    std::string Currency_;

    PrivacyPolicy privacy_;
    bool isConnected_ = false;
    bool isPresenting_ = false;
    std::map<std::string, bool> isLoaded_; // By placement.
    std::map<std::string, int> earned_;    // By offer.
};

} // namespace StandIns
