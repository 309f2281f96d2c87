#include "game/shop/claiming/GlobalRewardClaimer.h"

#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/shop/claiming/ClaimWindowContext.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(GlobalRewardClaimer, TheGameGrantsAtOnceShowsSoonAndRemembers) {
    // Declared outside the inner block, since the second session compares its balance with it
    // after the first game is gone.
    int expected = 0;
    {
        BootedGame game;
        const auto claimer = AGame::Service<IGlobalRewardClaimer>();
        const int start = Gems();
        // The item can't be granted, so the default rule refuses the 100 gems along with it.
        EXPECT_FALSE(claimer->TryClaim(ParseReward("[100g item]"), nullptr));
        EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[GlobalClaimer] Unable to claim entire reward!"});

        Ref<ClaimResultContext> context;
        // Here the gem is granted in spite of the item. False only says that something was left
        // over, and the context is filled all the same.
        EXPECT_FALSE(claimer->TryClaimSilently(ParseReward("[1g item]"), ClaimRule::WhateverFits, context));
        // A silent claim must leave the shown balance alone until its visuals are played.
        EXPECT_EQ(GemPocket().DisplayValue(), start);
        claimer->PerformVisualClaim(*context, {});
        EXPECT_TRUE(claimer->TryClaim(ParseReward("2g"), New<FlyInClaimMetaData>(Vector3(10, 10, 0))));

        DisplayUpdates updates;
        const auto currencies = AGame::Service<IGlobalCurrencyClaimer>();
        EXPECT_TRUE(currencies->TryClaim(ParseReward("4g")));
        EXPECT_FALSE(currencies->TryClaimSilently(ParseReward("[8g item]"), ClaimRule::WhateverFits, updates));
        // The currency claimer hands its display updates back, and the 8 gems stay hidden until
        // the caller applies them.
        updates.at(0)->ApplyToDisplayValue();

        // The grants are 1, 2, 4 and 8 gems. Each sum of these is different, so a wrong total
        // tells which claim went missing.
        expected = start + 15;
        EXPECT_EQ(Gems(), expected);
        game.RunFrames();
        EXPECT_TRUE(game.RunUntil([&] { return GemPocket().DisplayValue() == expected; }));
    }
    // A second boot has to read the balance from what the first session saved.
    BootedGame nextSession;
    EXPECT_EQ(Gems(), expected);
}

TEST(GlobalRewardClaimer, NeitherPaysNorShowsABundleOfWhichAPartCannotBeGiven) {
    BootedGame game;
    const int start = Gems();
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // The currency, the item and the chest are of a later version, and the free track is always open.
    for (const char* part :
         {R"({"$type": "crcIRew", "UID": "moonstones", "V": 5})",
          R"({"$type": "RewInst_Item", "itm": {"$type": "PasCard", "ItmDef": "star-map"}})",
          R"({"$type": "Entities.ChestRewardInstance, Entities", "ChestDefinition": "moon-chest"})",
          R"({"$type": "Qorv.BattlePassRewardInstance, Qorv", "BattlePassID": "pass", "Track": "free"})"}) {
        const auto reward = JsonNetDataStorageUtils::Deserialize<Ref<IRewardInstance>>(part);
        // The 50 gems could be granted by themselves, so a bundle paid in part would show up in
        // the balance below.
        const auto bundle = New<MultiRewardInstance>(RewardList{ParseReward("50g"), reward});
        EXPECT_FALSE(claimer->TryClaim(bundle, New<OpenWindowClaimMetaData>())) << part;
    }
    EXPECT_EQ(Gems(), start);
    // Windows open with a delay, so their absence means something only after a pause.
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.Find("ClaimWindow"));
    game.TakeErrors();
}

// The witness notes which overload was called: a transform leaves its name, a position its x
// coordinate.
TEST(GlobalRewardClaimer, VisualsStartAtTheSourceOrElseAtTheCentre) {
    struct Witness : AClaimResultContextPart {
        bool TryMerge(const Ref<AClaimResultContextPart>&) override { return false; }
        void PerformVisualClaim(const Ref<Transform>& root) override { seen = root->Name(); }
        void PerformVisualClaim(Vector3 position) override { seen = ToText(position.x); }
        std::string seen;
    };
    TestGame game;
    const auto claimer = game.Add<GlobalRewardClaimer>();
    const auto startOf = [&](const VisualSourcePosition& source) {
        const auto witness = New<Witness>();
        ClaimResultContext context;
        context.AddContextPart(witness);
        claimer->PerformVisualClaim(context, source);
        return witness->seen;
    };
    const auto chest = SceneObject::Create("Chest");
    const VisualSourcePosition atChest = Ref(&chest->GetTransform());
    EXPECT_EQ(startOf(atChest), "Chest");
    EXPECT_EQ(startOf(Vector3(7, 0, 0)), "7");
    // The source made from the chest is used again after the chest is destroyed, and must now
    // count as invalid instead of reaching for the lost transform.
    DestroyNow(chest);
    EXPECT_EQ(startOf(atChest), ToText(Screen::Width() * 0.5f));
}

// Keeps the printed reward of its context, so that the test can tell which claim a window belongs
// to. It plays no visuals.
struct PrizeWindow : WindowController<ClaimWindowContext> {
    void PrepareToOpenWindow(const Ref<ClaimWindowContext>& context) override { shown = PrintReward(context->Reward); }
    std::string shown;
};
REGISTER_TYPE(PrizeWindow);

TEST(GlobalRewardClaimer, WindowsOpenOneAfterTheOther) {
    // Booting stops early so that the definitions below are in place before the services load.
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Assets::Define("test/prize", R"({"name": "Prize", "rect": {}, "components": [{"$type": "PrizeWindow"}]})");
    Assets::Define("windows/prize",
                   R"({"$type": "WindowDefinition", "ID": "prize", "TembrelReference": "test/prize"})");
    // Only ClaimWindow is named, which leaves the simple overlay null, and the sole claimer takes
    // wallet currency, so an item is always refused.
    Assets::Define("services/reward-claimer", R"({"components": [{"$type": "GlobalRewardClaimer",
        "ClaimWindow": "windows/prize", "Claimers": [{"$type": "GlobalWalletRewardClaimer", "ClaimSilently": true}]}]})");
    game.Start();
    game.FinishLoading();
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    const auto windows = AGame::Service<WindowManager>();

    // The summary has no window here, so its gems are shown without one.
    claimer->TryClaim(ParseReward("4g"), New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowSimpleClaimSummary));
    EXPECT_TRUE(game.RunUntil([&] { return GemPocket().DisplayValue() == Gems(); }));

    EXPECT_FALSE(claimer->TryClaim(ParseReward("item"), New<OpenWindowClaimMetaData>()));
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    for (const char* reward : {"1g", "2g"})
        EXPECT_TRUE(claimer->TryClaim(ParseReward(reward), New<OpenWindowClaimMetaData>()));
    // These two windows come from the visuals of one claim rather than from claims of their own,
    // and must queue up behind those already waiting.
    ClaimResultContext twoChests;
    for (const char* content : {"3c*", "4c*"})
        twoChests.AddContextPart(New<DelayedWindowClaimResultContextPart>(
            New<ClaimWindowContext>(ParseReward(content), New<ClaimResultContext>(), New<OpenWindowClaimMetaData>())));
    claimer->PerformVisualClaim(twoChests, {});

    // The order is that of queueing. The gems were parsed without a star and print with one after
    // they have been granted.
    for (const char* reward : {"1g*", "2g*", "3c*", "4c*"}) {
        game.RunSeconds(1);
        EXPECT_EQ(windows->OpenedWindows().size(), 1u);
        EXPECT_EQ(game.ComponentOf<PrizeWindow>("Prize")->shown, reward);
        // The next window opens only after this one is closed.
        windows->CloseAllWindows();
    }
    // The 1 and 2 gems were granted, but PrizeWindow never plays their visuals, so the shown
    // balance is 3 behind.
    EXPECT_EQ(Gems() - GemPocket().DisplayValue(), 3);
}

} // namespace
} // namespace Entities
