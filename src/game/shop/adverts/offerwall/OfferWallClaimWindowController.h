/*
 * Declares the window and the context that it is opened with. The context carries the reward to
 * show, and also the claimer and claim result with which the visuals are played later. The window
 * itself only remembers whether they are still owed.
 */
#pragma once
// Shows what the offer wall has paid. The player has it already; the claim button lets it fly into the currency bar.

#include "framework/rewards/claiming/ClaimResultContext.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {
class ARewardInstanceDisplayController;
}

namespace Entities {

// Made once the claim has gone through. Its references are const, so the visuals belong to the
// same claim for as long as the context lives.
class OfferWallClaimContext : public Object {
public:
    OfferWallClaimContext(Ref<IRewardInstance> reward, Ref<IGlobalRewardClaimer> claimer,
                          Ref<Qorv::ClaimResultContext> claimResultContext)
        : Reward(std::move(reward)), Claimer(std::move(claimer)), ClaimResultContext(std::move(claimResultContext)) {}

    const Ref<IRewardInstance> Reward;
    const Ref<IGlobalRewardClaimer> Claimer;
    const Ref<Qorv::ClaimResultContext> ClaimResultContext;
};

class OfferWallClaimWindowController : public WindowController<OfferWallClaimContext> {
public:
    static void Describe(TypeBuilder<OfferWallClaimWindowController>& type);

protected:
    void OnCreate() override;
    void PrepareToOpenWindow(const Ref<OfferWallClaimContext>& context) override;
    void OnWindowClosing() override;

private:
    void OnClaimClicked();
    void PlayVisuals();

    Ref<ARewardInstanceDisplayController> RewardDisplayController_;
    Ref<Button> ClaimButton_;

    // True from PrepareToOpenWindow until the first PlayVisuals.
    bool areVisualsOwed_ = false;
};

} // namespace Entities
