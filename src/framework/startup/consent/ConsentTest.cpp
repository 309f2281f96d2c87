/*
 * Tests the consent step by what the player sees and by the answers stored afterwards. The first
 * three tests boot the game and tap through its popups. The last one loads a ConsentManager by
 * itself, against a platform with a scripted error, to go through the outcomes that end in a
 * panel, in our own popup or in no question at all.
 */
#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/core/services/AService.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/startup/consent/ConsentManager.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

void TapWhenOpen(BootedGame& game, const std::string& path) {
    game.WaitFor(path);
    game.RunSeconds(0.4);
    game.Tap(path);
}

TEST(Consent, OnlyTheFirstStartAsksItsTwoQuestions) {
    DebugCommands::Parse("consent:ask")();
    {
        BootedGame game(BootedGame::Until::FirstFrame);
        game.WaitFor("TermsPopup");
        // Reboots with the terms still unanswered. They must come back, since only an accepted
        // answer is stored.
        game.Finish(GameRebootUtility::RebootAsync());
        game.WaitFor("TermsPopup");
        // SetAcceptOnlyMode has hidden this button.
        EXPECT_FALSE(game.Find("TermsPopup/Reject"));
        TapWhenOpen(game, "TermsPopup/Accept");
        TapWhenOpen(game, "AdvertsPopup/Accept");
        game.FinishLoading();
        game.TapAndWait("Settings");
        EXPECT_FALSE(game.Find("PrivacyOptions"));
    }
    // Makes the second start rely on what was saved. That game boots without a tap, so a question
    // asked again would hold it up.
    Preferences::Unload();
    const BootedGame game;
    EXPECT_TRUE(ConsentManager::PersonalizedAdsConsentReceived());
    EXPECT_TRUE(ConsentManager::CMPConsentNotRequired());
}

TEST(Consent, ThePlatformsFormTakesThePlaceOfOursAndCanBeOpenedAgain) {
    DebugCommands::Parse("consent:required")();
    BootedGame game(BootedGame::Until::FirstFrame);
    TapWhenOpen(game, "TermsPopup/Accept");
    game.WaitFor("ConsentForm");
    // Leaves the form open for twice the time limit. WithTimeout would report a failure here if an
    // open form didn't count as an answer.
    game.RunSeconds(2 * ServiceTimeoutSeconds);
    TapWhenOpen(game, "ConsentForm/Accept");
    game.FinishLoading();
    EXPECT_TRUE(ConsentManager::PersonalizedAdsConsentReceived());
    EXPECT_TRUE(ConsentManager::CMPConsentObtained() && ConsentManager::IsSubjectToGDPR());

    game.TapAndWait("Settings");
    game.Tap("PrivacyOptions");
    TapWhenOpen(game, "ConsentForm/Reject");
    // The rejection isn't stored when the form closes. The next start does that, when ActOn gets
    // Obtained and stores what CanRequestAds says.
    game.Reboot();
    EXPECT_FALSE(ConsentManager::PersonalizedAdsConsentReceived());
}

TEST(Consent, AFailingPlatformLeavesOnlyQuitting) {
    StandIns::Set("consent=fail");
    BootedGame game(BootedGame::Until::FirstFrame);
    EXPECT_THAT(game.TextOf("ErrorPanel/Message"), testing::StartsWith("Internet connection is necessary"));
    TapWhenOpen(game, "ErrorPanel/Quit");
    EXPECT_TRUE(Application::IsQuitRequested());
    EXPECT_FALSE(AGame::IsLoaded());
    // Code 2 is ConsentFormError::NoInternet, which is why the panel above shows the text of
    // AndroidNoInternet_.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("consent error: (2)")));
}

// Refuses adverts and reports Required throughout, so a step that isn't skipped gets as far as the
// form. From there formError decides: an error goes to ReportFormError, none goes to ActOn with
// Required.
class ScriptedConsentPlatform : public AService<IConsentPlatform>, public virtual IConsentPlatform {
public:
    Call UpdateConsentInformation() override { co_return std::nullopt; }
    bool CanRequestAds() const override { return false; }
    Call LoadAndShowConsentFormIfRequired() override { co_return formError; }
    ConsentStatus GetConsentStatus() const override { return ConsentStatus::Required; }
    PrivacyOptionsRequirementStatus GetPrivacyOptionsRequirementStatus() const override { return {}; }
    Call ShowPrivacyOptionsForm() override { co_return std::nullopt; }
    bool IsFormShown() const override { return false; }

    std::optional<ConsentFormError> formError;
};
REGISTER_SUBTYPE(ScriptedConsentPlatform, ABaseService);

TEST(Consent, ThePlayerIsNeverLeftWaitingWithoutAWord) {
    struct Case {
        std::string settings;
        std::optional<ConsentFormError> formError;
        std::string shown; // Empty if the step is over.
    };
    // Code 4 is the timeout and picks its own text. Code 7 is unknown, so it gives the general
    // panel where consent is required and our own popup where it isn't. Without an error the
    // status stays Required, which opens a panel even with the requirement off. The last case
    // never asks the platform.
    const Case cases[] = {
        {R"("AndroidTimeout": "Too slow")", {{4, "late"}}, "Too slow"},
        {R"("TCFConsentRequired": true)", {{7, "odd"}}, "CMP error 7:odd"},
        {R"("TCFConsentRequired": false)", {{7, "odd"}}, "May we pick"},
        {R"("TCFConsentRequired": false)", std::nullopt, "could not be recorded"},
        {R"("SkipPersonalizedAds": true)", {{7, "odd"}}, ""},
    };
    // With the terms accepted beforehand, each case starts at the question about adverts.
    ConsentManager::PPToSConsentReceived(true);
    for (const Case& each : cases) {
        SCOPED_TRACE(each.shown);
        TestGame game;
        game.Add<ScriptedConsentPlatform>()->formError = each.formError;
        const auto gate =
            game.Build(R"({"base": "services/consent", "set": {"#:ConsentManager": {)" + each.settings + "}}}");
        const Task<> load = gate->GetComponent<ConsentManager>()->Load({});
        // The scripted calls finish without waiting, so a few frames are enough to reach the
        // outcome.
        game.RunFrames(5);

        EXPECT_EQ(load.IsDone(), each.shown.empty());
        std::string words;
        for (const Ref<Text>& text : Scene::FindAllComponents<Text>())
            words += text->Content();
        EXPECT_THAT(words, testing::HasSubstr(each.shown));
        // Load looks at the network before it decides anything, so even the skipped case logs
        // this.
        EXPECT_THAT(game.TakeErrors(), testing::Contains("[ConsentManager] No internet connection."));
    }
}

} // namespace
} // namespace Qorv
