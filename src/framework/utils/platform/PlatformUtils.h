#pragma once
// What the framework asks about the platform that it runs on, and of it. The engine's Device and Application do the
// work, and have a stand-in on the desktop for what only a phone has.

#include "engine/app/Application.h"

namespace Qorv {

namespace PlatformUtils {

inline Engine::PlatformKind GetCurrentBuildTarget() {
    return Engine::Application::Platform();
}
bool IsDebugBuild();

} // namespace PlatformUtils

// The game is authored in text files, so it never runs inside an editor.
namespace EditorHelper {

// clang-format off
constexpr bool IsEditor() { return false; }
constexpr bool IsEditorEditMode() { return false; }
constexpr bool IsEditorPlayMode() { return false; }
inline bool IsExitingPlayMode() { return !Engine::Application::IsPlaying(); }
// clang-format on

} // namespace EditorHelper

namespace AndroidToast {

// False if it failed, which is logged.
bool ShowMessage(const std::string& message, bool longDuration = false);

} // namespace AndroidToast

namespace AndroidUtils {

// When the frame is over.
inline void RestartApp() {
    Engine::Application::Restart();
}

} // namespace AndroidUtils

namespace GooglePlayGamesOnPC {

// Whether a phone build runs in the store's desktop emulator. A native desktop build doesn't.
constexpr bool IsOnPC() {
    return false;
}

} // namespace GooglePlayGamesOnPC

} // namespace Qorv
