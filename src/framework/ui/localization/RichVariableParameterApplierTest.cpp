/*
 * Follows one label from being shown, through new values and a new string, to being hidden, and
 * checks its text at each stage. The order matters, as each step starts from the variables the
 * last one left.
 */
#include "framework/ui/localization/RichVariableParameterApplier.h"

#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/ui/localization/RuntimeStringVariable.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(RichVariableParameterApplier, DressesValuesWhileItIsShown) {
    TestWorld world;
    // N stands here twice, so that one gap shows the dressed value while the other still picks its
    // plural by the bare one.
    Assets::Define("texts/t", R"({"$type": "StringTable", "entries": {"left": {"en": "{N:N0} {N:plural:day|days}"}}})");
    const auto label = world.Build(R"({"rect": {}, "components": [
        {"$type": "Text"}, {"$type": "TextBinder", "term": "t/left"},
        {"$type": "RichVariableParameterApplier", "LocalizeStringEvent": "#", "RichParameters": [
            {"ParamName": "Absent"},
            {"ParamName": "N", "Modifiers": [{"$type": "StyleRichTextModifier", "FontStyle": "Bold"}]}]}]})");
    const auto applier = label->GetComponent<RichVariableParameterApplier>();
    const auto binder = label->GetComponent<TextBinder>();
    const auto shown = [&] { return label->GetComponent<Text>()->Content(); };

    binder->SetParameterValue("N", 1200);
    applier->OnShowView(nullptr);
    EXPECT_EQ(shown(), "<b>1,200</b> days");
    EXPECT_FALSE(applier->TryApplyRichParameters());
    // Puts a plain 1 in the place of the wrapper. The text is bold again because the applier hears
    // of the change.
    binder->SetParameterValue("N", 1);
    EXPECT_EQ(shown(), "<b>1</b> day");

    const LocalizedString shared("t/left");
    const auto changing = New<RuntimeStringVariable>("few");
    // The new string brings a variable that changes by itself. "many" can show up only if the
    // wrapper passes that change on.
    shared.Variables().Set("N", Ref<ITextVariable>(changing));
    binder->StringReference(shared);
    changing->Value("many");
    EXPECT_EQ(shown(), "<b>many</b> days");

    applier->OnHideView(nullptr);
    // Nobody listens after the hiding, so the 2 stays plain.
    binder->SetParameterValue("N", 2);
    EXPECT_EQ(shown(), "2 days");
}

} // namespace
} // namespace Qorv
