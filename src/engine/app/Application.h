#pragma once
// The program as the platform sees it: its names, whether it runs, and the news that it is paused, has lost the focus,
// is short of memory or is about to quit. The Player brings that news in a real run; tests may bring it themselves.

#include "engine/objects/Event.h"

#include <string>

namespace Engine {

enum class PlatformKind { MacOs, Windows, Ios, Android, Linux, Web };

namespace Application {

// Preference keys begin with the product name: a new one would lose every player's settings.
std::string ProductName();
std::string CompanyName();
std::string Identifier();
std::string Version();

// Always Android: the desktop window stands in for a phone, and the game's data is written for that.
PlatformKind Platform();

// True until the quit notice has been delivered.
bool IsPlaying();
bool IsPaused();
bool HasFocus();

// Frames a second; -1 follows the display.
int TargetFrameRate();
void TargetFrameRate(int rate);

// So many frames don't wait for the display, which gets a picture only when one is due. A start asks for it, since most
// of its frames only take the loading a step further; the number keeps it from racing on while a question is open.
void HurryThrough(int frames);
bool TakeHurriedFrame();

// Whether frames go on while the application is paused.
bool RunsInBackground();
void RunsInBackground(bool runs);

// Requests, which take effect when the frame is over. Restarting quits and starts the process anew.
void Quit();
void Restart();
bool IsQuitRequested();
bool IsRestartRequested();

// Leaves the screen as the home key would. The window takes the request, once, and minimises.
void MoveToBackground();
bool TakeBackgroundRequest();

// The game cannot go on. A window stays open, to say why; a headless run ends. Both end with a non-zero status.
void ReportFatalFailure();
bool HasFailed();

// Components hear the first three through their hooks as well, before these listeners.
Event<bool>& OnPause();
Event<bool>& OnFocus();
Event<>& OnQuit();
Event<>& OnLowMemory();

// Bringing the news. A pause or focus that changes nothing is dropped. Quitting takes the focus and pauses first,
// since that is when a phone's apps save; preferences are written after both.
void NotifyPause(bool paused);
void NotifyFocus(bool focused);
void NotifyLowMemory();
void NotifyQuit();

// Back to the state before the first notice. Listeners stay.
void Reset();

} // namespace Application
} // namespace Engine
