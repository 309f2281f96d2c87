/*
 * Checks that a change of language reaches texts that are already on screen. For each tab it
 * switches to German while the tab is open and collects the words, then leaves the tab, comes back
 * and collects them again. A word that was there before the second visit but not after it had kept
 * its old language.
 */
#include "engine/app/DebugCommands.h"
#include "engine/localization/Localization.h"
#include "engine/text/Text.h"
#include "framework/core/game/GameRebootUtility.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

namespace Entities {
namespace {

void Speak(std::string_view code) {
    Localization::SelectedLocale(FindLocale(Localization::AvailableLocales(), code));
}

// Without their digits, since clocks run on.
std::set<std::string> WordsOnScreen() {
    std::set<std::string> words;
    for (const Ref<Text>& text : Scene::FindAllComponents<Text>()) {
        std::string word = text->Content();
        std::erase_if(word, [](unsigned char letter) { return std::isdigit(letter); });
        // Texts without a letter are left out, so a bare number is no word, and "Wave 12" and
        // "Wave 13" both count as "Wave ".
        if (std::ranges::any_of(word, [](unsigned char letter) { return std::isalpha(letter); })) words.insert(word);
    }
    return words;
}

TEST(LanguageChange, ReachesEveryTextOfEachScreen) {
    BootedGame game;
    DebugCommands::Parse("veteran")();
    // The veteran command reboots the game, so loading can be finished only once that reboot is
    // over.
    game.RunUntil([] { return !GameRebootUtility::IsRebooting(); });
    game.FinishLoading();
    for (const auto& [tab, other] : {std::pair("ShopTab", "BattleTab"), std::pair("ArmouryTab", "BattleTab"),
                                     std::pair("SkillsTab", "ArtefactsTab"), std::pair("UpgradesTab", "BattleTab"),
                                     std::pair("DungeonsTab", "BattleTab"), std::pair("BattleTab", "UpgradesTab")}) {
        const auto visit = [&, tab = tab, other = other] {
            game.TapAndWait(other, 1.5);
            game.TapAndWait(tab, 1.5);
        };
        game.TapAndWait(tab, 1.5);
        visit(); // What is new says so only once.
        Speak("de");
        game.RunSeconds(0.5);
        const std::set<std::string> followed = WordsOnScreen();
        visit();
        const std::set<std::string> fresh = WordsOnScreen();
        std::vector<std::string> stale;
        // Both sides must be sorted, which a std::set guarantees. Words found only after the
        // second visit are not reported.
        std::ranges::set_difference(followed, fresh, std::back_inserter(stale));
        EXPECT_THAT(stale, testing::IsEmpty()) << tab;
        Speak("en");
    }
}

} // namespace
} // namespace Entities
