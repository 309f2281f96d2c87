/*
 * Shows one piece of gear with its prices, states and bonuses, and turns taps into requests.
 * Equipping and taking off close the window with a request, while dismantling opens another window
 * on top. A level-up goes through an animation: the tap notes what to buy and plays the tween,
 * TweenLevelUp buys it, and TweenLevelUpVisual shows the result. Between those two the window does
 * not follow the piece and displays a copy. The refreshes use modules that PrepareToOpenWindow
 * fetches, so it has to come first.
 */
#include "game/heroequip/equipment/HeroEquipItemDetailsWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/heroequip/gear/HeroEquipDisplays.h"
#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "framework/inventory/stats/AttributeValueDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/bonuses/ModifierPresetDisplay.h"
#include "game/common/currency/CurrencyGlobalData.h"
#include "game/common/views/ViewExtensions.h"

namespace Entities {
namespace {

// A toggle may be left out of the window's layout, and is then skipped.
void SwitchIfPresent(const Ref<AToggleableBehaviour>& toggle, bool state) {
    if (toggle) toggle->State(state);
}

} // namespace

REGISTER_TYPE(HeroEquipItemDetailsWindowController);

void HeroEquipItemDetailsWindowController::Describe(TypeBuilder<HeroEquipItemDetailsWindowController>& type) {
    using Self = HeroEquipItemDetailsWindowController;
    type.Base<AItemDetailWindowController>();
    type.Field("LevelUpPriceCurrencyDisplays", &Self::LevelUpPriceCurrencyDisplays_);
    type.Field("LevelUpAvailableToggle", &Self::LevelUpAvailableToggle_);
    type.Field("MaxLevelReachedToggle", &Self::MaxLevelReachedToggle_);
    type.Field("IsEquippedToggle", &Self::IsEquippedToggle_);
    type.Field("CanBeUnequippedToggle", &Self::CanBeUnequippedToggle_);
    type.Field("DismantleAvailableToggle", &Self::DismantleAvailableToggle_);
    type.Field("EquipButton", &Self::EquipButton_);
    type.Field("UnequipButton", &Self::UnequipButton_);
    type.Field("LevelUpButton", &Self::LevelUpButton_);
    type.Field("MaxLevelButton", &Self::MaxLevelButton_);
    type.Field("DismantleButton", &Self::DismantleButton_);
    type.Field("DismantleWindowDefinition", &Self::DismantleWindowDefinition_);
    type.Field("LevelUpTween", &Self::LevelUpTween_);
    type.Field("AttributeValueDisplays", &Self::AttributeValueDisplays_);
    type.Field("ModifierPresetDisplays", &Self::ModifierPresetDisplays_);
    // No code here calls these two methods. They are registered by name for the animation, which
    // must run TweenLevelUp before TweenLevelUpVisual.
    type.Method<&Self::TweenLevelUp>("TweenLevelUp");
    type.Method<&Self::TweenLevelUpVisual>("TweenLevelUpVisual");
}

void HeroEquipItemDetailsWindowController::PrepareToOpenWindow(const ItemDetailsWindowContext& context) {
    heroEquipItemLevelModule_ = AGame::Service<IHeroEquipItemLevelModule>();
    heroEquipMergeModule_ = AGame::Service<IHeroEquipMergeModule>();
    heroEquipmentSetsModule_ = AGame::Service<IInventoryEquipmentSetsModule>();
    // The base comes last, so that whatever it calls in this class finds the modules set.
    AItemDetailWindowController::PrepareToOpenWindow(context);
}

void HeroEquipItemDetailsWindowController::OnShow() {
    AItemDetailWindowController::OnShow();
    // Two thumbs can open the merge window above this one, and use the piece up there.
    if (!AGame::Service<IHeroEquipItemsModule>()->HasItem(Item())) return CloseWindowImmediately();
    // AddUnique keeps one handler for each button even if the window is shown again without having
    // been hidden.
    for (const auto& [button, handler] : ButtonHandlers())
        button->OnClick().AddUnique(handler);
}

void HeroEquipItemDetailsWindowController::OnHide() {
    for (const auto& [button, handler] : ButtonHandlers())
        if (button) button->OnClick().Remove(handler);
    AItemDetailWindowController::OnHide();
}

// OnShow and OnHide both walk this list, so a button added here is connected and released alike.
// The actions are bound anew for each call, so removal depends on two bindings of the same method
// and object being equal.
std::vector<std::pair<Ref<Button>, Action<>>> HeroEquipItemDetailsWindowController::ButtonHandlers() {
    using Self = HeroEquipItemDetailsWindowController;
    return {{EquipButton_, Bind<&Self::OnEquipButtonClicked>(this)},
            {UnequipButton_, Bind<&Self::OnUnequipButtonClicked>(this)},
            {LevelUpButton_, Bind<&Self::OnLevelUpButtonClicked>(this)},
            {MaxLevelButton_, Bind<&Self::OnMaxLevelButtonClicked>(this)},
            {DismantleButton_, Bind<&Self::OnDismantleButtonClicked>(this)}};
}

// The player gets the level that they have tapped for, however quickly they leave.
void HeroEquipItemDetailsWindowController::OnWindowClosing() {
    CompleteLevelUp();
}

void HeroEquipItemDetailsWindowController::StartFollowingChanges() {
    using Self = HeroEquipItemDetailsWindowController;
    AItemDetailWindowController::StartFollowingChanges();
    if (Item()) Item()->OnItemChangeSignal().AddListener(Bind<&Self::OnItemChanged>(this));
}

void HeroEquipItemDetailsWindowController::StopFollowingChanges() {
    using Self = HeroEquipItemDetailsWindowController;
    // Undoes the steps of StartFollowingChanges in reverse. It must run while Item() is still the
    // piece that was listened to.
    if (Item()) Item()->OnItemChangeSignal().RemoveListener(Bind<&Self::OnItemChanged>(this));
    AItemDetailWindowController::StopFollowingChanges();
}

void HeroEquipItemDetailsWindowController::RefreshItemDetails() {
    AItemDetailWindowController::RefreshItemDetails();
    if (!Item()) return;
    UpdatePriceDisplays();
    UpdateToggles();
    ShowAttributes(AttributeValueDisplays_, Item());
    UpdateModifiers();
}

void HeroEquipItemDetailsWindowController::UpdatePriceDisplays() {
    const auto prices = heroEquipItemLevelModule_->GetLevelUpPricing(Item());
    // Goes by displays, not prices, so that unused ones are switched off. With two displays and
    // one price, the second display disappears; a third price would not be shown.
    for (std::size_t index = 0; index < LevelUpPriceCurrencyDisplays_.size(); ++index) {
        CurrencyDisplay& display = *LevelUpPriceCurrencyDisplays_[index];
        const bool hasPrice = index < prices.size();
        display.GetObject().SetActive(hasPrice);
        if (hasPrice) display.SetAmount(prices[index]->CurrencyDefinition(), prices[index]->GetValue<int>());
    }
}

void HeroEquipItemDetailsWindowController::UpdateToggles() {
    Ref<IEquipController> controller;
    Ref<IEquipmentSlotDefinition> slot;
    // The slot is looked up only if the set has a controller. Otherwise it stays null and the
    // piece counts as not worn.
    const bool isEquipped =
        heroEquipmentSetsModule_->TryGetEquipmentSetController(CurrentContext().EquipmentSetDefinition, controller) &&
        controller->TryGetBaseSlotWithEquippedItem(Item(), slot);
    const auto heroSlot = slot.As<HeroEquipSlotDefinition>();

    SwitchIfPresent(LevelUpAvailableToggle_, heroEquipItemLevelModule_->IsLevelUpAvailable(Item()));
    SwitchIfPresent(IsEquippedToggle_, isEquipped);
    // Without a slot, or in one of another kind, the toggle is on. Only a piece in a slot that
    // cannot be empty, such as the hero's own, turns it off.
    SwitchIfPresent(CanBeUnequippedToggle_, !heroSlot || !heroSlot->CannotBeEmpty());
    SwitchIfPresent(MaxLevelReachedToggle_, Item()->Level() >= Item()->MaxLevel());
    SwitchIfPresent(DismantleAvailableToggle_, heroEquipItemLevelModule_->CanLevelDown(Item()) ||
                                                   heroEquipMergeModule_->CanDowngradeRarityToBaseGrade(Item()));
}

void HeroEquipItemDetailsWindowController::UpdateModifiers() {
    const auto definition = Item()->HeroEquipItemDefinition();
    for (std::size_t index = 0; index < ModifierPresetDisplays_.size(); ++index) {
        // The definition is tested before its presets are counted, so a piece without one just
        // hides all the displays.
        const bool hasPreset = definition && index < definition->GetAllModifierPresets().size();
        const Ref<ARarityUnlockPreset> preset = hasPreset ? definition->GetAllModifierPresets()[index] : nullptr;
        const bool isShown = preset && !preset->Modifiers().empty();
        ModifierPresetDisplay& display = *ModifierPresetDisplays_[index];
        // A bonus that the rarity has not unlocked yet is shown too, and the flag tells the
        // display which kind it is. The preset may be null when nothing is shown, so it is set
        // only here.
        if (isShown)
            display.SetModifierPreset(preset.As<RarityUnlockPreset>(), Item()->Rarity() >= preset->UnlockRarity());
        display.SetVisible(isShown);
    }
}

void HeroEquipItemDetailsWindowController::OnEquipButtonClicked() {
    CloseWindow(EquipItemRequest{Item(), CurrentContext().ClickedDisplay.As<AItemMasterDisplay>()});
}

void HeroEquipItemDetailsWindowController::OnUnequipButtonClicked() {
    CloseWindow(UnequipItemRequest{Item()});
}

void HeroEquipItemDetailsWindowController::OnDismantleButtonClicked() {
    AGame::Service<WindowManager>()->OpenWindowOnRoot(DismantleWindowDefinition_, Item());
}

void HeroEquipItemDetailsWindowController::OnLevelUpButtonClicked() {
    if (heroEquipItemLevelModule_->IsLevelUpAvailable(Item())) return PlayLevelUp(LevelUp::ByOne);
    Debug::LogWarning(Log::I(this) + "Level up is not available.]");
    OfferMissingCoins();
}

void HeroEquipItemDetailsWindowController::OfferMissingCoins() const {
    const auto views = AGame::Service<ViewExtensions>();
    IHeroEquipItemLevelModule::Pricing missing;
    // A true result has to mean at least one entry, since front() is read next.
    if (!views || !heroEquipItemLevelModule_->TryGetMissingCurrenciesForUpgrade(Item(), missing)) return;
    const CurrencyRef coins = CurrencyGlobalData::Coins();
    // Only the first missing currency counts. If blueprints come first, the shop stays closed even
    // when coins are missing too.
    if (missing.front()->CurrencyDefinition() == coins)
        views->TryOpenShopWindowForCurrency(coins, /*hideOtherSections=*/true);
}

void HeroEquipItemDetailsWindowController::OnMaxLevelButtonClicked() {
    PlayLevelUp(LevelUp::ToMax);
}

// A running animation ends first, so that it buys what its own tap asked for.
void HeroEquipItemDetailsWindowController::PlayLevelUp(LevelUp kind) {
    CompleteLevelUp();
    // Set only after the running animation has ended, because TweenLevelUp reads it. At level 2, a
    // tap for one level and then one for the highest first buys level 3, and only then changes the
    // kind.
    levelUpToPerform_ = kind;
    LevelUpTween_->Play();
}

void HeroEquipItemDetailsWindowController::CompleteLevelUp() {
    // Completing runs the steps that are still due, and with them the purchase. Without a running
    // animation nothing is bought.
    if (LevelUpTween_->IsPlaying()) LevelUpTween_->Complete();
}

void HeroEquipItemDetailsWindowController::TweenLevelUp() {
    // Following stops before the purchase, or the piece's change signal would refresh the window
    // at once and give away the new level.
    StopFollowingChanges();
    SetDisplaysAutoUpdate(false);
    // Child displays follow their item by themselves, so only a copy keeps the old state on the screen.
    SetItemDisplay(Item()->GetCopy());
    if (levelUpToPerform_ == LevelUp::ToMax)
        heroEquipItemLevelModule_->LevelUpToMax(Item());
    else
        heroEquipItemLevelModule_->TryLevelUp(Item());
    // Nothing is followed now, so prices and buttons are updated by hand for the next tap. Level
    // and attributes stay old until TweenLevelUpVisual.
    UpdatePriceDisplays();
    UpdateToggles();
}

void HeroEquipItemDetailsWindowController::TweenLevelUpVisual() {
    StartFollowingChanges();
    SetDisplaysAutoUpdate(true);
    // Catches up with everything that changed while the window was not following.
    RefreshItemDetails();
}

} // namespace Entities
