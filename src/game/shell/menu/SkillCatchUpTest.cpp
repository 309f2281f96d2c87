/*
 * Boots the whole game again and again over one save and checks that a debt of runes is paid
 * exactly once. The flag under CatchUpDone decides it: a boot that finds it cleared pays for the
 * place reached in the campaign, and later boots pay nothing more.
 */
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/claiming/ClaimWindowController.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

constexpr const char* CatchUpDone = "menu/skill-catch-up-done";

int Runes() {
    const auto runes = Assets::Load<ABaseCurrencyDefinition>("currencies/runes");
    return AGame::Service<ICurrencyManager>()->GetCurrencyPocket<int>(runes)->Value();
}

TEST(SkillCatchUp, PaysOnceForTheAgesThatWereLeftBehindBeforeThereWereRunes) {
    BootedGame game;
    CurrentCampaign().CurrentTimelineIndex(2);
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    game.Reboot();
    EXPECT_EQ(Runes(), 0) << "A new player is owed nothing, now or later.";

    // The reboot before this paid nothing in the same age, so clearing the flag is what makes the
    // next one pay.
    Assets::Load<PersistentBoolVariable>(CatchUpDone)->SetValue(false, DirtyFlag::Immediate);
    game.Reboot();
    game.RunSeconds(1);
    EXPECT_EQ(Runes(), 135);
    EXPECT_TRUE(Scene::FindComponent<ClaimWindowController>());

    game.Reboot();
    // A second payment would make this 270.
    EXPECT_EQ(Runes(), 135);
}

} // namespace
} // namespace Entities
