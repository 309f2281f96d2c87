#pragma once
// The window of one piece of equipment: what it gives, and what its next level costs. Levels are bought here; to put
// the piece on or take it off, the window closes with a request.
//
// The level-up animation buys the level. It calls TweenLevelUp, and later TweenLevelUpVisual, which reveals the result.

#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "game/heroequip/equipment/AItemDetailWindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
class AttributeValueDisplay;
class CurrencyDisplay;
class IHeroEquipItemLevelModule;
class IHeroEquipMergeModule;
class IInventoryEquipmentSetsModule;
class TweenAnimationController;
} // namespace Qorv

namespace Entities {

class ModifierPresetDisplay;

class HeroEquipItemDetailsWindowController : public AItemDetailWindowController<HeroEquipItemInstance> {
public:
    static void Describe(TypeBuilder<HeroEquipItemDetailsWindowController>& type);

    void RefreshItemDetails() override;

    void OnEquipButtonClicked();
    void OnUnequipButtonClicked();
    void OnLevelUpButtonClicked();
    void OnMaxLevelButtonClicked();
    void OnDismantleButtonClicked();

    void TweenLevelUp();
    void TweenLevelUpVisual();

protected:
    void PrepareToOpenWindow(const ItemDetailsWindowContext& context) override;
    void OnShow() override;
    void OnHide() override;
    void OnWindowClosing() override;
    void StartFollowingChanges() override;
    void StopFollowingChanges() override;

private:
    enum class LevelUp { ByOne, ToMax };

    std::vector<std::pair<Ref<Button>, Action<>>> ButtonHandlers();
    void OnItemChanged(const Ref<IItemInstance>&) { RefreshItemDetails(); }
    void UpdatePriceDisplays();
    void UpdateToggles();
    void UpdateModifiers();
    void PlayLevelUp(LevelUp kind);
    void CompleteLevelUp();
    void OfferMissingCoins() const;

    std::vector<Ref<CurrencyDisplay>> LevelUpPriceCurrencyDisplays_;
    Ref<AToggleableBehaviour> LevelUpAvailableToggle_, MaxLevelReachedToggle_, IsEquippedToggle_,
        CanBeUnequippedToggle_, DismantleAvailableToggle_;
    Ref<Button> EquipButton_, UnequipButton_, LevelUpButton_, MaxLevelButton_, DismantleButton_;
    Ref<WindowDefinition> DismantleWindowDefinition_;
    Ref<TweenAnimationController> LevelUpTween_;
    std::vector<Ref<AttributeValueDisplay>> AttributeValueDisplays_;
    std::vector<Ref<ModifierPresetDisplay>> ModifierPresetDisplays_;

    Ref<IHeroEquipItemLevelModule> heroEquipItemLevelModule_;
    Ref<IHeroEquipMergeModule> heroEquipMergeModule_;
    Ref<IInventoryEquipmentSetsModule> heroEquipmentSetsModule_;
    LevelUp levelUpToPerform_ = LevelUp::ByOne;
};

} // namespace Entities
