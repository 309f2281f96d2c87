/*
 * Checks claiming from the reward tree down to the wallet: which pieces are granted, when the
 * shown balance follows the stored one, and how claimers find their wallet. Rewards are written as
 * short strings, parsed before a claim and printed after it, where a star marks a claimed piece.
 * Most tests compare the stored and shown coins as a pair.
 */
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/currency/DisplayValueContextPart.h"
#include "framework/rewards/currency/WalletRewardClaimers.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct Claiming : testing::Test {
    // Wraps a wallet claimer, so that lists and holders are opened down to the single currencies.
    template <class Claimer> Ref<MultiRewardClaimer> Over(bool isSilent) {
        return New<MultiRewardClaimer>(New<Claimer>(wallet, isSilent));
    }
    // Stored and shown.
    std::pair<int, int> Balance() const { return {pocket->Value(), pocket->DisplayValue()}; }

    TestGame game;
    CurrencyRef coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
    Ref<Wallet> wallet = New<Wallet>("test", New<BaseWalletData>());
    Ref<ACurrencyPocket<int>> pocket = wallet->GetCurrencyPocket<int>(coins);
};

TEST_F(Claiming, EachPieceIsGrantedOnceWhateverBecomesOfTheOthers) {
    const struct {
        const char *before, *after;
        bool isClaimable;
        int gain;
    } cases[] = {
        {"-", "-*", true, 0},
        {"[]", "[]*", true, 0},
        {"[5c item [3c]]", "[5c* item [3c*]*]", false, 8},
        {"([5c* 3c])", "([5c* 3c*]*)*", true, 3},
        {"(item)", "(item)", false, 0},
        {"[item* 1c]", "[item* 1c*]*", false, 1},
    };
    const auto claimer = Over<CustomWalletRewardClaimer>(false);
    for (const auto& [before, after, isClaimable, gain] : cases) {
        SCOPED_TRACE(before);
        wallet->SetCurrency(coins, 0);
        const auto reward = ParseReward(before);
        EXPECT_EQ(claimer->IsFullyClaimable(reward), isClaimable);
        EXPECT_EQ(claimer->TryClaim(reward), std::string_view(after).ends_with('*'));
        // A second claim must change neither the stars nor the balance.
        claimer->TryClaim(reward);
        EXPECT_EQ(PrintReward(reward), after);
        EXPECT_EQ(Balance(), std::pair(gain, gain));
    }
}

TEST_F(Claiming, ARewardThatTheWalletCannotHoldStaysUnclaimed) {
    // The fixture has already made the pocket for coins, so 5c still fits, but none can be made
    // for 2g.
    wallet->AutoCreatePockets(false);
    const auto reward = ParseReward("[5c 2g]");
    EXPECT_FALSE(Over<CustomWalletRewardClaimer>(true)->TryClaim(reward));
    EXPECT_EQ(PrintReward(reward), "[5c* 2g]");
    // This game has no currency manager, so the global claimer has no wallet to fill.
    EXPECT_FALSE(New<GlobalWalletRewardClaimer>()->TryClaim(ParseReward("5c")));
}

TEST_F(Claiming, ASilentClaimIsShownExactlyOnce) {
    const auto claimer = Over<CustomWalletRewardClaimer>(true);
    const auto first = New<ClaimResultContext>(), second = New<ClaimResultContext>();
    claimer->TryClaim(ParseReward("[5c 3c]"), *first);
    claimer->TryClaim(ParseReward("1c"), *second);
    first->Merge(*second);
    // 5 + 3 + 1 coins are stored, and none is shown yet.
    EXPECT_EQ(Balance(), std::pair(9, 0));

    const auto balances = first->ExtractContextParts<DisplayValueContextPart>();
    // With the balance parts taken out, playing the rest leaves the shown value at 0.
    first->PerformVisualClaim(Vector3());
    EXPECT_EQ(Balance(), std::pair(9, 0));
    balances->PerformVisualClaim(Ref<Transform>());
    EXPECT_EQ(Balance(), std::pair(9, 9));

    // Playing again is the first error and merging the played context the second. The third
    // context stays empty, so playing it adds none.
    balances->PerformVisualClaim(Vector3());
    const auto third = New<ClaimResultContext>();
    third->Merge(*balances);
    third->PerformVisualClaim(Vector3());
    EXPECT_EQ(game.TakeErrors().size(), 2u);
    EXPECT_EQ(Balance(), std::pair(9, 9));
}

TEST_F(Claiming, ARewardPlaysItsOwnUpdatesAsOneFlightForEachCurrency) {
    struct Flights : Object, virtual ICurrencyAnimatedChangeHandler<int> {
        bool TryHandleCurrencyAnimatedChange(CurrencyPocketInt&, const CurrencyAnimatedChange<int>& flight) override {
            deltas.push_back(flight.Change.ChangeDelta);
            // Declines the flight, and the shown balance still reaches 8.
            return false;
        }
        std::vector<int> deltas;
    };
    const auto flights = New<Flights>();
    wallet->RegisterCurrencyAnimatedChangeHandler<int>(flights);
    const auto reward = ParseReward("[5c [3c]]");
    // Nothing is claimed yet, so this starts no flight. The call after the claim sends 5 + 3 as a
    // single flight of 8.
    CurrencyRewardsExtensionMethods::AnimateClaimedCurrencies(reward, {});
    Over<FakeWalletRewardClaimer>(true)->TryClaim(reward);
    CurrencyRewardsExtensionMethods::AnimateClaimedCurrencies(reward, {});
    EXPECT_EQ(flights->deltas, std::vector{8});
    // The fake claimer stores nothing; only the shown value moves.
    EXPECT_EQ(Balance(), std::pair(0, 8));
}

TEST_F(Claiming, ClaimersFindWalletsThatAreLoadedAfterThem) {
    LoadGlobalData(game);
    const auto global = New<GlobalWalletRewardClaimer>();
    const auto custom = New<CustomWalletRewardClaimer>();
    global->Initialize();
    const auto manager = game.Add<BaseCurrencyManager>();
    game.Finish(manager->Load({}));
    const auto event = manager->GetOrCreateCustomWallet("event");

    EXPECT_TRUE(global->TryClaim(ParseReward("5c")));
    EXPECT_TRUE(custom->TrySetWallet("event"));
    // An unknown name fails and keeps the wallet set before, which then receives the 2 coins.
    EXPECT_FALSE(custom->TrySetWallet("unknown"));
    EXPECT_TRUE(custom->TryClaim(ParseReward("2c")));
    EXPECT_EQ(manager->GlobalWallet()->PrintCurrencies(), "coins:5");
    EXPECT_EQ(event->PrintCurrencies(), "coins:2");

    manager->DeleteWalletEntry("event");
    // A new wallet under the old name. After setting it again, the claim must land here, giving 3
    // coins.
    const auto nextEvent = manager->GetOrCreateCustomWallet("event");
    EXPECT_TRUE(custom->TrySetWallet("event"));
    EXPECT_TRUE(custom->TryClaim(ParseReward("3c")));
    EXPECT_EQ(nextEvent->PrintCurrencies(), "coins:3");
}

TEST_F(Claiming, AClaimerDoesNotKeepACollectorAlive) {
    const auto claimer = New<CustomWalletRewardClaimer>(wallet, true);
    // The returned reference is gone at the end of this statement, so the weak one is empty unless
    // the claimer holds on to the collector.
    const WeakRef<UpdatedCurrencyCollector> dropped = claimer->GetNewUpdatedCurrencyCollector();
    EXPECT_FALSE(dropped);
    EXPECT_TRUE(claimer->TryClaim(ParseReward("5c")));
}

} // namespace
} // namespace Qorv
