#pragma once
// Shows the PlayerNotification that it is opened with, and the IDs that the player would quote to the support.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Text;
}

namespace Qorv {

class AuthenticationNotificationWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<AuthenticationNotificationWindowController>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;

private:
    Ref<Text> MessageText_, CaseIdText_, PlayerIdText_;
};

} // namespace Qorv
