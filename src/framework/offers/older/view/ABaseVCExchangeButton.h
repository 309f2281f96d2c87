#pragma once
// Exchanges currency for a plain reward. A subclass says which rewards can be claimed, pays and grants.

#include "framework/offers/older/view/BaseVCExchangeDisplay.h"

namespace Engine {
class Button;
}

namespace Qorv::OlderOffers {

class ABaseVCExchangeButton : public BaseVCExchangeDisplay {
public:
    static void Describe(TypeBuilder<ABaseVCExchangeButton>& type);

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    virtual void HandleExchange(const Ref<IRewardInstance>& reward, const Ref<ICurrencyAmount>& price) = 0;
    virtual bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) = 0;
    virtual void HandleNotEnoughCurrency() { DisplayOfferOfMissingCurrency(); }

private:
    void OnClick();

    // That of its own object, unless another is set.
    Ref<Button> Button_;
};

} // namespace Qorv::OlderOffers
