/*
 * Passes the game's requests to SDL where there is a window, and announces links, toasts and
 * vibrations through events. A link must first pass the check of its scheme; its event follows
 * only if the system didn't fail to open it. The clipboard, the allowed schemes and the overridden
 * reachability are state shared by the whole program.
 */
#include "engine/device/Device.h"

#include "engine/base/Finally.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"
#include "engine/device/WebRequest.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <algorithm>
#include <set>

namespace Engine::Device {
namespace {

std::string ownClipboard;
// In lower case and without the colon, the form in which IsSafeLink looks them up.
std::set<std::string> linkSchemes{"http", "https", "market"};
std::optional<NetworkReachability> overriddenReachability;

bool IsSafeLink(const std::string& address) {
    const std::size_t colon = address.find(':');
    // As plain char may be signed, the bytes of UTF-8 letters could count as negative and be taken
    // for control characters; unsigned char prevents that.
    return colon != std::string::npos && linkSchemes.contains(Strings::ToLower(address.substr(0, colon))) &&
           std::ranges::none_of(address, [](unsigned char letter) { return letter < ' '; });
}

bool IsStoreLink(const std::string& address) {
    return Strings::ToLower(address).starts_with("market:");
}

bool IsAnyNetworkUp() {
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return true; // A request will find out.
    const Finally release([&] { freeifaddrs(interfaces); });

    for (const ifaddrs* each = interfaces; each; each = each->ifa_next) {
        // An interface may come without an address, so the pointer is checked before its family is
        // read.
        const int family = each->ifa_addr ? each->ifa_addr->sa_family : AF_UNSPEC;
        // The loopback interface is left out, since it runs even on a machine without a network.
        const bool leadsOutside = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
        if (leadsOutside && (family == AF_INET || family == AF_INET6)) return true;
    }
    return false;
}

} // namespace

bool HasDesktop() {
    // Asked for its driver too early, SDL would keep an error message for the calling thread, and never free it.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return false;
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen";
}

std::string Clipboard() {
    if (!HasDesktop()) return ownClipboard;
    char* text = SDL_GetClipboardText();
    const Finally release([&] { SDL_free(text); });
    // The returned string is built before the guard frees the text it is copied from.
    return text;
}

void Clipboard(const std::string& text) {
    ownClipboard = text;
    if (HasDesktop()) SDL_SetClipboardText(text.c_str());
}

bool OpenLink(const std::string& address) {
    if (!IsSafeLink(address)) {
        Logger::Warning("Refused to open '" + address + "': it is no web, store or known app address.");
        return false;
    }
    Logger::Info("Opening " + address);
    // Whoever serves a host inside the program listens to the event, since no browser can reach it. So does whoever
    // stands in for the store, which a desktop hasn't.
    const bool isForBrowser = !Web::IsServed(address) && !IsStoreLink(address);
    // Without a window, or for an address that isn't for the browser, nothing is opened here, yet
    // the event still comes and the call succeeds.
    if (HasDesktop() && isForBrowser && SDL_OpenURL(address.c_str()) != 0) { // As one argument; no shell sees it.
        Logger::Warning("Could not open '" + address + "': " + SDL_GetError());
        return false;
    }
    OnLinkOpened().Invoke(address);
    return true;
}

void AllowLinkScheme(const std::string& scheme) {
    linkSchemes.insert(Strings::ToLower(scheme));
}

Event<std::string>& OnLinkOpened() {
    // Created on first use, so a listener may register even while other static objects are being
    // set up.
    static Event<std::string> opened;
    return opened;
}

void ShowToast(const std::string& text, ToastLength length) {
    Logger::Info("Toast: " + text);
    OnToast().Invoke(text, length);
}

Event<std::string, ToastLength>& OnToast() {
    static Event<std::string, ToastLength> toast;
    return toast;
}

void Vibrate(std::int64_t milliseconds) {
    // The pattern starts with a rest, here of no length: 250 becomes {0, 250}.
    Vibrate(Vibration{.pattern = {0, milliseconds}});
}

void Vibrate(const Vibration& vibration) {
    Logger::Info("Vibration: " + Strings::Join(", ", vibration.pattern) + " ms");
    OnVibration().Invoke(vibration);
}

void CancelVibration() {
    OnVibration().Invoke({});
}

Event<Vibration>& OnVibration() {
    static Event<Vibration> vibration;
    return vibration;
}

NetworkReachability Reachability() {
    if (overriddenReachability) return *overriddenReachability;
    // The kind of network isn't examined: whatever is up counts as a local one, and the carrier's
    // value comes only from an override.
    return IsAnyNetworkUp() ? NetworkReachability::ReachableViaLocalAreaNetwork : NetworkReachability::NotReachable;
}

void OverrideReachability(std::optional<NetworkReachability> reachability) {
    // An empty value ends the override, and the interfaces are asked again.
    overriddenReachability = reachability;
}

} // namespace Engine::Device
