/*
 * Puts a chest's name and look on screen. ChestRewardInstanceDisplay accepts only chest rewards,
 * takes the definition out of the reward and hands it to its ChestDisplay, which does the showing.
 */
#include "game/shop/rewards/ChestDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "game/shop/rewards/ChestReward.h"

namespace Entities {

REGISTER_TYPE(ChestDisplay);
REGISTER_TYPE(ChestRewardInstanceDisplay);

void ChestDisplay::Describe(TypeBuilder<ChestDisplay>& type) {
    type.Base<Component>();
    type.Field("NameText", &ChestDisplay::NameText_);
    type.Field("VisualSwitcher", &ChestDisplay::VisualSwitcher_);
}

void ChestDisplay::SetChest(const ChestDefinition& chest) {
    if (NameText_) TextBinder::Show(*NameText_, chest.NameLocalized());
    // The preset is passed by reference, so it must be tested first. Without one, the switcher is
    // left as it was.
    if (chest.VisualPreset()) VisualSwitcher_.ApplyPresets(*chest.VisualPreset());
}

void ChestRewardInstanceDisplay::Describe(TypeBuilder<ChestRewardInstanceDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    // Required, because DisplayRewardInstance uses it without a test.
    type.Field("ChestDisplay", &ChestRewardInstanceDisplay::ChestDisplay_).Required();
}

bool ChestRewardInstanceDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return reward.Is<ChestRewardInstance>();
}

void ChestRewardInstanceDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    const auto chest = reward.As<ChestRewardInstance>();
    // A chest reward can be made without a definition, and then nothing is shown anew.
    if (chest && chest->ChestDefinition()) ChestDisplay_->SetChest(*chest->ChestDefinition());
}

} // namespace Entities
