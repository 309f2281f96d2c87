/*
 * Shows whether the account is linked to the platform and starts the linking on a click. While the
 * view is shown, it listens to the AuthenticationManager and refreshes its toggle; hiding it ends
 * that. A click runs Link, which covers the wait with the network overlay, refreshes the toggle
 * and then passes the response on to the listeners of OnLinkResult.
 */
#include "framework/online/auth/view/PlatformLinkButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/startup/connectivity/NetworkLoadingOverlay.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(PlatformLinkButton::LinkPlatformType, None, Android, IOS, CrazyGames);
REGISTER_TYPE(PlatformLinkButton);

void PlatformLinkButton::Describe(TypeBuilder<PlatformLinkButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("IsLinkedToggle", &PlatformLinkButton::IsLinkedToggle_);
    type.Field("Button", &PlatformLinkButton::Button_);
    type.Field("MultiStateBehaviour", &PlatformLinkButton::MultiStateBehaviour_);
}

void PlatformLinkButton::OnCreate() {
    AViewBehaviour::OnCreate();
    if (Button_) Button_->OnClick().Add(Bind<&PlatformLinkButton::OnClicked>(this));
    if (MultiStateBehaviour_) MultiStateBehaviour_->ApplyState(LinkPlatformType::Android);
}

void PlatformLinkButton::OnShow() {
    AViewBehaviour::OnShow();
    // The manager is looked up at show and then kept, so a button that found none tries again the
    // next time it is shown.
    if (!authManager_) authManager_ = AGame::Service<AuthenticationManager>();
    if (!authManager_) {
        Debug::LogError("[PlatformLinkButton] Couldn't find auth manager");
        return;
    }
    authManager_->OnPlatformAccountLinked().AddListener(Bind<&PlatformLinkButton::UpdateLinkedState>(this));
    UpdateLinkedState();
}

void PlatformLinkButton::OnHide() {
    AViewBehaviour::OnHide();
    // This pairs with the listener added in OnShow. Without it, each further show would add
    // another one.
    if (authManager_)
        authManager_->OnPlatformAccountLinked().RemoveListener(Bind<&PlatformLinkButton::UpdateLinkedState>(this));
}

void PlatformLinkButton::UpdateLinkedState() {
    if (IsLinkedToggle_) IsLinkedToggle_->State(authManager_ && authManager_->IsLinkedToPlatform());
}

void PlatformLinkButton::OnClicked() {
    // A click on a linked account does nothing, and so does one before the manager was found.
    if (authManager_ && !authManager_->IsLinkedToPlatform()) Link().Forget();
}

Task<> PlatformLinkButton::Link() {
    const auto account = AGame::Service<AuthenticationManager>();
    if (!account) co_return;

    const auto overlay = AGame::Service<NetworkLoadingOverlay>();
    if (overlay) overlay->SetState(true);
    const ZelResponse<> response = co_await account->LinkPlatform({.forceLink = false});
    // The overlay goes before the check for destruction, because it must also vanish if the button
    // died during the wait.
    if (overlay) overlay->SetState(false);
    // From here on the code uses members, which a destroyed button must not do.
    if (IsDestroyed()) co_return;

    UpdateLinkedState();
    onLinkResult_.Dispatch(response);
}

} // namespace Qorv
