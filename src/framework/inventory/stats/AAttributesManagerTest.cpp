/*
 * Tests the attributes service through a small subclass, and the display that shows one
 * attribute's total. A test changes `worn` or adds a modifier, then reads through the service or
 * looks at the display's text. Setting `worn` tells nobody, so a shown display changes only after
 * RefreshAllVariables.
 */
#include "framework/inventory/stats/AAttributesManager.h"

#include "engine/text/Text.h"
#include "framework/inventory/stats/AttributeTotalValueDisplay.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Every total is the attribute's base value plus what is worn.
struct WornTotals : AAttributesManager, TestStatsOwner {
    ModifiableVariableList GetAllModifiableVariables() override { return {&Power, &Speed, &Lives}; }

    // The null key stands for one that was left empty in a game's data. Asking for a null
    // attribute must still fail, and not find Speed.
    void FillDictionary() override {
        floatAttributeVariables_ = {{Assets::Load<BaseAttributeDefinition<float>>("test/attributes/power"), &Power},
                                    {nullptr, &Speed}};
        intAttributeVariables_ = {{Assets::Load<BaseAttributeDefinition<int>>("test/attributes/lives"), &Lives}};
    }
    void UpdateVariableBaseValues() override {
        // The null key must be skipped, since the total is read from the attribute itself.
        for (const auto& [attribute, variable] : floatAttributeVariables_)
            if (attribute) variable->BaseValue(GetTotalAttributeValue(attribute));
    }
    float GetTotalAttributeValue(const Attribute<float>& attribute) override { return attribute->BaseValue() + worn; }
    int GetTotalAttributeValue(const Attribute<int>& attribute) override { return attribute->BaseValue() + worn; }

    int worn = 0;
};

REGISTER_TYPE(WornTotals);

struct AttributeTotals : testing::Test, TestInventory {
    Ref<WornTotals> LoadTotals() { return LoadService(R"({"$type": "WornTotals"})")->GetComponent<WornTotals>(); }

    // `fields` goes in front of another field, so it must end with a comma. The text starts as
    // "?", which shows whether the display has written anything.
    Ref<AttributeTotalValueDisplay> BuildDisplay(const std::string& fields = "") {
        const auto object =
            Build(R"({"rect": {}, "components": [{"$type": "Text", "text": "?"},
            {"$type": "ToggleState"}, {"$type": "AttributeTotalValueDisplay", )" +
                  fields + R"("Attribute": "test/attributes/power", "ValueText": "#", "ValueAvailableToggle": "#"}]})");
        const auto display = object->GetComponent<AttributeTotalValueDisplay>();
        display->OnShowView(nullptr);
        return display;
    }
    static std::string TextOf(const Ref<Component>& display) { return display->GetComponent<Text>()->Content(); }

    // The members are made before a test's body runs, so LoadTotals finds the manager and the
    // attributes in place.
    const Ref<ModifierManager> modifiers = Add<ModifierManager>();
    const Ref<BaseAttributeDefinition<float>> power = DefineAttribute<float>("power", R"("BaseValue": 10)");
    // This one gets no variable in WornTotals, so reading it fails.
    const Ref<BaseAttributeDefinition<float>> luck = DefineAttribute<float>("luck");
    const Ref<BaseAttributeDefinition<int>> lives = DefineAttribute<int>("lives", R"("BaseValue": 3)");
};

TEST_F(AttributeTotals, EveryReadSumsAnewAndAppliesModifiersFromBeforeAndAfterTheLoad) {
    modifiers->AddProvider(MakeCharm({TestBonus("TestPowerBonus", "AdditivePercentage", 50, 0)}));
    const auto totals = LoadTotals();
    const auto service = AGame::Service<IAttributesManager>();

    float value = 0;
    EXPECT_TRUE(service->TryGetModifiedAttributeValue(power, value));
    // The charm from before the load adds half: 10 * 1.5 = 15.
    EXPECT_EQ(value, 15);

    totals->worn = 6;
    modifiers->AddProvider(MakeCharm({TestBonus("TestPowerBonus", "Flat", 4, 0)}));
    // No refresh comes before this read. The flat bonus is added before the percentage: (10 + 6 +
    // 4) * 1.5 = 30.
    service->TryGetModifiedAttributeValue(power, value);
    EXPECT_EQ(value, 30);
    int count = 0;
    // The power bonuses leave lives alone: 3 + 6 = 9.
    EXPECT_TRUE(service->TryGetModifiedAttributeValue(lives, count) && count == 9);

    // `value` was 30, so the 0 shows that a failed read clears it.
    EXPECT_TRUE(!service->TryGetModifiedAttributeValue(luck, value) && value == 0);
    EXPECT_FALSE(service->TryGetModifiedAttributeValue(nullptr, value));
}

TEST_F(AttributeTotals, ADisplayFollowsRefreshesOnlyWhileItIsShown) {
    const auto totals = LoadTotals();
    const auto display = BuildDisplay();
    EXPECT_EQ(TextOf(display), "=10");
    EXPECT_TRUE(display->GetComponent<AToggleableBehaviour>()->State());

    totals->worn = 1;
    totals->RefreshAllVariables();
    EXPECT_EQ(TextOf(display), "=11");

    // The hidden display keeps its text while the variable moves on to 10 + 2 = 12. It catches up
    // when it is shown again.
    display->ForceHide(true);
    totals->worn = 2;
    totals->RefreshAllVariables();
    EXPECT_EQ(TextOf(display), "=11");
    EXPECT_EQ(totals->Power.CurrentValue(), 12);
    display->ForceHide(false);
    EXPECT_EQ(TextOf(display), "=12");

    // A new attribute shows at once, without a refresh: 3 + 2 = 5. One without a variable shows a
    // bare 0.
    display->Attribute(lives);
    EXPECT_EQ(TextOf(display), "=5");
    display->Attribute(luck);
    EXPECT_EQ(TextOf(display), "0");
    EXPECT_EQ(TextOf(BuildDisplay(R"("OverrideValueFormatter": "formatters/signed",)")), "+12");
}

TEST_F(AttributeTotals, WithoutTheServiceADisplayKeepsItsText) {
    // LoadTotals isn't called here, so there is no attributes service to ask.
    const auto display = BuildDisplay();
    EXPECT_EQ(TextOf(display), "?");
    EXPECT_FALSE(display->GetComponent<AToggleableBehaviour>()->State());
}

} // namespace
} // namespace Qorv
