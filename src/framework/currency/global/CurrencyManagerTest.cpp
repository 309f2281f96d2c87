/*
 * Drives the currency manager through real save files: balances go in under the _CRC key, a
 * manager is built from JSON and loaded, and the results are read from its wallets or from the
 * file. The restart case boots the whole game, while the others that need a manager build a
 * TestGame and load the global data first. Migration presets have to be in the translator before
 * StartManager, because saved IDs are moved during the load. The last case needs no manager and
 * checks how a scaled amount is rounded.
 */
#include "framework/currency/amounts/CurrencyAmountField.h"
#include "framework/currency/amounts/CurrencyAnalytics.h"
#include "framework/currency/definitions/CurrencyDefinitionsTranslator.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/currency/wallets/WalletChangesMirroring.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "testing/BootedGame.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

CurrencyRef Coins() {
    return Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
}

Ref<ICurrencyAmount> Coins(int value) {
    return Coins()->CreateAmount(value);
}

// The settings are pasted in ahead of CurrencyDefinitions, so a text that isn't empty must end
// with a comma or the JSON breaks.
Ref<BaseCurrencyManager> StartManager(TestGame& game, const std::string& settings = "") {
    const auto manager = game.Build(R"({"components": [{"$type": "BaseCurrencyManager", )" + settings +
                                    R"("CurrencyDefinitions": ["currencies/coins", "currencies/gems"]}]})")
                             ->GetComponent<BaseCurrencyManager>();
    manager->Load({}).Result();
    return manager;
}

void WriteBalances(const std::vector<std::pair<std::string, int>>& balances) {
    std::string items;
    // The file holds the protected form of a number, so each value passes through SInt first. Only
    // the first item goes without a leading comma.
    for (const auto& [id, value] : balances)
        items += Format(R"({0}{{"$type":"_CInt","id":"{1}","V":{2}}})", items.empty() ? "" : ",", id,
                        SInt(value).ProtectedValue());
    // The password has to be the one that the manager reads with. No custom wallets are written.
    WriteSave("_CRC", R"({"GlobalW":{"CItms":[)" + items + "]}}", SaveKeys::Instance()->CurrencyPassword());
}

TEST(CurrencyManager, TheGameKeepsItsWalletsOverARestart) {
    {
        // The inner scope ends the first game before the second one boots, so the values below
        // can't come from objects still in memory.
        BootedGame game;
        EXPECT_TRUE(ADataStorage::Exists("_CRC"));
        const auto manager = AGame::Service<ICurrencyManager>();
        manager->GetOrCreateCustomWallet("event")->SetCurrency(Coins(7));
        manager->GetOrCreateCustomWallet("past")->SetCurrency(Coins(8));
        EXPECT_TRUE(manager->DeleteWalletEntry("past"));
        // Making or deleting a wallet raises no dirty flag. This change asks for a save at the end
        // of the frame, and the custom wallets lie in the same file.
        manager->SetCurrency(Coins(500));
    }
    BootedGame game;
    const auto manager = AGame::Service<ICurrencyManager>();
    EXPECT_EQ(manager->GetCurrencyPocket<int>(Coins())->DisplayValue(), 500);
    EXPECT_EQ(manager->GetOrCreateCustomWallet("event")->GetCurrencyPocket<int>(Coins())->Value(), 7);
    EXPECT_FALSE(manager->ContainsCustomWallet("past"));
}

TEST(CurrencyManager, BalancesFollowRenamedCurrencies) {
    TestGame game;
    LoadGlobalData(game);
    // Both gold and coins end up as coins, 30 + 12 = 42. The -3 jewels become gems, and the
    // setting below lifts them to 0.
    WriteBalances({{"gold", 30}, {"coins", 12}, {"jewels", -3}});
    CurrencyDefinitionsTranslator::Instance()->TryAddMigrationPreset("gold", Coins());
    CurrencyDefinitionsTranslator::Instance()->TryAddMigrationPreset("coins", Coins());
    CurrencyDefinitionsTranslator::Instance()->TryAddMigrationPreset("jewels",
                                                                     Assets::Load<DataAsset>("currencies/gems"));

    EXPECT_EQ(StartManager(game, R"("SetNegativeValuesToZero": true,)")->GlobalWallet()->PrintCurrencies(),
              "coins:42, gems:0");
    game.RunFrames(2);
    const std::string saved = ReadSave("_CRC", SaveKeys::Instance()->CurrencyPassword());
    // Each currency has one item left under its new ID. CustomWs is null because no custom wallet
    // was made.
    EXPECT_EQ(
        saved,
        Format(
            R"({{"GlobalW":{{"CItms":[{{"$type":"_CInt","id":"coins","V":{0}}},{{"$type":"_CInt","id":"gems","V":{1}}}]}},"CustomWs":null}})",
            SInt(42).ProtectedValue(), SInt(0).ProtectedValue()));
}

TEST(CurrencyManager, SoDoThoseOfCustomWallets) {
    {
        TestGame game;
        LoadGlobalData(game);
        StartManager(game)->GetOrCreateCustomWallet("event")->SetCurrency(Coins(7), DirtyFlag::OnEndOfFrame);
        game.RunFrames(2);
    }
    TestGame game;
    LoadGlobalData(game);
    const auto gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems");
    // The preset applies although coins is still a defined currency, so the 7 coins saved in the
    // event wallet come back as 7 gems.
    CurrencyDefinitionsTranslator::Instance()->TryAddMigrationPreset("coins", gems);
    EXPECT_EQ(StartManager(game)->GetOrCreateCustomWallet("event")->GetCurrencyPocket<int>(gems)->Value(), 7);
}

TEST(CurrencyManager, RegistersOnlyWhenItsFileIsRead) {
    TestGame game;
    LoadGlobalData(game);
    WriteBalances({{"coins", 12}});
    // Load returns here before there is a wallet, which is why the service is missing and the
    // custom wallet call throws.
    const auto manager = StartManager(game, R"("UseAsyncLoad": true,)");
    EXPECT_FALSE(AGame::Service<ICurrencyManager>());
    EXPECT_THROW(manager->ContainsCustomWallet("event"), InvalidOperationException);

    // Finishing the read completes the initialization on the spot. A balance of exactly 12 is
    // enough for a price of 12.
    manager->GetCurrencyDataStorage()->FinishAsyncWork();
    EXPECT_TRUE(AGame::Service<ICurrencyManager>()->HasEnoughCurrency(Coins(12)));
}

TEST(CurrencyManager, TestsEachPriceAloneUnlessAskedForTheTotal) {
    TestGame game;
    LoadGlobalData(game);
    const auto manager = StartManager(game);
    const auto mirror = New<Wallet>("Mirror", New<BaseWalletData>());
    const auto mirroring = New<WalletChangesMirroring>(manager->GlobalWallet(), mirror);
    manager->AddCurrency(Coins(100));
    // The mirror has taken over the 100 coins by now. Switched off, it must stay at 100 whatever
    // is spent below.
    mirroring->Enabled(false);

    const std::vector prices{Coins(60), Coins(60)};
    EXPECT_FALSE(manager->TrySpendCurrency(Coins(101)));
    EXPECT_FALSE(manager->HasEnoughCurrencyTotal(prices));
    // Each 60 is compared with the full 100, so both pass and both are spent: 100 - 120 = -20. The
    // total of 120 failed one line above.
    EXPECT_TRUE(manager->TrySpendCurrency(prices));
    EXPECT_EQ(manager->GetCurrencyPocket<int>(Coins())->Value(), -20);
    EXPECT_EQ(mirror->PrintCurrencies(), "coins:100");
}

TEST(CurrencyAmountField, RoundsOnceAfterScaling) {
    TestWorld world;
    CurrencyAmountField price(Coins(0));
    price.Amount(2.5);
    AnalyticsEvent event;
    // 2.5 * 3 = 7.5 is rounded to 8. Rounding 2.5 to 3 first would have given 9. The field without
    // a currency in the next line adds no parameter.
    CurrencyAnalytics::ParamCurrencySpent(event, price.ToCurrencyAmount(3));
    CurrencyAnalytics::ParamCurrencySpent(event, CurrencyAmountField().ToCurrencyAmount());
    EXPECT_EQ(event.Parameters(), (std::vector<AnalyticsParameter>{{"coins_spent", 8}}));
}

} // namespace
} // namespace Qorv
