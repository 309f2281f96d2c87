/*
 * Drives the manager through a real sequencer with toasts that last a second, and reads words and
 * heights back from the scene. The fixture defines the texts and a toast template, builds a
 * manager that is registered as the global service and joins it to the global event bus, so a test
 * can raise a toast through the service, by an event or directly. Tests then let the game run for
 * some seconds or frames and compare what Toasts() lists.
 */
#include "engine/canvas/Image.h"
#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Shortcuts.h"
#include "framework/ui/toasts/InGameNotificationManager.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Stays for a second.
struct PlainToast : AInGameNotificationController {
    InGameNotificationView& View() override { return *GetComponent<InGameNotificationView>(); }
    void StartAnimation(ISequencer& sequencer, const std::string&) override {
        // The tween changes nothing and just keeps the action busy for one second. It has to be
        // set before the sequencer gets the action.
        SequenceAction()->Reset(Tweens::Progress(this, 1, [](float) {}));
        CompleteWithSequence();
        sequencer.AddSingleImmediate(SequenceAction());
    }
};
REGISTER_TYPE(PlainToast);

struct InGameNotificationTest : testing::Test, TestGame {
    InGameNotificationTest() {
        Assets::Define("texts/test", R"({"$type": "StringTable", "entries": {
            "gift": {"en": "A gift", "de": "Ein Geschenk"}, "gems": {"en": "{N} gems", "de": "{N} Juwelen"}}})");
        // A toast is 80 high and the default spacing is 10, so neighbours stand 90 apart: 0, -90,
        // -180. The order of Title, Description and Info is also the order of the words in
        // Toasts().
        Assets::Define("test/toast", R"({"rect": {"anchor": "top", "size": [300, 80]}, "components": [
            {"$type": "PlainToast"},
            {"$type": "InGameNotificationView", "Icon": "#Icon", "TitleText": "#Title",
             "TitleLocalize": "#Title", "DescriptionText": "#Description", "DescriptionLocalize": "#Description",
             "InfoText": "#Info", "InfoLocalize": "#Info"}], "children": [
            {"name": "Icon", "rect": {}, "components": [{"$type": "Image"}]},
            {"name": "Title", "rect": {}, "components": [{"$type": "Text"}, {"$type": "TextBinder"}]},
            {"name": "Description", "rect": {}, "components": [{"$type": "Text"}, {"$type": "TextBinder"}]},
            {"name": "Info", "rect": {}, "components": [{"$type": "Text"}, {"$type": "TextBinder"}]}]})");
        // The toasts become children of the manager's own object, where Toasts() looks for them.
        // The limit stays at its default of 3.
        manager =
            Build(R"({"rect": {}, "components": [{"$type": "InGameNotificationManager", "RegInGlobalManager": true,
                            "NotificationTembrel": "test/toast", "ParentTransform": "#"}]})")
                ->GetComponent<InGameNotificationManager>();
        manager->Initialize(sequencer);
        manager->RegisterListeners(AGame::GlobalEventAggregator());
        AGame::AddUpdateHandler(sequencer);
    }

    // From the top down: the words of each toast that is on screen or was, and how far below the top it stands.
    std::vector<std::string> Toasts() {
        std::vector<std::string> toasts;
        for (const Ref<Transform>& toast : manager->GetTransform().ChildrenCopy()) {
            std::string words;
            // Hidden lines are left out, but an empty line that is shown after a title still adds
            // its divider, as in "A gift / ".
            for (const Ref<Text>& text : toast->GetObject().GetComponentsInChildren<Text>())
                words += (words.empty() ? "" : " / ") + text->Content();
            toasts.push_back(Format("{0} {1}", words, RectTransform::Of(*toast)->AnchoredPosition().y));
        }
        return toasts;
    }

    Ref<Sequencer> sequencer = New<Sequencer>();
    Ref<InGameNotificationManager> manager;
};

TEST_F(InGameNotificationTest, ToastsStackUpAndTheRestWait) {
    for (const char* words : {"a", "b", "c", "d"})
        AGame::Service<IInGameNotificationManager>()->ShowNotification(New<InGameInfoNotification>(words, nullptr));
    EXPECT_THAT(Toasts(), ElementsAre("a 0", "b -90", "c -180"));
    RunSeconds(0.5);
    // Joins the queue behind d, while a, b and c still have half a second to go.
    AGame::GlobalEventAggregator()->Trigger(CustomNotificationEvent{.InfoText = "e"});
    RunSeconds(1.4);
    EXPECT_EQ(Toasts().size(), 3);
    // d and e have taken over two of the three objects. The third still holds a finished toast,
    // hence the superset, which also ignores the order of the children.
    EXPECT_THAT(Toasts(), testing::IsSupersetOf({"d 0", "e -90"}));
    RunSeconds(2);
    // d and e have ended too, so with nothing above it f starts at the top.
    manager->ShowNotification(New<InGameInfoNotification>("f", nullptr));
    EXPECT_THAT(Toasts(), testing::Contains("f 0"));
}

TEST_F(InGameNotificationTest, AToastThatSomebodyDestroysMakesRoomForTheNext) {
    for (const char* words : {"a", "b", "c", "d"})
        manager->ShowNotification(New<InGameInfoNotification>(words, nullptr));
    // The third child is c. It is gone before its animation ends, while d is still waiting.
    DestroyNow(Ref(&manager->GetTransform().GetChild(2).GetObject()));
    RunFrames(2);
    // Stack() found the gap and gave it to d, below b: -90 - 80 - 10 = -180.
    EXPECT_THAT(Toasts(), ElementsAre("a 0", "b -90", "d -180"));
}

TEST_F(InGameNotificationTest, AToastThatIsUsedAgainShowsNothingOfTheOneBefore) {
    const auto events = AGame::GlobalEventAggregator();
    events->Trigger(CustomLocalizedNotificationEvent{.TitleTerm = "test/gift", .InfoTerm = "test/gift"});
    // Longer than the second a toast lasts, so it is back in the pool before the next event.
    RunSeconds(1.5);
    events->Trigger(CustomLocalizedNotificationEvent{.TitleTerm = "test/gift"});
    // The single entry shows that the toast was reused. Its description is cleared and not left at
    // the earlier "A gift"; the second space is the one before the height.
    EXPECT_THAT(Toasts(), ElementsAre("A gift /  0"));
}

TEST_F(InGameNotificationTest, EachKindFillsItsLines) {
    const auto events = AGame::GlobalEventAggregator();
    // No toast ends during this test and three fit the limit, so the newest is the last child.
    const auto lastToast = [&] { return Toasts().back(); };
    events->Trigger(CustomLocalizedNotificationEvent{.InfoTerm = "test/gift"});
    EXPECT_EQ(lastToast(), "A gift 0");
    TextVariables gems;
    gems.Set("N", 5);
    events->Trigger(
        CustomLocalizedNotificationEvent{.TitleTerm = "test/gift", .InfoTerm = "test/gems", .LocalizeParams = gems});
    // The title gets the values as well but has no gap for them; in the description {N} turns into
    // 5.
    EXPECT_EQ(lastToast(), "A gift / 5 gems -90");
    manager->ShowNotification(New<UniversalDescInGameNotification>(
        "test/gift", OrmunLocalizedString::WithFallback("ready"), Color::Red(), nullptr));
    EXPECT_EQ(lastToast(), "A gift / ready -180");
    // The terms change with the language while their toasts are up. "ready" is just a fallback,
    // held as plain text, and stays.
    Localization::SelectedLocale(FindLocale(Localization::AvailableLocales(), "de"));
    EXPECT_THAT(Toasts(), ElementsAre("Ein Geschenk 0", "Ein Geschenk / 5 Juwelen -90", "Ein Geschenk / ready -180"));
}

} // namespace
} // namespace Qorv
