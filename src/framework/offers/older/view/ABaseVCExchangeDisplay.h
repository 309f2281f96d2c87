#pragma once
// The base of views that offer a reward for currency: the price, what the player gets, and a toggle for what is free.
// All its parts are optional.

#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;
class ARewardDefinitionDisplayController;
class ARewardInstanceDisplayController;
class CurrencyDisplay;
class IRewardDefinition;
class IRewardInstance;

namespace OlderOffers {

// Whether a change is drawn at once, or left to a later one.
enum class Redraw { Now, Later };

class ABaseVCExchangeDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ABaseVCExchangeDisplay>& type);

    const Ref<ICurrencyAmount>& Price() const { return price_; }
    void Price(const Ref<ICurrencyAmount>& price) { SetPrice(price, Redraw::Now); }
    // None is ignored.
    void SetPrice(const Ref<ICurrencyAmount>& price, Redraw redraw);
    void ClearDisplays();

protected:
    virtual void UpdatePriceGraphic();
    virtual void ShowRewardInstanceGraphic(const Ref<IRewardInstance>& reward);
    virtual void ShowRewardDefinitionGraphic(const Ref<IRewardDefinition>& definition);
    virtual void HideRewardInstanceGraphic();
    virtual void HideRewardDefinitionGraphic();

    // Has the offer service show offers of just what the wallet lacks for the price.
    void DisplayOfferOfMissingCurrency() const;

private:
    Ref<CurrencyDisplay> PriceCurrencyDisplay_;
    Ref<AToggleableBehaviour> FreeToggle_;
    Ref<ARewardInstanceDisplayController> RewardInstanceDisplay_;
    Ref<ARewardDefinitionDisplayController> RewardDefinitionDisplay_;

    Ref<ICurrencyAmount> price_;
};

} // namespace OlderOffers
} // namespace Qorv
