#pragma once
// Holds the triggered sales of some offers on while its window of time lasts.

#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/offers/variants/SaleTriggerDefinition.h"

namespace Qorv {

class SaleTriggerSeasonModule : public TimedSeasonModule, public virtual ISaleTriggerOwner {
public:
    struct SaleRecord {
        static void Describe(TypeBuilder<SaleRecord>& type);

        OfferProviderRef OfferProvider;
        Ref<SaleTriggerDefinition> SaleTrigger;
    };

    static void Describe(TypeBuilder<SaleTriggerSeasonModule>& type);

    void Terminate() override;

protected:
    void OnStateChanged(bool isActive) override;

private:
    void SwitchSales(bool areOn);

    std::vector<SaleRecord> Records_;
};

} // namespace Qorv
