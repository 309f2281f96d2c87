#pragma once
// A sale that is live once, from its start date to its end date.

#include "framework/offers/variants/ADatedSaleVariant.h"

namespace Qorv {

template <class TDefinition> class AOneTimeSaleVariant : public ADatedSaleVariant<TDefinition> {
public:
    std::string GetSummary() const override { return this->Summarize("Once"); }

private:
    void SetTimers(DateTime now) final {
        this->SetTimer(this->DurationTimer(), this->IsBetweenTheDates(now) ? this->EndDate() - now : TimeSpan::Zero);
    }
};

} // namespace Qorv
