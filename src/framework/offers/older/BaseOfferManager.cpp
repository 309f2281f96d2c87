/*
 * Finds older offers in two lists of generators and opens the windows that show them. Lookups by
 * ID go through the first list and stop at the first match. A search for missing currency asks
 * every generator in the second list for its best offer and then compares those. The lists and
 * windows are described as fields for reflection.
 */
#include "framework/offers/older/BaseOfferManager.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"

namespace Qorv::OlderOffers {
namespace {

// The member pointer names both the generator interface and the kind of offer returned. Generators
// that do not implement that interface are skipped, and if two know the same ID, the earlier one
// in the list answers.
template <class TGenerator, class TOffer>
Ref<TOffer> FirstAnswer(const IOfferManager::Generators& generators,
                        Ref<TOffer> (TGenerator::*lookUp)(const std::string&) const, const std::string& offerID) {
    for (const Ref<ABaseOfferGenerator>& entry : generators)
        if (const Ref<TGenerator> generator = entry.As<TGenerator>())
            if (const Ref<TOffer> offer = ((*generator).*lookUp)(offerID)) return offer;
    return nullptr;
}

} // namespace

REGISTER_TYPE(BaseOfferManager);

void BaseOfferManager::Describe(TypeBuilder<BaseOfferManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IOfferManager>();
    type.Field("SingleOfferWindow", &BaseOfferManager::SingleOfferWindow_);
    type.Field("ClaimWindow", &BaseOfferManager::ClaimWindow_);
    type.Field("OfferGenerators", &BaseOfferManager::OfferGenerators_);
    type.Field("CurrencyOfferGenerators", &BaseOfferManager::CurrencyOfferGenerators_);
}

Ref<IOfferDefinition> BaseOfferManager::GetOffer(const std::string& offerID) const {
    return FirstAnswer(OfferGenerators_, &ABaseOfferGenerator::GetOffer, offerID);
}

Ref<IAPOfferDefinition> BaseOfferManager::GetRealCurrencyOffer(const std::string& offerID) const {
    return FirstAnswer(OfferGenerators_, &IIAPOfferGenerator::GetIAPOffer, offerID);
}

Ref<IVirtualCurrencyOfferDefinition> BaseOfferManager::GetVirtualCurrencyOffer(const std::string& offerID) const {
    return FirstAnswer(OfferGenerators_, &IVirtualCurrencyOfferGenerator::GetVirtualCurrencyOffer, offerID);
}

// Collects at most one offer for each needed amount and opens a single window for all of them.
// Amounts that no offer serves are left out, and an offer that is closest for two amounts is
// listed twice. With nothing to show, no window is tried and the result is false.
bool BaseOfferManager::DisplayOffer(const std::vector<Ref<ICurrencyAmount>>& neededAmounts) {
    OfferList offers;
    for (const Ref<ICurrencyAmount>& needed : neededAmounts)
        if (const Ref<AOfferDefinition> offer = TryGetCurrencyOffer(needed)) offers.push_back(offer);
    return !offers.empty() && TryOpenWindow(SingleOfferWindow_, offers);
}

Ref<AOfferDefinition> BaseOfferManager::TryGetCurrencyOffer(const Ref<ICurrencyAmount>& needed) const {
    OfferList candidates;
    // A generator may answer null, which the comparison below treats as an offer that gives
    // nothing. With 50 needed and answers of 40, null and 80, the 80 is chosen. Between equal
    // rewards the earlier generator wins.
    for (const Ref<ABaseOfferGenerator>& generator : CurrencyOfferGenerators_)
        if (generator) candidates.push_back(generator->GetClosestOfferForCurrency(needed));
    return AOfferGenerator::GetClosestOfferForCurrency(needed, candidates);
}

bool BaseOfferManager::ShowClaimWindow(const Ref<IRewardInstance>& reward) {
    return bool(TryOpenWindow(ClaimWindow_, reward));
}

void BaseOfferManager::TryRemoteUpdateGenerators() {
    // Goes through the list used for lookups by ID, not the one for missing currency.
    for (const Ref<ABaseOfferGenerator>& generator : OfferGenerators_)
        if (generator) generator->TryRemoteUpdate();
}

} // namespace Qorv::OlderOffers
