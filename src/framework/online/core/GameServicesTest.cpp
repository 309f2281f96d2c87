#include "engine/device/Device.h"
#include "engine/device/Encoding.h"
#include "engine/device/Preferences.h"
#include "engine/device/WebRequest.h"
#include "framework/online/core/JsonWebToken.h"
#include "framework/online/core/OrmunGameServicesHttp.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/online/functions/CloudCodeManager.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"
#include "testing/TestBackend.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using State = OrmunGameServicesManager::State;
using testing::ElementsAre;
using testing::HasSubstr;

Ref<OrmunGameServicesManager> AddCore(TestGame& game, bool retries) {
    return game
        .Build(
            std::string(R"({"components": [{"$type": "OrmunGameServicesManager", "DoNotContinueUntilInitialized": )") +
            (retries ? "true" : "false") + "}]}")
        ->GetComponent<OrmunGameServicesManager>();
}

TEST(GameServices, ThePromiseTellsOnceHowInitializingEnded) {
    struct Case {
        std::string mode;
        bool retries;
        State result;
        std::size_t failures;
        int seconds;
    };
    const Case cases[] = {
        {"ok", true, State::Initialized, 0, 0},
        {"fail:2", true, State::Initialized, 2, 10},
        {"fail:1", false, State::FailedToInitialize, 1, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.mode);
        TestGame game;
        Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
        const auto client = AddBackend(game);
        const auto core = AddCore(game, each.retries);
        StandIns::Set("backend=" + each.mode);
        std::vector<State> heard;
        core->InitializeResultPromise()->Then([&](State state) { heard.push_back(state); });

        const double start = Time::UnscaledNow();
        game.Finish(core->Load({}));
        EXPECT_NEAR(Time::UnscaledNow() - start, each.seconds, 0.4);
        EXPECT_THAT(heard, ElementsAre(each.result));
        EXPECT_EQ(client->IsInitialized(), each.result == State::Initialized);
        EXPECT_EQ(game.TakeErrors().size(), 3 * each.failures);
    }
}

TEST(GameServices, WithoutANetworkNothingIsCalledAndTheCheckDoesNotSpin) {
    TestGame game;
    const auto client = AddBackend(game);
    Device::OverrideReachability(NetworkReachability::NotReachable);
    const Task<> loading = AddCore(game, /*retries=*/true)->Load({});
    game.RunSeconds(4);
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("No Internet"), HasSubstr("No Internet")));
    EXPECT_FALSE(client->IsInitialized());

    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    game.Finish(loading);
    EXPECT_TRUE(client->IsInitialized());
}

TEST(GameServices, StartUpShowsTheCodeOfAFailureAndGoesOnAfterARetry) {
    StandIns::Set("backend=fail:1");
    BootedGame game(BootedGame::Until::FirstFrame);
    EXPECT_EQ(game.TextOf("BackendErrorWindow/Details"), "(1) The server can't be reached.");
    game.RunSeconds(1);
    game.TakeErrors();
    game.Tap("Retry");
    game.FinishLoading();
}

TEST(ServerFunctions, AnAnswerIsReadIntoItsTypeAndAFailureIsOnlyInTheResponse) {
    TestGame game;
    LoadGlobalData(game);
    AddSignedInBackend(game);
    const auto functions = game.Add<CloudCodeManager>();
    const auto arguments = JsonValue::Object({{"promoCode", "UNHEARD"}});

    EXPECT_EQ(
        game.Finish(functions->CallModuleEndpoint<std::string>("PromoCodes", "ValidatePromoCode", arguments)).Value(),
        "-1");
    const auto misfit =
        game.Finish(functions->CallModuleEndpoint<std::vector<int>>("PromoCodes", "ValidatePromoCode", arguments));
    EXPECT_FALSE(misfit.Sucessfull());
    EXPECT_EQ(misfit.ErrorCode(), 0);
    EXPECT_EQ(game.Finish(functions->CallEndpoint<int>("Unheard", arguments)).ErrorCode(), 404);
}

class ApiCall : public testing::Test {
protected:
    using Method = OrmunGameServicesHttp::Method;
    using AuthType = OrmunGameServicesHttp::AuthType;
    using Params = OrmunGameServicesHttp::Params;

    ApiCall() {
        LoadGlobalData(game);
        Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
        Web::Serve(".example", [this](WebRequest request) {
            sent.push_back(request);
            return AnswerWith(answer);
        });
    }
    ~ApiCall() override { Web::Serve(".example", {}); }

    template <class T> ZelResponse<T> Call(bool requireAuth, AuthType authType = AuthType::Bearer, Params query = {}) {
        return game.Finish(OrmunGameServicesHttp::MakeApiCall<T>("https://api.example/a", Method::Put, query,
                                                                 requireAuth, authType, {{"Accept", "any"}}));
    }

    static Task<WebResponse> AnswerWith(WebResponse response) { co_return response; }

    TestGame game;
    std::vector<WebRequest> sent;
    WebResponse answer{.result = WebResult::Success, .status = 200, .body = "[1, 2]"};
};

TEST_F(ApiCall, CarriesTheQueryTheTokenAndTheHeadersInOrder) {
    const std::string token = AddSignedInBackend(game)->AccessToken();
    EXPECT_THAT(Call<std::vector<int>>(true, AuthType::Bearer, {{"z", "1"}, {"a", "%20"}}).Value(), ElementsAre(1, 2));
    EXPECT_EQ(Call<std::string>(true, AuthType::Basic).Value(), "[1, 2]");
    Call<std::string>(false);

    ASSERT_EQ(sent.size(), 3u);
    EXPECT_EQ(sent[0].method + " " + sent[0].url, "PUT https://api.example/a?z=1&a=%20");
    EXPECT_EQ(sent[0].headers, (Params{{"Authorization", "Bearer " + token}, {"Accept", "any"}}));
    EXPECT_EQ(sent[1].url, "https://api.example/a");
    EXPECT_EQ(sent[1].headers[0].second, "Basic " + Encoding::ToBase64(":" + token));
    EXPECT_EQ(sent[2].headers, (Params{{"Accept", "any"}}));
}

TEST_F(ApiCall, EachFailureHasItsReason) {
    const auto client = AddBackend(game);
    EXPECT_EQ(Call<int>(true).FailureReason(), "Zel not initialized");
    game.Finish(client->Initialize({}));
    EXPECT_EQ(Call<int>(true).FailureReason(), "User not authorized");
    EXPECT_TRUE(sent.empty());

    answer.body = "[1,";
    EXPECT_EQ(Call<std::vector<int>>(false).FailureReason(), "Couldn't deserialize response body");
    answer = {.result = WebResult::ProtocolError, .status = 500, .error = "HTTP 500"};
    EXPECT_TRUE(Call<int>(false).Exception());
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("500")));
}

TEST(JsonWebToken, ASavedTokenTellsItsTimesAndAMalformedOneIsRefused) {
    TestGame game;
    LoadGlobalData(game);
    std::string token;
    Ref<BaseJsonWebTokenPayload> payload;
    EXPECT_FALSE(JsonWebToken::TryGetSaved("auth", token, payload));

    // {"iat":86400,"exp":0,"n":"???>>>"}, which needs both special characters and lacks its padding.
    const std::string saved = "e30.eyJpYXQiOjg2NDAwLCJleHAiOjAsIm4iOiI_Pz8-Pj4ifQ.c2ln";
    JsonWebToken::SaveToPravel("auth", saved);
    ASSERT_TRUE(JsonWebToken::TryGetSaved("auth", token, payload));
    EXPECT_EQ(token, saved);
    EXPECT_EQ(payload->IssuedAt(), DateTime::UnixEpoch.AddDays(1));
    EXPECT_EQ(payload->ExpirationTime(), DateTime::UnixEpoch);
    EXPECT_TRUE(Preferences::HasKey("JWT_auth"));
    EXPECT_NE(Preferences::GetString("JWT_auth"), saved);

    for (const char* malformed : {"e30", "e30.!!.c2ln", "e30.ew.c2ln", "e30..c2ln"}) {
        JsonWebToken::SaveToPravel("auth", malformed);
        EXPECT_FALSE(JsonWebToken::TryGetSaved("auth", token, payload)) << malformed;
        EXPECT_FALSE(payload);
    }
}

} // namespace
} // namespace Qorv
