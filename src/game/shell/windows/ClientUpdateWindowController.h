#pragma once
// Offers a newer version of the game. It closes with true if the player ignores that, and with false if they go to the
// store. While the update is required, it stays open.

#include "framework/startup/updates/ClientUpdateContext.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
class GameVersionDisplay;
} // namespace Qorv

namespace Entities {

class ClientUpdateWindowController : public WindowController<ClientUpdateContext> {
public:
    static void Describe(TypeBuilder<ClientUpdateWindowController>& type);

protected:
    void OnCreate() override;
    void PrepareToOpenWindow(const ClientUpdateContext& context) override;

private:
    void OnIgnoreClicked();
    void OnUpdateClicked();

    Ref<GameVersionDisplay> CurrentVersionDisplay_; // Both displays are optional.
    Ref<GameVersionDisplay> NewVersionDisplay_;
    Ref<Button> IgnoreButton_;
    Ref<Button> UpdateButton_;
    Ref<AToggleableBehaviour> UpdateRequiredToggle_; // Has to hide the ignore button.

    bool updateRequired_ = false;
};

} // namespace Entities
