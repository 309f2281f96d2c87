/*
 * Carries out a downgrade that was prepared earlier. The constructor notes the item's rarity and
 * level; TryExecute compares them with the item as it is now, claims the refund, resets the item
 * and then announces the change. The claim comes before the reset, so a refused refund leaves the
 * item as it was.
 */
#include "framework/heroequip/merging/DowngradeRarityCommand.h"

#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

// Members are initialised in the order of their declaration, so heroEquipItemInstance_ has to stay
// declared before refundedRarity_ and refundedLevel_, which are read through it.
DowngradeRarityCommand::DowngradeRarityCommand(HeroEquipItemRef item, Ref<IRarityDefinition> downgradeRarity,
                                               Ref<IRewardInstance> refund, Ref<IClaimMetaData> claimMetaData)
    : refundMultiReward_(std::move(refund)), downgradeRarity_(std::move(downgradeRarity)),
      claimMetaData_(std::move(claimMetaData)), heroEquipItemInstance_(std::move(item)),
      refundedRarity_(heroEquipItemInstance_->Rarity()), refundedLevel_(heroEquipItemInstance_->Level()) {}

bool DowngradeRarityCommand::IsValid() const {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    return heroEquipItemInstance_->IsValid() && levels && levels->CanLevelDown(heroEquipItemInstance_);
}

bool DowngradeRarityCommand::TryExecute() {
    // Whoever holds this command may drop it as soon as the claim or the change of the item is heard.
    const Ref<DowngradeRarityCommand> keepAlive = this;
    IBaseHeroEquipItemInstance& item = *heroEquipItemInstance_;
    // Of two commands made for one Epic Plus item at level 4, the later one finds it at Epic and
    // level 1 and stops here, before a second refund.
    if (item.Rarity() != refundedRarity_ || item.Level() != refundedLevel_) return false;

    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer || !claimer->CanBeFullyClaimed(refundMultiReward_)) return false;
    if (!claimer->TryClaim(refundMultiReward_, claimMetaData_, ClaimRule::AllOrNothing))
        return Fail("Unable to claim DowngradeRarity reward");
    if (!item.TrySetLevel(1) || !item.TrySetRarity(downgradeRarity_)) return Fail("Unable to fully DowngradeRarity");

    // The item has been reset by now, so its old rarity and level come from the command.
    AGame::GlobalEventAggregator()->Trigger(
        EquipmentRarityDowngradedEvent{.ItemId = item.BaseDefinition()->AnalyticsID(),
                                       .ItemLevelFrom = refundedLevel_,
                                       .ItemRarityFrom = refundedRarity_,
                                       .ItemRarityTo = downgradeRarity_,
                                       .RefundMultiReward = refundMultiReward_});
    return true;
}

bool DowngradeRarityCommand::Fail(std::string_view problem) const {
    Debug::LogError(Format("{0}{1}", Log::I(this), problem));
    return false;
}

} // namespace Qorv
