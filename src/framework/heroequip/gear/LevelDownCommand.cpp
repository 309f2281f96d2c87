/*
 * Pays out the refund first and resets the level second, so a refused or failed claim leaves the
 * item as it was. The level is noted at construction and compared before the claim: a command made
 * at level 5 refuses once the item is back at 1. The event is triggered only after both steps have
 * succeeded.
 */
#include "framework/heroequip/gear/LevelDownCommand.h"

#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

LevelDownCommand::LevelDownCommand(HeroEquipItemRef item, Ref<IRewardInstance> refund,
                                   Ref<IClaimMetaData> claimMetaData)
    : refundMultiReward_(std::move(refund)), claimMetaData_(std::move(claimMetaData)),
      heroEquipItemInstance_(std::move(item)), refundedLevel_(heroEquipItemInstance_->Level()) {}

bool LevelDownCommand::IsValid() const {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    return heroEquipItemInstance_->IsValid() && levels && levels->CanLevelDown(heroEquipItemInstance_);
}

bool LevelDownCommand::TryExecute() {
    // The claim may close the window that holds this command.
    const Ref<LevelDownCommand> keepAlive = this;
    if (heroEquipItemInstance_->Level() != refundedLevel_) return false;

    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // Asked beforehand so that a refund which can't be claimed in full is refused quietly, without
    // an error in the log.
    if (!claimer || !claimer->CanBeFullyClaimed(refundMultiReward_)) return false;
    if (!claimer->TryClaim(refundMultiReward_, claimMetaData_, ClaimRule::AllOrNothing))
        return Fail("Unable to claim LevelDown reward");

    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    if (!levels || !levels->TryLevelDown(heroEquipItemInstance_)) return Fail("Unable to LevelDown");

    AGame::GlobalEventAggregator()->Trigger(
        EquipmentLevelDowngradedEvent{.ItemId = heroEquipItemInstance_->BaseDefinition()->AnalyticsID(),
                                      .ItemLevelFrom = refundedLevel_,
                                      .RefundMultiReward = refundMultiReward_});
    return true;
}

bool LevelDownCommand::Fail(std::string_view problem) const {
    Debug::LogError(Format("{0}{1}", Log::I(this), problem));
    return false;
}

} // namespace Qorv
