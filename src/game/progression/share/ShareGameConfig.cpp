/*
 * Binds the sharing settings to the names under which they are read. Those with Saved have a
 * second key besides the field name; the sprite and the three variables don't. ShareGameManager
 * reads these settings and records what has happened in the variables, so the other fields stay as
 * they were loaded.
 */
#include "game/progression/share/ShareGameConfig.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Entities {

REGISTER_TYPE(ShareGameConfig);

void ShareGameConfig::Describe(TypeBuilder<ShareGameConfig>& type) {
    using Self = ShareGameConfig;
    type.Base<DataAsset>();
    type.Field("ShareMessage", &Self::ShareMessage_).Saved("msg");
    type.Field("ShareReward", &Self::ShareReward_).Saved("rew");
    type.Field("ShowConditionAfterLevel", &Self::ShowConditionAfterLevel_).Saved("first_show_condition");
    type.Field("ShowConditionAfterEvolution", &Self::ShowConditionAfterEvolution_).Saved("repeated_show_condition");
    type.Field("CanGrantRewardCondition", &Self::CanGrantRewardCondition_).Saved("can_grand_reward_condition");
    type.Field("SharingEnabled", &Self::SharingEnabled_).Saved("sharing_enabled");
    type.Field("QRCodeSprite", &Self::QRCodeSprite_);
    // The accessors return these three by reference, so each of them has to be set in the asset.
    type.Field("HasShownPopupVariable", &Self::HasShownPopupVariable_);
    type.Field("HasReceivedRewardVariable", &Self::HasReceivedRewardVariable_);
    type.Field("HasSeenShareWindowVariable", &Self::HasSeenShareWindowVariable_);
}

} // namespace Entities
