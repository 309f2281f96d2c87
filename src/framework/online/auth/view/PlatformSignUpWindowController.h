#pragma once
// The base of a window that offers to sign in with the platform. A subclass says what its button does.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {

class PlatformSignUpWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<PlatformSignUpWindowController>& type);

protected:
    void OnCreate() override;
    void OnShow() override;

    virtual void ShowError(const std::string& error) {}
    virtual void OnLoginButtonClicked() {}

private:
    Ref<Button> LoginButton_;
};

} // namespace Qorv
