#pragma once
// The part of a claim result that lets the shown balances catch up: it offers each pending update to the fly-in.

#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/claiming/ClaimResultContext.h"

namespace Qorv {

class DisplayValueContextPart : public AClaimResultContextPart {
public:
    explicit DisplayValueContextPart(std::vector<Ref<IUpdateCurrencyDisplayValue>> displayValues)
        : DisplayValues(std::move(displayValues)) {}

    bool TryMerge(const Ref<AClaimResultContextPart>& other) override;
    void PerformVisualClaim(const Ref<Transform>& sourceRoot) override;
    void PerformVisualClaim(Vector3 sourceScreenPosition) override;

    // In the order of their claims.
    std::vector<Ref<IUpdateCurrencyDisplayValue>> DisplayValues;
};

} // namespace Qorv
