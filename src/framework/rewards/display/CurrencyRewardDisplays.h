#pragma once
// Currency rewards on screen: the display that presets make, and a controller with a fixed number of slots.

#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Qorv {

class CurrencyDefinitionDisplay;
class CurrencyDisplay;

class CurrencyRewardInstanceDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<CurrencyRewardInstanceDisplay>& type);

    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

private:
    Ref<CurrencyDefinitionDisplay> CurrencyDefinitionDisplay_;
    Ref<CurrencyDisplay> CurrencyDisplay_;
};

// Each reward takes the next slot, and the slots that are left over are hidden.
class CurrencyRIDisplayController : public AListRewardInstanceDisplayController {
public:
    // One slot. All of its parts are optional.
    struct CurrencyRewardInstanceDisplays {
        static void Describe(TypeBuilder<CurrencyRewardInstanceDisplays>& type);

        void SetVisibility(bool isVisible) const;
        void SetCurrencyAmount(const Ref<ICurrencyAmount>& amount) const;
        void SetAsLastSibling() const;

        Ref<Transform> RootTransform;
        Ref<Qorv::CurrencyDisplay> CurrencyDisplay;
        Ref<Qorv::CurrencyDisplay> CurrencyDefinitionDisplay;
        Ref<Qorv::CurrencyDisplay> CurrencyValueDisplay;
        Ref<AToggleableBehaviour> VisibilityToggle;
    };

    static void Describe(TypeBuilder<CurrencyRIDisplayController>& type);

    void SetRewardInstance(const Ref<IRewardInstance>& reward) override;
    void Hide() override { GetObject().SetActive(false); }
    void CleanDisplay() override {}

protected:
    bool TryDisplayReward(const Ref<IRewardInstance>& reward) override;
    virtual bool DisplayCurrencyReward(const Ref<ICurrencyAmount>& amount);

private:
    std::vector<CurrencyRewardInstanceDisplays> RewardDisplays_;
    std::size_t currencyDisplayIndex_ = 0;
};

} // namespace Qorv
