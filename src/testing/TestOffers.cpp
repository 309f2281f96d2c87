/*
 * Builds small offers whose whole life can be read from a journal. A provider supplies a template,
 * and each variant's Enable turns it into an offer of its own and writes a line to the journal.
 * The free functions write the providers as JSON assets and load them as global data, so
 * DefineOfferProvider has to come before LoadOfferProviders for the same ID.
 */
#include "testing/TestOffers.h"

#include "engine/base/Strings.h"
#include "testing/TestGlobalData.h"

namespace Qorv {

REGISTER_TYPE(TestOfferInstance);
REGISTER_TYPE(TestOfferVariant);
REGISTER_TYPE(TestOfferProvider);

void TestOfferVariant::Describe(TypeBuilder<TestOfferVariant>& type) {
    type.Field("ID", &TestOfferVariant::ID_).Saved();
    type.Field("PricingData", &TestOfferVariant::PricingData_).Saved("Pricing");
    type.Field("IsSpecial", &TestOfferVariant::IsSpecial_);
}

void TestOfferVariant::Enable(const std::string& baseOfferID, const Ref<TestOffer>& offerTemplate,
                              const OfferProviderRef&) {
    // This has to come first, since OfferID() joins it with the variant's own ID: "gems" and
    // "small" give "gems_small", the name of the offer and of the journal entry.
    parentOfferID_ = baseOfferID;
    const OfferAvailability& availability = offerTemplate->BaseAvailabilityFunc();
    if (IsSpecial_)
        offer_ = New<SpecialTestOffer>(OfferID(), PricingData_, availability);
    else
        offer_ = New<TestOffer>(OfferID(), PricingData_, availability);
    OfferJournal().push_back("enable " + OfferID());
}

// The offer is kept, so OfferDefinition() still returns it after this.
void TestOfferVariant::Disable() {
    OfferJournal().push_back("disable " + OfferID());
}

void TestOfferVariant::Reset() {
    OfferJournal().push_back("reset " + OfferID());
}

// Null without variants, and also as long as the first one has not been enabled.
Ref<TestOffer> TestOfferProvider::GetCurrentOffer() {
    auto variants = Variants();
    return variants.empty() ? nullptr : variants.front()->OfferDefinition();
}

bool TestOfferProvider::ContainsProduct(std::string_view productID) const {
    Ref<IBaseOffer> offer;
    return TryGetOfferByProductID(productID, offer);
}

// There is no pricing here because each variant brings its own. The availability check is bound to
// this provider, and Enable copies it into the variants' offers.
Ref<TestOffer> TestOfferProvider::GetOfferTemplate() {
    return New<TestOffer>(OfferID(), nullptr, Bind<&TestOfferProvider::IsAvailable>(this));
}

// One journal serves the whole process and outlives a test's world, hence the clearing in
// LoadOfferProviders.
std::vector<std::string>& OfferJournal() {
    static std::vector<std::string> journal;
    return journal;
}

// The members are pasted unchecked into the object, so they must be JSON members without the
// surrounding braces.
void DefineOfferProvider(const std::string& id, const std::string& members, const std::string& type) {
    Assets::Define("test/offers/" + id, Format(R"({{"$type": "{0}", "UniqueID": "{1}", {2}}})", type, id, members));
}

void LoadOfferProviders(TestWorld& world, const std::vector<std::string>& ids,
                        std::vector<std::string> moreGlobalData) {
    std::vector<std::string> entries;
    for (const std::string& id : ids)
        entries.push_back("\"test/offers/" + id + "\"");
    Assets::Define("test/offer-list",
                   R"({"$type": "OfferDefinitionsTranslator", "Definitions": [)" + Strings::Join(",", entries) + "]}");
    moreGlobalData.insert(moreGlobalData.end(), {"test/offer-list", "global/currencies", "global/offer-stores"});
    LoadGlobalData(world, moreGlobalData);
    // Comes last, so that a test's journal starts after whatever the loading itself wrote.
    OfferJournal().clear();
}

OfferProviderRef OfferProviderNamed(const std::string& id) {
    return Assets::Load<ABaseOfferDefinitionProvider<>>("test/offers/" + id);
}

} // namespace Qorv
