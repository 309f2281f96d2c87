#pragma once
// What the player shares and earns by it, when the game proposes it, and what has happened so far. Remote data can
// change the first three.

#include "framework/data/logic/ICondition.h"
#include "framework/data/values/PlatformSpecificData.h"

namespace Engine {
class Sprite;
}

namespace Qorv {
class IRewardDefinition;
class PersistentBoolVariable;
} // namespace Qorv

namespace Entities {

class ShareGameConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<ShareGameConfig>& type);

    std::string ShareMessage() const { return ShareMessage_.GetCurrentPlatformData(); }
    // None means that sharing earns nothing.
    const Ref<IRewardDefinition>& ShareReward() const { return ShareReward_; }

    const Ref<ICondition>& ShowConditionAfterLevel() const { return ShowConditionAfterLevel_; }
    const Ref<ICondition>& ShowConditionAfterEvolution() const { return ShowConditionAfterEvolution_; }
    const Ref<ICondition>& CanGrantRewardCondition() const { return CanGrantRewardCondition_; }
    const Ref<ICondition>& SharingEnabled() const { return SharingEnabled_; }

    // It leads to the same address as the message.
    const Ref<Sprite>& QRCodeSprite() const { return QRCodeSprite_; }

    PersistentBoolVariable& HasShownPopupVariable() const { return *HasShownPopupVariable_; }
    PersistentBoolVariable& HasReceivedRewardVariable() const { return *HasReceivedRewardVariable_; }
    PersistentBoolVariable& HasSeenShareWindowVariable() const { return *HasSeenShareWindowVariable_; }

private:
    PlatformSpecificData<std::string> ShareMessage_;
    Ref<IRewardDefinition> ShareReward_;
    Ref<ICondition> ShowConditionAfterLevel_, ShowConditionAfterEvolution_, CanGrantRewardCondition_, SharingEnabled_;
    Ref<Sprite> QRCodeSprite_;
    Ref<PersistentBoolVariable> HasShownPopupVariable_, HasReceivedRewardVariable_, HasSeenShareWindowVariable_;
};

} // namespace Entities
