#pragma once
// Plays the game's own trailer in a window, as the full-screen advert of every stand-in network, one at a time.

#include "framework/core/services/AService.h"
#include "standins/adverts/TrailerKind.h"

namespace Qorv {
class WindowDefinition;
class WindowDetail;
class WindowReturnData;
} // namespace Qorv

namespace StandIns {

class TrailerPlayer : public AService<TrailerPlayer> {
public:
    enum class Ending { NeverDisplayed, LeftEarly, Watched };

    struct Listeners {
        Action<> onDisplayed;
        Action<> onClicked;
    };

    static void Describe(TypeBuilder<TrailerPlayer>& type);

    // Finishes when the window is gone, and never in this frame. The service's mode doesn't matter: an advert that has
    // been loaded needs no network.
    Task<Ending> Play(TrailerKind kind, Listeners listeners);

    bool IsDisplayed() const { return isDisplayed_; }
    Signal<>& OnDisplayedChanged() { return onDisplayedChanged_; }

    // For testers, who have no other way to these two.
    void FailNext() { failsNext_ = true; }
    void Click() const;

private:
    Routine Run(TrailerKind kind, Listeners listeners, TaskSource<Ending> result);
    Routine ShowWindow(TrailerKind kind);
    void OnWindowOpened(const Ref<WindowDetail>&);
    void OnWindowClosed(const Ref<WindowReturnData>& returnData);
    void IsDisplayed(bool isDisplayed);

    Ref<WindowDefinition> Window_;

    std::optional<Listeners> listeners_; // Of the advert that has the window.
    Ending ending_ = Ending::NeverDisplayed;
    bool isDisplayed_ = false;
    bool failsNext_ = false;
    Signal<> onDisplayedChanged_;
};

} // namespace StandIns
