#include "engine/app/DebugCommands.h"
#include "framework/purchasing/attribution/ILocallyInitiatedPurchases.h"
#include "framework/startup/consent/ConsentManager.h"
#include "framework/tracking/attribution/SingularDeepLinkAdapter.h"
#include "framework/tracking/attribution/SingularManager.h"
#include "framework/tracking/attribution/SingularPurchaseTracker.h"
#include "standins/Journal.h"
#include "standins/attribution/AttributionStandIn.h"
#include "testing/BootedGame.h"
#include "testing/TestAnalytics.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Gives the journal's calls in their order, each as name, space and arguments, such as
// LimitDataSharing {"limited":true}. An empty filter lets every call through.
std::vector<std::string> AttributionCalls(std::string_view only = {}) {
    std::vector<std::string> calls;
    for (const JsonValue& line : StandIns::Journal("attribution"))
        if (only.empty() || line["call"].AsString() == only)
            calls.push_back(line["call"].AsString() + " " + line["arguments"].ToString());
    return calls;
}

// A consent platform without a form: a test writes the status field, and the requests finish at
// once with nullopt.
class StatedConsent : public AService<IConsentPlatform>, public virtual IConsentPlatform {
public:
    Call UpdateConsentInformation() override { co_return std::nullopt; }
    bool CanRequestAds() const override { return false; }
    Call LoadAndShowConsentFormIfRequired() override { co_return std::nullopt; }
    ConsentStatus GetConsentStatus() const override { return status; }
    PrivacyOptionsRequirementStatus GetPrivacyOptionsRequirementStatus() const override {
        // Every status but NotRequired counts as Required, Unknown included.
        return status == ConsentStatus::NotRequired ? PrivacyOptionsRequirementStatus::NotRequired
                                                    : PrivacyOptionsRequirementStatus::Required;
    }
    Call ShowPrivacyOptionsForm() override { co_return std::nullopt; }
    bool IsFormShown() const override { return false; }

    ConsentStatus status = ConsentStatus::Unknown;
};
REGISTER_SUBTYPE(StatedConsent, ABaseService);

// Each case pairs the player's answer with the platform's status and expects the exact calls, in
// order.
TEST(Attribution, ThePlayersAnswerDecidesWhatIsShared) {
    enum class Answer { None, Yes, No };
    struct Case {
        Answer answer;
        ConsentStatus status;
        bool stopsWithoutConsent;
        std::string calls;
    };
    // The closing space matches the one that the loop puts after each call, so expectations can
    // simply be joined.
    const std::string open = R"(LimitDataSharing {"limited":false} )",
                      limited = R"(LimitDataSharing {"limited":true} )";
    // Sharing is limited after a no, and also after a yes while the status is still Required.
    // Where consent is NotRequired, no tracking call follows, whatever the answer. Otherwise an
    // open case opts in and a limited one stops tracking, or resumes it if the component isn't set
    // to stop without consent.
    const Case cases[] = {
        {Answer::Yes, ConsentStatus::Obtained, true, open + "OptInToTracking {} "},
        {Answer::Yes, ConsentStatus::NotRequired, true, open},
        {Answer::Yes, ConsentStatus::Required, true, limited + "StopAllTracking {} "},
        {Answer::Yes, ConsentStatus::Required, false, limited + "ResumeAllTracking {} "},
        {Answer::No, ConsentStatus::NotRequired, true, limited},
        {Answer::No, ConsentStatus::Obtained, true, limited + "StopAllTracking {} "},
        {Answer::None, ConsentStatus::NotRequired, true, open},
    };
    // The journal goes on growing from one case's game to the next, so this marks where the
    // current case's calls begin.
    std::size_t seen = 0;
    for (const Case& each : cases) {
        SCOPED_TRACE(each.calls);
        TestGame game;
        game.Add<StandIns::AttributionStandIn>();
        game.Add<StatedConsent>()->status = each.status;
        Assets::Define("test/user", R"({"$type": "StringVariable", "InitialValue": "ada"})");
        // Two separate facts: without the first, a false in the second couldn't tell a refusal
        // from a missing answer.
        ConsentManager::PersonalizedAdsConsentDisplayed(each.answer != Answer::None);
        ConsentManager::PersonalizedAdsConsentReceived(each.answer == Answer::Yes);
        // Format turns doubled braces into single ones, so {0} is the one place that gets filled.
        const auto manager =
            game.Build(Format(R"({{"components": [{{"$type": "SingularManager", "CustomUserID": "test/user",
                                                   "StopTrackingWhenGdprWithoutConsent": {0}}}]}})",
                              each.stopsWithoutConsent ? "true" : "false"))
                ->GetComponent<SingularManager>();
        game.Finish(manager->Load({}));

        std::string calls;
        const std::vector<std::string> all = AttributionCalls();
        for (; seen < all.size(); ++seen)
            calls += all[seen] + " ";
        // The consent calls have to come before the user's ID and Initialize in every case.
        EXPECT_EQ(calls, each.calls + R"(SetCustomUserId {"id":"ada"} Initialize {} )");
        // A missing answer is expected to log one error, though the calls still go out.
        EXPECT_EQ(game.TakeErrors().size(), each.answer == Answer::None ? 1u : 0u);
    }
}

TEST(Attribution, ConversionsAreSentOnceTheServiceIsReady) {
    TestGame game;
    TestAnalytics analytics(game);
    ConsentManager::PersonalizedAdsConsentReceived(true);
    game.Add<StandIns::AttributionStandIn>();
    // The start takes 0.5 seconds. The first conversion comes before that, and the 0.6 seconds run
    // by convert carry the second one past it.
    StandIns::Set("attribution=slow:0.5");
    game.Finish(game.Add<SingularManager>()->Load({}));
    const auto convert = [&](const char* name) {
        analytics.service->LogConversionEvent(name).Param("age", 2);
        // An ordinary event goes along with each conversion, to show that it isn't passed on.
        analytics.service->LogEvent("no_conversion");
        game.RunSeconds(0.6);
    };
    convert("early");
    EXPECT_THAT(game.TakeWarnings(), Contains(HasSubstr("not initialized! Ignoring event early")));
    convert("evolved");
    // Exactly one call: the early conversion is dropped and not kept for later. The test gives
    // only the age, so the value of 1 is added on the way.
    EXPECT_THAT(AttributionCalls("SendEvent"),
                ElementsAre(R"(SendEvent {"name":"evolved","attributes":{"age":2,"value":1}})"));
}

// Holds both signals as fields, so that a test can dispatch a product as bought or as restored.
class ClaimedPurchases : public AService<ILocallyInitiatedPurchases>, public virtual ILocallyInitiatedPurchases {
public:
    Signal<Ref<StoreProduct>>& OnLocallyInitializedPurchaseClaimed() override { return bought; }
    Signal<Ref<StoreProduct>>& OnRestorePurchaseClaimed() override { return restored; }
    bool IsLocallyInitiatedPurchase(const std::string&) const override { return false; }
    bool IsLocallyInitiatedPurchase(const StoreProduct&) const override { return false; }

    Signal<Ref<StoreProduct>> bought, restored;
};
REGISTER_SUBTYPE(ClaimedPurchases, ABaseService);

// The journal leaves out the receipt.
class OpenBook : public StandIns::AttributionStandIn {
public:
    // Writes the attributes in the order of the map, so the expected texts also fix their order.
    void SendEvent(const std::string& name, const Attributes& attributes) override {
        sent = name;
        for (const auto& [key, value] : attributes)
            sent += " " + key + "=" + AnalyticsParameter{key, value}.ValueAsText();
    }
    // Attributes are only counted here, and the flag is written as a word, as in "gems 2 True".
    void ReportPurchase(const StoreProduct& product, const Attributes& attributes, bool isRestored) override {
        sent = Format("{0} {1} {2}", product.ID, attributes.size(), isRestored);
    }
    void ReportCustomRevenue(const std::string& name, const std::string& currency, double amount) override {
        sent = Format("{0} {1} {2}", name, currency, amount);
    }

    // Only the last call is kept; empty means that nothing was sent.
    std::string sent;
};
REGISTER_SUBTYPE(OpenBook, StandIns::AttributionStandIn);

TEST(Attribution, APurchaseIsReportedWithWhatIsLeftOfItsPrice) {
    // Too long a run of backslashes for a regular expression, which would overflow the stack.
    const std::string receipt = R"({"signature":"s","payload":"a)" + std::string(100'000, '\\') + R"(nb"})";
    struct Case {
        std::string settings;
        bool isRestored;
        std::string receipt;
        std::string sent;
    };
    // The first payload shows the clean-up: the backslashes go together with the n behind them,
    // which leaves "ab". A restored purchase keeps its net_r but has r=0, so it doesn't count as
    // new revenue. An empty receipt turns the event into plain custom revenue. With the
    // replacement of the revenue switched off, the product itself is reported. The last two
    // receipts, one no object and one with a list inside, send nothing.
    const Case cases[] = {
        {R"(, "AddNetRevenueAttribute": true)", false, receipt,
         "__iap__ sandbox=False net_r=3.49 gross_r=4.99 receipt_signature=s pk=gems "
         R"(receipt={"signature":"s","payload":"ab"} is_revenue_event=True r=3.49 pcc=EUR)"},
        {R"(, "AddNetRevenueAttribute": true, "AddGrossRevenueAttribute": false)", true, R"({"product":"gems"})",
         R"(__iap__ sandbox=False net_r=3.49 pk=gems receipt={"product":"gems"} is_revenue_event=True r=0 pcc=EUR)"},
        {"", false, "", "__iap__ EUR 3.49"},
        {R"(, "TrackRestoredPurchase": false)", true, receipt, ""},
        {R"(, "ReplaceOriginalRevenueWithNetRevenue": false)", true, receipt, "gems 2 True"},
        {"", false, "no object", ""},
        {"", false, R"({"items": [1]})", ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.sent + each.settings);
        TestGame game;
        Assets::Define("test/charges", R"({"$type": "IAPChargesDefinition"})");
        const auto book = game.Add<OpenBook>();
        const auto claimed = game.Add<ClaimedPurchases>();
        game.Build(R"({"components": [{"$type": "SingularPurchaseTracker", "IAPCharges": "test/charges")" +
                   each.settings + "}]}");
        const auto product = New<StoreProduct>();
        product->ID = "gems";
        // Micros are millionths: 4'990'000 is the gross 4.99, of which the charges leave 3.49,
        // about 70 percent.
        product->Metadata = {.LocalizedPriceMicros = 4'990'000, .CurrencyCode = "EUR"};
        product->Receipt = each.receipt;
        (each.isRestored ? claimed->restored : claimed->bought).Dispatch(product);
        EXPECT_EQ(book->sent, each.sent);
        // Sending nothing is an error for a new purchase, as with the two unusable receipts, but
        // not for a restored one whose tracking is off.
        EXPECT_EQ(game.TakeErrors().size(), each.sent.empty() && !each.isRestored ? 1u : 0u);
    }
}

// The link is there before the service and the adapter are, and must still arrive exactly once,
// with a%20b unescaped to "a b".
TEST(Attribution, ACampaignsLinkWaitsForTheAdapter) {
    TestGame game;
    // Parse returns the command as something to call, and the second pair of parentheses runs it.
    DebugCommands::Parse("campaign-link:act=shop&name=a%20b")();
    game.Add<StandIns::AttributionStandIn>();
    game.RunFrames();
    const Ref<ADeepLinkAdapter> adapter = New<SingularDeepLinkAdapter>();
    std::vector<std::optional<DeepLinkData>> links;
    adapter->DeepLinkReceived().AddListener([&](const std::optional<DeepLinkData>& link) { links.push_back(link); });
    adapter->Initialize();
    game.RunFrames();
    EXPECT_THAT(links, ElementsAre(DeepLinkData{{"act", "shop"}, {"name", "a b"}}));
}

// Runs the fully booted game, with 8 seconds for the advert to play and pay. The duration is
// matched by its name alone, since its value depends on timing.
TEST(Attribution, AnAdvertsRevenueIsToldInTheRealGame) {
    BootedGame game;
    game.RunSeconds(1);
    DebugCommands::Parse("advert:video")();
    game.RunSeconds(8);
    EXPECT_THAT(AttributionCalls("SendAdRevenue"),
                Contains(AllOf(HasSubstr(R"("currency":"USD","revenue":0.01)"), HasSubstr(R"("ad_duration":)"))));
}

} // namespace
} // namespace Qorv
