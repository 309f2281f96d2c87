// Codes of the real game, on a back-end that knows a few more of them.

#include "engine/app/DebugCommands.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/variables/PersistentListVariables.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/codes/PromoCodeManager.h"
#include "game/progression/codes/PromotionCodeDefinition.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestGlobalData.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::Contains;
using testing::HasSubstr;

// Gives the tests a special action whose success they can switch. It is registered under the name
// that the code SHOW puts in its "$type", so the JSON reader can create it from the back-end's
// answer.
class Fireworks : public ASpecialPromoCodeAction {
public:
    // Static, because the action is created while an answer is read, where a test has no hold of
    // it. The value outlives a test, so one that sets it to false has to set it back.
    static inline bool Works = true;
    bool TryClaimReward() override { return Works; }
};
REGISTER_TYPE_AS("Fireworks", Fireworks);

// Starts a game of its own for each test, with a list of codes that covers good, partly payable,
// unreadable and expired ones. Tests either go through the window or call the service directly by
// Redeem.
class PromoCodes : public testing::Test {
protected:
    // TWO has a null between two rewards, which must be skipped and not spoil the code. HALF and
    // OWNED begin with a gem that could be paid and go on with something that can't. LATER names
    // an action type that isn't registered, and BROKEN has a number where the list of actions
    // belongs.
    PromoCodes() {
        Assets::Define("stand-ins/backend/codes", R"({"$type": "BackendCodes", "Codes": [
            {"Code": "WELCOME", "Actions": [
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 100}}]},
            {"Code": "TWO", "Actions": [
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 1}}, null,
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 2}}]},
            {"Code": "HALF", "Actions": [
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 1}},
                {"$type": "RewardPromoCodeAction"}]},
            {"Code": "OWNED", "Actions": [
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 1}},
                {"$type": "RewardPromoCodeAction", "RewInstance": {
                    "$type": "Qorv.BattlePassRewardInstance, Qorv", "BattlePassID": "pass", "Track": "free"}}]},
            {"Code": "LADDER", "Actions": [{"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "multiRew", "rews": [
                {"$type": "crcIRew", "UID": "gems", "V": 1}, {"$type": "IncrementingBundleRewardInstance"}]}}]},
            {"Code": "SHOW", "Actions": [{"$type": "Fireworks", "ImgUrl": "https://pictures.test/notice.png",
                                          "RewardText": "Boom!"}]},
            {"Code": "LATER", "Actions": [
                {"$type": "RewardPromoCodeAction", "RewInstance": {"$type": "crcIRew", "UID": "gems", "V": 1}},
                {"$type": "ActionOfALaterVersion"}]},
            {"Code": "NOTHING"}, {"Code": "BROKEN", "Actions": 5}, {"Code": "OLD", "ExpirationDate": "2001-01-01"}]})");
        // The member `game` has been built by now but stopped before the boot scene, so the codes
        // above are in place before anything loads.
        game.Start();
        game.FinishLoading();
    }

    // Runs the game until the request has ended and gives its outcome. No window takes part, so
    // the code reaches the service just as it is written here.
    PromoCodeState Redeem(const std::string& code) {
        return game.Finish(AGame::Service<PromoCodeManager>()->Redeem(code));
    }
    std::string Outcome() { return game.ComponentOf<AMultiStateBehaviour>("RedeemCodeWindow/Outcome")->CurrentState(); }
    Ref<InputField> Field() { return game.ComponentOf<InputField>("RedeemCodeWindow/Field"); }
    // The first wait gives the claim window time to come up after a payment, the second lets the
    // game go on once it is gone.
    void CloseRewards() {
        game.RunSeconds(0.5);
        AGame::Service<WindowManager>()->CloseWindowImmediately("claim");
        game.RunSeconds(0.5);
    }

    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(PromoCodes, TheSettingsLeadToRedeemingACodeOnce) {
    game.TapAndWait("Settings");
    game.TapAndWait("SettingsWindow/RedeemCode");
    EXPECT_FALSE(game.ComponentOf<Button>("Redeem")->Interactable());
    // A lone space is normalized to an empty text, so the button has to end up disabled although
    // the field did report a character.
    Field()->Content(" ");
    EXPECT_FALSE(game.ComponentOf<Button>("Redeem")->Interactable());
    // Upper case gives "WEL C\tOME", and dropping the space and the tab gives "WELCOME".
    Field()->Content("wel c\tome");
    EXPECT_EQ(Field()->Content(), "WELCOME");

    game.Tap("Redeem");
    CloseRewards();
    EXPECT_EQ(Outcome(), "PromoCodeRedeemed");
    game.TapAndWait("Redeem");
    EXPECT_EQ(Outcome(), "PromoCodeAlreadyRedeemed");
    EXPECT_EQ(Gems(), 100);
}

TEST_F(PromoCodes, OnlyACodeThatCanBePaidInFullPaysAndIsUsedUp) {
    using enum PromoCodeState;
    // `gems` is what both requests together bring, not each of them.
    struct Case {
        const char* code;
        PromoCodeState outcome, nextOutcome;
        int gems;
    };
    // A code that isn't valid or can't be paid gives the same outcome twice, which shows that the
    // failure didn't use it up. For HALF and OWNED, 0 gems also shows that their payable first
    // reward was held back.
    const Case cases[] = {{"", PromoCodeNotValid, PromoCodeNotValid, 0},
                          {"UNKNOWN", PromoCodeNotValid, PromoCodeNotValid, 0},
                          {"OLD", PromoCodeNotValid, PromoCodeNotValid, 0},
                          {"BROKEN", PromoCodeNotValid, PromoCodeNotValid, 0},
                          {"LATER", PromoCodeNotValid, PromoCodeNotValid, 0},
                          {"NOTHING", PromoCodeRedeemed, PromoCodeAlreadyRedeemed, 0},
                          {"HALF", PromoCodeCouldntBeRedeemed, PromoCodeCouldntBeRedeemed, 0},
                          {"OWNED", PromoCodeCouldntBeRedeemed, PromoCodeCouldntBeRedeemed, 0},
                          // The marker's bundle is missing, which only the claim finds out.
                          {"LADDER", PromoCodeRedeemed, PromoCodeAlreadyRedeemed, 1},
                          {"TWO", PromoCodeRedeemed, PromoCodeAlreadyRedeemed, 3}};
    for (const Case& each : cases) {
        SCOPED_TRACE(each.code);
        // Gems add up over the cases, so each one is measured by the difference.
        const int before = Gems();
        EXPECT_EQ(Redeem(each.code), each.outcome);
        // Asked before the gems are compared, so that a second payment would show: TWO would then
        // bring 6 instead of 1 + 2 = 3.
        EXPECT_EQ(Redeem(each.code), each.nextOutcome);
        EXPECT_EQ(Gems() - before, each.gems);
    }
    // Drops the errors that the cases above have logged, so that the check below sees only those
    // of the failed call.
    game.TakeErrors();

    // WELCOME is a good code that this test hasn't used, so only the failing call can make it
    // invalid.
    StandIns::Set("backend=fail");
    EXPECT_EQ(Redeem("WELCOME"), PromoCodeNotValid);
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("Failed to validate promo code: ")));
}

TEST_F(PromoCodes, ARequestPaysOnceThoughItsWindowHasClosedAndTheNextOneWaits) {
    // The answer has to take long enough for the window to be closed while the request is still
    // under way.
    StandIns::Set("backend=slow:1");
    game.TapAndWait("Settings");
    game.TapAndWait("SettingsWindow/RedeemCode");
    Field()->Content("WELCOME");
    game.Tap("Redeem");
    // Falls into the running request, and the window ignores it while its loading toggle is on.
    game.Tap("Redeem");
    game.TapAndWait("RedeemCodeWindow/Close");
    // Still 0 with the window gone, so the payment checked below comes from a request that has
    // outlived its window.
    EXPECT_EQ(Gems(), 0);
    // This request waits for the first one, so its end also means that the first has paid. Had the
    // first been dropped with its window, this one would pay and return PromoCodeRedeemed.
    EXPECT_EQ(Redeem("WELCOME"), PromoCodeState::PromoCodeAlreadyRedeemed);
    EXPECT_EQ(Gems(), 100);
}

TEST_F(PromoCodes, ACodePaysOnceThoughItsClaimIsLost) {
    // The change of currency is the moment between the payment and the booking. Failing from there
    // on lets the validation through and loses just the claim.
    const auto loseNetwork = [](const auto&...) { StandIns::Set("backend=fail"); };
    AGame::Service<ICurrencyManager>()->SignalOnCurrencyChange().AddListener(loseNetwork);
    EXPECT_EQ(Redeem("WELCOME"), PromoCodeState::PromoCodeRedeemed);
    // The back-end can't be asked any more, so this outcome has to come from the codes that the
    // service remembers. Both spellings normalize to "WELCOME".
    for (const char* spelling : {"WELCOME", "Wel come"}) // A link's code comes as it was written.
        EXPECT_EQ(Redeem(spelling), PromoCodeState::PromoCodeAlreadyRedeemed) << spelling;
    game.RunFrames(2);
    // Only claims may have failed. A repeated code that was sent for validation would have left
    // "Failed to validate promo code" here.
    EXPECT_THAT(game.TakeErrors(), testing::Each(HasSubstr("Failed to redeem promo code")));

    StandIns::Set("backend=ok");
    // The remembered code has to survive the restart and be booked without the player doing
    // anything.
    game.Reboot();
    game.RunFrames(2);
    EXPECT_THAT(Assets::Load<PersistentStringListVariable>("codes/unbooked")->List(), testing::IsEmpty());
    // The list is empty now, so it is the back-end itself that knows the code as used.
    EXPECT_EQ(Redeem("WELCOME"), PromoCodeState::PromoCodeAlreadyRedeemed);
    EXPECT_EQ(Gems(), 100);
}

TEST_F(PromoCodes, ACodeIsBookedOnlyOnceItsRewardsAreSaved) {
    {
        // Lives only to the end of this block, so writing works again after it.
        const FullDisk full;
        EXPECT_EQ(Redeem("WELCOME"), PromoCodeState::PromoCodeRedeemed);
        game.RunSeconds(1);
        EXPECT_THAT(game.TakeErrors(), testing::Each(HasSubstr("Could not write")));
    }
    const auto unbooked = Assets::Load<PersistentStringListVariable>("codes/unbooked");
    // With room on the disk the save goes through, the code is booked, and it leaves the list
    // without another request.
    EXPECT_TRUE(game.RunUntil([&] { return unbooked->List().empty(); }));
    EXPECT_EQ(Redeem("WELCOME"), PromoCodeState::PromoCodeAlreadyRedeemed);
}

TEST_F(PromoCodes, ALinkRedeemsItsOwnCodeOnceAndThenThePlayersTypingCounts) {
    // "%20" stands for a space, so the window is handed "wel come" and the code still has to be
    // found as WELCOME.
    DebugCommands::Parse("link:act=redeem&code=wel%20come")();
    game.WaitFor("RedeemCodeWindow");
    CloseRewards();
    EXPECT_EQ(Outcome(), "PromoCodeRedeemed");
    EXPECT_EQ(Gems(), 100);
    // If the link's code counted a second time, the outcome would be PromoCodeAlreadyRedeemed.
    Field()->Content("unknown");
    game.TapAndWait("Redeem");
    EXPECT_EQ(Outcome(), "PromoCodeNotValid");
}

TEST_F(PromoCodes, ASpecialActionHasItsWindow) {
    // An action that declines must leave the code unused, or the second request below couldn't
    // succeed.
    Fireworks::Works = false;
    EXPECT_EQ(Redeem("SHOW"), PromoCodeState::PromoCodeCouldntBeRedeemed);
    EXPECT_FALSE(game.TakeErrors().empty());
    Fireworks::Works = true;
    EXPECT_EQ(Redeem("SHOW"), PromoCodeState::PromoCodeRedeemed);
    EXPECT_EQ(game.TextOf("SpecialCodeWindow/Words"), "Boom!");
    game.RunSeconds(0.5);
    game.TapAndWait("SpecialCodeWindow/Claim");
    EXPECT_FALSE(game.Find("SpecialCodeWindow"));
}

TEST(PromoCodeConfigTest, ReadsTheDefinitionsThatItHandsToTheBackEnd) {
    // The text is compared character by character after reading and writing it. Its members
    // therefore stand in the order in which the Describe methods list them, and under their saved
    // names.
    const std::string codes = R"({"PromoCodeDefinition":[{"startDate":{"_dateTime":"2026-01-01T00:00:00Z"},)"
                              R"("expirationDate":{"_dateTime":"2026-02-01T00:00:00Z"},"claimLimit":3,"code":"HELLO",)"
                              R"("actions":[{"$type":"Fireworks","ImgUrl":"","RewardText":"Boom!"}]}]})";
    TestGame game;
    LoadGlobalData(game, {});
    const auto config = New<PromoCodeConfig>();
    JsonNetDataStorageUtils::Populate(codes, *config);
    EXPECT_EQ(JsonNetDataStorageUtils::Serialize(*config), codes);
}

} // namespace
} // namespace Entities
