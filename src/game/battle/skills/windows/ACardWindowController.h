#pragma once
// What the windows of an artefact and of a skill share: they show their card, follow it, and level it up.

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
class ParticleSystem;
} // namespace Engine

namespace Qorv {
class AItemMasterDisplay;
class AToggleableBehaviour;
class ICardItemInstance;
class TweenAnimationController;
} // namespace Qorv

namespace Entities {

class ACardWindowController : public WindowController<InventoryWindowContext<>> {
public:
    static void Describe(TypeBuilder<ACardWindowController>& type);

    virtual void RefreshItemDetails();

protected:
    void PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) override;
    void OnShow() override;
    void OnHide() override;
    void OnWindowClosed(bool onPreload) override;

    // None for an item that isn't this window's kind of card.
    virtual Ref<ICardItemInstance> AsOwnKind(const Ref<IItemInstance>& item) const = 0;
    const Ref<ICardItemInstance>& Card() const { return card_; }

private:
    void StartListening();
    void StopListening();
    void OnCardChanged(const Ref<IItemInstance>&) { RefreshItemDetails(); }
    void OnCurrencyChanged(ACurrencyPocket<>&, const ICurrencyChange&) { RefreshItemDetails(); }
    void OnLevelUpButtonClicked();
    void PlayLevelUpEffects();

    std::vector<Ref<AItemMasterDisplay>> ItemDisplays_;
    Ref<Button> LevelUpButton_;
    std::vector<Ref<ParticleSystem>> LevelUpParticles_;
    std::vector<Ref<TweenAnimationController>> LevelUpAnimations_;
    Ref<AToggleableBehaviour> ButtonsToggle_;

    Ref<ICardItemInstance> card_;
};

} // namespace Entities
