/*
 * Plays the dialogs, the error window, the blurred backgrounds, the conditional window and the
 * click limiter through a booted game, with taps and the back key. A typical test opens a window,
 * takes the task that waits for its closing, answers through the fixture and then reads the
 * result. GoogleTest builds the fixture anew for each test, so each has its own BootedGame.
 */
#include "engine/app/Application.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"
#include "framework/view/windows/blur/WindowBlurredBackground.h"
#include "framework/view/windows/components/ClickLimiter.h"
#include "framework/view/windows/components/QuitGameButton.h"
#include "framework/view/windows/dialogs/BaseErrorWindowController.h"
#include "framework/view/windows/dialogs/ConfirmationWindowSetup.h"
#include "framework/view/windows/dialogs/DialogSetup.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

class Dialogs : public testing::Test {
protected:
    // Presses a button of the top window once that takes input; "" is the back key.
    void Answer(std::string_view button) {
        game.RunSeconds(0.5);
        if (button.empty())
            PressBackKey(game);
        else
            game.Tap(button);
        // Gives the answer time to take effect before the test looks at the outcome.
        game.RunSeconds(0.3);
    }

    // Members are initialised in the order of their declaration, so the game is booted before the
    // service and the asset are looked up, and it is destroyed after them.
    BootedGame game;
    Ref<WindowManager> windows = AGame::Service<WindowManager>();
    Ref<WindowDefinition> confirmation = Assets::Load<WindowDefinition>("windows/confirmation");
};

TEST_F(Dialogs, TheConfirmationAnswersTrueOnlyForYes) {
    // Here yes is on the left and no is hidden, yet the back key must still say no.
    Assets::Define("mirrored", R"({"$base": "dialogs/quit", "NoEnabled": false})");
    const Any usual = Assets::Load<DataAsset>("dialogs/question"), mirrored = Assets::Load<DataAsset>("mirrored");
    // The same side has to change its meaning with the setup: Answers/Left is false for the usual
    // question and true for the mirrored one. A bare text has no setup, so yes is on the right.
    const std::tuple<Any, std::string, bool> cases[] = {{usual, "Answers/Right", true},
                                                        {usual, "Answers/Left", false},
                                                        {usual, "", false},
                                                        {mirrored, "Answers/Left", true},
                                                        {mirrored, "", false},
                                                        {"A text", "Answers/Right", true},
                                                        {"A text", "", false}};
    for (const auto& [context, button, expected] : cases) {
        // The task is taken before the answer, so that the closing can't be missed.
        const auto closed = windows->OpenWindowOnRoot(confirmation, context)->WaitForClosed();
        Answer(button);
        EXPECT_EQ(game.Finish(closed)->Result().Get<bool>(), expected) << context.ToString() << " " << button;
    }
    // Left unanswered, as only the looks count here: the left button has the words of yes, and the
    // hidden right one can't be found.
    windows->OpenWindowOnRoot(confirmation, mirrored);
    EXPECT_EQ(game.TextOf("Answers/Left"), "Leave");
    EXPECT_FALSE(game.Find("Answers/Right"));
}

TEST_F(Dialogs, AKeptConfirmationShowsNothingOfTheLastQuestionAndItsButtonsAnswerWhatTheySay) {
    // The stored window is used again for each question, so whatever one opening leaves behind
    // would show in the next.
    Assets::Define("kept", R"({"$type": "WindowDefinition", "ID": "kept", "PreloadSetting": "LoadAndStore",
                               "TembrelReference": "ui/windows/confirmation"})");
    const auto ask = [&](const Any& context) {
        const auto closed = windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("kept"), context)->WaitForClosed();
        // Read before the answer, while the window is still up. The string then joins question,
        // right button and result, so "Sell it? - Stay: False" shows that the button said Stay and
        // also answered no.
        const std::string seen = game.TextOf("Question") + " - " + game.TextOf("Answers/Right");
        Answer("Answers/Right");
        return Format("{0}: {1}", seen, game.Finish(closed)->Result().Get<bool>());
    };
    const Any quit = Assets::Load<DataAsset>("dialogs/quit");
    EXPECT_TRUE(ask(quit).ends_with("Stay: False"));
    // This question has no main text, so the empty start proves that the words of the quit
    // question are gone.
    EXPECT_EQ(ask(Assets::Load<DataAsset>("dialogs/question")), " - Yes: True");
    // Makes the quit question the last setup again. The bare text that follows must keep its
    // buttons, with Stay on the right, and their answers.
    ask(quit);
    EXPECT_EQ(ask("Sell it?"), "Sell it? - Stay: False");
}

TEST_F(Dialogs, AConfirmationThatNamesNoColourHasReadableTexts) {
    // Turns the title's colour on without naming one, so the default from the header has to fill
    // in.
    Assets::Define("bare", R"({"$type": "ConfirmationWindowSetup", "TitleTerm": {"UseColor": true}})");
    const auto setup = Assets::Load<ConfirmationWindowSetup>("bare");
    EXPECT_TRUE(setup->TitleTerm().UseColor());
    EXPECT_EQ(setup->TitleTerm().Color(), Color::White());
    EXPECT_EQ(setup->MainTextTerm().Color(), Color::Black());
}

TEST_F(Dialogs, TheGameIsLeftOnlyAfterYes) {
    // Yes is on the left in this setup and is tried first, so a request still standing from that
    // round would fail the one for no.
    for (const std::string button : {"Answers/Left", "Answers/Right"}) {
        QuitGameButton::QuitGameWithConfirmation(confirmation, Assets::Load<ConfirmationWindowSetup>("dialogs/quit"));
        Answer(button);
        EXPECT_EQ(Application::TakeBackgroundRequest(), button == "Answers/Left");
    }
}

TEST_F(Dialogs, TheErrorWindowShowsWhatItIsGiven) {
    // A string, a context with only a message, and a number that is neither. None of them gives a
    // title, so the template's "Oops!" has to stay each time.
    const std::pair<Any, std::string> cases[] = {
        {"No network", "No network"}, {New<BaseErrorWindowContext>("No gems"), "No gems"}, {5, "Unknown error"}};
    for (const auto& [context, message] : cases) {
        windows->OpenErrorWindow(context);
        game.RunSeconds(0.5);
        EXPECT_EQ(game.TextOf("ErrorWindow/Message"), message);
        EXPECT_EQ(game.TextOf("ErrorWindow/Title"), "Oops!");
        Answer("ErrorWindow/Close");
    }
}

TEST_F(Dialogs, TheErrorWindowComesInUnseenAndKeepsItsButtonWithinReach) {
    // Details of 3000 letters without a break would push the button out of reach if the frame
    // simply grew with its text.
    windows->OpenErrorWindow(New<BaseErrorWindowContext>("No save", std::string(3000, 'x')));
    // Looked at before any time has passed, when the frame must still be fully transparent.
    EXPECT_EQ(game.ComponentOf<CanvasGroup>("ErrorWindow/Frame")->Alpha(), 0);
    Answer("ErrorWindow/Ok");
    EXPECT_TRUE(windows->OpenedWindows().empty());
}

TEST_F(Dialogs, TheDialogRunsItsActionOnceAndThenClosesWithTheButtonsResult) {
    // The results differ in type as well as in value, so reading the int 4 at the end also tells
    // which button won.
    Assets::Define("choice", R"({"$type": "DialogSetup", "ButtonPresets": [
        {"Result": {"$type": "BoolDialogResult", "Value": true}},
        {"Result": {"$type": "IntDialogResult", "Value": 4}, "Visual": {"terms": {"visuals/ids/title": "windows/no"}}}]})");
    int runs = 0;
    const auto setup = New<ComplexDialogSetup>(Assets::Load<DialogSetup>("choice"), [&](const Any&) {
        // The action takes two seconds, long enough for the second press to fall into it.
        ++runs;
        return AsTask(Wait::Seconds(2));
    });
    const auto closed =
        windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/dialog"), setup)->WaitForClosed();
    EXPECT_EQ(game.TextOf("DialogWindow/Second"), "No");
    // Two presets leave the third button inactive.
    EXPECT_FALSE(game.Find("DialogWindow/Third"));
    Answer("DialogWindow/Second");
    // Comes while the action of the first press still runs and has to be ignored. About 1.1 of the
    // two seconds have passed after it, so the window must still be open.
    Answer("DialogWindow/First");
    EXPECT_FALSE(closed.IsDone());
    EXPECT_EQ(game.Finish(closed)->Result().Get<int>(), 4);
    EXPECT_EQ(runs, 1);
}

TEST_F(Dialogs, BothKindsOfBlurHoldOneTextureHoweverOftenTheyAreCreated) {
    game.Build(R"({"components": [{"$type": "RuvelBlurScreenShotService", "BlurMaterial": "materials/blur"}]})");
    // Each entry is the rest of a component's JSON after "$type", so the first can bring its
    // material along.
    for (const std::string kind :
         {R"("WindowBlurredBackground", "BlurMaterial": "materials/blur")", R"("RuvelWindowBlurController")"}) {
        const auto object = game.Build(R"({"rect": {}, "components": [{"$type": )" + kind + "}]}");
        game.RunSeconds(0.5);
        object->GetComponent<AWindowBlurredBackground>()->CreateBackground();
        // The second call must not add a texture to the one already held.
        object->GetComponent<AWindowBlurredBackground>()->CreateBackground();
        game.RunFrames(2);
        EXPECT_EQ(CachedRenderTextures::ActiveCount(), 1) << kind;
        // Gives the texture back, so that the next kind starts from a count of 0.
        DestroyNow(object);
        EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0) << kind;
    }
}

TEST_F(Dialogs, AViewOpensItsWindowWhileItsConditionHoldsAndAButtonForThatWindowIsOffMeanwhile) {
    Assets::Define("due", R"({"$type": "BoolVariable"})");
    // Both components name the same window: one opens it when its condition holds, the other has
    // to switch its button off while it is open.
    const Ref<SceneObject> object = game.Build(R"({"rect": {}, "components": [{"$type": "Button"},
        {"$type": "OpenWindowButton", "WindowDefinition": "windows/error", "DisableButtonInOpenedWindow": true},
        {"$type": "ConditionalWindowShow", "WindowDefinition": "windows/error",
         "Condition": {"$type": "BoolVariableCondition", "Variable": "due", "ActivationValue": true}}]})");
    const auto view = object->GetComponent<AViewBehaviour>();
    for (const bool isDue : {false, true}) {
        Assets::Load<BoolVariable>("due")->SetValue(isDue);
        view->OnShowView(nullptr);
        game.RunSeconds(0.5);
        // The bool compares as a number: no open window while the condition fails, one when it
        // holds.
        EXPECT_EQ(windows->OpenedWindows().size(), isDue);
        EXPECT_EQ(object->GetComponent<Button>()->Interactable(), !isDue);
        view->OnHideView(nullptr);
    }
    // After the back key the button has to take presses again.
    Answer("");
    EXPECT_TRUE(object->GetComponent<Button>()->Interactable());
}

TEST_F(Dialogs, AClickLimiterLetsOnlyTheChosenButtonThrough) {
    const auto closed = windows->OpenWindowOnRoot(confirmation, "Sure?")->WaitForClosed();
    const auto limiter = ClickLimiter::CreateNew(std::vector{game.WaitFor("Answers/Right")});
    // A tap on a button outside the limiter's list must leave the window open.
    Answer("Answers/Left");
    EXPECT_FALSE(closed.IsDone());
    Answer("Answers/Right");
    EXPECT_TRUE(closed.IsDone());
    // The test never destroys the limiter itself: it has to be gone once the chosen button was
    // clicked.
    EXPECT_FALSE(limiter);
}

} // namespace
} // namespace Qorv
