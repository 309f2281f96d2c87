#pragma once
// The real game for the length of one test: started headless from its boot scene, with its saves in the test's own
// temporary folder. It quits as the program does, so a second one in the same test is the player's next session.
//
//   BootedGame game;
//   game.Tap("Settings");
//   game.WaitFor("SettingsWindow/Close");
//   EXPECT_EQ(game.TextOf("Coins/Value"), "120");
//
// Objects are looked for among the active ones of all scenes. A path names an object and, before it, as many of its
// ancestors as it takes to tell it from others; "(Clone)" is left out. Of several that fit, the last counts.

#include "testing/TestGame.h"

namespace Qorv {

class BootedGame : public TestGame {
public:
    // A test that defines assets in place of the game's stops before the boot scene, and calls Start itself.
    enum class Until { Loaded, FirstFrame, BeforeTheBootScene };

    // Throws if loading fails or never ends.
    explicit BootedGame(Until until = Until::Loaded);
    ~BootedGame() override;

    // Loads the boot scene and runs its first frame.
    void Start();
    void FinishLoading();
    // As the running game does it, up to the first screen.
    void Reboot() override;

    // None if there is no such object.
    Ref<SceneObject> Find(std::string_view path) const;
    // Runs frames until it is there, and throws if it doesn't come. The functions below wait like this.
    Ref<SceneObject> WaitFor(std::string_view path);
    // With a finger, so that whatever covers or disables the object stops the tap.
    void Tap(std::string_view path);
    // Half a second is enough for a window to open or a screen to change.
    void TapAndWait(std::string_view path, double seconds = 0.5);
    // Of the first text on or below the object.
    std::string TextOf(std::string_view path);
    template <class T> Ref<T> ComponentOf(std::string_view path) { return WaitFor(path)->GetComponentInChildren<T>(); }
};

} // namespace Qorv
