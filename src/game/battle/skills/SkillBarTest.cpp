/*
 * Plays the skill bar in the booted game: one use of each skill per battle, a reset during a
 * running effect, and the lock of a slot. Skills are put into the bar by the debug command, in the
 * order of their names.
 */
#include "engine/app/DebugCommands.h"
#include "engine/canvas/Image.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/TriggerEquippedCardSlotDisplay.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/LevelWorld.h"
#include "testing/BootedGame.h"
#include "testing/TestSkills.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

TEST(SkillBar, EachSkillFiresOnceInEveryBattle) {
    BootedGame game;
    DebugCommands::Parse("skills:bulwark,mend")();
    // The second pass shows that a new battle brings back skills used in the first, and that
    // nothing of the old effect is left showing.
    for (int battle = 0; battle < 2; ++battle) {
        SCOPED_TRACE(battle);
        game.TapAndWait("Play");
        EXPECT_FALSE(game.Find("Skill1/Running"));
        // Only two skills were equipped, so the third slot has no card to show.
        EXPECT_FALSE(game.Find("Skill3/Face"));
        const auto world = Scene::FindComponent<LevelWorld>();
        world->SpawnLeftUnit1();
        const auto unit = world->ActiveUnits().back();

        unit->HitPoints(1);
        game.TapAndWait("Skill2", 0.1);
        EXPECT_GT(unit->HitPoints(), 1);
        EXPECT_FALSE(game.Find("Skill2/Running"));
        // The skill was used a moment ago, so the second tap must leave the unit at 1.
        unit->HitPoints(1);
        game.TapAndWait("Skill2", 0.1);
        EXPECT_EQ(unit->HitPoints(), 1);

        game.TapAndWait("Skill1", 1);
        EXPECT_TRUE(unit->IsInvincible());
        // About two thirds of the ring are left after one second, as for an effect of three
        // seconds.
        EXPECT_NEAR(game.ComponentOf<Image>("Skill1/Running/Ring")->FillAmount(), 0.67, 0.03);
        // The battle ends while the first skill still runs, which leaves an effect for the next
        // reset to drop.
        world->Surrender();
        game.RunSeconds(0.5);
    }
}

TEST(SkillBar, AResetDropsTheEffectThatStillRuns) {
    BootedGame game;
    DebugCommands::Parse("skills:frost")();
    game.TapAndWait("Play");
    const auto slot = game.ComponentOf<TriggerEquippedCardSlotDisplay>("Skill1");
    int taps = 0;
    slot->OnSlotClickedEvent().Add([&](auto&, const auto&) { ++taps; });
    game.TapAndWait("Skill1", 2);
    slot->ResetSkill(*Scene::FindComponent<LevelWorld>());
    EXPECT_FALSE(game.Find("Skill1/Running"));

    // Two seconds into the second run the old effect would be four seconds old. Another 1.1
    // seconds take the new one past its three, and the slot stays used after it ends.
    game.TapAndWait("Skill1", 2);
    EXPECT_TRUE(game.Find("Skill1/Running"));
    game.RunSeconds(1.1);
    EXPECT_FALSE(game.Find("Skill1/Running"));
    EXPECT_FALSE(slot->SkillAvailable());
    EXPECT_EQ(taps, 2);
}

TEST(SkillBar, ASlotIsLockedUntilItsRequirementIsMet) {
    BootedGame game;
    for (const int age : {0, 1}) {
        // The age is set before the slot is built, because the lock is decided on linking. The
        // requirement asks for age 1, so age 0 locks the slot and age 1 opens it.
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        const auto root = game.Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [
            {"template": "ui/items/skill-slot-parts", "components": [{"$type": "EquippedCardSlotDisplay",
             "ItemMasterDisplay": "#.", "EquippedCardSlotDefinition": "inventory/slots/skills/skill-1",
             "SlotLockedToggle": "#SlotLock",
             "UnlockRequirement": {"$type": "ProgressRequirement", "TimelineIndex": 0, "AgeIndex": 1}}]}]})");
        EXPECT_EQ(root->GetComponentInChildren<EquippedCardSlotDisplay>()->IsUnlocked(), age == 1);
        EXPECT_EQ(game.Find("SlotLock") != nullptr, age == 0);
        // Destroyed at once, so that the next pass can't find this slot's lock.
        DestroyNow(root);
    }
}

} // namespace
} // namespace Entities
