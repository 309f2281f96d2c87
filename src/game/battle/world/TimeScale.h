#pragma once
// The one writer of the engine's time scale. Several parties can pause the game, a freeze can stop it for a moment, and
// a battle runs at the speed that the player chose; this class makes one number of all that.

#include "engine/Engine.h"

namespace Entities {

class TimeScale {
public:
    TimeScale() = delete;

    // A freeze is no pause.
    static bool IsPaused();
    // Carries the new IsPaused.
    static Signal<bool>& SignalPauseStateChanged();

    // Writing one applies the time scale at once.
    static bool IsPausedByPauseWindow() { return IsPausedBy(Party::PauseWindow); }
    static void IsPausedByPauseWindow(bool paused) { IsPausedBy(Party::PauseWindow, paused); }
    // Something lies over the screen of the battle.
    static bool IsPausedByLostFocus() { return IsPausedBy(Party::LostFocus); }
    static void IsPausedByLostFocus(bool paused) { IsPausedBy(Party::LostFocus, paused); }
    static bool IsPausedByAfterLevelWindow() { return IsPausedBy(Party::AfterLevelWindow); }
    static void IsPausedByAfterLevelWindow(bool paused) { IsPausedBy(Party::AfterLevelWindow, paused); }
    static bool IsPausedByAdinmo() { return IsPausedBy(Party::InSceneAdvert); }
    static void IsPausedByAdinmo(bool paused) { IsPausedBy(Party::InSceneAdvert, paused); }
    static bool IsPausedByVideo() { return IsPausedBy(Party::Video); }
    static void IsPausedByVideo(bool paused) { IsPausedBy(Party::Video, paused); }
    static bool IsPausedByWebglManager() { return IsPausedBy(Party::WebPage); }
    static void IsPausedByWebglManager(bool paused) { IsPausedBy(Party::WebPage, paused); }

    // A given scale is written as it is, also during a pause, and holds until the next refresh.
    static void Refresh(std::optional<float> scale = {});
    // Ends all pauses without announcing it, and writes 1.
    static void Reset();
    // In real time. A shorter freeze never cuts a longer one.
    static void FreezeForSeconds(float seconds);

private:
    enum class Party { PauseWindow, LostFocus, AfterLevelWindow, InSceneAdvert, Video, WebPage };

    static bool IsPausedBy(Party party);
    static void IsPausedBy(Party party, bool paused);
};

} // namespace Entities
