/*
 * Previews and runs an action that takes back the levels or the rarity of a piece. The base class
 * keeps the piece and a prepared command, while the derived tabs ask their module for both preview
 * and command. Initialize follows the piece's changes and prepares at once, and Terminate undoes
 * this. A tap runs the command that was prepared last.
 */
#include "game/heroequip/equipment/ItemDowngradeLevelDownTabs.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/WindowReturnData.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

REGISTER_TYPE(AItemDowngradeLevelDownTab);
REGISTER_TYPE(ItemLevelDownTab);
REGISTER_TYPE(ItemDowngradeRarityTab);

void AItemDowngradeLevelDownTab::Describe(TypeBuilder<AItemDowngradeLevelDownTab>& type) {
    type.Base<TabController>();
    type.Field("IsAvailableToggle", &AItemDowngradeLevelDownTab::IsAvailableToggle_);
    type.Field("SummaryDisplay", &AItemDowngradeLevelDownTab::SummaryDisplay_);
    type.Field("ExecuteButton", &AItemDowngradeLevelDownTab::ExecuteButton_).Required();
}

void AItemDowngradeLevelDownTab::OnCreate() {
    TabController::OnCreate();
    ExecuteButton_->OnClick().Add(Bind<&AItemDowngradeLevelDownTab::Execute>(this));
}

// A null item leaves the tab as it was. An earlier item isn't unsubscribed here, so Terminate has
// to come before a change to another item.
void AItemDowngradeLevelDownTab::Initialize(const HeroEquipItemRef& item) {
    if (!item) return;
    item_ = item;
    item_->OnItemChangeSignal().AddListener(Bind<&AItemDowngradeLevelDownTab::OnItemChanged>(this));
    UpdateDynamicValues();
}

// The command goes too: one that has run would report success again, and open a second claim window.
void AItemDowngradeLevelDownTab::Terminate() {
    if (item_) item_->OnItemChangeSignal().RemoveListener(Bind<&AItemDowngradeLevelDownTab::OnItemChanged>(this));
    item_ = nullptr;
    safeCommand_ = nullptr;
}

void AItemDowngradeLevelDownTab::UpdateDynamicValues() {
    // The old command was made for an earlier state of the item. It goes first, so that it can't
    // survive when there is no item to prepare for.
    safeCommand_ = nullptr;
    Ref<IRewardInstance> preview;
    const bool isAvailable = item_ && Prepare(preview, safeCommand_);
    if (IsAvailableToggle_) IsAvailableToggle_->State(isAvailable);
    if (!SummaryDisplay_) return;
    SummaryDisplay_->ShowOnly(preview);
}

// The tab lets go of the item before the command runs, or a change of the item in mid-run would
// prepare a new command. The locals keep both alive meanwhile. After a success the tab stays
// detached, so another tap finds no command; after a failure Initialize takes the item back and
// prepares afresh.
bool AItemDowngradeLevelDownTab::TryExecute() {
    const Ref<ISafeCommand> command = safeCommand_;
    if (!command) return false;
    const HeroEquipItemRef item = item_;
    Terminate();
    if (command->TryExecute()) return true;
    Initialize(item);
    return false;
}

Ref<IClaimMetaData> AItemDowngradeLevelDownTab::GetRefundsClaimMetaData() {
    return New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary, /*visualPreset=*/nullptr,
                                        /*filterEmptyRewards=*/false,
                                        Bind<&AItemDowngradeLevelDownTab::CloseWindowImmediately>(this));
}

void AItemDowngradeLevelDownTab::CloseWindowImmediately() {
    SendGameEvent(CloseWindowEvent::EventName, CloseWindowEvent{.Immediately = true});
}

bool ItemLevelDownTab::Prepare(Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    // The claim data goes in at preparation, so the command has it when the tap comes. Without the
    // module the action counts as unavailable.
    return levels && levels->TryPrepareLevelDown(Item(), GetRefundsClaimMetaData(), preview, command);
}

bool ItemDowngradeRarityTab::Prepare(Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) {
    const auto merging = AGame::Service<IHeroEquipMergeModule>();
    return merging && merging->TryPrepareRarityDowngrade(Item(), GetRefundsClaimMetaData(), preview, command);
}

} // namespace Entities
