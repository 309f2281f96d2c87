/*
 * Lets the player step through the unlocked levels of one dungeon, and starts the run once its
 * entry offer is bought. The selected level is kept by the dungeon's definition and not by the
 * window: the arrows change it there, and Refresh draws everything anew from it. The listeners are
 * added on opening and removed on closing.
 */
#include "game/dungeons/view/DungeonDetailWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/utils/logging/Debug.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/dungeons/view/DungeonEntryView.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE(DungeonDetailWindowController);

void DungeonDetailWindowController::Describe(TypeBuilder<Self>& type) {
    type.Base<BaseWindowController>();
    type.Field("DungeonView", &Self::DungeonView_);
    type.Field("LeftButton", &Self::LeftButton_);
    type.Field("RightButton", &Self::RightButton_);
}

void DungeonDetailWindowController::PrepareToOpenWindow(const Any& context) {
    // A context of another type ends up as null too, and the window closes before it has a dungeon
    // or any listeners.
    const auto entry = context.TryGet<Ref<DungeonEntryWindowContext>>().value_or(nullptr);
    if (!entry) {
        Debug::LogError(Log::I(this) + "Invalid window params");
        return CloseWindowImmediately();
    }
    dungeon_ = entry->DungeonDefinition();
    // Without replays an earlier choice could not be played, so the selection jumps to the
    // unlocked level.
    if (!dungeon_->CanBeReplayed()) dungeon_->SelectedLevelIndex(dungeon_->UnlockedLevelIndex());
    Refresh();

    AGame::Service<OfferManager>()->OfferPurchased().AddListener(Bind<&Self::OnOfferPurchased>(this));
    LeftButton_->OnClick().Add(Bind<&Self::SelectPrevious>(this));
    RightButton_->OnClick().Add(Bind<&Self::SelectNext>(this));
}

void DungeonDetailWindowController::OnWindowClosed(bool onPreload) {
    BaseWindowController::OnWindowClosed(onPreload);
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().RemoveListener(Bind<&Self::OnOfferPurchased>(this));
    // The removal has to name the same method and object as the adding did.
    LeftButton_->OnClick().Remove(Bind<&Self::SelectPrevious>(this));
    RightButton_->OnClick().Remove(Bind<&Self::SelectNext>(this));
}

void DungeonDetailWindowController::Refresh() const {
    const int selected = dungeon_->SelectedLevelIndex();
    DungeonView_->SetDungeonEntry(*dungeon_, selected);
    // The arrows keep the selection in range, as Select checks nothing itself. With level 3
    // unlocked the player moves between 0 and 3, and with only level 0 both arrows are off.
    LeftButton_->Interactable(selected > 0);
    RightButton_->Interactable(selected < dungeon_->UnlockedLevelIndex());
}

void DungeonDetailWindowController::Select(int offset) {
    dungeon_->SelectedLevelIndex(dungeon_->SelectedLevelIndex() + offset);
    Refresh();
}

void DungeonDetailWindowController::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>&) {
    const auto dungeons = AGame::Service<DungeonManager>();
    // The event tells of every purchased offer, not just this dungeon's. StartDungeon asks for no
    // payment, so without this test any purchase made while the window is open would start a run.
    if (!dungeons || !dungeon_->EntryOfferDefinition()->ContainsOffer(offer->OfferID())) return;
    dungeons->StartDungeon(dungeon_, dungeon_->SelectedLevelIndex(), offer->PricingType() == PricingType::Advert);
    CloseWindow();
}

} // namespace Entities
