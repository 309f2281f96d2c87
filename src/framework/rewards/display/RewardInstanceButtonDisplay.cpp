/*
 * Hooks the click handler to the button whenever the display is shown.
 */
#include "framework/rewards/display/RewardInstanceButtonDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(RewardInstanceButtonDisplay);

void RewardInstanceButtonDisplay::Describe(TypeBuilder<RewardInstanceButtonDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("Button", &RewardInstanceButtonDisplay::Button_);
}

void RewardInstanceButtonDisplay::OnShow() {
    // A display can be shown many times; adding the handler uniquely keeps one click from sending
    // several events.
    if (Button_) Button_->OnClick().AddUnique(Bind<&RewardInstanceButtonDisplay::OnClick>(this));
}

} // namespace Qorv
