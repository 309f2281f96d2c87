/*
 * Draws a virtual currency offer either as its definition or as a rolled instance. Each SetOffer
 * replaces the stored source and, when asked, redraws at once; otherwise the next OnShow draws it.
 * Both go through UpdateOffer, which looks up the definition if only an ID is set, makes an
 * instance if one is wanted, and then fills the reward graphic and the price. A definition takes
 * precedence over an instance that is held beside it.
 */
#include "framework/offers/older/view/VCOfferExchangeDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/offers/older/IOfferManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(VCOfferExchangeDisplay);

void VCOfferExchangeDisplay::Describe(TypeBuilder<VCOfferExchangeDisplay>& type) {
    type.Base<ABaseVCExchangeDisplay>();
    type.Field("ExchangeOfferID", &VCOfferExchangeDisplay::ExchangeOfferID_);
    type.Field("CreateAndShowInstance", &VCOfferExchangeDisplay::CreateAndShowInstance_);
    type.Field("RecreateInstance", &VCOfferExchangeDisplay::RecreateInstance_);
}

std::optional<std::string> VCOfferExchangeDisplay::ExchangeOfferID() const {
    // The ID field comes first because it can be set before any definition has been looked up.
    // SetOffer clears it, so the answer then comes from the object it was given.
    if (!ExchangeOfferID_.empty()) return ExchangeOfferID_;
    if (offerDefinition_) return offerDefinition_->OfferID();
    if (offerInstance_) return offerInstance_->OfferID();
    return std::nullopt;
}

void VCOfferExchangeDisplay::OnShow() {
    ABaseVCExchangeDisplay::OnShow();
    // Showing the display without an offer is allowed; the check keeps UpdateOffer from logging an
    // error for it.
    if (!ExchangeOfferID().value_or("").empty()) UpdateOffer();
}

void VCOfferExchangeDisplay::SetOffer(const Ref<IVirtualCurrencyOfferDefinition>& definition, OfferFace face,
                                      Redraw redraw) {
    ExchangeOfferID_.clear();
    // Without this, CreateOfferInstance would keep the former offer's instance whenever
    // RecreateInstance_ is false.
    offerInstance_ = nullptr;
    offerDefinition_ = definition;
    CreateAndShowInstance_ = face == OfferFace::Instance;
    if (redraw == Redraw::Now) UpdateOffer();
}

void VCOfferExchangeDisplay::SetOffer(const Ref<IVirtualCurrencyOfferInstance>& instance, Redraw redraw) {
    ExchangeOfferID_.clear();
    // A definition left here would win in UpdateOffer, and the given instance would be ignored or
    // replaced.
    offerDefinition_ = nullptr;
    offerInstance_ = instance;
    if (redraw == Redraw::Now) UpdateOffer();
}

bool VCOfferExchangeDisplay::SetOffer(const std::string& offerID, OfferFace face, Redraw redraw) {
    const auto definition = GetOfferDefinition(offerID);
    if (definition) SetOffer(definition, face, redraw);
    return bool(definition);
}

Ref<IVirtualCurrencyOfferDefinition> VCOfferExchangeDisplay::GetOfferDefinition(const std::string& offerID) const {
    const auto offers = AGame::Service<IOfferManager>();
    if (!offers) {
        Debug::LogErrorFormat("[{0}].GetOfferDefinition() - IOfferManager not found", TypeName());
        return nullptr;
    }
    const auto definition = offers->GetVirtualCurrencyOffer(offerID);
    if (!definition) Debug::LogErrorFormat("{0}Offer '{1}' not found", Log::I(this), offerID);
    return definition;
}

void VCOfferExchangeDisplay::UpdateOffer() {
    // The definition found is kept, so later redraws skip the look-up. A failed look-up leaves it
    // null and is tried again at the next redraw.
    if (!offerDefinition_ && !ExchangeOfferID_.empty()) offerDefinition_ = GetOfferDefinition(ExchangeOfferID_);
    if (offerDefinition_ && !CreateAndShowInstance_) return ShowDefinition();
    if (offerDefinition_) CreateOfferInstance();
    if (offerInstance_) return ShowInstance();
    Debug::LogErrorFormat("[{0}].UpdateOffer() OfferDefinition nor OfferInstance are available", TypeName());
}

void VCOfferExchangeDisplay::CreateOfferInstance() {
    // Keeps the rolled reward stable over redraws: with RecreateInstance_ false, three redraws of
    // one definition show the same instance; with true, they roll three.
    if (offerInstance_ && !RecreateInstance_) return;
    offerInstance_ = offerDefinition_->CreateOfferInstance().As<IVirtualCurrencyOfferInstance>();
}

void VCOfferExchangeDisplay::ShowDefinition() {
    ShowRewardDefinitionGraphic(offerDefinition_->RewardDefinition());
    Price(offerDefinition_->GetPrice());
    HideRewardInstanceGraphic();
}

void VCOfferExchangeDisplay::ShowInstance() {
    ShowRewardInstanceGraphic(offerInstance_->RewardInstance());
    Price(offerInstance_->GetPrice());
    HideRewardDefinitionGraphic();
}

} // namespace Qorv::OlderOffers
