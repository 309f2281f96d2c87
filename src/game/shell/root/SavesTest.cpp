// The real game on the save folder of a returning player, src/testing/saves. Apart from the veteran's, none of those
// files was written by the game; tools/save-file.py shows what is in them.

#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/persistence/containers/DataContainerStorage.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/persistence/storage/SavingManager.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hero/EquippedHero.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/world/EnemySpawnSequence.h"
#include "game/common/Game.h"
#include "game/common/PersistentVersionListVariable.h"
#include "game/common/currency/CurrencyGlobalData.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestGear.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::Contains;
using testing::HasSubstr;

// The sessions run with the clock stopped here, unless a test names another time, so that the
// sample's speed-up timer has exactly 300 seconds left.
const DateTime Noon(2030, 1, 7, 12);
// In this order they hold the campaign, the settings with the user ID, the wallets with the coins,
// and the timers, which is also the order of the parts in Possessions.
const std::string SaveIDs[] = {"game", "settings", "_CRC", "casy"};

std::filesystem::path SampleFolder() {
    return Folders::Assets() / "../src/testing/saves";
}

std::string Sample(const std::string& saveID) {
    return Files::ReadBytes(SampleFolder() / (saveID + ".dat"));
}

std::string OnDisk(const std::string& saveID, const std::string& extension = "dat") {
    return Files::ReadBytes(ADataStorage::GetFilePath(saveID, extension));
}

// A timer that is gone gives 0, which the test of damaged files expects when the timers can't be
// read.
double SecondsLeft(const std::string& timerID) {
    TimeSpan left;
    AGame::Service<ITimerManager>()->GetRemainingTimeSpan(timerID, left);
    return left.TotalSeconds();
}

// Features that are younger than the samples add entries and timers of their own at start-up.
void DropWhatTheSamplesLack() {
    // ReadSave works on the save folder, so the sample is first copied there under a name of its
    // own. The quotes around the name keep a short ID from being found inside a longer one:
    // "speed" is not in a text that has only "speedup".
    const auto lacks = [](const std::string& saveID, const std::string& password, const std::string& name) {
        Files::Write(ADataStorage::GetFilePath("sample"), Sample(saveID));
        return !Strings::Contains(ReadSave("sample", password), '"' + name + '"');
    };
    const Ref<SaveKeys> keys = SaveKeys::Instance();
    AGame::Service<ICurrencyManager>()->DeleteWalletEntry("OfferWallW");
    const auto timers = AGame::Service<ITimerManager>();
    for (const std::string& timerID : timers->GetAllTimerIDs())
        if (lacks("casy", keys->TimersPassword(), timerID)) timers->RemoveTimer(timerID);
    for (const auto& storage : SavingManager::Instance()->DataStorages()) {
        const auto container = storage.As<DataContainerStorage>();
        // Storages that aren't containers are passed over here; the wallet and the timers were
        // dealt with above.
        if (!container || std::ranges::count(SaveIDs, storage->SaveID()) == 0) continue;
        // The save comes before the erasing, so that entries it adds to the container are filtered
        // too.
        storage->SaveEventHandle(SavingTime::None);
        std::erase_if(container->Data()->ItemSOs, [&](const auto& entry) {
            return lacks(storage->SaveID(), keys->ContainerPassword(), entry->ItemID);
        });
    }
}

// One thing from each file.
std::string Possessions() {
    // A new user ID can't be foretold, so the text says only whether it is the one from the
    // sample.
    return Format("level {0}, user {1}, {2} coins, {3} s", CurrentCampaign().CurrentProductionLevel(),
                  Saved<std::string>("settings/user-id").starts_with("0c41d7aa") ? "known" : "new", Coins(),
                  SecondsLeft("TempSpeedupTime"));
}

// The samples are laid out once per test, before the first session. Later calls of Play don't
// restore them, so a second session starts on what the first has saved, unless its tamper function
// writes the files again.
struct Saves : testing::Test {
    Saves() {
        for (const std::string& saveID : SaveIDs)
            Files::Write(ADataStorage::GetFilePath(saveID), Sample(saveID));
    }

    // Ends the session before, lets the test at the files, and starts the next.
    void Play(
        const std::function<void()>& tamper = [] {}, DateTime now = Noon) {
        // emplace destroys the old game before it builds the new one, so the old session can't
        // write over what tamper does. The new game waits before the boot scene, and the clock is
        // set by then, so loading sees both the changed files and the intended time.
        game.emplace(BootedGame::Until::BeforeTheBootScene);
        Clock::StopAt(now);
        tamper();
        game->Start();
        game->FinishLoading();
    }

    std::optional<BootedGame> game;
};

TEST_F(Saves, MadeElsewhereAreReadAndWrittenBackByteForByte) {
    Play();
    EXPECT_EQ(Possessions(), "level 7, user known, 4321 coins, 300 s");
    EXPECT_EQ(CurrentCampaign().CurrentUnlockedEnemyAgeIndex(), 2);
    // The sample has 4 starts, and this session is the fifth. Further down the count is set back
    // to 4 before the files are compared.
    EXPECT_EQ(Game::AppOpenCount(), 5);
    const auto wallet = AGame::Service<ICurrencyManager>()->GetOrCreateCustomWallet("event");
    EXPECT_EQ(wallet->GetCurrencyPocket<int>(CurrencyGlobalData::Coins())->Value(), 7);

    // Without what this session has added, and with every entry's text made anew.
    const int caughtUp = CurrentCampaign().AgesCompleted() * 9;
    // Start-up granted 9 runes for each completed age, which the sample doesn't have yet; with 2
    // completed ages, 18 are taken off again.
    TestGear::SetBalance("runes", TestGear::Balance("runes") - caughtUp);
    Game::AppOpenCount(4);
    // The first version is the sample's own, and the one after it was added by this session.
    Assets::Load<PersistentVersionListVariable>("settings/played-versions")->List().resize(1);
    Assets::Load<PersistentLongVariable>("analytics/engagement-start")->SetValue(-1);
    // Marking a value as dirty makes the game write its text again, where an untouched entry could
    // pass by simply keeping the text that was read. Values that aren't in storage are skipped,
    // since they would add entries that the samples lack.
    for (const auto& asset : Assets::AllLoaded<DataAsset>())
        if (const auto variable = asset.As<PersistentValue>(); variable && variable->IsDefinedInStorage())
            variable->SetDirty(DirtyFlag::Manual);
    DropWhatTheSamplesLack();
    for (const auto& storage : SavingManager::Instance()->DataStorages()) {
        // Without the deletion, a storage that wrote nothing would pass the comparison with the
        // sample that the constructor had put there.
        ADataStorage::DeleteSaveFile(storage->SaveID());
        storage->SaveEventHandle(SavingTime::None);
    }
    for (const std::string& saveID : SaveIDs)
        EXPECT_EQ(OnDisk(saveID), Sample(saveID)) << saveID;
}

TEST_F(Saves, FromBeforeTheArmouryGetTheirHeroOnce) {
    // The second session starts on the saves of the first, so a gift that was repeated would show
    // up as a second gatekeeper.
    for (int session = 0; session < 2; ++session) {
        Play();
        EXPECT_EQ(PrintItems(TestGear::Gear()->GetAllItems()), "gatekeeper:legendary");
        CurrentCampaign().CurrentPlayerAgeIndex(2);
        EXPECT_TRUE(EquippedHero());
    }
}

// They were written by the game when it was finished, after a few purchases, merges and claims.
TEST_F(Saves, OfAVeteranAreReadWhole) {
    // The veteran's files replace those of the same name that the constructor has written, hence
    // overwrite_existing.
    Play([] {
        std::filesystem::copy(SampleFolder() / "veteran", Folders::Data(),
                              std::filesystem::copy_options::recursive |
                                  std::filesystem::copy_options::overwrite_existing);
    });
    EXPECT_EQ(CurrentCampaign().CurrentTimelineIndex(), 1);
    EXPECT_EQ(Gems(), 4160);
    EXPECT_EQ(AGame::Service<PassiveCardsInventoryItemsModule>()->GetAllItems().size(), 13u);
    EXPECT_EQ(PrintEquipped(TestGear::Gear()->EquipController()),
              "hero=gatekeeper:legendary weapon=gatekeepers-sword:epic:6 helmet=horned-cap:rare:4 "
              "armour=fur-vest:fine:3 cloak=wolf-pelt:fine:5");
    // A .bkp file is the copy kept of a save that couldn't be read, so none may turn up here.
    for (const auto& file : std::filesystem::directory_iterator(Folders::Data()))
        EXPECT_NE(file.path().extension(), ".bkp") << file.path();
}

TEST_F(Saves, ADamagedFileCostsOnlyWhatWasInItAndIsKept) {
    // Each pair names the damaged file and what is left afterwards: one part falls back to its
    // default, and the other three stay as in the sample.
    const std::pair<std::string, std::string> cases[] = {{"game", "level 0, user known, 4321 coins, 300 s"},
                                                         {"settings", "level 7, user new, 4321 coins, 300 s"},
                                                         {"_CRC", "level 7, user known, 0 coins, 300 s"},
                                                         {"casy", "level 7, user known, 4321 coins, 0 s"}};
    for (const auto& [damaged, left] : cases) {
        const std::string cut = Sample(damaged).substr(0, 100);
        // All four files are written again, because the session before has saved its own state
        // over them. The init-capture gives the lambda its own name for the structured binding.
        Play([&, &damaged = damaged] {
            for (const std::string& saveID : SaveIDs)
                Files::Write(ADataStorage::GetFilePath(saveID), saveID == damaged ? cut : Sample(saveID));
        });
        EXPECT_EQ(Possessions(), left);
        EXPECT_EQ(OnDisk(damaged, "bkp"), cut);
        EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Unable to Decrypt")));
    }
}

TEST_F(Saves, NoPasswordReachesTheLogAlsoWhenNoFileCanBeRead) {
    std::string log;
    // The subscription starts before the first session, so the messages of start-up are in the log
    // as well. The first session reads whole files, and the second can't read any of the four.
    const LogSubscription reader([&](const LogEntry& entry) { log += entry.message; });
    Play();
    Play([] {
        for (const std::string& saveID : SaveIDs)
            Files::Write(ADataStorage::GetFilePath(saveID), Sample(saveID).substr(0, 100));
    });
    // This makes sure that the failures were really reported; with nothing logged, the search for
    // passwords would prove nothing.
    EXPECT_FALSE(game->TakeErrors().empty());

    const Ref<SaveKeys> keys = SaveKeys::Instance();
    for (const std::string& password : {keys->ContainerPassword(), keys->TimersPassword(), keys->CurrencyPassword()})
        EXPECT_FALSE(Strings::Contains(log, password));
}

// A balance is stored scrambled, so some of its digits would be any other balance.
TEST_F(Saves, DamageInsideABalanceDoesNotMakeUpAnother) {
    Play([] {
        const std::string& password = SaveKeys::Instance()->CurrencyPassword();
        const std::string text = ReadSave("_CRC", password);
        // The text is cut three characters before the end of the first entry and then saved with
        // the right password. It can therefore be decrypted, and the damage comes to light only
        // when the balance is read.
        WriteSave("_CRC", text.substr(0, text.find(R"(},{"$type")") - 3) + "\x01noise", password);
    });
    EXPECT_EQ(Coins(), 0);
    EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Failed to deserialize")));
}

TEST_F(Saves, DamagedEntriesDoNotKeepTheGameFromStarting) {
    Play([] {
        // Each entry is broken in its own way: text where a number belongs, an unclosed object, a
        // word for a number, and a number for a list. The files around them stay readable. Level 7
        // is still expected, so the good field beside the broken one has to be kept.
        WriteEntry("gameProgress", R"({"TL":"one","ProdLvl":7})");
        WriteEntry("speedup", "{");
        WriteEntry("appOpenCount", "x", "settings");
        WriteEntry("playedVersions", R"({"L":5})", "settings");
    });
    EXPECT_EQ(Possessions(), "level 7, user known, 4321 coins, 300 s");
    EXPECT_TRUE(ADataStorage::Exists("game", "bkp") && ADataStorage::Exists("settings", "bkp"));
    EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Unable to deserialize 'x'")));
}

TEST_F(Saves, WhatAFullDiskHeldUpIsWrittenOnceThereIsRoom) {
    Play();
    // This is compared after the failed writes, which must leave the old files whole.
    const std::string before = OnDisk("game") + OnDisk("_CRC");
    {
        const FullDisk full;
        SetCoins(21);
        CurrentCampaign().CurrentProductionLevel(8);
        AGame::Service<ITimerManager>()->IncreaseActiveTimer("TempSpeedupTime", 60);
        // The frames run while the disk is still full, so that the saves are tried and fail.
        game->RunFrames(3);
    }
    EXPECT_EQ(OnDisk("game") + OnDisk("_CRC"), before);
    EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Could not write")));

    // The changes must first come through a reboot in the same process and then through a new
    // session that has just the files. The timer shows 300 + 60 = 360 seconds both times, as the
    // clock stands still.
    game->Reboot();
    EXPECT_EQ(Possessions(), "level 8, user known, 21 coins, 360 s");
    Play();
    EXPECT_EQ(Possessions(), "level 8, user known, 21 coins, 360 s");
}

TEST_F(Saves, AClockSetBackTakesNothingAway) {
    // This session runs 400 days before Noon and then steps back another day, before the next
    // returns to Noon.
    Play([] {}, Noon.AddDays(-400));
    Clock::Advance(TimeSpan::FromDays(-1));
    Play();
    EXPECT_EQ(Possessions(), "level 7, user known, 4321 coins, 300 s");
    // Booked as time played, the day back alone would have been -86400 seconds.
    EXPECT_EQ(Saved<std::int64_t>("analytics/engagement-seconds"), 3600);
}

TEST_F(Saves, RemoteValuesReachTheCampaignAndABrokenOneIsPassedOver) {
    // The file must be there before the start, since the values are taken up while the game loads.
    // One of them, "speedup", is broken on purpose between two good ones.
    Play([] {
        Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {
            "gameplay": {"evoCost": [10, 20]}, "speedup": "{",
            "waves": {"bronze-dusk": {"sequenceEntries": [{"delay": 2, "unitType": 0, "count": 5}]}}}})");
    });
    // The second pass shows that a reboot applies the values again, and that it reports the broken
    // one again too, as TakeErrors has emptied the list in the first pass.
    for (const bool hasRebooted : {false, true}) {
        if (hasRebooted) game->Reboot();
        int price = 0;
        EXPECT_TRUE(CurrentCampaign().TryGetEvolutionPrice(price));
        // This is the second of the two prices in the file, and the single wave entry below
        // replaces the age's own sequence.
        EXPECT_EQ(price, 20);
        EXPECT_EQ(CurrentCampaign().CurrentEnemyAge()->SpawnSequence()->SequenceEntries().size(), 1u);
        EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("'speedup' is broken")));
    }
}

} // namespace
} // namespace Entities
