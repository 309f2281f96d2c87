#pragma once
// Makes the button on its object leave the game, if wanted after a confirmation.

#include "framework/view/windows/components/CloseWindowButton.h"

namespace Qorv {

class ConfirmationWindowSetup;

class QuitGameButton : public AWindowButton {
public:
    static void Describe(TypeBuilder<QuitGameButton>& type);

    static void QuitGameWithConfirmation(const Ref<WindowDefinition>& window,
                                         const Ref<ConfirmationWindowSetup>& setup);
    // On Android, where apps don't end themselves, the game goes to the background.
    static void QuitGame();

protected:
    void OnClicked() override;

private:
    static void OnExitConfirmation(const Ref<WindowReturnData>& answer);

    bool ShowConfirmationWindow_ = false;
    Ref<WindowDefinition> ConfirmationWindowDefinition_;
    Ref<ConfirmationWindowSetup> ConfirmationWindowSetup_;
};

} // namespace Qorv
