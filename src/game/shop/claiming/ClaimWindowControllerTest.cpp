/*
 * Plays the claim window in a booted game: each test claims or queues rewards, taps as a player
 * would, and reads captions, hints and counts back from the scene. The fixture's Claim goes
 * through the real claimer and lets the window open, TapScreen taps where the hint stands, and
 * Shown collects the tile captions below a region. The pauses between taps are part of the tests,
 * since they decide whether a tap meets a running animation or a finished one.
 */
#include "game/shop/claiming/ClaimWindowController.h"

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/TimeScale.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "game/shop/claiming/RewardSummaryEffect.h"
#include "game/shop/offers/rewards/SpeedupReward.h"
#include "game/shop/rewards/IncrementingBundleReward.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using enum ClaimWindowBehavior;

// Each call generates a new item instance, so two crowns in one claim are two separate rewards
// until the window groups them.
Ref<IRewardInstance> Crown() {
    const auto crown = Assets::Load<APassiveCardDefinition>("inventory/items/artefacts/crown");
    return New<ItemRewardInstance>(crown->GenerateItemInstance(crown->ItemRarity(), 1));
}

Ref<IRewardInstance> All(RewardList rewards) {
    return New<MultiRewardInstance>(std::move(rewards));
}

struct ClaimWindow : testing::Test {
    // WhateverFits makes the window open even if a part of the reward can't be granted; with
    // AllOrNothing such a claim would be refused and nothing would open.
    void Claim(const Ref<IRewardInstance>& reward, ClaimWindowBehavior behavior, Action<> onOpened = {}) {
        claimer->TryClaim(reward, New<OpenWindowClaimMetaData>(behavior, nullptr, false, std::move(onOpened)),
                          ClaimRule::WhateverFits);
        // The claimer only queues the window, so time has to pass before its objects can be found.
        game.RunSeconds(0.3);
    }
    void TapScreen(double thenWait = 0) {
        Tap(game, ScreenPointOf(*game.WaitFor("Hint")));
        game.RunSeconds(thenWait);
    }
    bool IsOpen() const { return !AGame::Service<WindowManager>()->OpenedWindows().empty(); }
    std::string Hint() { return game.TextOf("SafeArea/Hint"); }

    // The captions of all that the region shows.
    std::string Shown(std::string_view region) const {
        const auto root = game.Find(region);
        std::string captions;
        // A region that isn't there reads the same as one without captions, so an empty result
        // alone doesn't prove that the region is open.
        if (!root) return captions;
        for (const Ref<Text>& text : root->GetComponentsInChildren<Text>())
            if (text->Name() == "Caption") captions += (captions.empty() ? "" : ", ") + text->Content();
        return captions;
    }
    std::string Popped() const { return Shown("Opening/Reward"); }

    BootedGame game;
    const Ref<GlobalRewardClaimer> claimer = AGame::Service<GlobalRewardClaimer>();
};

TEST_F(ClaimWindow, HandsOutOneByOneSumsUpAndThenLetsTheCoinsFly) {
    // All of it must also work over a game that is paused.
    TimeScale::IsPausedByVideo(true);
    int openings = 0;
    // Five entries become three tiles: 10 and 5 coins join to 15, the dash shows nothing, the gems
    // stand alone and the two crowns share one tile.
    Claim(All({ParseReward("[10c - 2g 5c]"), Crown(), Crown()}), ShowBoth, [&] { ++openings; });
    EXPECT_EQ(Popped(), "");
    game.RunSeconds(2);
    EXPECT_EQ(Popped(), "Coins");
    EXPECT_EQ(game.TextOf("Reward/Value"), "+15");
    // Three tiles less the coins that are already out leave two in the chest.
    EXPECT_EQ(game.TextOf("Remaining/Count"), "2");
    TapScreen(1);
    EXPECT_EQ(Popped(), "Gems");
    TapScreen(1);
    EXPECT_EQ(Popped(), "Crown");
    EXPECT_EQ(game.TextOf("Reward/Count"), "×2");
    EXPECT_TRUE(game.Find("EpicFanfare"));
    // With the last reward out there is nothing left to skip.
    EXPECT_FALSE(game.Find("SkipAll"));

    TapScreen(0.35);
    EXPECT_EQ(Shown("Tiles"), "Coins, Gems, Crown");
    // While the tiles are still being revealed, the cross must not take a click.
    EXPECT_FALSE(game.ComponentOf<Button>("Exit/Cross")->Interactable());
    EXPECT_FALSE(Scene::FindAllComponents<RewardSummaryEffect>().empty());
    game.RunSeconds(1.6);
    EXPECT_FALSE(game.Find("Reveal/Sparkle"));
    EXPECT_EQ(Hint(), "Tap to close");
    // The gems were granted at the claim, but the shown balance stays 2 behind until the window
    // closes and plays the visuals.
    EXPECT_EQ(GemPocket().DisplayValue(), Gems() - 2);

    TimeScale::IsPausedByVideo(false);
    TapScreen(0.3);
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(openings, 1);
    EXPECT_TRUE(game.RunUntil([&] { return GemPocket().DisplayValue() == Gems(); }));
}

TEST_F(ClaimWindow, AnImpatientTapCompletesWhatEmergesAndTheNextMovesOn) {
    Claim(All({ParseReward("[1c 2g]"), Crown()}), ShowBoth);
    TapScreen(0.1);
    EXPECT_EQ(Popped(), "Coins");

    // The gems are passed over before their picture is due, and must not join the crown.
    for (int tap = 0; tap < 3; ++tap)
        TapScreen();
    // Half a second gives a late picture of the gems time to turn up. Popped would then hold more
    // than the crown, since it joins all captions in the region.
    game.RunSeconds(0.5);
    EXPECT_EQ(Popped(), "Crown");

    TapScreen();
    TapScreen(0.1);
    // The summary is still revealing its tiles here, so the hint doesn't offer to close yet.
    EXPECT_EQ(Hint(), "Tap to continue");
    TapScreen(0.35);
    EXPECT_TRUE(IsOpen()) << "That tap only cut the reveal short.";
    EXPECT_EQ(Hint(), "Tap to close");
    // A reveal that is cut short must still leave the tiles at full size, not at the scale they
    // had reached.
    EXPECT_EQ(game.WaitFor("ItemTile")->GetTransform().LocalScale().x, 1);
}

TEST_F(ClaimWindow, SkipLeadsToTheSummaryWhoseTilesOpenAndLeadBack) {
    // The card has to be owned before the loop below can raise it to level 4. The detailed view
    // must later show that level, not the level of the new copy in the claim.
    claimer->TryClaim(Crown());
    for (const auto& item : AGame::Service<IInventoryManager>()->GetAllItems())
        if (const auto card = item.As<IPassiveCardItemInstance>()) card->TrySetLevel(4);
    Claim(All({Crown(), New<SpeedupRewardInstance>(SpeedupType::Times2)}), ShowBoth);
    game.TapAndWait("SkipAll", 1);
    EXPECT_TRUE(game.Find("OtherTile/SpeedupTile"));
    EXPECT_FALSE(game.Find("Claimed"));

    game.TapAndWait("ItemTile");
    EXPECT_EQ(Shown("Detail"), "Crown");
    EXPECT_EQ(game.TextOf("Detail/Level"), "4");
    game.TapAndWait("Exit/Back", 1);
    game.TapAndWait("OtherTile");
    EXPECT_TRUE(game.Find("Detail/SpeedupTile"));
    // In a detail opened from the summary, a tap on the screen leads back instead of closing, so
    // the window is still there for the cross.
    TapScreen(1);
    game.TapAndWait("Exit/Cross");
    EXPECT_FALSE(IsOpen());
}

TEST_F(ClaimWindow, OneRewardOrAPopupAloneHasNoSummary) {
    // The marker of an incrementing bundle doesn't count as a second reward.
    Claim(All({ParseReward("3g"), New<IncrementingBundleRewardInstance>()}), ShowOnlySummary);
    // Even though only a summary was asked for, a single reward goes straight to the detailed
    // view.
    EXPECT_EQ(Shown("Detail"), "Gems");
    TapScreen(0.3);
    EXPECT_FALSE(IsOpen());

    for (const ClaimWindowBehavior behavior : {ShowBoth, ShowSimpleClaimSummary}) {
        Claim(ParseReward("3g"), behavior);
        // The gift exists only in the simple overlay, so this shows which of the two windows was
        // opened.
        EXPECT_EQ(bool(game.Find("ClaimOverlay/Hopper/Gift")), behavior == ShowSimpleClaimSummary);
        TapScreen(0.1);
        TapScreen(0.3);
        EXPECT_FALSE(IsOpen());
    }

    Claim(ParseReward("[1c 2g]"), ShowOnlyPopup);
    TapScreen(0.1);
    // Without a summary to follow, skipping would lead nowhere, so the button is missing although
    // the gems are still to come.
    EXPECT_FALSE(game.Find("SkipAll"));
    TapScreen(1);
    EXPECT_EQ(Hint(), "Tap to close");
    TapScreen(0.3);
    EXPECT_FALSE(IsOpen());
}

TEST_F(ClaimWindow, WithNothingToShowItClosesAndHoldsNobodyUp) {
    struct Witness : AClaimResultContextPart {
        // Refusing to merge keeps the witness a part of its own, so its count can't be lost in
        // another part.
        bool TryMerge(const Ref<AClaimResultContextPart>&) override { return false; }
        void PerformVisualClaim(const Ref<Transform>&) override {}
        void PerformVisualClaim(Vector3) override { ++plays; }
        int plays = 0;
    };
    const auto witness = New<Witness>();
    const auto result = New<ClaimResultContext>();
    result->AddContextPart(witness);
    // An empty reward has no tile to show, yet its visuals must still be played, once, as the
    // witness counts.
    claimer->OpenClaimWindow(New<ClaimWindowContext>(ParseReward("-"), result, New<OpenWindowClaimMetaData>()));
    // Without a claim context the window logs an error and must make way for the next in the
    // queue.
    claimer->OpenClaimWindow(New<ClaimWindowContext>(ParseReward("1g"), nullptr, New<OpenWindowClaimMetaData>()));
    Claim(ParseReward("[1c 2g]"), ShowOnlySummary);
    game.RunSeconds(0.3);

    EXPECT_EQ(Shown("Tiles"), "Coins, Gems");
    EXPECT_EQ(witness->plays, 1);
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[ClaimWindowController] ClaimContext is null!"});
}

TEST_F(ClaimWindow, ItsPreviewShowsACardThatIsNotOwned) {
    // The context comes from the loaded asset itself, before any window is opened.
    const Any preview = Assets::Load<ClaimWindowController>("ui/windows/claim")->DefaultContext();
    claimer->OpenClaimWindow(preview.As<ClaimWindowContext>());
    EXPECT_EQ(game.TextOf("Detail/Level"), "5");
}

} // namespace
} // namespace Entities
