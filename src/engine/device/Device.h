#pragma once
// The small favours that the game asks of the system. Each request is also announced by an event, so that tests, which
// have no desktop to look at, can see it.

#include "engine/objects/Event.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

enum class NetworkReachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork };

enum class ToastLength { Short, Long };

// Milliseconds of rest and of buzzing in turn, starting with a rest. It always ends by itself.
struct Vibration {
    std::vector<std::int64_t> pattern;
    int repeatTimes = 0; // After the first time.

    bool operator==(const Vibration&) const = default;
};

namespace Device {

// Whether the game shows in a window; false in tests and headless runs.
bool HasDesktop();

// The desktop's clipboard while there is a window, otherwise one of the program's own.
std::string Clipboard();
void Clipboard(const std::string& text);

// Hands a web or store address to the system's opener; without a window it only logs it. Addresses may come from a
// server, so any scheme but http, https and market is refused with a warning, unless it was allowed for an app link.
// An address that a desktop can't open (a store page, a host of Web::Serve) is shown as a toast instead.
bool OpenLink(const std::string& address);
void AllowLinkScheme(const std::string& scheme);
Event<std::string>& OnLinkOpened();

// A short message at the foot of the screen.
void ShowToast(const std::string& text, ToastLength length = ToastLength::Short);
Event<std::string, ToastLength>& OnToast();

// On a desktop, a vibration is a log line and a controller's rumble. Cancelling is announced as an empty pattern.
void Vibrate(std::int64_t milliseconds = 250);
void Vibrate(const Vibration& vibration);
void CancelVibration();
Event<Vibration>& OnVibration();

// Whether any network is up, which doesn't say that it leads to the internet. Web requests fail at once while none is.
// Tests and headless runs start out overridden as not reachable; Web::Confine keeps them on the machine.
NetworkReachability Reachability();
void OverrideReachability(std::optional<NetworkReachability> reachability);

} // namespace Device
} // namespace Engine
