// The debug commands that stand in for what happens to a phone.

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/app/Window.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"

namespace Engine {
namespace {

// Swaps the sides and keeps the notch: 1080 by 2400 becomes 2400 by 1080, and a second call
// restores it.
void Rotate() {
    ShowPhoneOfSize({Screen::Height(), Screen::Width()}, NotchOfScreen());
}

void ToggleNotch() {
    ShowPhoneOfSize({Screen::Width(), Screen::Height()}, NotchOfScreen() == Notch::With ? Notch::Without : Notch::With);
}

} // namespace

// Add takes plain function pointers, so a command here is a function or a lambda without captures.
DEBUG_COMMAND("low-memory", "warn that memory is running out, which ends preloading for good",
              Application::NotifyLowMemory);
DEBUG_COMMAND("rotate", "turn the phone on its side, or back", Rotate);
DEBUG_COMMAND("notch", "add the notch and the home bar, or take them away", ToggleNotch);
DEBUG_COMMAND("vibrate", "buzz: a log line, and a controller's rumble", [] { Device::Vibrate(); });
// The colon in the form makes Parse insist on an argument: "toast:Hello" shows "Hello".
DEBUG_COMMAND("toast:TEXT", "show a toast", [](const std::string& text) { Device::ShowToast(text); });

} // namespace Engine
