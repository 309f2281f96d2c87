#pragma once
// A controller for a ladder, which also shows when that starts again and how many uses are left: of the whole ladder,
// and of the rung that is on sale.

#include "framework/currency/CurrencyTypes.h"
#include "game/shop/view/OfferController.h"

namespace Qorv {
class ICurrencyChange;
class SimpleTimerView;
} // namespace Qorv

namespace Entities {

// Writes "2", or "2/5", between a prefix and a suffix.
class OfferCounterPreset {
public:
    static void Describe(TypeBuilder<OfferCounterPreset>& type);

    void SetCount(int count, int total) const;

private:
    Ref<Text> Text_;
    bool ShowTotal_ = false;
    std::string Prefix_;
    std::string Suffix_;
};

class PeriodicOfferController : public OfferController {
public:
    static void Describe(TypeBuilder<PeriodicOfferController>& type);

    void RefreshOffer() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    // A rung that is paid with keys comes back with the first new key, of which the ladder itself says nothing.
    void OnBalanceChanged(ACurrencyPocket<>&, const ICurrencyChange&) { RefreshOffer(); }

    Ref<SimpleTimerView> TimerView_;
    Ref<Text> UsesText_;
    std::vector<OfferCounterPreset> CurrentOfferCountPresets_;
};

} // namespace Entities
