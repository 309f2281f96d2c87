/*
 * Holds the state of the run in one struct and passes platform notices on. A pause or focus notice
 * first updates the state, then tells the components through LifeCycle, then the listeners. Quit,
 * Restart and MoveToBackground only raise flags, to be picked up by whoever runs the frames.
 * NotifyQuit is the full sequence, built on the focus and pause notices.
 */
#include "engine/app/Application.h"

#include "engine/device/Preferences.h"
#include "engine/objects/TellEach.h"
#include "engine/reflection/Enum.h"
#include "engine/scene/LifeCycle.h"

#include <utility>

namespace Engine::Application {

REGISTER_ENUM(PlatformKind, MacOs, Windows, Ios, Android, Linux, Web);

namespace {

struct State {
    bool isPlaying = true;
    bool isPaused = false;
    bool hasFocus = false;
    bool runsInBackground = false;
    bool isQuitRequested = false;
    bool isRestartRequested = false;
    bool isBackgroundRequested = false;
    bool hasFailed = false;
    int targetFrameRate = -1;
    int hurriedFrames = 0;
} state;

} // namespace

std::string ProductName() {
    return "Two Gates";
}

std::string CompanyName() {
    return "Two Gates Team";
}

std::string Identifier() {
    return "games.twogates.app";
}

std::string Version() {
    return "1.0.0";
}

PlatformKind Platform() {
    return PlatformKind::Android;
}

bool IsPlaying() {
    return state.isPlaying;
}

bool IsPaused() {
    return state.isPaused;
}

bool HasFocus() {
    return state.hasFocus;
}

int TargetFrameRate() {
    return state.targetFrameRate;
}

void TargetFrameRate(int rate) {
    state.targetFrameRate = rate;
}

// Replaces what is left of an earlier count and does not add to it.
void HurryThrough(int frames) {
    state.hurriedFrames = frames;
}

// Uses up one frame per call: after HurryThrough(2) it answers true, true, false.
bool TakeHurriedFrame() {
    if (state.hurriedFrames == 0) return false;
    --state.hurriedFrames;
    return true;
}

bool RunsInBackground() {
    return state.runsInBackground;
}

void RunsInBackground(bool runs) {
    state.runsInBackground = runs;
}

void Quit() {
    state.isQuitRequested = true;
}

void Restart() {
    state.isRestartRequested = true;
    // Both flags are raised, so code that only asks IsQuitRequested stops for a restart too.
    Quit();
}

bool IsQuitRequested() {
    return state.isQuitRequested;
}

bool IsRestartRequested() {
    return state.isRestartRequested;
}

void MoveToBackground() {
    state.isBackgroundRequested = true;
}

bool TakeBackgroundRequest() {
    return std::exchange(state.isBackgroundRequested, false);
}

void ReportFatalFailure() {
    state.hasFailed = true;
}

bool HasFailed() {
    return state.hasFailed;
}

// Built at the first call, so other files can add listeners during static initialisation. It lies
// outside the state, which is why Reset leaves it alone.
Event<bool>& OnPause() {
    static Event<bool> pause;
    return pause;
}

Event<bool>& OnFocus() {
    static Event<bool> focus;
    return focus;
}

Event<>& OnQuit() {
    static Event<> quit;
    return quit;
}

Event<>& OnLowMemory() {
    static Event<> lowMemory;
    return lowMemory;
}

void NotifyPause(bool paused) {
    // The new value is stored before anyone is told, so hooks that ask IsPaused get the current
    // answer.
    if (std::exchange(state.isPaused, paused) == paused) return;
    LifeCycle::TellAppPause(paused);
    TellEach(OnPause(), paused);
    // Comes after hooks and listeners, so that preferences they set are written too.
    if (paused) Preferences::Save();
}

void NotifyFocus(bool focused) {
    if (std::exchange(state.hasFocus, focused) == focused) return;
    LifeCycle::TellAppFocus(focused);
    TellEach(OnFocus(), focused);
}

void NotifyLowMemory() {
    TellEach(OnLowMemory());
}

void NotifyQuit() {
    // A second notice does nothing, since isPlaying is already false by then.
    if (!state.isPlaying) return;
    NotifyFocus(false);
    NotifyPause(true);
    LifeCycle::TellAppQuit();
    TellEach(OnQuit());
    // Quit hooks and listeners run after the save made on pausing, so what they set needs this
    // one.
    Preferences::Save();
    // Cleared last, so that hooks and listeners still find the application playing.
    state.isPlaying = false;
}

void Reset() {
    state = {};
}

} // namespace Engine::Application
