#pragma once
// Asks, deletes the account with all progress, and says how that went. After a success the game quits.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class ConfirmationWindowSetup;
class WindowDefinition;
class WindowReturnData;
} // namespace Qorv

namespace Entities {

class AccountDeletionButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AccountDeletionButton>& type);

protected:
    void OnCreate() override;

private:
    void OnClicked();
    void OnAnswered(const Ref<WindowReturnData>& answer);
    Task<> DeleteAndReport();

    Ref<WindowDefinition> DeleteConfirmationWindow_;
    Ref<ConfirmationWindowSetup> ConfirmationWindowSetup_;
    Ref<ConfirmationWindowSetup> SuccessfullyDeletedConfirmationWindowSetup_;
    Ref<ConfirmationWindowSetup> ErrorConfirmationWindowSetup_;
    Ref<Button> DeleteButton_;
};

} // namespace Entities
