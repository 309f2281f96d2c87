/*
 * Checks how pop-up offers are chosen, using a test shop and assets made up on the spot. The
 * manager's tests write a config, which also restarts the manager, and then call Choose, which
 * records what it got as displayed. Play moves the battle count and the clock on between choices.
 * Each choice thus depends on those before it in the same test, so the order of the lines matters.
 * The selector and condition tests bypass Choose and ask those objects directly.
 */
#include "engine/base/Strings.h"
#include "framework/persistence/remote/ADataParser.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/ChapterPackUpsell.h"
#include "game/shop/upsell/UpsellingDataConfig.h"
#include "game/shop/upsell/UpsellingManager.h"
#include "game/shop/upsell/definitions/OfferUpsellDefinition.h"
#include "testing/TestGlobalData.h"
#include "testing/TestShop.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::AnyOf;

// The service with the pop-ups a to d, which all show one gift. "late" never comes at the start.
struct Upselling : testing::Test {
    Upselling() {
        // Both flags are set, so these four can come in the first choice and in later ones.
        for (const char* id : {"a", "b", "c", "d"})
            DefinePopup(id, "OnStart, InGame");
        DefinePopup("late", "InGame");
    }

    static std::vector<AuthoredOffer> Offers() {
        using namespace OfferJson;
        // The stage decides from which age on the pack can be had: at age index 3, "fifth" is
        // still out of reach. "third" and "twin" share a stage to show how a tie is ordered.
        const auto pack = [](const char* id, int stage) {
            return AuthoredOffer{id, Offer(Free, Bundle(1, "gems"), Format(R"("StageToUnlock": {0})", stage)),
                                 "ChapterPackOfferDefinitionProvider"};
        };
        // One purchase uses the gift up, and with it each pop-up made by DefinePopup, since they
        // offer nothing else.
        return {{"gift", Offer(Free, Bundle(1, "gems"), R"("OneTimePurchase": true)")},
                pack("first", 1),
                pack("third", 3),
                pack("twin", 3),
                pack("fifth", 5)};
    }

    static void DefinePopup(const std::string& id, const std::string& placement) {
        Assets::Define(id, Format(R"({{"$type": "OfferUpsellDefinition", "UniqueID": "{0}", "PlacementType": "{1}",
            "OffersSelector": {{"$type": "RandomUpsellOfferSelector", "UpsellOfferEntries": ["test/offers/gift"]}} }})",
                                  id, placement));
    }

    void Configure(const std::string& members) {
        // The config has to be in place before the restart, which makes the manager that works by
        // it.
        Assets::Define("upsell/config", R"({"$type": "UpsellingDataConfig", )" + members + "}");
        Restart();
    }

    void Restart() {
        // The old manager goes before the new one is made, so that two never work side by side.
        // The first call finds none to destroy. Records of earlier displays outlive this step.
        if (manager) Destroy(&manager->GetObject());
        shop.RunFrames();
        manager = Instantiate(Assets::Load<SceneObject>("services/upselling"))->GetComponent<UpsellingManager>();
        shop.Finish(manager->Load({}));
    }

    // Gives the IDs of the chosen pop-ups.
    std::string Choose() {
        UpsellRecords records;
        const bool hasChosen = manager->TryGetOffersToDisplay(records);
        EXPECT_EQ(hasChosen, !records.empty());
        std::vector<std::string> ids;
        for (const Ref<UpsellRecord>& record : records) {
            // Recording starts the cool-downs that later calls of Choose are tested against.
            manager->RecordDisplayedOffer(*record);
            ids.push_back(record->Definition()->UniqueID());
        }
        return Strings::Join(" ", ids);
    }

    void Play(int battles, double minutes) {
        CurrentCampaign().GamesPlayedCount(CurrentCampaign().GamesPlayedCount() + battles);
        shop.Skip(TimeSpan::FromMinutes(minutes));
    }

    // Gives the IDs of what a selector picks from the four packs and the gift.
    static std::string Select(const std::string& type, int count, const std::string& entries) {
        // Type and count make up the ID, so calls that differ in either get an asset of their own.
        const std::string id = Format("{0}-{1}", type, count);
        Assets::Define(id, Format(R"({{"$type": "OfferUpsellDefinition", "OffersSelector":
            {{"$type": "{0}", "SimultaneousOffers": {1}, "UpsellOfferEntries": [{2}]}} }})",
                                  type, count, entries));
        std::vector<std::string> ids;
        for (const auto& offer : Assets::Load<OfferUpsellDefinition>(id)->OffersSelector()->GetOffersToDisplay())
            ids.push_back(offer->OfferID());
        return Strings::Join(" ", ids);
    }

    TestShop shop{Offers()};
    Ref<UpsellingManager> manager;
};

TEST_F(Upselling, TriggersComeFirstAndCountAgainstTheCap) {
    // Three pop-ups come: the triggers "a" and "b" in either order, then one more. "late" is not
    // for the start, "a" is already chosen and a weight of -5 counts as none, which leaves "d" to
    // win the draw.
    Configure(R"("TriggerOffers": [{"Definition": "a"}, {"Definition": "b"}, {"Definition": "late"}],
                 "CooldownOffers": [{"Definition": "c", "Weight": -5}, {"Definition": "a"}, {"Definition": "d"}])");
    EXPECT_THAT(Choose(), AnyOf("a b d", "b a d"));
}

TEST_F(Upselling, OnlyATriggerOrANewStartGetsPastTheGlobalCooldown) {
    // With all weights at 0, the first pop-up that is free to come wins, which makes the order a,
    // b, c certain.
    Configure(R"("MaxOffersOnAppOpen": 1, "TriggerOffers": [{"Definition": "late"}], "CooldownOffers": [
        {"Definition": "a", "Weight": 0}, {"Definition": "b", "Weight": 0}, {"Definition": "c", "Weight": 0}])");
    shop.RunSeconds(1.5);
    EXPECT_EQ(Choose(), "a");
    EXPECT_EQ(manager->IntervalSinceLastDisplayedOffer(), 0);
    // The trigger comes 2 seconds after "a", well inside the global cool-down. The 1.5 seconds
    // before "a" belong to no interval, so the first one is 0.
    shop.RunSeconds(2);
    EXPECT_EQ(Choose(), "late");
    EXPECT_EQ(manager->IntervalSinceLastDisplayedOffer(), 2);
    EXPECT_EQ(Choose(), "");

    // The new start lets a pop-up through at once, but "a" still rests, so "b" is next.
    Restart();
    EXPECT_EQ(Choose(), "b");
    // After "b", 2.9 minutes are too few and 3.1 are enough.
    Play(0, 2.9);
    EXPECT_EQ(Choose(), "");
    Play(0, 0.2);
    EXPECT_EQ(Choose(), "c");
}

TEST_F(Upselling, APopupRestsForItsTimeAndItsBattlesAndEndsWithItsOffer) {
    Configure(
        R"("CooldownOffers": [{"Definition": "late", "MinBattlePlayInterval": 2, "RecordCooldown": "01:00:00"}])");
    // This is the choice at the start, for which "late" is not placed. It must be used up before
    // the pop-up can come.
    EXPECT_EQ(Choose(), "");
    EXPECT_EQ(Choose(), "late");
    // Both limits have to be met: 61 minutes with one battle fail, and the second battle is
    // enough.
    Play(1, 61);
    EXPECT_EQ(Choose(), "");
    Play(1, 0);
    EXPECT_EQ(Choose(), "late");
    // Now the battles are there but the hour is not: 59 minutes fail and 61 pass.
    Play(2, 59);
    EXPECT_EQ(Choose(), "");
    Play(0, 2);
    EXPECT_EQ(Choose(), "late");

    shop.Buy("gift");
    // Both limits are met again, so it is the used-up gift that holds the pop-up back.
    Play(2, 61);
    EXPECT_EQ(Choose(), "");
}

TEST(UpsellingDataConfig, RemoteDataNamesAPopupByItsID) {
    TestGame game;
    LoadGlobalData(game);
    // The pop-up's ID differs from its asset path, so the real global data is needed to get from
    // one to the other.
    const auto config = Assets::Load<UpsellingDataConfig>("upsell/config");
    RemoteDataUtils::CreateTempJsonSerializer().Populate(R"({"CooldownOffers": [{"Record": "upsell-age-pack"}]})",
                                                         *config);
    EXPECT_EQ(config->CooldownOffers.at(0)->Definition(), Assets::Load<AUpsellDefinition>("upsell/popups/age-pack"));
}

TEST_F(Upselling, TheSwitchStopsTriggersToo) {
    Configure(R"("Enabled": false, "TriggerOffers": [{"Definition": "a"}])");
    EXPECT_EQ(Choose(), "");
}

TEST_F(Upselling, TheAdaptiveDrawSkipsWhatIsChosenAndEndsWithoutWeight) {
    // "a" has come as a trigger, so its weight of 100 no longer matters. "c" is drawn, and then
    // only "b" with weight 0 is left, which ends the draw.
    Configure(R"("UseAdaptiveWeights": true, "TriggerOffers": [{"Definition": "a"}], "CooldownOffers": [
        {"Definition": "a", "Weight": 100}, {"Definition": "b", "Weight": 0}, {"Definition": "c"}])");
    EXPECT_EQ(Choose(), "a c");
}

TEST_F(Upselling, TheAdaptiveDrawFavoursWhatLagsBehind) {
    Configure(R"("UseAdaptiveWeights": true, "SkewnessCoefficient": 20, "MaxOffersOnAppOpen": 1,
                 "CooldownOffers": [{"Definition": "a"}, {"Definition": "b"}])");
    // The second choice of a round must be the pop-up that the first one was not. An even draw
    // would pass all ten rounds only once in 1024 runs. The 10 minutes get past the global
    // cool-down.
    for (int round = 0; round < 10; ++round) {
        const std::string first = Choose();
        Play(1, 10);
        EXPECT_NE(Choose(), first);
        Play(1, 10);
    }
}

TEST_F(Upselling, SelectorsPickAmongTheAvailableOffers) {
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    const std::string packs = R"("test/offers/gift", "test/offers/first", "test/offers/fifth", "test/offers/third",
                                 "test/offers/twin")";
    // At age 3 the gift is no pack and "fifth" is locked, which leaves three packs. "third" and
    // "twin" keep their listed order, and a count of 9 just gives all three.
    EXPECT_EQ(Select("LatestChapterPackSelector", 2, packs), "third twin");
    EXPECT_EQ(Select("LatestChapterPackSelector", 9, packs), "third twin first");

    const std::string weighted = R"({"Offer": "test/offers/gift", "Weight": 0}, "test/offers/first",
        {"Offer": "test/offers/fifth", "Weight": 99}, {"Offer": "test/offers/twin", "Weight": 0})";
    // The 99 of the locked "fifth" is out of the draw, so "first" wins with its default weight of
    // 1. A count of 3 adds "twin" and stops at the list's end, without going round to the gift.
    EXPECT_EQ(Select("RandomUpsellOfferSelector", 1, weighted), "first");
    EXPECT_EQ(Select("RandomUpsellOfferSelector", 3, weighted), "first twin");
}

TEST_F(Upselling, AnAgeIsUpsoldOnce) {
    const auto isNew = New<CurrentChapterPackNotUpselledCondition>();
    CurrentCampaign().CurrentPlayerAgeIndex(4);
    // Configure has not made a manager yet, and the condition does not hold without one.
    EXPECT_FALSE(isNew->Evaluate());
    Configure(R"("Enabled": true)");
    EXPECT_TRUE(isNew->Evaluate());
    New<MarkLastUpsellingChapterPack>()->Execute();
    EXPECT_FALSE(isNew->Evaluate());
    CurrentCampaign().CurrentPlayerAgeIndex(5);
    EXPECT_TRUE(isNew->Evaluate());
}

} // namespace
} // namespace Entities
