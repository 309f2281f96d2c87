#pragma once
// A notice of the desktop, through its own program "notify-send".

#include <stop_token>
#include <string>

namespace StandIns {

struct DesktopNotice {
    std::string title;
    std::string text;
    std::string icon; // An asset's picture, or none.

    // Waits until the desktop has taken the notice, or gives up when it is told to stop: no process stays. False if
    // there is no such program, or it failed.
    bool Show(const std::stop_token& stop) const;
};

} // namespace StandIns
