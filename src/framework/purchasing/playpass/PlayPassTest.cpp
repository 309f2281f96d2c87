/*
 * Runs the pass manager against a fake store and checks its state, the changes it announces and
 * what is saved. The fixture defines the save asset, and Load builds a manager on it. The tests
 * choose whether the store is there before or after Load, since the manager has to cope with both
 * orders.
 */
#include "framework/purchasing/playpass/GooglePlayPassManager.h"
#include "framework/purchasing/playpass/PlayPassPurchaseListener.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum PlayPassState;
using testing::ElementsAre;
using testing::Pair;

// The recorded changes are pairs of the old and the new state, in the order of their dispatch.
struct PlayPass : testing::Test {
    PlayPass() {
        LoadGlobalData(game, {});
        Assets::Define("play-pass", R"({"$type": "PlayPassSaveData", "SaveID": "playPass",
                                        "DataContainerDefinition": "saves/game"})");
    }

    void Load() {
        manager = game.Build(R"({"components": [{"$type": "GooglePlayPassManager", "PlayPassProductId": "pass",
                                 "PlayPassSaveData": "play-pass"}]})")
                      ->GetComponent<GooglePlayPassManager>();
        // Listens before loading starts, because a store that is already there can change the
        // state during the load.
        manager->OnPlayPassStateChanged().AddListener(
            [this](PlayPassState oldState, PlayPassState newState) { changes.emplace_back(oldState, newState); });
        game.Finish(manager->Load({}));
    }

    TestGame game;
    Ref<GooglePlayPassManager> manager;
    std::vector<std::pair<PlayPassState, PlayPassState>> changes;
};

TEST_F(PlayPass, LastsForAsLongAsItHasAReceipt) {
    struct Case {
        PlayPassState saved;
        bool hasReceipt;
        PlayPassState expected;
    };
    // Covers all five saved states with and without a receipt. Active and NewlyActivated fall to
    // Expired without one, while Undefined becomes Inactive.
    for (const auto& [saved, hasReceipt, expected] : {
             Case{Undefined, true, NewlyActivated},
             {Inactive, true, NewlyActivated},
             {Expired, true, NewlyActivated},
             {Active, true, Active},
             {NewlyActivated, true, NewlyActivated},
             {Undefined, false, Inactive},
             {Inactive, false, Inactive},
             {Expired, false, Expired},
             {Active, false, Expired},
             {NewlyActivated, false, Expired},
         }) {
        SCOPED_TRACE(Format("{0}, {1}", saved, hasReceipt));
        // The manager built in Load refers to this same asset, so it finds this value as its saved
        // state.
        Assets::Load<PlayPassSaveData>("play-pass")->SetValue({.PlayPassState = saved});
        changes.clear();
        const auto purchasing = game.Add<FakePurchasingManager>();
        if (hasReceipt) purchasing->GetProduct("pass")->Receipt = "paid";
        Load();
        EXPECT_EQ(manager->PlayPassState(), expected);
        // A state that stays the same must not be announced: Active with a receipt gives no
        // change, Active without one gives a single change to Expired.
        EXPECT_EQ(changes.size(), saved == expected ? 0u : 1u);
        // Both go before the next case, which adds its own store and manager.
        DestroyNow(&manager->GetObject());
        DestroyNow(&purchasing->GetObject());
    }
}

// The receipt alone would activate the pass; the deferral has to outweigh it.
TEST_F(PlayPass, IsNotActiveBeforeItIsPaid) {
    const auto purchasing = game.Add<FakePurchasingManager>();
    purchasing->GetProduct("pass")->Receipt = "deferred";
    purchasing->DeferredProduct = "pass";
    Load();
    EXPECT_EQ(manager->PlayPassState(), Inactive);
}

TEST_F(PlayPass, APurchaseSwitchesItsViewsOnAndIsSaved) {
    const auto listener = game.Add<PlayPassPurchaseListener>();
    // There is no manager yet, so the listener claims no product and leaves a purchase pending.
    EXPECT_FALSE(listener->IsListeningToId("pass"));
    EXPECT_EQ(listener->ProcessPurchase(nullptr), PurchaseProcessingResult::Pending);

    Load();
    // The arrival of the store triggers the first check. There is no receipt, so Undefined becomes
    // Inactive.
    const auto purchasing = game.Add<FakePurchasingManager>();
    EXPECT_TRUE(listener->IsListeningToId("pass"));
    EXPECT_FALSE(listener->IsListeningToId("gems"));
    const auto view = game.Build(R"({"components": [
        {"$type": "ParentViewBehaviour", "LinkType": "External"}, {"$type": "ToggleStagel"},
        {"$type": "PlayPassToggleController", "PlayPassToggle": "#:ToggleStagel"}]})");
    const auto toggle = view->GetComponent<AToggleableBehaviour>();
    // Switched on by hand first, so that finding it off below proves that showing the view has
    // refreshed it.
    toggle->State(true);
    view->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    EXPECT_FALSE(toggle->State());
    EXPECT_TRUE(purchasing->Deliver("pass", *listener));
    EXPECT_TRUE(toggle->State());
    EXPECT_THAT(changes, ElementsAre(Pair(Undefined, Inactive), Pair(Inactive, NewlyActivated)));
    // The state is marked for saving at the end of the frame, so a frame has to pass before the
    // entry is read.
    game.RunFrames();
    EXPECT_EQ(ReadEntry("playPass"), R"({"Act":3,"sDate":"9999-12-31T23:59:59.9999999"})");
}

} // namespace
} // namespace Qorv
