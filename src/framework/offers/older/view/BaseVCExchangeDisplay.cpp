/*
 * Keeps what is on offer as either a reward instance or a definition, and draws the graphic that
 * fits. Both setters store the one, clear the other, then show the new graphic and hide the
 * former.
 */
#include "framework/offers/older/view/BaseVCExchangeDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(BaseVCExchangeDisplay);

void BaseVCExchangeDisplay::Describe(TypeBuilder<BaseVCExchangeDisplay>& type) {
    type.Base<ABaseVCExchangeDisplay>();
}

void BaseVCExchangeDisplay::SetReward(const Ref<IRewardInstance>& reward, Redraw redraw) {
    rewardInstance_ = reward;
    rewardDefinition_ = nullptr;
    // The fields have changed by now but the graphics have not, so they differ until something
    // draws them.
    if (redraw == Redraw::Later) return;
    ShowRewardInstanceGraphic(reward);
    HideRewardDefinitionGraphic();
}

void BaseVCExchangeDisplay::SetReward(const Ref<IRewardDefinition>& definition, Redraw redraw) {
    rewardDefinition_ = definition;
    rewardInstance_ = nullptr;
    if (redraw == Redraw::Later) return;
    ShowRewardDefinitionGraphic(definition);
    HideRewardInstanceGraphic();
}

} // namespace Qorv::OlderOffers
