// The displays of what definitions and generators can give, on the game's own templates.

#include "engine/text/Text.h"
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"
#include "framework/rewards/definitions/MultiRewardDefinitions.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayTester.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A weight means something only beside the weights of its siblings, unlike the two modes that hold
// a chance of their own.
RewardChance Weight(float weight) {
    return {RandomMode::WeightedChance, weight};
}

// With the default chance the reward is certain, and no percentage is expected in its texts.
Ref<IRewardDefinition> Fixed(int amount, RewardChance chance = {}, const std::string& currency = "coins") {
    return New<CurrencyIntRewardDefinition>(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency), amount,
                                            chance);
}

// The chance belongs to the multi reward as a whole, which lets it stand as one weighted entry
// inside another.
Ref<MultiRewardDefinition> Multi(RewardDefinitionList entries, RewardChance chance = {}) {
    const auto multi = New<MultiRewardDefinition>(std::move(entries));
    multi->RandomMode(chance.mode);
    multi->Probability(chance.probability);
    return multi;
}

// All the texts that can be seen.
std::string TextsIn(const Component& region) {
    std::string texts;
    // The texts are joined in the order in which the components are found, so the expected strings
    // also check the order of the displays.
    for (const auto& text : region.GetComponentsInChildren<Text>())
        texts += (texts.empty() ? "" : ", ") + text->Content();
    return texts;
}

// The fixture for all tests here: a game with its global data and a pool, and helpers that build a
// region from JSON and read back what it shows.
struct PossibleRewards : testing::Test {
    PossibleRewards() { LoadGlobalData(game); }

    Ref<ARewardDefinitionDisplayController> Region(const std::string& json) {
        return game.Build(json)->GetComponent<ARewardDefinitionDisplayController>();
    }
    // Takes the presets as JSON array elements, quotes included, and swaps them in for the list of
    // the tiles region. Their order matters, since an earlier preset can take a definition before
    // a later one.
    Ref<ARewardDefinitionDisplayController> RegionWith(const std::string& presets) {
        Assets::Define("test/list", R"({"$type": "AvailableRewardDefinitionDisplays", "Displays": [)" + presets + "]}");
        return Region(R"({"base": "ui/rewards/definition-tiles",
            "set": {"#:RewardDefinitionDisplayController": {"AvailableDisplays": "test/list"}}})");
    }
    // Cleans first, so the result holds the texts of this definition alone. Repeated calls on one
    // region therefore also exercise the reuse of pooled displays.
    std::string Shown(ARewardDefinitionDisplayController& region, const Ref<IRewardDefinition>& definition) {
        region.CleanDisplay();
        region.SetRewardDefinition(definition);
        return TextsIn(region);
    }

    // Must stay above the pool, whose initializer calls game.Add: members are built in the order
    // of their declaration.
    TestGame game;
    Ref<RewardDisplaysPool> pool = game.Add<RewardDisplaysPool>();
};

TEST_F(PossibleRewards, DefinitionsShowTheirAmountsAndChances) {
    const auto range =
        New<RandomCurrencyIntRewardDefinition>(Assets::Load<CurrencyDefinitionInt>("currencies/gems"), 1, 3);
    range->Factor = 500;
    // The range is multiplied by its factor: 1 to 3 times 500 gives 500–1500. In the first multi
    // reward the certain 3 comes before the drawn ones, weight 0 is left out, and 1 and 2 of a
    // total of 3 give 33.33 % and 66.67 %. In the nested one, 8 of 10 gives 80 %, and the
    // remaining 20 % is split 1 to 3 into 5 % and 15 %. A weight without siblings shows no
    // percentage.
    const std::pair<Ref<IRewardDefinition>, std::string> cases[] = {
        {Fixed(5, {RandomMode::PercentChance, 25}), "5, 25 %"},
        {Fixed(5), "5"},
        {Fixed(5, {RandomMode::ZeroToOneChance, 0.125f}), "5, 12.5 %"},
        {Fixed(5, Weight(3)), "5"},
        {range, "500–1500"},
        {Multi({Fixed(1, Weight(1)), Fixed(2, Weight(0)), Fixed(3), Fixed(4, Weight(2))}),
         "3, 1, 33.33 %, or, 4, 66.67 %"},
        {Multi({Fixed(1, Weight(8)), Multi({Fixed(2, Weight(1)), Fixed(3, Weight(3))}, Weight(2))}),
         "1, 80 %, or, 2, 5 %, or, 3, 15 %"}};
    // Both looks have to give the same texts. The name completes the template path, and the last
    // piece closes the quote that the raw string leaves open.
    for (const std::string look : {"tiles", "inline"}) {
        const auto region = Region(R"({"base": "ui/rewards/definition-)" + look + "\"}");
        for (const auto& [definition, texts] : cases)
            EXPECT_EQ(Shown(*region, definition), texts) << look;
    }
}

TEST_F(PossibleRewards, AReusedContainerKeepsOnlyWhatItWasAuthoredWith) {
    // One label serves both as FirstText and as ExactAmountText, so a range and a single amount
    // are written to the same place. The label "one of" is authored inside Drawn, and has to
    // survive reuse while the displays added beside it must not.
    Assets::Define("test/box", R"({"rect": {}, "components": [
        {"$type": "MultiRewardDefinitionDisplay", "CustomMainTransform": "#Main", "CustomWeightedTransform": "#Drawn",
         "WeightedContainerToggle": "#.", "WeightedDivider": "ui/rewards/displays/or",
         "Display": {"FirstText": "#Draws", "FirstFormat": "{0} {2} {1}{3}", "Term2": "rewards/or",
                     "ExactAmountText": "#Draws", "HideWhenAmountIsOne": true, "DisplayToggle": "#Draws"}},
        {"$type": "ToggleStagel", "OnStagel": "#Drawn"}], "children": [
        {"template": "ui/kit/label", "name": "Draws", "components": [{"$type": "ToggleStagel", "OnStagel": "#."}]},
        {"name": "Main"},
        {"name": "Drawn", "children": [{"template": "ui/kit/label", "set": {"#:Text": {"text": "one of"}}}]}]})");
    // The region's list holds just the box, so the preset replaces the list for nested displays
    // with the currency tile. Without that, the entries inside the box would have no tile to be
    // shown with.
    Assets::Define("test/box-preset",
                   R"({"$type": "RewardDefinitionDisplayPreset", "DisplayTembrel": "test/box", "Pooled": true,
        "DisplayListModification": "Replace",
         "ReplaceByDisplayPresets": ["rewards/displays/definition-currency-tile"]})");
    const auto region = RegionWith(R"("test/box-preset")");

    // Two entries of equal weight give 50 % each, and the unweighted 3 is certain.
    const auto draws = Multi({Fixed(1, Weight(1)), Fixed(2, Weight(1)), Fixed(3)});
    draws->Min = 2;
    draws->Max = 3;
    // The range of 2 to 3 draws is already set but doesn't appear, as the amount mode has not been
    // made Linear yet.
    EXPECT_EQ(Shown(*region, draws), "3, one of, 1, 50 %, or, 2, 50 %");
    // Remembered in order to check at the end that the pool gave back this very object. If a new
    // box were built each time, the test would say nothing about leftovers.
    const Ref<Transform> box = &region->GetTransform().GetChild(0);
    // Now the count is shown: {0} is 2, {2} is the term "or" and {1} is 3, which makes "2 or 3".
    draws->RandomAmountMode = RandomAmountMode::Linear;
    EXPECT_EQ(Shown(*region, draws), "2 or 3, 3, one of, 1, 50 %, or, 2, 50 %");
    // Equal bounds switch to the exact amount, whose default format "{0} x" gives "2 x". With no
    // weighted entry left, "one of", the percentages and the divider all have to be gone.
    draws->Max = 2;
    draws->RewardDefinitions() = {Fixed(4)};
    EXPECT_EQ(Shown(*region, draws), "2 x, 4");
    EXPECT_EQ(box, &region->GetTransform().GetChild(0));
}

TEST_F(PossibleRewards, APresetMayTakeOnlySomeCurrencies) {
    Assets::Define("test/gems-as-gifts",
                   R"({"$type": "CurrencyRewardDefinitionDisplayPreset", "FilterMode": "Whitelist",
        "Currencies": ["currencies/gems"], "DisplayTembrel": "ui/rewards/displays/definition-gift-tile"})");
    const auto region = RegionWith(R"("test/gems-as-gifts", "rewards/displays/definition-currency-tile")");
    // The whitelist lets gems through to the first preset. Coins are turned down there and fall to
    // the currency tile after it.
    EXPECT_EQ(Shown(*region, Fixed(5, {}, "gems")), "Gift");
    EXPECT_EQ(Shown(*region, Fixed(5)), "5");
    // Neither preset takes a multi definition, and it isn't broken up into its entries, so even
    // the 5 that could be shown alone stays out. The warning names the type of the whole.
    EXPECT_EQ(Shown(*region, Multi({Fixed(5)})), "");
    EXPECT_THAT(game.TakeWarnings(), testing::Contains(HasSubstr("for 'MultiRewardDefinition'")));
}

TEST_F(PossibleRewards, AFixedDisplayTellsThoseOnItsObject) {
    // The ceilings are inclusive: exactly 0.25 still gives Gems, while 0.3 falls into the next
    // interval and gives Coins. A reward without a chance gets the default term, Food.
    Assets::Define("test/words", R"({"$type": "ProbabilityIntervalTranslator", "DefaultTerm": "currencies/food",
        "ProbabilityIntervals": [{"ProbabilityCeil": 0.25, "LocalizationTerm": "currencies/gems"},
                                 {"ProbabilityCeil": 0.5, "LocalizationTerm": "currencies/coins"}]})");
    // Everything sits on one object, since the probability displays and the action react to the
    // reward display beside them. Word starts inactive and is made visible by the action's state,
    // so seeing its text proves that the action ran.
    const auto region = Region(R"({"rect": {}, "components": [
        {"$type": "SingleRDDisplayController", "RewardDefinitionDisplay": "#."},
         {"$type": "RandomRewardDefinitionDisplay"},
        {"$type": "ProbabilityNumericDisplay", "ProbabilityText": "#Number"},
        {"$type": "ProbabilityVerbalDisplay", "LocalizedProbability": "#Word", "ProbabilityTranslator": "test/words"},
        {"$type": "ProbabilityToggleDisplay", "ProbabilityToggle": "#."}, {"$type": "ToggleStagel",
         "OnStagel": "#Number"},
        {"$type": "RewardDisplayUpdatedAction", "StatePreset": {"ObjectPresets": {"#Word": {"active": true}}}}],
        "children": [{"template": "ui/kit/label", "name": "Number"},
                     {"template": "ui/kit/label", "name": "Word", "active": false,
                      "components": [{"$type": "TextBinder"}]}]})");
    region->GetComponent<ABaseRewardDefinitionDisplay>()->OnShowView(nullptr);
    EXPECT_EQ(Shown(*region, Fixed(5, {RandomMode::PercentChance, 25})), "25 %, Gems");
    EXPECT_EQ(Shown(*region, Fixed(5, {RandomMode::ZeroToOneChance, 0.3f})), "30 %, Coins");
    // The number is hidden by its toggle when there is no chance to show, but the word remains.
    EXPECT_EQ(Shown(*region, Fixed(5)), "Food");
    region->SetRewardDefinition(nullptr);
    // ElementsAre with one matcher also checks that exactly one error was logged.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("cannot display reward")));
}

TEST_F(PossibleRewards, ABadFormatIsLoggedAndShownAsItStands) {
    // The amount formats have values for {0} to {4}, so {7} can't be filled. The raw format is
    // expected on screen, with a single error in the log.
    Assets::Define("test/bad", R"({"base": "ui/rewards/displays/definition-currency-tile",
        "set": {"#:CurrencyRewardDefinitionDisplay": {"RandomAmountDisplay": {"ExactAmountFormat": "{7}"}}}})");
    Assets::Define("test/bad-preset", R"({"$type": "RewardDefinitionDisplayPreset", "DisplayTembrel": "test/bad"})");
    const auto region = RegionWith(R"("test/bad-preset")");
    EXPECT_EQ(Shown(*region, Fixed(5)), "{7}");
    EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST_F(PossibleRewards, TheTesterShowsItsDefinitions) {
    const auto tester = game.Build(R"({"base": "ui/rewards/definition-tiles", "components": [
        {"$type": "RewardDefinitionDisplayTester", "RewardDefinitions": [
            {"$type": "RandomMultiCurrencyRewardDefinition", "RandomMode": "PercentChance", "Probability": 10}]}]})")
                            ->GetComponent<RewardDefinitionDisplayTester>();
    tester->TestReward(0);
    // Index 1 is past the end of the one-entry list. The call must neither fail nor disturb what
    // index 0 has shown.
    tester->TestReward(1);
    EXPECT_EQ(TextsIn(*tester), "Gift, 10 %");
}

// Adds two bundles, the inner one a record of the outer. Inner asks for the compact strategy by
// default, which is what the tests below keep or override.
struct PossibleBundles : PossibleRewards {
    PossibleBundles() {
        Assets::Define("test/inner", R"({"$type": "BundleDefinition", "UniqueID": "inner",
            "RewardDisplayStrategy": {"DefaultDisplayStrategy": "Compact"},
            "Records": [{"Preset": {"$type": "CurrencyRewardPreset", "Currency": "currencies/gems", "Amount": 7}}]})");
        Assets::Define("test/outer", R"({"$type": "BundleDefinition", "UniqueID": "outer", "Records": [
            {"Preset": {"$type": "CurrencyRewardPreset", "Currency": "currencies/coins", "Amount": 2.6}},
            {"Preset": {"$type": "RangeCurrencyRewardPreset", "Currency": "currencies/gems", "MinAmount": 4,
             "MaxAmount": 6}},
            {"Preset": {"$type": "EmptyRewardPreset"}},
            {"Preset": {"$type": "BundleRewardPreset", "Generator": "test/inner"}}]})");
    }

    // Builds a generator region with the given asset as its displays and shows the generator at
    // once.
    Ref<RewardGeneratorDisplayController> Showing(const std::string& generator, const std::string& displays) {
        const auto region = game.Build(R"({"base": "ui/rewards/generator-tiles",
            "set": {"#:RewardGeneratorDisplayController": {"Displays": ")" +
                                       displays + "\"}}}")
                                ->GetComponent<RewardGeneratorDisplayController>();
        region->DisplayRewardGenerator(Assets::Load<ARewardGenerator>(generator));
        return region;
    }
};

TEST_F(PossibleBundles, AreShownRecordByRecordOrCompactly) {
    const auto region = Showing("test/outer", "rewards/generator-tiles");
    // The 2.6 coins are rounded to 3, the gems keep their range, the empty record adds nothing,
    // and the compact inner bundle is a single Gift.
    EXPECT_EQ(TextsIn(*region), "3, 4–6, Gift");
    region->CleanDisplay();
    // Frames are run before the count, so that removals put off to a later frame are included.
    game.RunFrames();
    EXPECT_EQ(region->GetTransform().ChildCount(), 0);
}

TEST_F(PossibleBundles, ARecordWithoutADisplayShowsAPooledSample) {
    Assets::Define("test/always-expanded", R"({"$type": "RewardGeneratorDisplayPreset",
        "GeneratorDisplays": [{"$type": "BundleDisplayConfig", "OverrideDisplayStrategy": true}]})");
    const auto region = Showing("test/outer", "test/always-expanded");
    // These are the displays of a generated sample, hence one number from 4 to 6 in place of the
    // range, and 2 for the 2.6 coins. The override expands the inner bundle too, so its 7 appears
    // where the Gift was.
    EXPECT_THAT(TextsIn(*region), testing::MatchesRegex("2, [4-6], 7"));
    region->Hide();
    // Hiding parks the three displays under the pool.
    EXPECT_EQ(pool->GetTransform().ChildCount(), 3);
}

TEST_F(PossibleBundles, AGeneratorWithoutAConfigIsSkipped) {
    // The list has no config for this kind of generator, so the region stays empty and one error
    // is logged.
    Assets::Define("test/table", R"({"$type": "RollTableDefinition", "UniqueID": "table"})");
    EXPECT_EQ(TextsIn(*Showing("test/table", "rewards/generator-tiles")), "");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Missing display strategy controller")));
}

} // namespace

} // namespace Qorv
