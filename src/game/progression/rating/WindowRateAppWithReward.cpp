/*
 * Adds a reward to the stars window: it is displayed whenever the window shows, and claimed
 * through RateAppWithRewardManager when a rating is completed. The manager is looked up each time;
 * if there is none, both steps are skipped and the base class does the rest.
 */
#include "game/progression/rating/WindowRateAppWithReward.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/BaseWindowController.h"
#include "game/progression/rating/RateAppWithRewardManager.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

REGISTER_TYPE(WindowRateAppWithReward);

void WindowRateAppWithReward::Describe(TypeBuilder<WindowRateAppWithReward>& type) {
    type.Base<RateAppStarsController>();
    type.Field("RewardDisplay", &WindowRateAppWithReward::RewardDisplay_).Required();
    type.Field("IsRewardAvailableToggle", &WindowRateAppWithReward::IsRewardAvailableToggle_).Required();
}

void WindowRateAppWithReward::OnShow() {
    WindowRateAppStarsController::OnShow();
    ShowReward();
    // The window shows again when one that has covered it closes, but that doesn't ask anew.
    if (GetComponent<BaseWindowController>()->State() == WindowState::Opening) Initialize();
}

void WindowRateAppWithReward::ShowReward() {
    const auto manager = RateAppWithRewardManager::Find();
    if (!manager) return;
    // The display below is filled even if the reward has been paid, so this toggle alone tells the
    // two cases apart.
    IsRewardAvailableToggle_->State(manager->IsEligibleForRateReward());
    RewardDisplay_->ShowOnly(manager->GenerateReward());
}

void WindowRateAppWithReward::OnRateCompleted(std::optional<int> rating) {
    const auto manager = RateAppWithRewardManager::Find();
    // No rating, no claim. TryClaimReward itself turns down a second payment, and its answer isn't
    // needed here, since the base class gets the rating either way.
    if (rating && manager) manager->TryClaimReward(New<FlyInClaimMetaData>(Ref(&RewardDisplay_->GetTransform())));
    WindowRateAppStarsController::OnRateCompleted(rating);
}

} // namespace Entities
