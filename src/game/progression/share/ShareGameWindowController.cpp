/*
 * Connects the share window to ShareGameManager and keeps the outcome of a share until the window
 * closes. A tap passes the manager a callback; the callback stores the result and may close the
 * window. Closing then grants the reward or reports that the player ignored the proposal.
 */
#include "game/progression/share/ShareGameWindowController.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/display/definitions/CurrencyRewardDefinitionDisplays.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/progression/share/ShareGameConfig.h"
#include "game/progression/share/ShareGameManager.h"

namespace Entities {

REGISTER_TYPE(ShareGameWindowController);

void ShareGameWindowController::Describe(TypeBuilder<ShareGameWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("ShareButton", &ShareGameWindowController::ShareButton_).Required();
    type.Field("QRCodeImage", &ShareGameWindowController::QRCodeImage_);
    type.Field("ToggleRewardAvailable", &ShareGameWindowController::ToggleRewardAvailable_).Required();
    type.Field("RewardDisplay", &ShareGameWindowController::RewardDisplay_);
    type.Field("CloseButton", &ShareGameWindowController::CloseButton_).Required();
}

void ShareGameWindowController::OnCreate() {
    WindowController::OnCreate();
    shareGameManager_ = AGame::Service<ShareGameManager>();
    const Ref<Sprite>& code = shareGameManager_->Config().QRCodeSprite();
    // Both the image and the configured sprite are optional; if either is missing, the image is
    // left as it is.
    if (QRCodeImage_ && code) QRCodeImage_->SetSprite(code);
    ShareButton_->OnClick().Add(Bind<&ShareGameWindowController::OnShareClicked>(this));
    CloseButton_->OnClick().Add(Bind<&ShareGameWindowController::OnCloseClicked>(this));
}

void ShareGameWindowController::OnShow() {
    WindowController::OnShow();
    // Read at each showing, since the reward may have been paid since the last one.
    ToggleRewardAvailable_->State(shareGameManager_->IsRewardAvailable());
    if (const auto& reward = shareGameManager_->Config().ShareReward()) RewardDisplay_->SetRewardDefinition(reward);
    shareGameManager_->HasSeenShareWindow(true);
}

void ShareGameWindowController::OnShareClicked() {
    shareGameManager_->Share(Bind<&ShareGameWindowController::OnShared>(this));
}

void ShareGameWindowController::OnShared(ShareGameResult result) {
    // Stored before the window closes, because OnWindowClosed decides by it.
    result_ = result;
    if (ShareGameResultExtensions::ShouldAutoCloseWindow(result)) CloseWindow();
}

void ShareGameWindowController::OnWindowClosed(bool onPreload) {
    WindowController::OnWindowClosed(onPreload);
    if (onPreload) return; // The player hasn't seen it yet.
    // Takes the result out, so that a window opened again and closed without a share does not
    // count the old one.
    const auto result = std::exchange(result_, std::nullopt);
    if (result && ShareGameResultExtensions::ShouldGrantReward(*result)) shareGameManager_->TryGrantReward();
    // No result counts as Ignored. Any other result has been reported by the share itself and is
    // not reported again.
    if (result.value_or(ShareGameResult::Ignored) == ShareGameResult::Ignored) shareGameManager_->ReportIgnored();
}

} // namespace Entities
