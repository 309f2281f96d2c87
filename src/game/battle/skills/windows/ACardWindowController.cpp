/*
 * Ties a window to one card and redraws its displays whenever that card or a currency changes.
 * Opening swaps the card between StopListening and StartListening, and closing stops the
 * listening. The level-up button is hooked up separately, on show and hide. Derived windows choose
 * through AsOwnKind which items they take, and may extend RefreshItemDetails.
 */
#include "game/battle/skills/windows/ACardWindowController.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/inventory/cards/ICardItemInstance.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"

namespace Entities {

void ACardWindowController::Describe(TypeBuilder<ACardWindowController>& type) {
    using Self = ACardWindowController;
    type.Base<AWindowController>();
    type.Field("ItemDisplays", &Self::ItemDisplays_);
    type.Field("LevelUpButton", &Self::LevelUpButton_);
    type.Field("LevelUpParticles", &Self::LevelUpParticles_);
    type.Field("LevelUpAnimations", &Self::LevelUpAnimations_);
    type.Field("ButtonsToggle", &Self::ButtonsToggle_);
}

void ACardWindowController::PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) {
    WindowController::PrepareToOpenWindow(context);
    // Must run while card_ still holds the previous card, or the listener would stay on that one
    // and redraw this window for it.
    StopListening();
    card_ = AsOwnKind(context->ItemInstance());
    StartListening();
    ButtonsToggle_->State(context->ShowButtons());
    RefreshItemDetails();
}

void ACardWindowController::RefreshItemDetails() {
    // For an item of the wrong kind card_ is null, and the displays are handed that null.
    for (const Ref<AItemMasterDisplay>& display : ItemDisplays_)
        if (display) display->DisplayItemInstance(card_);
}

void ACardWindowController::OnShow() {
    WindowController::OnShow();
    // Showing twice without hiding must not add a second handler, or one click would try to gain
    // two levels.
    LevelUpButton_->OnClick().AddUnique(Bind<&ACardWindowController::OnLevelUpButtonClicked>(this));
}

void ACardWindowController::OnHide() {
    if (LevelUpButton_) LevelUpButton_->OnClick().Remove(Bind<&ACardWindowController::OnLevelUpButtonClicked>(this));
    WindowController::OnHide();
}

void ACardWindowController::OnWindowClosed(bool onPreload) {
    StopListening();
    WindowController::OnWindowClosed(onPreload);
}

void ACardWindowController::StartListening() {
    if (card_) card_->OnItemChangeSignal().AddListener(Bind<&ACardWindowController::OnCardChanged>(this));
    if (const auto wallet = AGame::Service<ICurrencyManager>())
        wallet->SignalOnCurrencyChange().AddListener(Bind<&ACardWindowController::OnCurrencyChanged>(this));
}

void ACardWindowController::StopListening() {
    if (card_) card_->OnItemChangeSignal().RemoveListener(Bind<&ACardWindowController::OnCardChanged>(this));
    if (const auto wallet = AGame::Service<ICurrencyManager>())
        wallet->SignalOnCurrencyChange().RemoveListener(Bind<&ACardWindowController::OnCurrencyChanged>(this));
}

void ACardWindowController::OnLevelUpButtonClicked() {
    // Effects play only after a successful level-up. The redraw isn't done here but left to the
    // card and currency signals.
    if (card_ && card_->TryLevelUp()) PlayLevelUpEffects();
}

void ACardWindowController::PlayLevelUpEffects() {
    for (const Ref<ParticleSystem>& particles : LevelUpParticles_) {
        // Stopping first lets a quick second level-up restart particles that are still playing.
        particles->Stop();
        particles->Play();
    }
    for (const Ref<TweenAnimationController>& animation : LevelUpAnimations_)
        animation->Play();
}

} // namespace Entities
