/*
 * Checks the controls, the pinned panel and the text popup in a TestWorld, through their public
 * methods. Components are built from small JSON scenes or from the shipped preset, and frames are
 * run where a result depends on start-up or layout.
 */
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "framework/ui/cheats/CheatsCustomPanel.h"
#include "framework/ui/cheats/CheatsPresets.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// One counter for both directions, so a step the wrong way shows up in the value as well as a
// missing one.
struct Tally : Object {
    void Up() { ++value; }
    void Down() { --value; }
    int value = 0;
};

TEST(Spinner, StepsForEachThresholdAndCarriesTheRest) {
    TestWorld world;
    const auto spinner = world.Build(R"({"rect": {}, "components": [{"$type": "Spinner"}]})")->GetComponent<Spinner>();
    Tally tally;
    spinner->OnSpinIncrement().Add(Bind<&Tally::Up>(&tally));
    spinner->OnSpinDecrement().Add(Bind<&Tally::Down>(&tally));
    // The threshold is 20 and must be exceeded: 20 gives no step, 25 more makes 45, two steps with
    // 5 left, 16 more makes 21, a third step with 1 left, and -42 leaves -41, two steps down. The
    // first pair fixes the element type for the rest.
    for (const auto& [pixels, expected] : {std::pair{20.0f, 0}, {25, 2}, {16, 3}, {-42, 1}}) {
        PointerEvent drag{.delta = {pixels, 0}};
        spinner->OnDrag(drag);
        EXPECT_EQ(tally.value, expected);
    }
}

TEST(CheatsBaseToggle, ShowsItsTickFaintlyOutsideSelectionMode) {
    TestWorld world;
    const auto row =
        world.Build(R"({"rect": {}, "components": [{"$type": "CheatsBaseToggle", "SelectionModeToggle": "#Box"}],
        "children": [{"name": "Box", "components": [{"$type": "Image"}, {"$type": "Toggle", "on": true, "check": "#."}]}]})");
    const auto selection = row->GetComponent<CheatsBaseToggle>();
    // The toggle is hidden outside selection mode, so a search among active objects alone could
    // miss it.
    const auto toggle = row->GetComponentInChildren<Toggle>(Search::IncludeInactive);
    world.RunFrames();
    // Both parts must be false. The scene authors the toggle as on, so this also checks that a row
    // starts unselected regardless.
    EXPECT_FALSE(selection->IsSelected() || toggle->IsActiveAndEnabled());
    selection->IsSelected(true);
    // Selecting works outside selection mode too, and the tick then shows at an alpha of 0.2.
    EXPECT_FLOAT_EQ(toggle->CheckGraphic()->Tint().a, 0.2f);
    selection->SelectionModeEnabled(true);
    EXPECT_TRUE(toggle->IsActiveAndEnabled());
    EXPECT_EQ(toggle->CheckGraphic()->Tint().a, 1);
}

TEST(CheatsCustomPanel, KeepsEntriesOnceAndItsPlaceBetweenRuns) {
    TestWorld world;
    CheatsCustomPanel panel("Main");
    Tally changes;
    panel.OnEntriesChanged().AddListener(Bind<&Tally::Up>(&changes));
    // The first "coins" is stored and told of, the second is told of though the set stays the
    // same, and the empty one is dropped: one entry, two signals.
    for (const char* log : {"coins", "coins", ""})
        panel.AddLog(log);
    panel.RemoveLog("gems");
    EXPECT_EQ(panel.Entries().size(), 1u);
    EXPECT_EQ(changes.value, 2);

    EXPECT_EQ(panel.CustomPosition(), Vector2::Zero());
    panel.CustomPosition({3, -4.5});
    // Pins down the key and the exact text, since a change to either would lose the positions
    // already stored.
    EXPECT_EQ(Preferences::GetString("CheatsPanelPos_Main"), R"({"x":3.0,"y":-4.5})");
    // A new object with the same name finds the position, which shows that it lives in the
    // preferences and not in the panel.
    EXPECT_EQ(CheatsCustomPanel("Main").CustomPosition(), Vector2(3, -4.5));
}

TEST(TextPreviewPopupController, CopiesItsTextAndExpandsOnRequest) {
    TestWorld world;
    const auto popup =
        Instantiate(Assets::Load<TextPreviewPopupPreset>("cheats/text-preview-preset")->PopoverTembrel());
    const auto click = [&](const char* path) {
        // Nothing is checked on the way, so the paths must match the objects in the popup's
        // template.
        popup->GetTransform().Find(path)->GetComponent<Button>()->OnClick().Invoke();
    };
    const auto& lines = *popup->GetTransform().Find("Panel/View/Lines")->GetComponent<RectTransform>();
    const std::string save(200, 'm');
    popup->ShowText(save, "Save", true);
    // The empty text comes last on purpose for the check below: the clipboard must still receive
    // the 200 letters.
    popup->ShowText("", "Backup", true);
    world.RunFrames(2);
    // Unwrapped, the 200 letters make one long line; after the click on Wrap the size delta is
    // expected to be 0.
    EXPECT_GT(lines.SizeDelta().x, 1000);
    click("Panel/Wrap");
    click("Panel/Copy");
    world.RunFrames(2);
    EXPECT_EQ(lines.SizeDelta().x, 0);
    EXPECT_EQ(Device::Clipboard(), save);
}

} // namespace
} // namespace Qorv
