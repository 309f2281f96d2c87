#pragma once
// The game's sign-up window. Its link button does the work; the window closes on a success and explains a failure.

#include "framework/online/auth/view/PlatformSignUpWindowController.h"
#include "framework/online/backend/ZelResponse.h"

namespace Engine {
class Text;
}

namespace Qorv {
class PlatformLinkButton;
}

namespace Entities {

class KvoPlatformSignUpWindowController : public PlatformSignUpWindowController {
public:
    static void Describe(TypeBuilder<KvoPlatformSignUpWindowController>& type);

protected:
    void OnShow() override;
    void ShowError(const std::string& error) override;

private:
    void OnLinkResult(const ZelResponse<>& response);

    Ref<PlatformLinkButton> PlatformLinkButton_;
    Ref<Text> ErrorLog_;
};

} // namespace Entities
