/*
 * Checks currency amounts and wallets from arithmetic and text forms up to signals, limits and
 * saved balances. Each test gets a fresh fixture in which a wallet writes its balances to a
 * BaseWalletData and reports unsaved changes to a diary. Coins count in int and dust in double, so
 * the tests can mix number types and provoke refusals. Logged errors are taken from the game
 * object and compared, since many refusals log instead of throwing.
 */
#include "framework/currency/wallets/Wallet.h"

#include "engine/serialization/JsonSerializer.h"
#include "framework/currency/amounts/CurrencyExtensionMethods.h"
#include "framework/currency/definitions/CurrencyDefinitionWithStartAmount.h"
#include "framework/currency/definitions/CurrencySkin.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/storage/ASaveObject.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using Texts = std::vector<std::string>;

// Stands in for the save that owns the wallet; the tests read only its dirty flag, so it has no
// content to reset.
struct Diary : ASaveObjectDirty {
    void WriteDefaults() override {}
};

struct Price : DataAsset {
    static void Describe(TypeBuilder<Price>& type) {
        type.Base<DataAsset>();
        type.Field("Amounts", &Price::amounts);
    }
    std::vector<Ref<ICurrencyAmount>> amounts;
};
REGISTER_TYPE(Price);

// Counts an offer even when it refuses it, so a test can tell a handler that was asked from one
// that was passed over.
struct Handler : Object, virtual ICurrencyAnimatedChangeHandler<int> {
    explicit Handler(bool takes) : takes(takes) {}
    bool TryHandleCurrencyAnimatedChange(CurrencyPocketInt&, const CurrencyAnimatedChange<int>&) override {
        ++offers;
        return takes;
    }
    bool takes;
    int offers = 0;
};

// Members are initialised in the order of declaration: game comes before the coins that are loaded
// from its assets, and data and diary come before the wallet that receives them. Dust is loaded in
// the constructor's body because its asset must be defined first.
struct WalletTest : testing::Test {
    WalletTest() {
        Assets::Define("currencies/dust",
                       R"({"$type": "CurrencyDefinitionDouble", "UniqueID": "dust", "InitialAmount": 0.5})");
        dust = Assets::Load<ABaseCurrencyDefinition>("currencies/dust");
        LoadGlobalData(game);
    }
    Ref<ICurrencyAmount> Coins(int value) const { return New<CurrencyAmountInt>(coins, value); }
    Ref<ICurrencyAmount> Dust(double value) const { return New<CurrencyAmountDouble>(dust, value); }
    static JsonSerializer& Serializer() { return JsonNetDataStorageUtils::GetJsonSerializer(); }

    TestGame game;
    CurrencyRef coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
    CurrencyRef dust;
    Ref<Diary> diary = New<Diary>();
    Ref<BaseWalletData> data = New<BaseWalletData>();
    Ref<Wallet> wallet = New<Wallet>("Test", data, diary);
};

TEST_F(WalletTest, AmountsRoundAndRefuseOtherCurrencies) {
    // The halves show where the rounding differs: 7 times 0.5 is 3.5, which becomes 4 with a
    // double factor but 3 with a float one, both under RoundingMode::None. For dust, 2.75 times
    // 2.0 is 5.5, and Nearest makes it 6.
    const std::pair<Ref<ICurrencyAmount>, const char*> cases[] = {
        {Coins(5)->Multiply(0.5), "2"},
        {Coins(7)->Multiply(0.5, RoundingMode::None), "4"},
        {Coins(7)->Multiply(0.5f, RoundingMode::None), "3"},
        {Dust(2.75)->Multiply(2.0, RoundingMode::Nearest), "6"},
        {Dust(1e6)->Add(Dust(0.5)), "1,000,000.5"},
        {Coins(1)->Subtract(Coins(1235)), "-1,234"},
        {Coins(3)->Add(Dust(1)), "3"}};
    for (const auto& [amount, text] : cases)
        EXPECT_EQ(amount->GetFormattedValue(true), text);
    // Comes from the last case alone: adding dust to coins logs this error and leaves the amount
    // at 3.
    EXPECT_EQ(game.TakeErrors(), Texts{"Attempted to add incompatible currency!"});
    // 3e9 is above the largest int, 2,147,483,647, and the conversion throws instead of wrapping.
    EXPECT_THROW(Dust(3e9)->GetValue<int>(), OverflowException);

    // Both coin amounts merge into one total of 9, so SetCurrency gets one amount for each
    // currency.
    const auto totals = CurrencyExtensionMethods::SumUpCurrencyAmounts(std::vector{Coins(5), Dust(2), Coins(4)});
    wallet->SetCurrency(totals);
    EXPECT_EQ(wallet->PrintCurrencies(), "coins:9, dust:2");
}

TEST_F(WalletTest, AmountsAreShortInAssetsAndInSaves) {
    // Assets give an amount as a number and an ID in one string, while saves use an object whose
    // type name tells int from double.
    Assets::Define("price", R"({"$type": "Price", "Amounts": ["50 coins", "2.5 dust"]})");
    const std::string saved = Serializer().Serialize(Assets::Load<Price>("price")->amounts);
    EXPECT_EQ(saved, R"([{"$type":"CAInt","UID":"coins","V":50},{"$type":"CADbl","UID":"dust","V":2.5}])");

    // An amount that comes out of a multiplication must survive the round trip like one that was
    // created directly: 4 times 2 arrives as 8.
    const std::string product = Serializer().Serialize(std::vector{Coins(4)->Multiply(2)});
    wallet->AddCurrency(Serializer().Deserialize<std::vector<Ref<ICurrencyAmount>>>(product));
    EXPECT_EQ(wallet->PrintCurrencies(), "coins:8");
}

TEST_F(WalletTest, ACurrencyWithoutASkinStillAnswers) {
    EXPECT_EQ(dust->AnalyticsID().ID(), "dust");
    EXPECT_EQ(coins->CurrencyTitle(), "Coins");
    // Without a skin the colour is opaque magenta, and the whole test leaves one warning.
    EXPECT_EQ(dust->CurrencySkin().GetColor(nullptr), Color(1, 0, 1, 1));
    EXPECT_EQ(game.TakeWarnings().size(), 1u);
}

TEST_F(WalletTest, TheDisplayValueFollowsASilentChangeOnlyWhenNoHandlerTakesIt) {
    Texts heard;
    wallet->SignalOnCurrencyChange().AddListener([&](auto& pocket, auto& change) {
        heard.push_back("stored " + change.GetAsCurrencyAmount(pocket.Definition())->GetFormattedValue(false));
    });
    wallet->SignalOnCurrencyDisplayValueChange().AddListener([&](auto&, auto&) { heard.push_back("shown"); });
    // Spending zero raises no signal and leaves the diary clean, which is why the list below
    // starts with the spend of 5.
    wallet->SpendCurrency(Coins(0));
    EXPECT_FALSE(diary->IsDirty());
    wallet->SpendCurrency(Coins(5));
    // The balance goes from -5 to 15 but the display value stays at -5 until the returned change
    // is animated, so only the stored signal is heard.
    const auto gain = wallet->AddCurrencySilent(Coins(20), DirtyFlag::WithinOneSecond);
    EXPECT_EQ(heard, (Texts{"stored -5", "shown", "stored 20"}));
    EXPECT_EQ(diary->DirtyFlagValue(), DirtyFlag::WithinOneSecond);

    auto taker = New<Handler>(true);
    const auto onlooker = New<Handler>(false);
    wallet->RegisterCurrencyAnimatedChangeHandler<int>(taker);
    wallet->RegisterCurrencyAnimatedChangeHandler<int>(onlooker);
    // The onlooker is asked and refuses, and the taker accepts. The wallet then leaves the display
    // value to the taker, so it is still -5 and doesn't cover one coin.
    gain->Animate();
    EXPECT_EQ(onlooker->offers, 1);
    EXPECT_FALSE(wallet->HasEnoughCurrencyDisplayValue(Coins(1)));
    // Drops the test's only reference to the taker. The wallet doesn't keep the handler alive, so
    // the next Animate finds nobody to take the change and moves the display value itself, from -5
    // by 20 to 15.
    taker = nullptr;
    gain->Animate();
    EXPECT_EQ(wallet->GetCurrencyPocket<int>(coins)->DisplayValue(), 15);
}

TEST_F(WalletTest, APaymentIsCompleteThoughItsListenersFail) {
    // Set before the faulty listeners are added, and with another flag than the payment, so the
    // flag checked below can only come from the payment.
    wallet->SetCurrency(Coins(20), DirtyFlag::Manual);
    const auto fail = [](auto&&...) { throw InvalidOperationException("A faulty view."); };
    wallet->SignalOnCurrencyChange().AddListener(fail);
    wallet->SignalOnCurrencyDisplayValueChange().AddListener(fail);
    wallet->SpendCurrency(Coins(5), DirtyFlag::OnEndOfFrame);
    EXPECT_EQ(diary->DirtyFlagValue(), DirtyFlag::OnEndOfFrame);
    // One error for each failing listener: the first exception doesn't keep the second signal from
    // being raised.
    EXPECT_EQ(game.TakeErrors().size(), 2u);
}

TEST_F(WalletTest, BalancesStopAtTheLargestNumber) {
    constexpr int Most = std::numeric_limits<int>::max();
    wallet->SetCurrency(coins, Most - 3);
    // Only 3 fits below the limit, and the change reports what was really added, not the 10 that
    // was asked for.
    EXPECT_EQ(wallet->AddCurrencySilent(coins, 10).CurrencyChange().ChangeDelta, 3);
    // The sum of 2e308 is beyond the range of a double; the balance stops at the largest finite
    // value instead of becoming infinite.
    wallet->AddCurrency(std::vector{Dust(1e308), Dust(1e308)});
    EXPECT_EQ(wallet->GetCurrencyPocket<double>(dust)->Value(), std::numeric_limits<double>::max());

    data->AddCurrencyPocketSO(New<CurrencyPocketIntSO>("old", 7));
    // Merging 7 into a full balance must not wrap to a negative number, and the wallet sees the
    // result although the move was made on its data.
    EXPECT_TRUE(data->MoveBalance("old", "coins"));
    EXPECT_TRUE(wallet->HasEnoughCurrency(coins, Most));
    // A reduction by 150 percent stops at zero and doesn't leave a debt.
    wallet->ReduceCurrencyByPercentage(1.5f);
    EXPECT_EQ(wallet->PrintCurrencies(), "coins:0, dust:0");
}

TEST_F(WalletTest, ASavedBalanceWinsOverStartAmounts) {
    const auto start = New<CurrencyDefinitionWithStartAmountInt>(coins.As<CurrencyDefinitionInt>(), 100);
    wallet->LoadOrCreateCurrencyPocket(start);
    // Leaves 70 of the 100 starting coins and a negative dust balance, both of which go into the
    // save.
    wallet->SpendCurrency(std::vector{Coins(30), Dust(3)});

    const auto loaded =
        New<Wallet>("Loaded", Serializer().Deserialize<Ref<BaseWalletData>>(Serializer().Serialize(data)));
    // Comes before the pockets are loaded. The dust is then a saved zero, which still counts as a
    // balance, so its InitialAmount of 0.5 isn't granted again; likewise the coins stay at 70
    // instead of returning to 100.
    loaded->ResetNegativeValuesToZero(true);
    loaded->LoadOrCreateCurrencyPocket(start);
    loaded->LoadOrCreateCurrencyPocket(dust);
    EXPECT_EQ(loaded->PrintCurrencies(), "coins:70, dust:0");
    EXPECT_EQ(loaded->GetCurrencyPocket<int>(coins)->DisplayValue(), 70);
}

TEST_F(WalletTest, TheWrongNumberTypeIsRefused) {
    // The literal 1 is an int while dust counts in double. The wallet refuses with an error and
    // doesn't mark the diary, since nothing changed.
    EXPECT_FALSE(wallet->AddCurrency(dust, 1));
    EXPECT_EQ(game.TakeErrors(), Texts{"[Wallet] Currency with ID 'dust' not available"});
    EXPECT_FALSE(diary->IsDirty());

    // Here the saved item has the wrong type: a double under the ID of an int currency. This is
    // broken data, so the wallet throws where it would otherwise answer yes or no.
    data->AddCurrencyPocketSO(New<CurrencyPocketDoubleSO>("coins", 1));
    EXPECT_THROW(wallet->CanHoldCurrency(coins), InvalidDataException);
}

TEST_F(WalletTest, ACurrencyOfALaterVersionLeavesNothingThatThatVersionCouldNotOpen) {
    const CurrencyRef placeholder = ABaseCurrencyDefinition::FromSaveID("moonstones");
    EXPECT_FALSE(wallet->CanHoldCurrency(placeholder));
    // Had this stored an int item for the unknown currency, the look-up at the end would meet a
    // double definition with an int item and throw, as in the test above.
    EXPECT_FALSE(wallet->AddCurrency(placeholder, 5));
    game.TakeErrors();

    Assets::Define("currencies/moonstones", R"({"$type": "CurrencyDefinitionDouble", "UniqueID": "moonstones"})");
    EXPECT_TRUE(wallet->CanHoldCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/moonstones")));
}

} // namespace
} // namespace Qorv
