#pragma once
// Shows an older offer that is sold for currency, by its ID, by its definition or as an instance that was made before.

#include "framework/offers/older/OfferDefinitions.h"
#include "framework/offers/older/view/ABaseVCExchangeDisplay.h"

namespace Qorv::OlderOffers {

// What is shown of a definition: all that it can give, or a reward that is rolled for the player.
enum class OfferFace { Definition, Instance };

class VCOfferExchangeDisplay : public ABaseVCExchangeDisplay {
public:
    static void Describe(TypeBuilder<VCOfferExchangeDisplay>& type);

    // None without an offer.
    std::optional<std::string> ExchangeOfferID() const;
    const Ref<IVirtualCurrencyOfferDefinition>& OfferDefinition() const { return offerDefinition_; }
    const Ref<IVirtualCurrencyOfferInstance>& OfferInstance() const { return offerInstance_; }
    void OfferInstance(const Ref<IVirtualCurrencyOfferInstance>& instance) { offerInstance_ = instance; }

    // Each takes the place of what was set before. An ID that the offer service doesn't know gives false and changes
    // nothing.
    void SetOffer(const Ref<IVirtualCurrencyOfferDefinition>& definition, OfferFace face, Redraw redraw);
    void SetOffer(const Ref<IVirtualCurrencyOfferInstance>& instance, Redraw redraw);
    bool SetOffer(const std::string& offerID, OfferFace face, Redraw redraw);
    // Logs an error if there is none.
    Ref<IVirtualCurrencyOfferDefinition> GetOfferDefinition(const std::string& offerID) const;

protected:
    void OnShow() override;

    virtual void UpdateOffer();
    virtual void CreateOfferInstance();

    bool ShowsInstance() const { return CreateAndShowInstance_; }

private:
    void ShowDefinition();
    void ShowInstance();

    std::string ExchangeOfferID_;
    bool CreateAndShowInstance_ = false;
    // Rolls anew whenever the offer is drawn.
    bool RecreateInstance_ = false;

    Ref<IVirtualCurrencyOfferDefinition> offerDefinition_;
    Ref<IVirtualCurrencyOfferInstance> offerInstance_;
};

} // namespace Qorv::OlderOffers
