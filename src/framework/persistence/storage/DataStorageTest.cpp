/*
 * Tests the storages from the flag or call down to the stored bytes: encryption, damaged files,
 * the timing of saves, full disks, background work and migration. The fixture loads global data
 * into a TestGame, and tests then move time on by running frames or seconds. Storages made with
 * Open append their id to one shared string at each save, so TakeSaves shows who saved and in
 * which order. Expected errors are collected with TakeErrors.
 */
#include "engine/app/Application.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"
#include "framework/persistence/storage/DataStorageUtils.h"
#include "framework/persistence/storage/JSDataStorage.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"
#include "framework/persistence/storage/LoadingUtility.h"
#include "framework/persistence/storage/SavingManager.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum DirtyFlag;
using testing::Contains;
using testing::ElementsAre;
using testing::StartsWith;

struct Diary : ASaveObjectDirty {
    static void Describe(TypeBuilder<Diary>& type) {
        type.Base<ASaveObjectDirty>();
        type.Saved("day", &Diary::day);
        type.Saved("pages", &Diary::pages);
    }
    void WriteDefaults() override { day = 1, pages = {}; }
    void OnLoaded() override { hooks += "loaded "; }
    void OnInitialized() override { hooks += "initialized "; }

    // Neither the default of 1 nor a day that a test stores, so a 0 would reveal an object that
    // never got its defaults.
    int day = 0;
    std::vector<std::string> pages;
    // Not described to the serializer, so it stays out of the file and just records the order of
    // the hooks.
    std::string hooks;
};

// Raises a flag while Create is still at work, which has to be refused.
struct HastyDiary : Diary {
    void OnInitialized() override { SetDirty(Manual); }
};

REGISTER_TYPE(Diary);

using DiaryStorage = JsonNetDataStorageDirty<Diary>;

// The exact compact text of a diary without pages, so files can be compared as strings. Doubled
// braces are Format's escapes: Page(5) gives {"day":5,"pages":[]}.
std::string Page(int day) {
    return Format(R"({{"day":{0},"pages":[]}})", day);
}

struct DataStorage : testing::Test {
    DataStorage() { LoadGlobalData(game, {}); }

    // Notes each of its saves.
    Ref<DiaryStorage> Open(const std::string& id, const std::string& password = {}) {
        const auto storage = DiaryStorage::Create({.uniqueSaveID = id, .password = password});
        storage->OnSaved().Add([id, &saves = saves] { saves += id; });
        return storage;
    }
    // Empties the record as well, so each check sees just the saves since the previous one.
    std::string TakeSaves() { return std::exchange(saves, ""); }
    std::string Backup(const std::string& id) { return Files::ReadBytes(ADataStorage::GetFilePath(id, "bkp")); }

    // Declared before `game` and therefore destroyed after it, so a listener that runs while the
    // game is torn down still has a string to append to.
    std::string saves;
    TestGame game;
};

// Made with the openssl command, from a key that Python's hashlib derived; tools/save-file.py does the same.
TEST_F(DataStorage, ReadsAndWritesTheSameBytesAsAnIndependentCipher) {
    const std::string file = "2TVf/7ZBRta7s8dkg8XUY9eLN9cabmPKhzfia361Q3U=";
    // The byte order mark has to be skipped when reading. The save further down writes the file
    // without it.
    WriteSave("a", "\xEF\xBB\xBF" + file);
    const auto storage = Open("a", "open sesame");
    EXPECT_EQ(storage->Data()->day, 7);
    EXPECT_THAT(storage->Data()->pages, ElementsAre("żółw"));
    EXPECT_EQ(storage->Data()->hooks, "loaded initialized ");
    EXPECT_EQ(storage->PreloadStringValue("day"), std::nullopt);
    storage->Data()->Save();
    EXPECT_EQ(Files::ReadBytes(ADataStorage::GetFilePath("a")), file);

    storage->Load(LoadInto::ExistingObject);
    // Loading into the existing object adds to its list, so the single page is now there twice.
    // The new object below starts with an empty list and gives the original bytes again.
    EXPECT_EQ(storage->Data()->pages.size(), 2u);
    EXPECT_TRUE(storage->ExternalLoadData(file, LoadInto::NewObject, Encryption::AsTheFile));
    EXPECT_EQ(storage->ExternalSaveData(Encryption::AsTheFile), file);
}

TEST_F(DataStorage, KeepsTheFirstCopyOfAFileThatItCannotRead) {
    const std::string whole = R"({"day":7,"pages":["one","two"]})";
    const std::string encrypted = Crypt("key").Encrypt(whole);
    // The first three fail before any parsing, so the defaults with day 1 remain; 24 Base64
    // characters, for instance, are 18 bytes and no whole number of 16-byte blocks. The last two
    // set day to 7 before the text breaks off or a number stands in place of the list.
    const struct {
        std::string id, file, password, error;
        int day;
    } cases[] = {
        {"plain", whole, "key", "Unable to Decrypt file", 1},
        {"foreign", encrypted, "other", "Unable to Decrypt file", 1},
        {"cutCipher", encrypted.substr(0, 24), "key", "Unable to Decrypt file", 1},
        {"cutText", whole.substr(0, 20), "", "Failed to deserialize", 7},
        {"misfit", R"({"day":7,"pages":5})", "", "Failed to deserialize", 7},
    };
    for (const auto& [id, file, password, error, day] : cases) {
        WriteSave(id, file);
        const auto storage = Open(id, password);
        EXPECT_EQ(storage->Data()->day, day) << id;
        // A second unreadable file and a save follow, and neither may replace the backup of the
        // first.
        WriteSave(id, "more damage");
        storage->Load(LoadInto::ExistingObject);
        storage->Save();
        EXPECT_EQ(Backup(id), file);
        EXPECT_THAT(game.TakeErrors(), Contains(StartsWith("[JsonNetDataStorageDirty<Diary>] (" + id + ") " + error)));
    }
}

TEST_F(DataStorage, KeepsItsStateWhenACloudTextIsBroken) {
    WriteSave("a", Page(5));
    const auto storage = Open("a");
    // The first two texts hold a valid day 7 ahead of the damage. Read straight into the live
    // object, they would leave that day behind; the blank object in ExternalLoadData takes it
    // instead.
    for (const char* broken : {R"({"day":7,"pages":["one)", R"({"day":7,"pages":5})", ""}) {
        EXPECT_FALSE(storage->ExternalLoadData(broken, LoadInto::NewObject, Encryption::Disabled)) << broken;
        EXPECT_EQ(storage->ExternalSaveData(Encryption::Disabled), Page(5));
        EXPECT_THAT(game.TakeErrors(), Contains(testing::HasSubstr("Failed to deserialize")));
    }
}

TEST_F(DataStorage, SavesWhenTheFlagSays) {
    const auto a = Open("a"), b = Open("b");
    a->SetDirty(WithinOneSecond);
    game.RunSeconds(0.6);
    // Raising the flag again doesn't restart the second: the save is due 1.0 seconds after the
    // first call, and the two runs add up to 1.1.
    a->SetDirty(WithinOneSecond);
    EXPECT_EQ(TakeSaves(), "");
    game.RunSeconds(0.5);
    EXPECT_EQ(TakeSaves(), "a");

    // A flag rises but doesn't fall. `a` moves up from one second to the end of the frame, `b`
    // ignores the lower flag, and so one frame saves both.
    a->SetDirty(WithinOneSecond);
    a->SetDirty(OnEndOfFrame);
    b->SetDirty(OnEndOfFrame);
    b->SetDirty(WithinOneSecond);
    game.RunFrames();
    EXPECT_EQ(TakeSaves(), "ba");

    a->SetDirty(WithinOneSecond);
    a->SetDirty(Immediate);
    EXPECT_EQ(TakeSaves(), "a");
    // Neither flag is served by time passing. The pause then saves `b` alone, because Manual waits
    // for its owner.
    a->SetDirty(Manual);
    b->SetAsDirty();
    game.RunSeconds(2);
    EXPECT_EQ(TakeSaves(), "");
    Application::NotifyPause(true);
    EXPECT_EQ(TakeSaves(), "b");

    b->Data()->day = 9;
    b->SetDirty(WithinOneSecond);
    // Quitting doesn't wait for the rest of the second. Afterwards a save is refused with false,
    // and the manager holds no storage.
    Application::NotifyQuit();
    EXPECT_EQ(ReadSave("b"), Page(9));
    EXPECT_FALSE(a->Save());
    EXPECT_TRUE(SavingManager::Instance()->DataStorages().empty());
}

TEST_F(DataStorage, RefusesAFlagDuringItsCreation) {
    EXPECT_THROW(JsonNetDataStorageDirty<HastyDiary>::Create({.uniqueSaveID = "a"}), InvalidOperationException);
}

TEST_F(DataStorage, SavesAgainWhatAListenerOfTheSaveChanges) {
    const auto a = Open("a");
    a->OnSaved().Add([diary = a->Data()] {
        // The first save turns day 1 into 2 and raises a flag from within the save, which must not
        // be lost when that save ends. The second save finds 2 and raises nothing, so three frames
        // give exactly two saves.
        if (std::exchange(diary->day, 2) == 1) diary->SetDirty(OnEndOfFrame);
    });
    a->SetDirty(Immediate);
    game.RunFrames(3);
    EXPECT_EQ(TakeSaves(), "aa");
    EXPECT_EQ(ReadSave("a"), Page(2));
}

TEST_F(DataStorage, KeepsTheOldFileOnAFullDiskAndSavesOnceThereIsRoom) {
    const auto a = Open("a"), b = Open("b"), c = Open("c");
    for (const auto& storage : {a, b, c}) {
        storage->Save();
        storage->Data()->day = 2;
    }
    // The temporary FullDisk lives until the end of the full expression, so the disk is still full
    // when the comma operator reaches SetDirty. An immediate save hands its exception to the
    // caller.
    EXPECT_THROW((FullDisk(), a->SetDirty(Immediate)), IOException);
    {
        const FullDisk full;
        b->SetDirty(WithinOneSecond);
        c->SetDirty(OnApplicationPause);
        // The callback must not run for a write that failed.
        c->SaveAsync([](auto) { ADD_FAILURE(); });
        Application::NotifyPause(true);
    }
    EXPECT_EQ(game.TakeErrors().size(), 4u);
    for (const char* id : {"a", "b", "c"})
        EXPECT_EQ(ReadSave(id), Page(1));
    // The exact list also shows that the failed writes left no extra files behind.
    EXPECT_THAT(*DataStorageUtils::GetAvailableSaveFiles(), ElementsAre("a.dat", "b.dat", "c.dat"));

    Application::NotifyPause(false);
    game.RunSeconds(1.1);
    EXPECT_EQ(ReadSave("a") + ReadSave("b"), Page(2) + Page(2));
    // The flag of `c` waits for a pause, a quit or a reboot, so this is what finally saves it.
    game.Reboot();
    EXPECT_EQ(ReadSave("c"), Page(2));
    EXPECT_TRUE(SavingManager::Instance()->DataStorages().empty());
}

TEST_F(DataStorage, WhatIsSavedTogetherWaitsTogetherForRoom) {
    const auto price = Open("price"), goods = Open("goods"), receipt = Open("receipt"), diary = Open("diary");
    for (const auto& storage : {price, goods, receipt, diary})
        storage->Save();
    // Added after the first round of saves, so that round doesn't trigger it. Later it changes the
    // diary once, as the next call already finds day 2.
    price->OnSaved().Add([&] {
        if (std::exchange(diary->Data()->day, 2) == 1) diary->SetDirty(Immediate);
    });
    const auto sell = [&](int day) {
        price->Data()->day = goods->Data()->day = day;
        // With quotes and comma each page takes 9 bytes, about 1,800 in all, while the text of
        // `price` stays tiny. A new day in `price` alone would therefore show that the pair was
        // torn apart.
        goods->Data()->pages.assign(200, "a cart");
        price->SetDirty(OnEndOfFrame);
        goods->SetDirty(OnEndOfFrame);
    };
    // One digit for each file, read from the disk and not from memory: "1111" means that no change
    // has arrived yet.
    const auto savedDays = [] {
        std::string days;
        for (const char* id : {"price", "goods", "receipt", "diary"})
            days += JsonValue::Parse(ReadSave(id))["day"].ToString();
        return days;
    };
    {
        const FullDisk full(1000);
        sell(2);
        game.RunFrames();
        // `receipt` is small and is flagged a frame later, yet it must not overtake the pair that
        // is still waiting.
        receipt->Data()->day = 2;
        receipt->SetDirty(OnEndOfFrame);
        game.RunSeconds(1);
        EXPECT_EQ(savedDays(), "1111");
    }
    game.RunSeconds(5);
    EXPECT_EQ(savedDays(), "2222");

    const FullDisk full(1000);
    sell(3);
    // Even the last chance to save keeps the pair together: `price` stays at day 2 because `goods`
    // cannot be written.
    Application::NotifyQuit();
    EXPECT_EQ(savedDays(), "2222");
    EXPECT_THAT(game.TakeErrors(), testing::Each(testing::HasSubstr("Could not write")));
}

TEST_F(DataStorage, WaitsSomeSecondsBetweenTriesOnAFullDisk) {
    const auto a = Open("a");
    for (const DirtyFlag flag : {OnEndOfFrame, WithinOneSecond}) {
        {
            const FullDisk full;
            a->SetDirty(flag);
            // Eight seconds give two errors, the save that the flag asked for and one more try,
            // instead of an error in each frame.
            game.RunSeconds(8);
        }
        EXPECT_EQ(game.TakeErrors().size(), 2u);
        // No new flag is needed. The waiting one saves once there is room, and just once.
        game.RunSeconds(10);
        EXPECT_EQ(TakeSaves(), "a");
    }
}

TEST_F(DataStorage, AFileThatCannotBeWrittenIsNotTriedWithEverySaveOfAnother) {
    // This makes a file named wall.dat, so the path wall.dat/a below would need a folder where a
    // file stands.
    WriteSave("wall", "");
    const auto blocked = Open("wall.dat/a"), other = Open("other");
    blocked->SetDirty(OnEndOfFrame);
    for (int save = 0; save < 10; ++save) {
        other->SetDirty(OnEndOfFrame);
        game.RunFrames();
    }
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(ReadSave("other"), Page(1));
    ADataStorage::DeleteSaveFile("wall");
    game.RunSeconds(5);
    EXPECT_EQ(ReadSave("wall.dat/a"), Page(1));
}

TEST_F(DataStorage, WritesInTheBackgroundTheStateOfTheCall) {
    const auto a = Open("a");
    int callbacks = 0;
    a->SetDirty(Manual);
    // Adds 1 only on the main thread, so the count also checks where the callback runs.
    EXPECT_TRUE(a->Data()->SaveAsync([&](auto) { callbacks += AGame::IsMainThread(); }));
    EXPECT_FALSE(a->IsDirty());
    // Comes after the call, so the file still gets day 1. The flag raised next must outlive the
    // end of that write, or day 2 would be forgotten.
    a->Data()->day = 2;
    a->SetDirty(Manual);
    EXPECT_FALSE(a->LoadAsync(nullptr));
    a->FinishAsyncWork();
    EXPECT_EQ(ReadSave("a"), Page(1));
    EXPECT_EQ(callbacks, 1);
    EXPECT_TRUE(a->IsDirty());
}

TEST_F(DataStorage, NeverSavesDefaultsOverAFileThatItIsStillReading) {
    WriteSave("a", Page(5));
    const auto a = DiaryStorage::Create({.uniqueSaveID = "a", .autoLoad = false});
    a->LoadAsync(nullptr);
    // Until the load is finished the object holds defaults, and saving them now would destroy day
    // 5.
    EXPECT_EQ(a->Data()->day, 1);
    a->SetDirty(Immediate);
    EXPECT_EQ(ReadSave("a"), Page(5));
}

TEST_F(DataStorage, LoadingUtilityTakesOneAtATimeAndWritesMissingFiles) {
    std::string finished;
    for (const std::string id : {"a", "b"}) {
        const auto provider = std::make_shared<PravelPersistenceProvider>(id + ".dat");
        LoadingUtility::Load(DiaryStorage::Create({.autoLoad = false, .persistenceProvider = provider}),
                             [&, id] { finished += Format("{0}:{1} ", id, Preferences::HasKey("b.dat")); });
    }
    game.RunFrames(10);
    // When `a` finished, b.dat didn't exist yet, so the load of `b` had not got as far as writing
    // its missing file.
    EXPECT_EQ(finished, "a:False b:True ");
    EXPECT_EQ(Preferences::GetString("a.dat"), Page(1));
}

TEST_F(DataStorage, MigratesAFileAwayFromItsDevicePasswordOnce) {
    using namespace DataStorageUtils;
    EXPECT_EQ(AddStrings("abc", "12345"), "a1b2c345");
    WriteSave("a", Page(4), GetSaveKeyWithDeviceID("old"));
    EXPECT_TRUE(TryToMigrateAndSave("a", "old", "new", ExistingBackup::Keep));
    // The backup made by the first call marks the file as migrated, so the second call stops
    // there.
    EXPECT_FALSE(TryToMigrateAndSave("a", "old", "new", ExistingBackup::Keep));
    EXPECT_EQ(JSDataStorage<Diary>::Create({.uniqueSaveID = "a", .password = "new"})->Data()->day, 4);
    EXPECT_EQ(ReadSave("_BKP_OLD_/a", GetSaveKeyWithDeviceID("old")), Page(4));

    // One wrong password in 256 turns a file into random bytes without an error.
    WriteSave("b", "\xF0\x9F", GetSaveKeyWithDeviceID("old"));
    // The two bytes are the start of a four-byte UTF-8 sequence. They decrypt without an error,
    // and it is LooksIntact that turns them down.
    EXPECT_FALSE(TryToMigrateAndSave("b", "old", "new", ExistingBackup::Keep));
}

TEST_F(DataStorage, AMigrationThatFindsNoPlaceForItsBackupLosesNothing) {
    using namespace DataStorageUtils;
    WriteSave("a", Page(4), GetSaveKeyWithDeviceID("old"));
    // With a file in the folder's place, the backup fails after the source has been rewritten, so
    // the data must be readable with the new key.
    Files::Write(GetSaveFolderPath("/_BKP_OLD_"), "A file in place of the folder.");
    EXPECT_ANY_THROW(TryToMigrateAndSave("a", "old", "new", ExistingBackup::Keep));
    EXPECT_EQ(JSDataStorage<Diary>::Create({.uniqueSaveID = "a", .password = "new"})->Data()->day, 4);
}

} // namespace
} // namespace Qorv
