#pragma once
// Invites the player to link the account, and closes once that has worked.

#include "framework/online/backend/ZelResponse.h"
#include "framework/view/windows/WindowController.h"

namespace Qorv {
class PlatformLinkButton;
}

namespace Entities {

class PlatformLinkPromptWindowController : public WindowController<> {
public:
    static void Describe(TypeBuilder<PlatformLinkPromptWindowController>& type);

protected:
    void OnCreate() override;

private:
    void OnLinkResult(const ZelResponse<>& response);

    Ref<PlatformLinkButton> PlatformLinkButton_;
};

} // namespace Entities
