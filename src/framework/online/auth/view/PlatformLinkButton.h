#pragma once
// Links the account to the platform's user, and shows whether it is linked.

#include "framework/online/backend/ZelResponse.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AMultiStateBehaviour;
class AToggleableBehaviour;
class AuthenticationManager;

class PlatformLinkButton : public AViewBehaviour {
public:
    enum class LinkPlatformType { None, Android, IOS, CrazyGames };

    static void Describe(TypeBuilder<PlatformLinkButton>& type);

    Signal<ZelResponse<>>& OnLinkResult() { return onLinkResult_; }

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateLinkedState();
    void OnClicked();
    Task<> Link();

    Ref<AToggleableBehaviour> IsLinkedToggle_;
    Ref<Button> Button_;
    Ref<AMultiStateBehaviour> MultiStateBehaviour_; // Its states are named after the platforms.

    Ref<AuthenticationManager> authManager_;
    Signal<ZelResponse<>> onLinkResult_;
};

} // namespace Qorv
