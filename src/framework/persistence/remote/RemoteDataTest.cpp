/*
 * Runs the remote data path from a published config file to the definitions, the cache and the
 * readers. Most tests share a fixture with one potion, a set of parsers and a Load that builds a
 * manager and finishes its loading. A test usually publishes values first, loads, and then checks
 * the potion, the cached keys and the logged messages. The remaining tests cover export, debug
 * overrides, the config's own cache, the sample file and the parsing of single values.
 */
#include "engine/base/Clock.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/reflection/Describe.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/data/logic/Conditions.h"
#include "framework/persistence/remote/ARemoteDataProvider.h"
#include "framework/persistence/remote/DataParsers.h"
#include "framework/persistence/remote/RemoteConfigProvider.h"
#include "framework/persistence/remote/RemoteOstrelUpdaters.h"
#include "framework/persistence/remote/RemoteValues.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "testing/BootedGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using Result = RemoteUpdateResolveResult;

enum class Taste { Sweet, Sour };
enum class Effects { None = 0, Sleep = 1, Courage = 2 };
REGISTER_ENUM(Taste, Sweet, Sour);
REGISTER_FLAGS(Effects, None, Sleep, Courage);

struct Potion : SavedDefinition, virtual IConfigurable {
    static void Describe(TypeBuilder<Potion>& type) {
        type.Base<SavedDefinition>();
        // Two names are in use: assets write "Price", while remote values write the saved name
        // "price".
        type.Field("Price", &Potion::price).Saved("price");
        type.Field("Doses", &Potion::doses).Saved("doses");
        type.Field("Upgrade", &Potion::upgrade).Saved("upgrade");
        type.Field("Taste", &Potion::taste).Saved("taste");
        type.Field("Effects", &Potion::effects).Saved("effects");
    }
    void SetUpdaterReference(WeakRef<ARemoteConfigOstrelUpdater>) override {}
    int price = 0;
    std::vector<int> doses;
    Ref<Potion> upgrade;
    Taste taste = Taste::Sweet;
    Effects effects = Effects::None;
};
struct Potions : ADefinitionsTranslator<Potion, Potions> {};
struct PotionsParser : ATranslatedCollectionParser<Potion, Potions> {};
// Takes the number found under its RemoteId and puts it into the price of the potion it is
// configured with.
struct PotionPriceUpdater : RemoteDataSingleValueOstrelUpdater<Potion, int> {
    void OnValueAvailableCallback(int price) override { Configurable()->price = price; }
};
REGISTER_TYPE(Potion);
REGISTER_TYPE(Potions);
REGISTER_TYPE(PotionsParser);
REGISTER_TYPE(PotionPriceUpdater);

// The settings stand in front of "Values" in the same object, so a text that isn't empty must
// bring its own trailing comma, as in "FetchFails": true, before it.
void Publish(const std::string& values, const std::string& settings = "") {
    Files::Write(FileRemoteConfig::FilePath(), "{" + settings + "\"Values\": " + values + "}");
}

struct RemoteData : testing::Test {
    RemoteData() {
        Assets::Define("test/red", R"({"$type": "Potion", "UniqueID": "red", "Price": 5, "Doses": [1, 2]})");
        Assets::Define("test/potions", R"({"$type": "Potions", "Definitions": ["test/red"]})");
        // Each parser covers one way in: "lives" is a raw value with the default 3, "red" goes
        // straight to one asset, "known" goes to potions that exist, and "potions" may also create
        // new ones.
        Assets::Define("test/parsers", R"({"$type": "DataParserDefinitionsProvider", "Definitions": [
            {"$type": "RemoteDataHolder", "Definitions": {"lives": {"Data": 3, "Export": true}}},
            {"$type": "UniversalDataParser", "Definitions": {"red": "test/red"}},
            {"$type": "PotionsParser", "DataEntryKey": "known"},
            {"$type": "UniversalTranslatorDataParser",
             "Definitions": {"potions": {"Provider": "test/potions", "CreateMissing": true}}}]})");
        LoadGlobalData(game, {"test/potions", "test/parsers"});
        red = Assets::Load<Potion>("test/red");
    }

    // The overrides are a JSON object of key to value, which the manager imports after its
    // providers. Finish runs the load to its end, so the results can be checked right after this
    // call.
    void Load(const std::string& overrides = "{}") {
        manager = game.Build(R"({"components": [{"$type": "VrnRemoteDataProvider"}, {"$type": "RemoteConfigProvider"},
            {"$type": "RemoteDataManager", "LocalOverrides": {"DataEntries": )" +
                             overrides + "}}]}")
                      ->GetComponent<RemoteDataManager>();
        game.Finish(manager->Load({}));
    }

    std::vector<std::string> CachedKeys() const { return manager->GetAllCachedValues().Keys(); }

    TestGame game;
    Ref<Potion> red;
    Ref<RemoteDataManager> manager;
};

TEST_F(RemoteData, CreatesAndFillsDefinitionsAndCachesWhatIsLeft) {
    // The upgrade "blue" under "known" names a potion that exists only because "potions" in the
    // same bundle creates it, so the reference has to resolve whatever the order of the keys.
    Publish(R"({"red": {"price": 7, "doses": [9]}, "known": {"red": {"upgrade": "blue"}, "green": {}},
                "potions": {"blue": {"price": 20}}, "empty": "", "lives": 4, "speed": "1.5"})");
    Load(R"({"lives": 5})");

    EXPECT_EQ(red->price, 7);
    EXPECT_THAT(red->doses, ElementsAre(9));
    // The collection holds red and blue but not "green": the parser for "known" leaves an unknown
    // id alone, while the one with CreateMissing adds it.
    EXPECT_THAT(Potions::Instance()->Definitions(), ElementsAre(red, red->upgrade));
    EXPECT_EQ(red->upgrade->price, 20);
    // "known" and "potions" were taken by their parsers, and "empty" has no text to keep. "red"
    // stays cached although the potion was filled from it.
    EXPECT_THAT(CachedKeys(), ElementsAre("lives", "red", "speed"));
    // Three sources give this key a value: the default 3, the published 4 and the local override
    // 5, which is imported last.
    EXPECT_EQ(manager->GetValue("lives").IntValue(), 5);
    EXPECT_EQ(manager->GetValue("speed").FloatValue(), 1.5f);

    RemoteDataBundle exported;
    JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
    // The set limits the export to two keys. "potions" comes out before "lives" although the
    // holder is listed first among the parsers, since its priority puts it last.
    DataParserDefinitionsProvider::PopulateDataBundle(serializer, exported, std::set<std::string>{"lives", "potions"});
    EXPECT_THAT(exported.DataEntries.Keys(), ElementsAre("potions", "lives"));
    // An exported entry is text and has to be parsed first. The upgrade is written as the id of
    // the other potion and not as a nested object.
    EXPECT_EQ(JsonValue::Parse(exported.DataEntries["potions"])["red"]["upgrade"], JsonValue("blue"));
}

TEST(RemoteDataExport, WhatIsExportedCanBeImported) {
    TestGame game;
    LoadGlobalData(game);
    const auto exportAll = [] {
        RemoteDataBundle bundle;
        JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
        DataParserDefinitionsProvider::PopulateDataBundle(serializer, bundle);
        return bundle;
    };
    const RemoteDataBundle exported = exportAll();
    // An import replaces lists and prices as a whole, so what stands in one must be written in full.
    const std::pair<const char*, const char*> parts[] = {{"seasons", R"("Def":"wooden")"},
                                                         {"offers", "offer-card-gold"},
                                                         {"offers", R"("Trigger":"season-sale")"},
                                                         {"quest_categories", R"("Count":10)"},
                                                         {"news", R"("MainGraphicSprite":"ui/news/gift")"},
                                                         {"pass_templates", R"({"Crc":"gems","Amt":0.1})"}};
    for (const auto& [key, part] : parts)
        EXPECT_NE(exported.DataEntries.Find(key)->find(part), std::string::npos) << part;
    JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
    // The import goes over the very definitions that were exported, so it must log no error and
    // change nothing. The second export is compared with the first text by text to prove that.
    DataParserDefinitionsProvider::ImportDataBundle(serializer, exported);
    EXPECT_THAT(game.TakeErrors(), SizeIs(0));
    const RemoteDataBundle again = exportAll();
    for (const auto& [key, text] : exported.DataEntries)
        EXPECT_EQ(*again.DataEntries.Find(key), text) << key;
    // Comparing texts would miss a reference that is lost on both sides, so one offer is checked
    // on the object itself.
    EXPECT_TRUE(Assets::Load<Entities::OfferDefinitionProvider>("offers/tickets/first")->RewardGenerator());
}

TEST_F(RemoteData, ABrokenValueIsNamedAndIgnored) {
    Publish(
        R"({"lives": "{", "word": "bare", "red": {"doses": [7, "x"]}, "known": "{\"red\": {\"price\": 1, ", "ok": 1})");
    Load();

    EXPECT_THAT(game.TakeErrors(),
                ElementsAre(HasSubstr("'lives'"), HasSubstr("'word'"), HasSubstr("'red'"), HasSubstr("'known'")));
    EXPECT_EQ(red->price, 5);
    // The 7 in front of the "x" would fit, but a list that fails is not taken over in part.
    EXPECT_THAT(red->doses, ElementsAre(1, 2));
    EXPECT_EQ(manager->GetValue("lives").IntValue(), 3);
    // "red" is well-formed JSON and so is cached, even though the potion could not use it. "word"
    // and "known" can't be read at all, and "lives" is there with its default.
    EXPECT_THAT(CachedKeys(), ElementsAre("lives", "red", "ok"));
}

TEST_F(RemoteData, AnEnumerationTakesOnlyNumbersThatItKnows) {
    const auto import = [](const std::string& values) {
        JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
        DataParserDefinitionsProvider::ImportDataBundle(serializer,
                                                        RemoteDataBundle::FromJson(JsonValue::Parse(values)));
    };
    // Taste knows 0 and 1, so -1 and 2 are refused, the latter also when written as text. The
    // effects are flags 1 and 2, so 4 is unknown, and 5 is too because it contains 4.
    for (const char* wrong : {R"("taste": -1)", R"("taste": "2")", R"("effects": 4)", R"("effects": [1, 5])"}) {
        import(Format(R"({{"red": {{{0}}}}})", wrong));
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'red'"))) << wrong;
    }
    import(R"({"red": {"taste": 1, "effects": 3}})");
    EXPECT_EQ(red->taste, Taste::Sour);
    // 3 is 1 and 2 together, and so names both effects.
    EXPECT_EQ(ToString(red->effects), "Sleep, Courage");
}

TEST_F(RemoteData, AfterThreeFailedFetchesTheShippedValuesAndLocalOverridesHold) {
    Publish(R"({"red": {"price": 7}})", R"("FetchFails": true,)");
    const double start = Time::Now();
    Load(R"({"lives": 5})");

    // The time spent is the waiting between the attempts, 3 seconds in all.
    EXPECT_NEAR(Time::Now() - start, 3, 0.1);
    // Two errors for each of the three failed fetches.
    EXPECT_THAT(game.TakeErrors(), SizeIs(6));
    EXPECT_EQ(red->price, 5);
    // The override still arrives, because the manager imports it whether or not a provider
    // delivered anything.
    EXPECT_EQ(RemoteConfigFetcher::GetValueImmediately("lives").IntValue(), 5);
}

TEST_F(RemoteData, ASilentServerLeavesTheShippedValues) {
    struct SilentConfig : FileRemoteConfig {
        // The task never completes, so LoadRoutine can only end by giving up the wait.
        Task<> Fetch(CacheAge) override { return never.GetTask(); }
        TaskSource<> never;
    };
    const auto provider = game.Add<RemoteConfigProvider>();
    provider->ConfigInstance(New<SilentConfig>());
    game.Finish(provider->LoadRoutine());
    // Without a bundle the manager has nothing to import for this provider, which is what leaves
    // the shipped values in place.
    EXPECT_FALSE(provider->RemoteDataBundle());
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("doesn't answer")));
}

TEST_F(RemoteData, ALaterAttemptMaySucceed) {
    Publish("{}", R"("FetchFails": true,)");
    // The file is replaced while the load is under way, after 1.5 seconds.
    AsTask(Wait::Seconds(1.5)).OnDone([] { Publish(R"({"red": {"price": 7}})"); });
    Load();

    // With two errors for each failed fetch, as in the test with three failures, 4 means that two
    // attempts failed and the third read the new file.
    EXPECT_THAT(game.TakeErrors(), SizeIs(4));
    EXPECT_EQ(red->price, 7);
}

TEST_F(RemoteData, ReadersWaitForTheManagerOrFallBack) {
    Publish(R"({"shop": {"price": 8, "open": true, "name": "Bazaar"}})");
    std::vector<std::pair<int, Result>> heard;
    // Both requests are made before there is a manager, so they have to be kept until one has
    // loaded. "none" is no member of "shop".
    for (const char* member : {"price", "none"})
        RemoteConfigValueUpdater("shop", {member})
            .UpdateValue<int>([&](int value, Result result) { heard.emplace_back(value, result); },
                              RemoteWarnings::Logged);
    const RemoteConfigField<int> early("lives", [] { return 1; });
    // With no manager to ask, the field uses its fallback, 1.
    EXPECT_EQ(early.Value(), 1);
    EXPECT_THAT(heard, SizeIs(0));
    Load();

    // The missing member is answered too, with an empty int and Fail, so a caller is never left
    // waiting.
    EXPECT_THAT(heard, ElementsAre(std::pair(8, Result::Success), std::pair(0, Result::Fail)));
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("'shop/none' does not exist")));
    // The field holds on to the value it gave first. LoadValue below looks again and finds the
    // configured default, 3.
    EXPECT_EQ(early.Value(), 1);
    EXPECT_EQ(early.LoadValue(), 3);

    std::string name;
    EXPECT_EQ(RemoteDataExtensionMethods::UpdateValue(*manager, name, {"shop", {"name"}}), Result::Success);
    EXPECT_EQ(name, "Bazaar");
    int number = 2;
    // "Bazaar" can't be read as an int. The template reads into a local value first, so number
    // keeps its 2.
    EXPECT_EQ(RemoteDataExtensionMethods::UpdateValue(*manager, number, {"shop", {"name"}}), Result::Fail);
    EXPECT_EQ(number, 2);
    // One failed cast logs twice, the exception and then the text that was read. The query is
    // silent, so no warning is added.
    EXPECT_THAT(game.TakeErrors(), SizeIs(2));
}

TEST_F(RemoteData, AnUpdaterAssetIsServedAgainAfterAReboot) {
    Assets::Define("test/updater", R"({"$type": "PotionPriceUpdater", "Configurable": "test/red", "RemoteId": "p"})");
    // Loading the asset is enough to have it served. The price below arrives without another call
    // to it.
    Assets::Load<PotionPriceUpdater>("test/updater");
    Load(R"({"p": 11})");
    EXPECT_EQ(red->price, 11);

    game.Reboot();
    game.Finish(GlobalData::Instance()->Load());
    // "p" is left out this time, so the warning about it can only come from the updater asking
    // again after the reboot.
    Load(R"({"q": 1})");
    // "p" is also gone from the cache: the holder clears its other values when play starts, while
    // "lives" is configured and stays.
    EXPECT_THAT(CachedKeys(), ElementsAre("lives", "q"));
    EXPECT_THAT(game.TakeWarnings(), testing::Contains(HasSubstr("Fetch of 'p' failed")));
}

TEST(RemoteDataProvider, DebugOverridesComeFirstAndTestKeysLast) {
    // The using declaration makes the member public here, so that the test can call it directly.
    struct TestersProvider : ARemoteDataProvider {
        using ARemoteDataProvider::ApplyDebugOverrides;
    };
    RemoteDataBundle bundle = RemoteDataBundle::FromJson(
        JsonValue::Parse(R"({"a": 1, "b": 1, "debug_overrides": {"a": [2, 3], "b": 2, "b_TEST": 4, "c_TEST": 5}})"));
    TestersProvider::ApplyDebugOverrides(bundle);
    // The texts are joined: "a" takes its override [2,3], "b" goes from 1 to 2 and then to 4 by
    // its _TEST key, and "c" gets 5 although the bundle had no such key.
    EXPECT_EQ(bundle.DataEntries["a"] + bundle.DataEntries["b"] + bundle.DataEntries["c"], "[2,3]45");
}

TEST(RemoteConfig, KeepsItsCacheUntilItIsOldOrARefreshIsForced) {
    TestGame game;
    const auto fetch = [&](const std::string& value, CacheAge cacheAge) {
        Publish("{\"v\": " + value + "}", R"("CacheSeconds": 60,)");
        // Each call makes a new config object, so a value that survives to the next call comes
        // from a cache outside the object.
        const auto config = New<FileRemoteConfig>();
        game.Finish(config->Fetch(cacheAge));
        const bool isNew = game.Finish(config->Activate());
        return Format("{0} {1}", isNew, config->ActiveValues().at("v"));
    };
    // The text tells whether Activate brought something new, and then the active value. The second
    // call falls within the 60 seconds and keeps 1 although 2 is published; Zero ignores the cache
    // and gets 3.
    EXPECT_EQ(fetch("1", CacheAge::Default), "True 1");
    EXPECT_EQ(fetch("2", CacheAge::Default), "False 1");
    EXPECT_EQ(fetch("3", CacheAge::Zero), "True 3");
    // Two minutes are more than the 60 seconds, so the default cache age now fetches as well.
    Clock::Advance(TimeSpan::FromMinutes(2));
    EXPECT_EQ(fetch("4", CacheAge::Default), "True 4");
}

TEST(RemoteConfig, TheSampleReachesTheGamesAssetsAtStartUp) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // Written after the game is booted but before it starts, so that the start-up load finds the
    // sample.
    Files::Write(FileRemoteConfig::FilePath(),
                 Files::ReadText(Folders::Assets() / "../docs/framework/remote-config.json"));
    game.Start();
    game.FinishLoading();

    EXPECT_THAT(Assets::Load<LargeNumberFormatterDefinition>("formatters/short")->FormatValue(54321), HasSubstr("321"));
    EXPECT_TRUE(Assets::Load<ADefinitionsProvider<>>("global/waves")->ContainsDefinition("weekend"));

    // A flag that the sample doesn't contain has to count as false and not fail.
    for (const auto& [path, isMet] : {std::pair("luckyWheel", true), {"unknown", false}}) {
        Assets::Define(Format("test/{0}", path), Format(R"({{"$type": "SharedConditionOstrel", "Condition":
            {{"$type": "RemoteDataBoolCondition", "RemoteId": "features", "RemoteKeyTree": ["{0}"]}}}})",
                                                        path));
        EXPECT_EQ(Assets::Load<SharedConditionOstrel>(Format("test/{0}", path))->Condition()->Evaluate(), isMet);
    }
}

TEST(RemoteDataValue, ReadsItsTextAndItsChildren) {
    for (const char* text : {"YES", "on", "1"})
        EXPECT_TRUE(RemoteDataValue::FromText(text).BooleanValue());
    for (const char* text : {"", "Off", "0"})
        EXPECT_FALSE(RemoteDataValue::FromText(text).BooleanValue());
    // This JSON string keeps its quotes in the text, and a quoted true is not one of the accepted
    // words.
    EXPECT_THROW(RemoteDataValue::FromJson("true").BooleanValue(), FormatException);
    // The sign may stand behind the number or be given by brackets: "(5)" becomes "-5" and "7-"
    // becomes "-7" before parsing.
    for (const auto& [text, number] :
         {std::pair("1e3", 1000), {" +1,000 ", 1000}, {"(5)", -5}, {"7-", -7}, {"7+", 7}}) {
        EXPECT_EQ(RemoteDataValue::FromText(text).IntValue(), number) << text;
        EXPECT_EQ(RemoteDataValue::FromText(text).FloatValue(), number) << text;
    }
    // 1.5 isn't whole and 3000000000 is above the largest int, 2147483647. "-7-" and "(-5)" turn
    // into "--7" and "--5", and "()" into a lone minus.
    for (const char* text : {"1.5", "3000000000", "NaN", "-7-", "(-5)", "()"})
        EXPECT_THROW(RemoteDataValue::FromText(text).IntValue(), FormatException);

    const auto value = RemoteDataValue::FromText(R"({"a": {"b": [[1.5, 2], [3]]}})");
    RemoteDataValue child;
    ASSERT_TRUE(value.TryGetChildValue("a.b[0]", child));
    EXPECT_EQ(child.Vector2Value(), Vector2(1.5f, 2));
    ASSERT_TRUE(value.TryGetChildValue("a.b[1]", child));
    // [3] has a single child, so the result is the zero vector and not (3, 0).
    EXPECT_EQ(child.Vector2Value(), Vector2());
    // A missing member, a member asked of a list and two malformed paths all give false instead of
    // an exception.
    for (const char* path : {"a.c", "a.b.c", "a.b[", "a..b"})
        EXPECT_FALSE(value.TryGetChildValue(path, child)) << path;
}

} // namespace
} // namespace Qorv
