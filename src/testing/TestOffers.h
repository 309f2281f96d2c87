#pragma once
// The smallest concrete offers, for tests of the offer framework without the game's own.
//
//   DefineOfferProvider("gems", R"("Variants": [{"ID": "small", "PricingData": {"PricingType": "Free"}}])");
//   LoadOfferProviders(game, {"gems"});        // once they are initialised, there is the offer "gems_small"

#include "framework/offers/instances/AOfferInstance.h"
#include "framework/offers/providers/ABaseOfferDefinition.h"
#include "framework/offers/providers/APresetOfferDefinitionProvider.h"
#include "testing/TestGame.h"

namespace Qorv {

class TestOffer : public ABaseOfferDefinition {
public:
    explicit TestOffer(std::string offerID, const Ref<Qorv::PricingData>& pricing = nullptr,
                       const OfferAvailability& availability = nullptr)
        : ABaseOfferDefinition(std::move(offerID), pricing, availability) {}
};

class SpecialTestOffer : public TestOffer {
public:
    using TestOffer::TestOffer;
};

class TestOfferInstance : public AOfferInstance<TestOffer> {
public:
    TestOfferInstance() = default;
    TestOfferInstance(const Ref<TestOffer>& offer, const Ref<IRewardInstance>& reward)
        : AOfferInstance(offer, reward) {}
};

// With "IsSpecial", it builds a SpecialTestOffer.
class TestOfferVariant : public Object, public virtual IBaseOfferVariant<TestOffer> {
public:
    static void Describe(TypeBuilder<TestOfferVariant>& type);

    std::string OfferID() const override { return parentOfferID_ + "_" + ID_; }
    std::string VariantID() const override { return ID_; }
    Ref<TestOffer> OfferDefinition() const override { return offer_; }
    void Enable(const std::string& baseOfferID, const Ref<TestOffer>& offerTemplate, const OfferProviderRef&) override;
    void Disable() override;
    void Reset() override;

private:
    std::string ID_;
    Ref<PricingData> PricingData_;
    bool IsSpecial_ = false;

    std::string parentOfferID_;
    Ref<TestOffer> offer_;
};

// Its first variant is the current one.
class TestOfferProvider : public APresetOfferDefinitionProvider<TestOffer, TestOfferVariant> {
public:
    Ref<TestOffer> GetCurrentOffer() override;
    bool ContainsProduct(std::string_view productID) const override;

protected:
    Ref<TestOffer> GetOfferTemplate() override;
};

// The variants write "enable ID", "disable ID" and "reset ID" here, and tests may add their own steps.
std::vector<std::string>& OfferJournal();

// Defines the asset "test/offers/ID", with these further members.
void DefineOfferProvider(const std::string& id, const std::string& members,
                         const std::string& type = "TestOfferProvider");
// Loads the global data with these providers, the currencies and the offers' stores, and empties the journal.
void LoadOfferProviders(TestWorld& world, const std::vector<std::string>& ids,
                        std::vector<std::string> moreGlobalData = {});
OfferProviderRef OfferProviderNamed(const std::string& id);

} // namespace Qorv
